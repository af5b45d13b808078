/*
 * Checks how scene objects are built from XML texts and how archives cover one another. Load puts
 * the given texts into a new archive, adds it to Assets and loads one object by name, while faults
 * gather in the list of problems. The tests then look at the tree and at the members of BurrowView
 * and TextMark, which the loader has filled. Archives stack up within a test, and what a later one
 * holds hides the same name in an earlier one.
 */
using System.Numerics;
using Ravok.Engine;

namespace Ravok.EngineTests;

[Authored]
public sealed class BurrowView : Component
{
    public TextMark title = null!;
    public SceneObject m_Door = null!;
    public TextMark[] steps = null!;
    /// <summary>
    /// No object in the test's file matches this or the next field. This one may be null and stays
    /// null, whereas cellar may not and gets a default widget far below the world.
    /// </summary>
    public TextMark? attic;
    public TextMark cellar = null!;
    public SceneObject digger = null!;
    public Style style = new();
    public List<Style> colours = [];
    /// <summary>
    /// Filled by OnCreated rather than from the file. That it ends up as the number of title shows
    /// that references are set before OnCreated runs.
    /// </summary>
    internal int shown;

    [Authored]
    public sealed class Style
    {
        public float Width = 1;
        public Color Tint = Color.White;
        public TextMark? Mark;
    }

    protected internal override void OnCreated() => shown = title.number;
}

public sealed class TextMark : Component
{
    [Authored] public int number;
    [Authored] public TextMark? next;
}

public sealed class TemplateTests : Headless
{
    readonly List<string> problems = [];

    SceneObject Load(string name, params (string File, string Text)[] files)
    {
        // Gaps are passed over, so a test that expects no problems still allows them.
        Assets.ProblemFound = p => { if (!p.IsGap) problems.Add(p.ToString()); };
        // Each call adds one more archive on top of those before it. Two texts with the same file
        // name in one call would throw in ToDictionary.
        Assets.Add(AssetArchive.FromTexts(files.ToDictionary(f => f.File, f => f.Text)));
        return Assets.Load<SceneObject>(name)!;
    }

    [Fact]
    public void A_view_arrives_filled_from_the_file_by_name_and_with_default_widgets()
    {
        // Two marks are called title, apart from case: number 1 under the dormant row and number 7
        // in TITLE. The field title gets the 7, while digger reaches the other by its path. The
        // attribute Style.Width sets a field inside the record that style holds.
        SceneObject template = Load("Burrow", ("Burrow.xml", """
            <Object components="BurrowView" digger="row/title" Style.Width="2.5">
              <Object name="row" dormant="true"><TextMark name="title" number="1"/></Object>
              <Object name="TITLE" components="TextMark" number="7" next="door/step2"/>
              <Object name="door">
                <TextMark name="step2" number="2"/>
              </Object>
              <Object name="Steps"><TextMark number="3"/><Object/><TextMark number="4"/></Object>
            </Object>
            """));
        SceneObject burrow = Scenes.Clone(template);
        BurrowView view = burrow.Get<BurrowView>()!;

        Assert.Empty(problems);
        Assert.Equal(7, view.shown);
        // The object is called just "door", so neither the prefix m_ nor the capital letter stands
        // in the way.
        Assert.Same(burrow.At("door"), view.m_Door);
        Assert.Same(burrow.At("row/title"), view.digger);
        // The array takes the marks below Steps in file order and skips the empty Object between
        // them.
        Assert.Equal([3, 4], view.steps.Select(s => s.number));
        Assert.Equal(2, view.title.next!.number);
        Assert.Null(view.attic);
        Assert.NotNull(view.cellar);
        Assert.True(view.cellar.Transform.Position.Y < -1000);
        Assert.Equal(2.5f, view.style.Width);
        // A clone's references lead to its own parts. If they still led into the template,
        // changing one clone would change them all.
        Assert.NotSame(template.Get<BurrowView>()!.title, view.title);
    }

    [Fact]
    public void Records_and_lists_are_written_as_elements()
    {
        // Both the title and the second Item name "last", which stands further down in the file,
        // so a reference may point forward.
        BurrowView view = Load("Burrow", ("Burrow.xml", """
            <Object>
              <Component type="BurrowView" title="last">
                <colours>
                  <Item Width="1" Tint="#ff0000"/>
                  <Item Width="2" Mark="last"/>
                </colours>
              </Component>
              <TextMark name="last" number="9"/>
            </Object>
            """)).Get<BurrowView>()!;
        Assert.Empty(problems);
        Assert.Equal([1f, 2f], view.colours.Select(c => c.Width));
        Assert.Equal(Color.Red, view.colours[0].Tint);
        Assert.Equal(9, view.colours[1].Mark!.number);
    }

    [Fact]
    public void Archetypes_families_and_nested_templates_share_one_file()
    {
        // Stone passes height 3, which replaces the default 1 and gives the position (0, 3, 0). It
        // leaves mark empty, so the element with the condition is dropped, while the Family passes
        // 5 and keeps it. The child moss lands in the object that has the slot, hence inside/moss.
        // The Family makes one template for each of its names.
        Load("Stone", ("all.xml", """
            <Templates>
              <Archetype name="Pile" height="1" mark="">
                <Object pos="0 {height}">
                  <Object name="inside" slot="here"/>
                  <TextMark name="mark" if="{mark}" number="{mark}"/>
                </Object>
              </Archetype>
              <Pile name="Stone" height="3" scale="2"><Object name="moss"/></Pile>
              <Family name="{name}_Bullet" names="Arrow Bomb"><Pile mark="5"/></Family>
              <Object name="Field">
                <Use template="Stone" name="first" pos="4 0"><At path="inside/moss" turn="90"/></Use>
                <Use template="Arrow_Bullet"/>
              </Object>
            </Templates>
            """));
        SceneObject stone = Assets.Load<SceneObject>("Stone")!, field = Assets.Load<SceneObject>("Field")!;
        Assert.Empty(problems);
        Assert.Equal(new Vector3(0, 3, 0), stone.Transform.LocalPosition);
        Assert.Equal(new Vector3(2), stone.Transform.LocalScale);
        Assert.NotNull(stone.At("inside/moss"));
        Assert.Null(stone.At("mark"));
        // The pos of Use replaces the template's whole position: the height of 3 is gone, not
        // added.
        Assert.Equal(new Vector3(4, 0, 0), field.At("first")!.Transform.LocalPosition);
        Assert.Equal(90, field.At("first/inside/moss")!.Transform.LocalEuler.Z, 3);
        Assert.Equal(5, field.At("Arrow_Bullet/mark")!.Get<TextMark>()!.number);
        Assert.True(Assets.Have("Bomb_Bullet"));
        // An archetype is only a pattern for other elements and cannot be loaded by its own name.
        Assert.False(Assets.Have("Pile"));
    }

    [Fact]
    public void Faults_are_told_with_their_place_and_the_rest_is_built()
    {
        SceneObject template = Load("Bad", ("Bad.xml", """
            <Object>
              <Sparkler name="a"/>
              <TextMark name="b" number="many" color="red" next="nowhere"/>
              <TextMark name="c" number="3"/>
            </Object>
            """));
        Assert.Equal(["Bad.xml:2", "Bad.xml:3", "Bad.xml:3", "Bad.xml:3"], problems.Select(p => string.Join(':', p.Split(':')[..2])));
        Assert.Equal(3, template.At("c")!.Get<TextMark>()!.number);
    }

    [Fact]
    public void A_template_that_was_built_before_an_update_shows_the_new_parts()
    {
        (string, string) sign(int number) => ($"Sign{number}.xml", $"""<Archetype name="Sign"><TextMark number="{number}"/></Archetype>""");
        int shown() => Assets.Load<SceneObject>("Note")!.Get<TextMark>()!.number;
        Load("Note", ("Note.xml", "<Sign/>"), sign(1));
        Assert.Equal(1, shown());
        // This archive holds no Note, which still comes from the first one. Only the archetype it
        // uses has been replaced, so the Note built before must not be served again.
        Load("Note", sign(2));
        Assert.Equal(2, shown());
        // With the newest archive closed, the archetype of the first one counts again.
        Assets.Archives[^1].Close(andObjects: true);
        Assert.Equal(1, shown());
    }

    [Fact]
    public void A_later_archive_wins_until_it_is_closed()
    {
        AssetArchive first = Assets.Add(AssetArchive.FromTexts(new Dictionary<string, string> { ["note.txt"] = "old" }));
        AssetArchive second = Assets.Add(AssetArchive.FromTexts(new Dictionary<string, string> { ["note.txt"] = "new" }));
        TextAsset note = Assets.Load<TextAsset>("note")!;
        Assert.Equal("new", note.Text);
        // Asking an archive itself finds its own text, even while a later archive hides it from
        // Assets.
        Assert.Equal("old", first.Load<TextAsset>("note")!.Text);
        second.Close(andObjects: true);
        // Closing with andObjects also ends the assets already handed out, so the note held here
        // is no longer alive.
        Assert.False(note.Alive());
        Assert.Equal("old", Assets.Load<TextAsset>("note")!.Text);
    }
}
