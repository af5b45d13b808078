/*
 * Presents the result of a draw and closes with a fade. OnShow starts the background, sound,
 * effect and texts, while the RefreshUI overloads lay out the cards, replacing those of the
 * previous call. A card takes its flight speed and interval from this window. A click on the close
 * button fades the whole group, and the end of that fade hides the window. The texts' entrance and
 * the closing fade share one field, and whichever starts kills the other.
 */
using static Ravok.Game.ComUtil;

namespace Ravok.Game;

/// <summary>Shows who was won in the raffle: one card, or ten.</summary>
public sealed class GainRaffleMonsterUICtrl : UIBase
{
    [Authored] public Transform outline = null!, vfx = null!, singleRewardPosition = null!;
    [Authored] public List<Transform> multiRewardsPosition = [];
    [Authored] public PuppetGraphic bgSkeleton = null!;
    [Authored] public Label titleText = null!, shadowTitleText = null!, textCloseTip = null!;
    [Authored] public Button closeBtn = null!;
    [Authored] public WidgetGroup canvasGroup = null!;

    /// <summary>Units a second, and milliseconds from one card to the next.</summary>
    [Authored] public int FlyInSpeed = 4500, FlyInInterval = 150;

    readonly List<GainRaffleMonsterItem> items = [];
    SceneObject? vfxObject;
    Sequence? fading;

    public override void OnCreate() => closeBtn.Clicked += PlayHideUIAnimation;

    public override void OnShow()
    {
        outline.PlayUIAnimation(UIAnimationEnum.Appear).SetMaskAlphaIntervalValue(0, 0.92f);
        // Locked until the background's "in" animation has ended, so a click can't start the
        // closing fade in the middle of it.
        closeBtn.Interactable = false;
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_ui_get_item);
        titleText.Alpha = shadowTitleText.Alpha = textCloseTip.Alpha = 0;
        // The closing fade leaves the group at 0, so another showing would be invisible without
        // this.
        canvasGroup.Alpha = 1;
        bgSkeleton.Puppet.Play(0, "in", false).Complete = _ =>
        {
            bgSkeleton.Puppet.Play(0, "idle2", true);
            closeBtn.Interactable = true;
        };
        vfxObject ??= VFXMgr.PlayGainNewObjectsEffects(vfx);
        fading?.Kill();
        fading = Tweens.Sequence().Append(titleText.FadeTo(1, 8 * FT)).Join(shadowTitleText.FadeTo(1, 8 * FT)).AppendInterval(2 * FT)
            .Append(textCloseTip.FadeTo(1, 10 * FT));
    }

    public override void OnHide()
    {
        fading?.Kill();
        VFXMgr.RecycleVFXInstance(vfxObject);
        vfxObject = null;
    }

    public void RefreshUI(Article article)
    {
        Clear();
        AddCard(singleRewardPosition, article);
    }

    public void RefreshUI(List<Article> articles)
    {
        Clear();
        // Needs exactly one article for each slot: 9 articles for 10 slots are logged and the
        // window stays without cards, since Clear has already run.
        if (articles.Count != multiRewardsPosition.Count) Log.Error($"生物数量不为10，无法展示, {articles.Count}");
        else foreach ((Transform slot, Article article) in multiRewardsPosition.Zip(articles)) AddCard(slot, article);
    }

    void AddCard(Transform slot, Article article)
    {
        GainRaffleMonsterItem card = Scenes.Clone(ResMgr.Load<SceneObject>(nameof(GainRaffleMonsterItem))!, slot).Get<GainRaffleMonsterItem>()!;
        // The count before adding serves as the card's index: 0 for the first, which flies without
        // waiting.
        card.Init(items.Count, article, this);
        items.Add(card);
    }

    void Clear()
    {
        foreach (GainRaffleMonsterItem card in items) Scenes.Destroy(card.Object);
        items.Clear();
    }

    void PlayHideUIAnimation()
    {
        closeBtn.Interactable = false;
        bgSkeleton.Puppet.Play(0, "out", false);
        fading?.Kill();
        fading = Tweens.Sequence().Append(canvasGroup.FadeTo(0, 6 * FT));
        fading.OnComplete(UIMgr.HideUI<GainRaffleMonsterUICtrl>);
        foreach (GainRaffleMonsterItem card in items) card.Disappear();
    }
}
