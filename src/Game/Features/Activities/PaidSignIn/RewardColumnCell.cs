/*
 * Draws one gift and answers its touch. Show stores the gift, its row and its day, asks
 * CustomizeActivityModel.GetRewardState how it stands, and sets the lock, the claim mark and the
 * stamp from the answer. The click handler uses that stored state, so it acts on what the last
 * Show drew. A gift that turned from claimable to claimed since the previous Show gets its stamp
 * by animation first.
 */
using static Ravok.Game.RewardClaimState;

namespace Ravok.Game;

/// <summary>One gift of the paid sign-in. A touch takes all that is due, or tells why this one is not.</summary>
public sealed class RewardColumnCell : BindableComponent
{
    const int TextMissed = 274000006, TextLocked = 274000007, TextWaitsForDay = 274000009;
    const float SuppliesScale = 0.8f;

    /// <summary>
    /// Indexed by the value of SignRewardLevel, so the order has to match the enum.
    /// </summary>
    static readonly string[] LogNames = ["免费奖励", "付费奖励1", "付费奖励2"];

    [Authored] public SceneObject imgBgDark = null!, imgLock = null!, imgCanClaim = null!, imgClaimed = null!, imgMask = null!;
    [Authored] public Image imgIcon = null!;
    [Authored] public Label textCnt = null!, textLv = null!;
    [Authored] public PuppetGraphic claimAnim = null!;
    [Authored] public Button btnReward = null!;

    Article? reward;
    SignRewardLevel level;
    int day;
    RewardClaimState state;

    /// <param name="veiled">The day is still to come.</param>
    public void Show(Article? reward, SignRewardLevel level, int day, bool dark, bool veiled)
    {
        // Columns are used again for other days.
        bool waited = state == UnlockCanClaim && this.day == day;
        (this.reward, this.level, this.day) = (reward, level, day);
        Object.Active = reward != null;
        if (reward == null) return;
        bool isSupply = ComUtil.IsSupplies(reward.id);
        if (isSupply) imgIcon.Sprite = CanvasSpriteAtlasMgr.LoadSprite($"supplies_{reward.id}", AtlasDef.CustomMadeActivityExtra);
        else imgIcon.ShowIcon(reward.id);
        imgIcon.Transform.LocalScale = new(isSupply ? SuppliesScale : 1);
        // Null is set as well, so that a reused column loses the grey of an earlier day.
        imgIcon.Material = veiled ? ComUtil.GreyMaterial : null;
        textCnt.ShowCount(reward.count);
        textLv.ShowGrade(reward.id);
        imgBgDark.Active = dark;
        imgMask.Active = veiled;

        state = CustomizeActivityModel.GetRewardState(level, day);
        imgLock.Active = state is Locked or UnlockMissed;
        imgCanClaim.Active = state == UnlockCanClaim;
        // If day 3 was claimable at the last Show and is claimed now, the stamp falls. A column
        // reused from day 3 for a claimed day 4 shows the still stamp at once.
        ShowStamp(falling: waited && state == UnlockClaimed);
        // ShowStamp reads the state when the animation ends, so a cell reused meanwhile for an
        // unclaimed day gets no stamp.
        if (claimAnim.Object.Active) claimAnim.Puppet.Play(0, "received", false).Complete += _ => ShowStamp(falling: false);
    }

    protected override void OnCreated() => btnReward.Clicked += OnBtnRewardClickHandler;

    void ShowStamp(bool falling)
    {
        claimAnim.Object.Active = falling;
        imgClaimed.Active = state == UnlockClaimed && !falling;
    }

    void OnBtnRewardClickHandler()
    {
        Log.Info($"{LogNames[(int)level]}:{state}, {ComUtil.Serialize(reward)}");
        // A claimed gift and a locked free row match no case, so touching them is only logged.
        switch (state)
        {
            case UnlockCanClaim: CustomizeActivityModel.ClaimReward().Forget(); break;
            case UnlockFutureClaim: Toast.Say(TextWaitsForDay, day); break;
            case UnlockMissed: Toast.Say(TextMissed); break;
            case Locked when level != SignRewardLevel.Free: Toast.Say(TextLocked); break;
        }
    }
}
