/*
 * Maps a Hook value to the component's virtual method and logs what that throws, so the caller's
 * remaining steps still run.
 */
namespace Ravok.Engine;

/// <summary>
/// Update and LateUpdate are absent because FrameHooks calls them directly, under one guard per
/// walk.
/// </summary>
enum Hook { Created, Enabled, Disabled, Started, Destroyed, Paused, Resumed, Quit }

/// <summary>Calls single hooks, each guarded, without allocating.</summary>
static class Hooks
{
    public static void Call(Component c, Hook hook)
    {
        try
        {
            switch (hook)
            {
                case Hook.Created: c.OnCreated(); break;
                case Hook.Enabled: c.OnEnabled(); break;
                case Hook.Disabled: c.OnDisabled(); break;
                case Hook.Started: c.OnStarted(); break;
                case Hook.Destroyed: c.OnDestroyed(); break;
                case Hook.Paused: c.OnPaused(true); break;
                case Hook.Resumed: c.OnPaused(false); break;
                case Hook.Quit: c.OnQuit(); break;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e, c);
        }
    }

    /// <summary>Reaches every component that is active and enabled now, in hierarchy order.</summary>
    public static void CallAll(Hook hook)
    {
        // The list is complete before the first hook runs, so hooks may add or destroy components;
        // the flag is read just before each call because an earlier hook may have switched this
        // one off.
        foreach (Component c in Scenes.FindComponents<Component>())
            if (c.ActiveAndEnabled) Call(c, hook);
    }
}
