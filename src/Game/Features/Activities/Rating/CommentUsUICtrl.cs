/*
 * Shows a land's rating gift and hands it out. ShowCommentUsUI_OnIOSPlatform opens the window only
 * while the gift is untaken and the land has one. The OK button opens the rating page, then shows
 * the gift, reports it with the land's id and closes the window.
 */
namespace Ravok.Game;

/// <summary>Asks for a rating in the store, and thanks for it once with the gift of a land.</summary>
public sealed class CommentUsUICtrl : UIBase
{
    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!, okButton = null!, cancelButton = null!;
    [Authored] public RewardRow rewardParent = null!;

    MapUnlockTableData? tableData;

    public static void ShowCommentUsUI_OnIOSPlatform(MapUnlockTableData tableData)
    {
        if (!SettingModel.isReceiveCommentReward && tableData.commentReward != null) UIMgr.ShowUI<CommentUsUICtrl>(tableData);
    }

    public override void OnCreate()
    {
        closeButton.Clicked += UIMgr.HideUI<CommentUsUICtrl>;
        cancelButton.Clicked += UIMgr.HideUI<CommentUsUICtrl>;
        okButton.Clicked += OnOkButtonClick;
    }

    public override void OnShow(object? param1)
    {
        panel.PlayUIAnimation(UIAnimationEnum.Appear);
        tableData = param1 as MapUnlockTableData;
        // A parameter of another type leaves tableData null, and the row is filled with an empty
        // list.
        rewardParent.Show(tableData?.commentReward ?? []);
    }

    void OnOkButtonClick()
    {
        QZEngineCallNative.GotoRate();
        // The conditions are tested again at the touch, since the window can also be shown without
        // the check in the static method.
        if (SettingModel.isReceiveCommentReward || tableData?.commentReward is not { } gifts) return;
        ComUtil.ShowGainNewObjectUI([.. gifts], null);
        SettingModel.Server_ReceiveCommentReward(tableData.id, [.. gifts]);
        UIMgr.HideUI<CommentUsUICtrl>();
    }
}
