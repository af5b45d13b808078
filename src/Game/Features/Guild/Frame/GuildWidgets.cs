namespace Ravok.Game;

/// <summary>How guild windows find their widgets, and what they all draw alike.</summary>
static class GuildWidgets
{
    const float BubbleSeconds = 2;

    public static readonly Color Chosen = ColorUtil.ParseHexString("#81B071"), Plain = ColorUtil.ParseHexString("#F0E2CD");
    public static readonly Color Ink = ColorUtil.ParseHexString("#7D5526");
    static readonly Color m_MonthCardColor = ColorUtil.ParseHexString("#FFE229");

    /// <summary>Each name is looked for below the one before, for names repeat.</summary>
    public static SceneObject Part(this SceneObject root, params ReadOnlySpan<string> path)
    {
        foreach (string name in path) root = root.Child(name) ?? throw new InvalidOperationException($"\"{root.Name}\" has no \"{name}\".");
        return root;
    }

    public static T Part<T>(this SceneObject root, params ReadOnlySpan<string> path) where T : class => root.Part(path).Get<T>()!;

    /// <summary>The label "Text" of a button or a field.</summary>
    public static Label Caption(this SceneObject root, string name) => root.Part<Label>(name, "Text");

    public static Button OnClick(this SceneObject root, string name, Action action)
    {
        var button = root.Part<Button>(name);
        button.Clicked += action;
        return button;
    }

    /// <param name="created">Gets a new row, and the way to ask which entry it shows at that moment.</param>
    public static APScrollView Rows(this APScrollView list, Action<SceneObject, Func<int>> created, Action<SceneObject, int> show)
    {
        list.Event_OnCreateScrollViewItem += row => created(row, () => row.Get<APScrollViewItem>()!.Index);
        list.Event_OnRefreshScrollViewItem += show;
        list.Initialize(false);
        return list;
    }

    public static void PaintChoice(SceneObject choice, bool chosen)
    {
        choice.Get<Image>()!.Color = chosen ? Chosen : Plain;
        choice.Part<Label>("Text").Color = chosen ? Color.White : Ink;
    }

    /// <summary>Face, level, name and trophies of a member or an applicant.</summary>
    public static void ShowPlayer(SceneObject row, Data.PlayerData player)
    {
        row.Part<Image>("IconBg").Sprite = SpriteAtlasUtil.GetAvatarFrame(player.MonthCard);
        row.Part<APAvatarComponent>("IconBg").ShowAvatar(player.Avatar, (int)player.CurrentAvatar, (int)player.Level, true);
        var name = row.Part<Label>("UserName");
        (name.Text, name.Color) = (player.Nickname, player.MonthCard ? m_MonthCardColor : Color.White);
        row.Caption("Reward").Text = $"{player.Trophy}";
    }

    /// <summary>Shows a bubble for a moment. Its window switches it off at each showing: a lost connection ends the timer.</summary>
    public static void Flash(this CommonDialog_Text bubble, int textId, params object?[] values)
    {
        if (bubble.Object.Active) return;
        bubble.Show(GuildTexts.Format(textId, values), 0, 0);
        TimerMgr.StartTimerWithTimeInterval(BubbleSeconds, _ => bubble.OrNull()?.Hide(), null, true);
    }
}
