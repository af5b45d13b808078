namespace Ravok.Engine;

/// <summary>A piece of behaviour or looks on a scene object. Override only the hooks that are needed: the engine calls no others.</summary>
public abstract class Component : EngineObject
{
    [Authored] bool enabled = true;
    SceneObject? owner;
    ComponentKind? kind;
    internal long serial;
    bool created, on, started;
    FramePlace place;

    public SceneObject Object => owner ?? throw new InvalidOperationException($"{GetType().Name} stands on no object: add it with SceneObject.Add.");

    public Transform Transform => Object.Transform;

    public WidgetRect Rect => Object.Rect;

    public override string Name { get => owner?.Name ?? ""; set => Object.Name = value; }

    /// <summary>The component's own switch, apart from the object's active flag.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            FollowFlags();
        }
    }

    public bool ActiveAndEnabled => enabled && !IsDestroyed && Object.ActiveInHierarchy;

    /// <summary>Once, inside the clone call, after every authored field is filled; on inactive objects too.</summary>
    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    protected internal virtual void OnDisabled() { }

    /// <summary>Once, before the first update, after layout.</summary>
    protected internal virtual void OnStarted() { }

    protected internal virtual void Update() { }

    protected internal virtual void LateUpdate() { }

    protected internal virtual void OnDestroyed() { }

    protected internal virtual void OnPaused(bool paused) { }

    protected internal virtual void OnQuit() { }

    /// <summary>Runs an action after a while of scaled time; a later call with the same name replaces it.</summary>
    public void Invoke(string name, float seconds, Action action) => DelayedCalls.Add(this, name, seconds, action);

    public void CancelInvoke(string? name = null) => DelayedCalls.Cancel(this, name);

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Whether it has been added to an object yet; setters run before that too, in initialisers and constructors.</summary>
    internal bool HasObject => owner is not null;

    /// <summary>The engine's own part of <see cref="OnCreated"/>.</summary>
    internal virtual void JustCreated() { }

    /// <summary>
    /// The engine's own part of <see cref="OnEnabled"/>, so that game code need not call a base: joins the lists of what is drawn, hit or heard.
    /// </summary>
    internal virtual void SwitchedOn() { }

    /// <summary>The counterpart of <see cref="SwitchedOn"/>; also runs before a component that is on is destroyed.</summary>
    internal virtual void SwitchedOff() { }

    internal ComponentKind TypeFacts => kind ??= ComponentKind.Of(GetType());

    /// <summary>A new component of the same type, still empty and without object.</summary>
    internal Component CreateTwin()
    {
        var copy = (Component)Activator.CreateInstance(GetType())!;
        copy.kind = TypeFacts;
        twin = copy;
        return copy;
    }

    internal void Adopt(SceneObject by)
    {
        owner = by;
    }

    internal void Create()
    {
        if (created || IsDestroyed) return;
        created = true;
        serial = ++Scenes.LastSerial;
        JustCreated();
        Hooks.Call(this, Hook.Created);
    }

    /// <summary>Runs the enabled or disabled hook if the flags ask for a change. Safe to call at any time and from inside itself.</summary>
    internal void FollowFlags()
    {
        if (!created) return;
        bool wanted = ActiveAndEnabled;
        if (wanted == on) return;
        on = wanted;
        if (on)
        {
            SwitchedOn();
            if (started) JoinFrames();
            else if (TypeFacts.HasFrameHooks) AwaitStart();
            Hooks.Call(this, Hook.Enabled);
        }
        else
        {
            SwitchedOff();
            LeaveFrames();
            Hooks.Call(this, Hook.Disabled);
        }
    }

    /// <summary>Called once from the frame's start step, which has taken the component off its waiting list.</summary>
    internal void Start()
    {
        place = FramePlace.Out;
        started = true;
        if (TypeFacts.Starts) Hooks.Call(this, Hook.Started);
        if (on) JoinFrames();
    }

    internal void Destroy()
    {
        if (!created)
        {
            IsDestroyed = true;
            return;
        }
        created = false;   // from here on no flag switches it on again
        if (on)
        {
            on = false;
            SwitchedOff();
            LeaveFrames();
            Hooks.Call(this, Hook.Disabled);
        }
        Hooks.Call(this, Hook.Destroyed);
        IsDestroyed = true;
    }

    void AwaitStart()
    {
        place = FramePlace.Waiting;
        FrameHooks.Starting.Add(this);
    }

    void JoinFrames()
    {
        if (place == FramePlace.In) return;
        place = FramePlace.In;
        if (TypeFacts.Updates) FrameHooks.Updating[TypeFacts.Order].Add(this);
        if (TypeFacts.LateUpdates) FrameHooks.LateUpdating[TypeFacts.Order].Add(this);
    }

    void LeaveFrames()
    {
        if (place == FramePlace.Waiting) FrameHooks.Starting.Remove(this);
        if (place == FramePlace.In && TypeFacts.Updates) FrameHooks.Updating[TypeFacts.Order].Remove(this);
        if (place == FramePlace.In && TypeFacts.LateUpdates) FrameHooks.LateUpdating[TypeFacts.Order].Remove(this);
        place = FramePlace.Out;
    }

    enum FramePlace : byte { Out, Waiting, In }
}
