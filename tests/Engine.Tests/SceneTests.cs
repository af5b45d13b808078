using System.Numerics;
using Ravok.Engine;

namespace Ravok.EngineTests;

public sealed class SceneTests : Headless
{
    static readonly List<string> hooks = [];

    sealed class Probe : Component
    {
        [Authored] public string Label = "";
        [Authored] public Probe? Friend;
        [Authored] public List<SceneObject> Others = [];
        [Authored] public TextStyle Style = new();
        public int Runtime { get; set; }

        void Note(string hook) => hooks.Add($"{Label}.{hook}");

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
}
