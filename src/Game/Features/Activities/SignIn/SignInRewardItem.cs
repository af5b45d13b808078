/*
 * Draws one day of the week and plays its two animations. Refresh sets the still look, and starts
 * the shine and the pulse only if the day is today's and unsigned. PlayReceived is meant to follow
 * a Refresh and lets the tick arrive by animation. The pulse is kept in sequence so that
 * ClearAnime can stop it before a redraw and when the item is disabled.
 */
namespace Ravok.Game;

/// <summary>One day of the sign-in's week. Today's shines until it is signed.</summary>
public sealed class SignInRewardItem : BindableComponent
{
    const int TextDay = 232000006;
    const float SignedVeil = 0.7f;

    [Authored] public Image itemBg = null!, rewardIcon = null!;
    [Authored] public SceneObject tickIcon = null!;
    [Authored] public WidgetGroup itemCheckBg = null!;
    [Authored] public Label dayText = null!, nameText = null!, countText = null!;
    [Authored] public Button receiveButton = null!;
    [Authored] public PuppetGraphic idleAnime = null!, receiveAnime = null!;

    public Action? Event_ReceiveButtonClick;

    Tween? sequence;

    public void Refresh(HotSignInData data)
    {
        // Only the first gift is shown. Without a table row or a gift the item keeps its former
        // look.
        if (data.tableData?.reward is not [var gift, ..]) return;
        // Today is recognised by being the same object as the model's current day; an equal copy
        // would not count.
        bool isLast = data.day == HotSignInModel.oneWeekDays, isToday = data == HotSignInModel.currentSignInData;
        // The last day keeps its own background even when it is today.
        itemBg.Sprite = Picture(isLast ? "hotSignIn_bg_last" : isToday ? "hotSignIn_bg_green" : "hotSignIn_bg_brown");
        dayText.SetText(TextDay, data.day);
        countText.ShowCount(gift.count);
        nameText.Text = ComUtil.GetMapObjectInfo(gift.id).Name;
        rewardIcon.Sprite = gift.id == (int)Data.Variable.Ap ? Picture("hotSignIn_ap") : SpriteAtlasUtil.GetObjectIcon(gift.id, false);
        tickIcon.Active = itemCheckBg.Object.Active = data.isSignIn;
        itemCheckBg.Alpha = SignedVeil;
        receiveAnime.Object.Active = false;

        // Done before the early return, so that an item which is no longer today's loses its
        // pulse.
        ClearAnime();
        idleAnime.Object.Active = receiveButton.Interactable = isToday && !data.isSignIn;
        if (!idleAnime.Object.Active) return;
        idleAnime.Puppet.Play(0, isLast ? "idle_7" : "idle_1-6", true);
        sequence = rewardIcon.Transform.ScaleTo(1.05f, 1).SetLoops(-1, LoopKind.Yoyo);
    }

    /// <summary>The tick is stamped on.</summary>
    public void PlayReceived()
    {
        // Takes back what Refresh has just shown: the veil fades in from 0 to 0.7, and the tick
        // stays hidden until the animation ends and gives way to it.
        itemCheckBg.Alpha = 0;
        itemCheckBg.FadeTo(SignedVeil, 5 * ComUtil.FT);
        tickIcon.Active = false;
        receiveAnime.Object.Active = true;
        receiveAnime.Puppet.Play(0, "received", false).Complete += _ => (tickIcon.Active, receiveAnime.Object.Active) = (true, false);
    }

    protected override void OnCreated() => receiveButton.Clicked += () => Event_ReceiveButtonClick?.Invoke();

    protected override void OnDisabled() => ClearAnime();

    static Sprite? Picture(string name) => SpriteAtlasUtil.LoadSprite(name, AtlasDef.HotSignIn);

    void ClearAnime()
    {
        sequence?.Kill();
        // The pulse may be stopped midway, say at 1.03, so the size is set back to 1.
        rewardIcon.Transform.LocalScale = Vector3.One;
    }
}
