/*
 * Shows the game's log in a panel behind a badge. A LogRecorder is made each time the component is
 * enabled and disposed when it is disabled. Update polls the recorder's version, counts faults for
 * the badge and, while the panel is open, rebuilds the array that the rows are drawn from.
 * Opening, closing and filtering reset the remembered version, so the next Update redraws.
 */
namespace Ravok.Game;

/// <summary>The log inside the running game, for builds that show it: a badge in the corner that counts faults and opens the latest lines.</summary>
public sealed class LogViewer : BindableComponent
{
    [Authored] public Button badgeButton = null!, closeButton = null!, clearButton = null!;
    [Authored] public Toggle faultsToggle = null!;
    [Authored] public SceneObject panel = null!;
    [Authored] public APScrollView lineList = null!;
    [Authored] public Label badgeText = null!, detailText = null!;

    static readonly Color info = new(0.9f, 0.9f, 0.9f), warning = new(1, 0.85f, 0.4f), fault = new(1, 0.5f, 0.45f);

    LogRecorder? recorder;
    /// <summary>
    /// Backs the rows by index, in reverse of the recorder's order, so it must be assigned before
    /// the list is refreshed.
    /// </summary>
    LogEntry[] shown = [];
    /// <summary>
    /// Recorder version last handled; -1 makes the next Update draw again although the log itself
    /// has not changed.
    /// </summary>
    int seen = -1;

    protected override void OnCreated()
    {
        badgeButton.Clicked += () => Open(true);
        closeButton.Clicked += () => Open(false);
        clearButton.Clicked += () => recorder?.Forget("");
        faultsToggle.Changed += _ => seen = -1;
        lineList.Event_OnCreateScrollViewItem += row => row.Get<Button>()!.Clicked += () => ShowDetails(row);
        lineList.Event_OnRefreshScrollViewItem += (row, index) => Fill(row.GetBelow<Label>()!, shown[index]);
        lineList.Initialize(true);
        Open(false);
    }

    protected override void OnStarted()
    {
        if (Get<Canvas>() is { } canvas) canvas.Camera = Scenes.Find("UICamera")?.Get<Camera>();
    }

    protected override void OnEnabled() => recorder = new();

    protected override void OnDisabled() => recorder?.Dispose();

    protected override void Update()
    {
        if (recorder is null || recorder.Version == seen) return;
        seen = recorder.Version;
        LogEntry[] all = recorder.Entries;
        badgeText.Text = all.Count(IsFault).ToString();
        // A closed panel needs only the count. The version is already marked as seen here, so
        // without the reset in Open the list would stay stale until the next change.
        if (!panel.Active) return;
        shown = faultsToggle.IsOn ? [.. all.Where(IsFault)] : all;
        Array.Reverse(shown);
        lineList.Refresh(shown.Length);
    }

    static bool IsFault(LogEntry entry) => entry.Type is LogType.Error or LogType.Exception;

    void Open(bool open)
    {
        panel.Active = open;
        badgeButton.Object.Active = !open;
        detailText.Text = "";
        seen = -1;
    }

    static void Fill(Label line, LogEntry entry)
    {
        int end = entry.Text.IndexOf('\n');
        line.Text = end < 0 ? entry.Text : entry.Text[..end];
        line.Color = IsFault(entry) ? fault : entry.Type == LogType.Warning ? warning : info;
    }

    void ShowDetails(SceneObject row)
    {
        int index = row.Get<APScrollViewItem>()!.Index;
        // A refresh may have made the array shorter; an index outside it leaves the details as
        // they are.
        if (index >= 0 && index < shown.Length) detailText.Text = $"{shown[index].Text}\n{shown[index].Stack}";
    }
}
