/*
 * Fills the screen of a visit from VisitOthersModel.VisitFriendData each time it is shown, and
 * leads to the host's other scene or back to the player's own. The buttons are wired once, in
 * OnCreate. OnShow chooses the scene button by the current game state, so that state must be set
 * before the screen is shown.
 */
namespace Ravok.Game;

/// <summary>The main screen of a visit: whose village it is, his other board, and the way home.</summary>
public sealed class VisitOthersUICtrl : UIBase
{
    const int TextVisiting = 204200001, TextNoGuild = 204200002;
    const float BesideEmblem = 78.5f, WithoutEmblem = 38.5f, GuildLine = -19.2f;

    [Authored] public Label titleText = null!, nameText = null!, guildName = null!;
    [Authored] public APAvatarComponent avatarComponent = null!;
    [Authored] public Image guildIcon = null!;
    [Authored] public Button returnButton = null!, mergeSceneButton = null!, defensiveSceneButton = null!;

    public override bool EscapeAsksToQuit => true;

    public override void OnCreate()
    {
        mergeSceneButton.Clicked += GameMgr.InFriendMergeScene;
        defensiveSceneButton.Clicked += GameMgr.InFriendDefensiveScene;
        returnButton.Clicked += () =>
        {
            // Home is whichever of the two own scenes was the last main state; with any other
            // state the click does nothing.
            if (GameMgr.LastMainState == GameState.MergeScene) GameMgr.InMergeScene();
            else if (GameMgr.LastMainState == GameState.DefensiveScene) GameMgr.InDefensiveScnene();
        };
    }

    public override void OnShow()
    {
        if (VisitOthersModel.VisitFriendData is not { Base: { } host } visited) return;
        avatarComponent.ShowAvatar(host.Avatar, (int)host.CurrentAvatar, (int)host.Level, false);
        nameText.Text = host.Nickname;
        titleText.SetText(TextVisiting, host.Nickname);
        Data.GuildBaseData? guild = visited.Ext?.Guild;
        guildIcon.Object.Active = guild is not null;
        if (guild is not null) guildIcon.Sprite = SpriteAtlasUtil.GetGuildIcon((int)guild.Icon);
        guildName.Text = guild?.Name ?? L10Mgr.GetText(TextNoGuild);
        // The name stands at x 78.5 beside an emblem and moves to 38.5 without one, at the same
        // height of -19.2.
        guildName.Rect.AnchoredPosition = new(guild is null ? WithoutEmblem : BesideEmblem, GuildLine);
        // Only the way to the other scene is offered: from the defence base to the merge scene,
        // and the reverse.
        mergeSceneButton.Object.Active = GameMgr.CurrentState == GameState.VisitOthersDefensiveScene;
        defensiveSceneButton.Object.Active = GameMgr.CurrentState == GameState.VisitOthersMergeScene;
    }
}
