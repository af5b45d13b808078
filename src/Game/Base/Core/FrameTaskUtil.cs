using System.Collections;

namespace Ravok.Game;

/// <summary>Frame tasks for code that has no component of its own to run them on.</summary>
public sealed class FrameTaskUtil : Component
{
    static FrameTaskUtil? instance;

    readonly List<FrameRoutine> running = [];

    static FrameTaskUtil() => StaticState.OnReset(() => instance = null);

    /// <summary>Advances the routine once a frame and runs <paramref name="onDone"/> in the step after its end.</summary>
    public static void DoFrameTask(IEnumerator routine, Action? onDone = null)
    {
        if (!instance.Alive())
        {
            instance = Scenes.FindComponent<FrameTaskUtil>() ?? new SceneObject("FrameTaskTool").Add<FrameTaskUtil>();
            Scenes.KeepAcrossScenes(instance.Object);
        }

        instance.running.RemoveAll(r => !r.IsRunning);
        instance.running.Add(FrameRoutines.Start(Wrap(routine, onDone)));
    }

    /// <summary>Ends every frame task where it stands; no onDone runs.</summary>
    public static void DoStopAllFrameTasks()
    {
        if (!instance.Alive()) return;
        foreach (FrameRoutine routine in instance.running.ToArray()) routine.Stop();
        instance.running.Clear();
    }

    static IEnumerator Wrap(IEnumerator routine, Action? onDone)
    {
        yield return routine;
        onDone?.Invoke();
    }
}
