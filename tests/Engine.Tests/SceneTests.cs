/*
 * Checks the life of scene objects: cloning, activation, the order of hooks, destruction, sibling
 * order, searches and delayed calls. Probe writes each hook it gets to a static list as
 * "label.hook" and then calls its Listener, through which a test can change the scene in the
 * middle of a hook. Hooks returns the list as one line and empties it; the constructor empties it
 * before a test. Template builds a pair of probes that refer to each other, and Make adds a probe
 * to a live scene.
 */
using System.Numerics;
using Ravok.Engine;

namespace Ravok.EngineTests;

public sealed class SceneTests : Headless
{
    static readonly List<string> hooks = [];

    public SceneTests() => hooks.Clear();

    sealed class Probe : Component
    {
        [Authored] public string Label = "";
        [Authored] public Probe? Friend;
        [Authored] public List<SceneObject> Others = [];
        [Authored] public TextStyle Style = new();
        public Action<string>? Listener;

        /// <summary>
        /// Writes before it calls the listener, so hooks set off by the listener stand after the
        /// one that caused them.
        /// </summary>
        void Note(string hook)
        {
            hooks.Add($"{Label}.{hook}");
            Listener?.Invoke(hook);
        }

        protected internal override void OnCreated() => Note("created");
        protected internal override void OnEnabled() => Note("enabled");
        protected internal override void OnDisabled() => Note("disabled");
        protected internal override void OnStarted() => Note("started");
        protected internal override void Update() => Note("update");
        protected internal override void OnDestroyed() => Note("destroyed");
    }

    static string Hooks()
    {
        string all = string.Join(' ', hooks);
        hooks.Clear();
        return all;
    }

    /// <summary>
    /// The probes point at each other and one lists the other's object, so a clone has references
    /// to redirect. Objects of a template get no hooks while they are built.
    /// </summary>
    static SceneObject Template()
    {
        SceneObject root = SceneObject.NewTemplate("Shop");
        Probe a = root.Add<Probe>();
        Probe b = new SceneObject("Row", root.Transform).Add<Probe>();
        a.Label = "a";
        b.Label = "b";
        a.Friend = b;
        b.Friend = a;
        a.Others.Add(b.Object);
        return root;
    }

    [Fact]
    public void A_clone_is_filled_then_created_then_used()
    {
        SceneObject template = Template();
        Assert.Equal("", Hooks());
        Probe copy = Scenes.Clone(template.Get<Probe>()!);
        // Both are created before either is enabled, so a component can rely on its fellows being
        // there. Started waits for the next step of the loop.
        Assert.Equal("a.created b.created a.enabled b.enabled", Hooks());
        Assert.Equal("Shop(Clone)", copy.Name);
        Assert.Same(copy, copy.Friend!.Friend);
        Assert.Same(copy.Friend.Object, copy.Others.Single());
        Assert.NotSame(template.Get<Probe>()!.Style, copy.Style);
        Loop.Step();
        Assert.Equal("a.started b.started a.update b.update", Hooks());
        Scenes.Destroy(copy.Object);
        Assert.Equal("a.disabled b.disabled a.destroyed b.destroyed", Hooks());
        Assert.True(copy == null && !copy.Alive());
    }

    [Fact]
    public void Cloning_often_gives_the_same_as_cloning_once()
    {
        SceneObject template = Template();
        template.Get<Probe>()!.Style.Size = 50;
        for (int i = 0; i < 20; i++)
        {
            // From here on the compiled copier has to be ready, so the remaining rounds cover it
            // too. The changes made to the copy below must not reach the template or the next
            // copy.
            if (i == 10) Assert.True(SpinWait.SpinUntil(() => template.Get<Probe>()!.TypeFacts.Authored.IsCompiled, 60_000));
            Probe copy = Scenes.Clone(template.Get<Probe>()!);
            Assert.Same(copy, copy.Friend!.Friend);
            Assert.NotSame(template.Get<Probe>()!.Others, copy.Others);
            Assert.Equal((50f, "a", true), (copy.Style.Size, copy.Label, copy.Enabled));
            copy.Style.Size = i;
            copy.Others.Clear();
            copy.Listener = _ => { };
            Assert.Null(Scenes.Clone(copy).Listener);
        }
        hooks.Clear();
    }

    sealed class Node
    {
        public Node? Next;
        public SceneObject? Place;
    }

    sealed class Model;

    /// <summary>
    /// The mark on the class is enough for Pairs, but a Node field is copied where it has a mark of
    /// its own, so NotMarked is null in a clone.
    /// </summary>
    [Authored]
    sealed class View : Component
    {
        public Node? NotMarked;
        public Model? Model;
        public (string Text, SceneObject? Place)[] Pairs = [];
        [Authored] public Node? First, Second;
    }

    [Fact]
    public void What_lies_below_an_inactive_part_of_a_template_sleeps_in_its_copies()
    {
        SceneObject template = SceneObject.NewTemplate("Window"), closed = new("closed", template.Transform);
        _ = new SceneObject("inner", closed.Transform);
        closed.Active = false;
        SceneObject copy = Scenes.Clone(template);
        Assert.False(copy.At("closed/inner")!.ActiveInHierarchy);
        copy.Child("closed")!.Active = true;
        Assert.True(copy.At("closed/inner")!.ActiveInHierarchy);
    }

    [Fact]
    public void Records_are_copied_with_their_knots_and_models_are_left_out()
    {
        View view = new SceneObject("view").Add<View>();
        Node a = new() { Place = view.Object }, b = new() { Next = a };
        a.Next = b;
        (view.First, view.Second, view.Model, view.NotMarked, view.Pairs) = (a, b, new(), a, [("x", view.Object)]);
        View copy = Scenes.Clone(view);
        // First and Second point at each other, so the copier must recognise a record it has
        // already copied, or it would not come to an end.
        Assert.True(copy.First != a && copy.First!.Next == copy.Second && copy.Second!.Next == copy.First);
        Assert.Same(copy.Object, copy.First!.Place);
        Assert.Equal([("x", copy.Object)], copy.Pairs);
        Assert.True(copy.Model is null && copy.NotMarked is null);
    }

    [Fact]
    public void A_dormant_row_sleeps_and_its_clones_live()
    {
        SceneObject template = Template();
        template.Child("Row")!.Dormant = true;
        SceneObject window = Scenes.Clone(template);
        Loop.Step();
        Assert.Equal("a.created a.enabled a.started a.update", Hooks());
        SceneObject row = window.Child("Row")!;
        row.Active = false;
        row.Active = true;
        Assert.False(row.ActiveInHierarchy);
        // Flipping Active does not wake a dormant row, but cloning it gives a live one. The Friend
        // lies outside what is cloned and so stays the window's own probe. When the window goes,
        // the row that slept gets no hooks; the b heard then is the clone.
        SceneObject copy = Scenes.Clone(row, row.Transform.Parent);
        Assert.Equal("b.created b.enabled", Hooks());
        Assert.True(copy.ActiveInHierarchy && copy.Get<Probe>()!.Friend == window.Get<Probe>()!);
        Scenes.Destroy(window);
        Assert.Equal("a.disabled b.disabled a.destroyed b.destroyed", Hooks());
    }

    [Fact]
    public void Hooks_follow_the_flags_at_once_and_may_change_them()
    {
        SceneObject root = new("root");
        Probe a = Make("a", root), b = Make("b", a.Object), c = Make("c", root);
        hooks.Clear();
        a.Object.Active = false;
        Assert.Equal("a.disabled b.disabled", Hooks());
        b.Enabled = false;
        // Hiding another part of the tree from inside a hook, and itself with it.
        a.Listener = hook =>
        {
            if (hook != "enabled") return;
            b.Enabled = true;
            c.Object.Active = false;
            a.Object.Active = false;
        };
        a.Object.Active = true;
        // The inner changes take effect at once and the outer activation respects them: b is
        // enabled once, by the listener, and not again when the walk would reach it. Nothing is
        // started, as neither is active by the next step.
        Assert.Equal("a.enabled b.enabled c.disabled a.disabled b.disabled", Hooks());
        Loop.Step();
        Assert.Equal("", Hooks());
        a.Listener = null;
        a.Object.Active = true;
        Loop.Step();
        Assert.Equal("a.enabled b.enabled a.started b.started a.update b.update", Hooks());
    }

    [Fact]
    public void What_updates_destroy_add_and_throw_disturbs_nobody_else()
    {
        SceneObject root = new("root");
        Probe a = Make("a", root), b = Make("b", root), c = Make("c", root);
        Loop.Step();
        hooks.Clear();
        a.Listener = hook =>
        {
            if (hook != "update") return;
            a.Listener = null;
            Scenes.Destroy(b);
            Make("d", root);
            throw new InvalidOperationException("expected");
        };
        Loop.Step();
        // The destroyed b misses its update, c gets its own in spite of the exception, and d,
        // added during the step, is started at its end but updated from the next one on.
        Assert.Equal("a.update b.disabled b.destroyed d.created d.enabled c.update d.started", Hooks());
        Assert.Equal(1, Console.Forget("InvalidOperationException: expected"));
        Loop.Step();
        Assert.Equal("a.update c.update d.update", Hooks());
    }

    [Fact]
    public void A_parents_last_hook_may_save_a_child_and_nobody_joins_the_dead()
    {
        SceneObject root = new("root"), pool = new("pool");
        Probe a = Make("a", root), b = Make("b", root);
        hooks.Clear();
        a.Listener = hook =>
        {
            if (hook == "destroyed") b.Transform.SetParent(pool.Transform);
        };
        Scenes.Destroy(root);
        // Disabling comes first for the whole tree and destroying after it, parent before child.
        // So a's last hook can still move b to the pool, where b is enabled again instead of
        // destroyed.
        Assert.Equal("a.disabled b.disabled a.destroyed b.enabled", Hooks());
        Assert.True(b.Alive() && b.ActiveAndEnabled && root == null && Scenes.Find("root") is null);
        b.Transform.SetParent(a.Transform);
        Assert.Null(b.Transform.Parent);
    }

    [Fact]
    public void Children_may_be_cleared_and_refilled_while_they_are_walked()
    {
        Transform list = new SceneObject("list").Transform;
        for (int i = 0; i < 5; i++) new SceneObject($"old{i}", list);
        // The walk covers the five children present at its start. Meeting the new ones as well
        // would make it endless.
        foreach (Transform child in list.Children)
        {
            Scenes.Destroy(child.Object);
            new SceneObject("new", list);
        }
        Assert.Equal(["new", "new", "new", "new", "new"], list.Children.Select(c => c.Name));
        Transform last = new SceneObject("last", list).Transform;
        last.SetAsFirstSibling();
        Assert.Equal((0, 1, 5), (last.SiblingIndex, list.GetChild(1).SiblingIndex, list.GetChild(5).SiblingIndex));
        last.SiblingIndex = 3;
        Assert.Equal("last", list.GetChild(3).Name);
        // A parent comes before its children, siblings go by index, and a root made later comes
        // after everything below an earlier one.
        Assert.True(Transform.CompareOrder(list, last) < 0 && Transform.CompareOrder(last, list.GetChild(4)) < 0
            && Transform.CompareOrder(new SceneObject("x").Transform, last) > 0);
    }

    [Fact]
    public void What_lies_below_an_inactive_part_of_a_template_rests_in_its_clones_too()
    {
        SceneObject template = SceneObject.NewTemplate("Panel");
        SceneObject hidden = new("hidden", template.Transform);
        hidden.Active = false;
        new SceneObject("row", hidden.Transform).Add<Probe>().Label = "a";
        SceneObject copy = Scenes.Clone(template);
        Loop.Step();
        // An inactive part is created with its clone but neither enabled nor started; a dormant
        // one is not even created.
        Assert.Equal("a.created", Hooks());
        copy.Child("hidden")!.Active = true;
        copy.Active = false;
        Assert.Equal("a.enabled a.disabled", Hooks());
    }

    [Fact]
    public void Searches_find_by_their_rules()
    {
        SceneObject root = new("Root"), panel = new("panel", root.Transform), deep = new("icon", panel.Transform), shallow = new("icon", root.Transform);
        Probe probe = Make("p", deep);
        hooks.Clear();
        panel.Active = false;
        // A bare name skips what is inactive, while a full path finds it. Child includes inactive
        // objects and goes down each branch in turn, so it meets the icon in the panel before the
        // shallower one.
        Assert.Same(shallow, Scenes.Find("icon"));
        Assert.Same(deep, Scenes.Find("Root/panel/icon"));
        Assert.Null(Scenes.Find("Root/icon/panel"));
        Assert.Same(deep, root.Child("icon"));
        Assert.Null(root.Child("Root"));
        Assert.Same(probe, root.GetBelow<Probe>());
        Assert.Null(root.GetBelow<Probe>(includeInactive: false));
        Assert.Null(Scenes.FindComponent<Probe>());
        Assert.Same(panel, deep.GetAbove<Transform>()!.Parent!.Object);
        root.Active = false;
        // Activity is judged from the starting object downwards, so the inactive root and panel
        // above deep do not matter.
        Assert.Single(deep.AllBelow<Component>(includeInactive: false).OfType<Probe>());
    }

    [Fact]
    public void Delayed_calls_and_deaths_follow_game_time()
    {
        Probe a = Make("a", new("a"));
        Loop.Step();
        hooks.Clear();
        a.Invoke("x", 0.1f, () => hooks.Add("never"));
        // The same name replaces the call that was waiting, so the one at 0.1 is dropped.
        // Disabling stops nothing, but the death at 0.25 comes before y at 0.3.
        a.Invoke("x", 0.2f, () => hooks.Add("x"));
        a.Invoke("y", 0.3f, () => hooks.Add("never"));
        Scenes.Destroy(a.Object, 0.25f);
        a.Enabled = false;
        Loop.Advance(1);
        Assert.Equal("a.disabled x a.destroyed", Hooks());
    }

    static Probe Make(string label, SceneObject on)
    {
        Probe probe = new SceneObject(label, on.Transform).Add<Probe>();
        probe.Label = label;
        // Created and enabled ran inside Add, before the label was set, and stand in the list as
        // ".created" and ".enabled". The label is put in front of these last two entries, which
        // needs an active parent.
        hooks[^1] = label + hooks[^1];
        hooks[^2] = label + hooks[^2];
        return probe;
    }
}
