/*
 * Fills one row of the attack summary from a record: the raider's frame, name and avatar, the
 * time, the result, and the change in trophies and gold. Colours and result text come from
 * RecordLook, so they follow the same rule as the rows of the record window.
 */
namespace Ravok.Game;

/// <summary>One attack in the summary.</summary>
public sealed class BeAttackedShowItem : APScrollViewItem
{
    [Authored] public Image backgroundOfItem = null!, avatarFrame = null!, winOrLoseBackground = null!;
    [Authored] public APAvatarComponent aPAvatarComponent = null!;
    [Authored] public Label attackTime = null!, superPlayerName = null!, playerName = null!, winOrLoseText = null!, trophyChange = null!, goldChange = null!;

    public void Refresh(CombatRecordItemData data)
    {
        Data.PlayerData raider = data.OtherPlayer;
        avatarFrame.Sprite = SpriteAtlasUtil.GetAvatarFrame(raider.MonthCard);
        (superPlayerName.Object.Active, playerName.Object.Active) = (raider.MonthCard, !raider.MonthCard);
        // Both labels get the name, as MonthCard decides which one of them is visible.
        superPlayerName.Text = playerName.Text = raider.Nickname;
        aPAvatarComponent.ShowAvatar(raider.Avatar, (int)raider.CurrentAvatar, (int)raider.Level, false);
        attackTime.Text = ComUtil.ConverTimestampToTimeString(data.recoedData.FinishTimestamp);
        RecordLook look = RecordLook.Of(data);
        (backgroundOfItem.Color, winOrLoseBackground.Color) = (look.Background, look.BattleResultBg);
        (winOrLoseText.Color, attackTime.Color) = (look.BattleResultText, look.Time);
        winOrLoseText.SetText(RecordLook.ResultText(data));
        // Loss here means no victory, so a change of 0 appears as a plain 0 in the loss colour.
        RecordLook.ShowChange(trophyChange, data.TrophyChange, isLoss: !data.IsVictory);
        RecordLook.ShowLoss(goldChange, data.Plunder.Plundered);
    }
}
