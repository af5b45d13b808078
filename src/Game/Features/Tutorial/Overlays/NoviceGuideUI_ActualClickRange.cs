namespace Ravok.Game;

/// <summary>Four buttons around a hole: only what lies in the hole can be touched.</summary>
public sealed class NoviceGuideUI_ActualClickRange : NoviceGuideUI
{
    public const int TextFollowTheHand = 266400001;

    [Authored] public Button leftButton = null!, rightButton = null!, topButton = null!, bottomButton = null!;

    public override void Place(Rect hole, Rect lit, Rect screen) => Cover(hole);

    protected override void OnCreated()
    {
        foreach (Button side in (Button[])[leftButton, rightButton, topButton, bottomButton]) side.Clicked += OnWrongTap;
    }

    void OnWrongTap()
    {
        Toast.Say(TextFollowTheHand);
        AnimMgr.KeepThirdLevelTipOff(Rect);
        NoviceGuideMgr.GuideErrorOperateAnlysis(guide);
        if (Transform.Parent!.Object.GetBelow<NoviceGuideUI_ShowClickRange>(includeInactive: false) is { focusAction: true } light) light.PlayShowAnimaiton();
    }
}
