/*
 * Sums up the defences that the player hasn't been shown yet and lists them. OnShow takes them
 * from BattleModel, fills the totals and the list, and only then marks them as watched. The check
 * button leads on to the defence page of the record window.
 */
namespace Ravok.Game;

/// <summary>Who has attacked the player's base since he last looked, and what it has cost.</summary>
public sealed class BeAttackedShowUICtrl : UIBase
{
    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!, checkButton = null!;
    [Authored] public Label finalTrophyChange = null!, finalGoldChange = null!;
    [Authored] public APScrollView scrollView = null!;

    List<CombatRecordItemData> combatRecordList = [];

    public override void OnCreate()
    {
        closeButton.Clicked += () => UIMgr.HideUI(this);
        checkButton.Clicked += () =>
        {
            UIMgr.HideUI(this);
            UIMgr.ShowUI<BattleInfoAndMailUICtrl>(BattleInfoAndMailEnum.Defense);
        };
        scrollView.Event_OnRefreshScrollViewItem += (item, index) => item.Get<BeAttackedShowItem>()!.Refresh(combatRecordList[index]);
        scrollView.Initialize(true);
    }

    public override void OnShow()
    {
        panel.Appear();
        combatRecordList = BattleModel.GetUnwatchedCombatRecord();
        int trophies = combatRecordList.Sum(record => record.TrophyChange);
        // Unlike in the rows, a total of 0 is no loss here and reads +0.
        RecordLook.ShowChange(finalTrophyChange, trophies, isLoss: trophies < 0);
        // Summed as long, so that many uint amounts together don't overflow.
        RecordLook.ShowLoss(finalGoldChange, combatRecordList.Sum(record => (long)record.Plunder.Plundered));
        scrollView.Refresh(combatRecordList.Count, true);
        // This must follow the query above, which would otherwise find nothing. The rows keep
        // their own list, which the marking doesn't touch.
        BattleModel.WatchDefensiveCombatRrcord();
    }
}
