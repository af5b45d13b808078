/*
 * Shows how much stamina friends' gifts can bring at the player's level and, if a higher level
 * allows more, that level and its amount. Both are worked out anew whenever the window is shown.
 */
namespace Ravok.Game;

/// <summary>Explains how much stamina friends can bring a day.</summary>
public sealed class FriendAPSendUICtrl : UIBase
{
    const int TextADay = 204100005, TextAtLevel = 204100006;

    [Authored] public Transform panel = null!;
    [Authored] public Label contentText = null!, littleTitleText = null!;
    [Authored] public Button closeButton = null!, okButton = null!;

    public override void OnCreate()
    {
        closeButton.Clicked += () => this.Close(panel);
        okButton.Clicked += () => this.Close(panel);
    }

    public override void OnShow()
    {
        panel.Appear();
        RefreshUI();
    }

    /// <summary>The next level at which more gifts may be collected, and how many; zeros when there is none.</summary>
    public static (int Level, int Times) GetLevelReceiveCount() => TableDataMgr.GetAllRoleLevelTableData()
        .Where(row => row.id > PlayerModel.GameData.Level && row.strengthReceiveTimes > FriendModel.CurrentLevelMaxSendApTimes)
        .Select(row => (row.id, row.strengthReceiveTimes)).FirstOrDefault();

    public void RefreshUI()
    {
        (int level, int times) = GetLevelReceiveCount();
        contentText.SetText(TextADay, Stamina(FriendModel.CurrentLevelMaxSendApTimes));
        // A level of 0 means that no row offers more, so the line is hidden. The first match in
        // table order is taken, so it is the nearest level only if the rows rise by level.
        littleTitleText.Object.Active = level > 0;
        littleTitleText.SetText(TextAtLevel, level, Stamina(times));
    }

    /// <summary>
    /// The product comes before the joining: 5 gifts of 2 each would give 10, followed by the text
    /// for stamina.
    /// </summary>
    static string Stamina(int gifts) => gifts * FriendModel.SingleReceiveFriendApCount + MixedTextUtil.GetMixTextString_Supplies(Data.Variable.Ap);
}
