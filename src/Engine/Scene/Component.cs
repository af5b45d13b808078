namespace Ravok.Engine;

/// <summary>A piece of behaviour or looks on a scene object. Override only the hooks that are needed: the engine calls no others.</summary>
public abstract class Component : EngineObject
{
    public SceneObject Object => throw new NotImplementedException();

    public Transform Transform => Object.Transform;

    public WidgetRect Rect => Object.Rect;

    public override string Name { get => Object.Name; set => Object.Name = value; }

    /// <summary>The component's own switch, apart from the object's active flag.</summary>
    public bool Enabled { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public bool ActiveAndEnabled => Enabled && Object.ActiveInHierarchy;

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
    public void Invoke(string name, float seconds, Action action) => throw new NotImplementedException();

    public void CancelInvoke(string? name = null) => throw new NotImplementedException();

    public T? Get<T>() where T : class => Object.Get<T>();
}
