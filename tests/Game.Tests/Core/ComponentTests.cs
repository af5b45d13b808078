/*
 * Checks small helpers for components and scene objects: the length limit of an input field, the
 * errors for missing widgets, showing and hiding, and the building of a plane mesh. The tests
 * share no state, and each makes its own objects.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class ComponentTests : GameTest
{
    [Theory]
    [InlineData(6, "种田村", "种田")]
    [InlineData(6, "village", "villag")]
    [InlineData(5, "ab，c", "ab，")]
    [InlineData(2, "a🐉b", "a")]
    [InlineData(3, "a🐉b", "a🐉")]
    [InlineData(0, "as long as you like", "as long as you like")]
    public void A_field_holds_as_much_as_fits_its_width(int limit, string typed, string kept)
    {
        InputField_QZ field = new SceneObject("field", widget: true).Add<InputField_QZ>();
        field.m_CharMaxLimit = limit;
        field.Text = typed;
        Assert.Equal(kept, field.Text);
    }

    [Fact]
    public void A_missing_widget_is_named_together_with_the_window_it_is_missing_from()
    {
        SceneObject window = new("ShopUI");
        new SceneObject("list", window.Transform);
        Assert.Equal("ShopUI can't find Ravok.Engine.Button component", Assert.Throws<InvalidOperationException>(() => window.GetCom<Button>("list")).Message);
        Assert.Throws<InvalidOperationException>(() => window.GetComInChild<Button>("list"));
        // A child that does not exist gives null, while one that exists without the component
        // throws.
        Assert.Null(window.GetComInChild<Button>("buy"));
    }

    [Fact]
    public void Hidden_objects_stay_active()
    {
        SceneObject o = new("o");
        o.SetShow(new(2));
        o.SetHide();
        Assert.Equal((false, true), (o.IsShow(), o.ActiveInHierarchy));
        o.SetShow();
        // Showing without a scale sets it to 1 and does not bring back the earlier 2.
        Assert.Equal(Vector3.One, o.Transform.LocalScale);
        o.SetShow(new(1, 0, 1));
        // One axis at 0 is enough to count as hidden, since nothing could be seen.
        Assert.False(o.IsShow());
    }

    [Fact]
    public void A_plane_is_built_row_by_row()
    {
        PlaneMesh mesh = QZMeshUtil.CreatePlane(2, 2, 1, 1, new(0.5f));
        // x runs fastest, starting at the lower left. Both triangles share the diagonal from 0 to
        // 3 and turn the same way, so they face the same side.
        Assert.Equal([new(-.5f, -.5f, 0), new(.5f, -.5f, 0), new(-.5f, .5f, 0), new(.5f, .5f, 0)], mesh.Vertices);
        Assert.Equal([0, 2, 3, 0, 3, 1], mesh.Triangles);
    }
}
