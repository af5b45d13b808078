namespace Ravok.Game;

/// <summary>Four buttons around a hole: only what lies in the hole can be touched.</summary>
public sealed class NoviceGuideUI_ActualClickRange : NoviceGuideUI
{
    public const int TextFollowTheHand = 266400001;

    [Authored] public Button leftButton = null!, rightButton = null!, topButton = null!, bottomButton = null!;

    public override void Place(Rect hole, Rect lit, Rect screen) => Cover(hole);

    /// <summary>The player has tried something else.</summary>
    public void PointBack()
    {
        Toast.Say(TextFollowTheHand);
        AnimMgr.KeepThirdLevelTipOff(Rect);
    }

    protected override void OnCreated()
    {
        foreach (Button side in (Button[])[leftButton, rightButton, topButton, bottomButton]) side.Clicked += OnWrongTap;
    }

    void OnWrongTap()
    {
        PointBack();
        NoviceGuideMgr.GuideErrorOperateAnlysis(guide);
        if (Transform.Parent!.Object.GetBelow<NoviceGuideUI_ShowClickRange>(includeInactive: false) is { focusAction: true } light) light.PlayShowAnimaiton();
    }
}
