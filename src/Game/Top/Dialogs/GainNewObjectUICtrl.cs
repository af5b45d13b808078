/*
 * Runs one popup of gains from showing to closing. OnShow resets the window and blocks closing;
 * RefreshUI has to come after it, since OnShow clears the callback, and it lays out one card per
 * article from a pool that only grows. Arrive starts the cards, and ItemMoveAnimCompletedHandler
 * makes closing possible again. OnCloseButtonClick runs the callback first, then either leaves the
 * window to its next use or fades it out, sends the supplies flying and hides it.
 */
using static Data.Variable;

namespace Ravok.Game;

/// <summary>Shows what the player has gained: cards fly in and turn over, and when he has seen them, the supplies among them fly to their bars.</summary>
public sealed class GainNewObjectUICtrl : UIBase
{
    const float frameTime = 1 / 30f;
    const float CardWidth = 138, CardStep = 153, StripHeight = 250, ContentHeight = 150, SideMargin = 120, EndMargin = 55, ScrollTime = 0.3f;
    const string BannerIn = "in", BannerIdle = "idle2", BannerOut = "out";
    const int TextYouGot = 201000085, TextClickToClose = 201000086;

    [Authored] public Transform outline = null!;
    [Authored] public PuppetGraphic? bgSkeleton;
    [Authored] public Label shadowTitleText = null!, titleText = null!, closeText = null!;
    [Authored] public WidgetGroup rewardsParentCanvas = null!;
    [Authored] public ScrollView scrollView = null!;
    [Authored] public Transform objectParent = null!;

    /// <summary>Only serves for copies.</summary>
    [Authored] public GainObjectItem objectItem = null!;
    [Authored] public Button closeBtn = null!;

    /// <summary>Where a long strip is dragged; a click there closes like any other.</summary>
    [Authored] public Button grip = null!;
    [Authored] public WidgetRect vfx = null!;

    /// <summary>
    /// Card i shows articleList[i]. The pool may be longer than the articles, and the surplus cards
    /// stay inactive.
    /// </summary>
    readonly List<GainObjectItem> ObjectItemList = [];
    List<Article> articleList = [];
    Action? callback;
    SceneObject? vfxObject;
    /// <summary>
    /// Holds the fade in or the fade out, whichever was started last; the earlier one is killed
    /// before another takes its place.
    /// </summary>
    Sequence? fading;

    /// <summary>Counts the showings.</summary>
    int showing;

    /// <summary>Cards that fit without scrolling.</summary>
    int RewardMaxCount => Math.Max(1, (int)((StripWidth - SideMargin + CardStep - CardWidth) / CardStep));

    float StripWidth => UICanvas.Rect.Width;

    bool Scrolls => articleList.Count > RewardMaxCount;

    public override void OnCreate()
    {
        closeBtn.Clicked += OnCloseButtonClick;
        grip.Clicked += () =>
        {
            // The grip obeys the close button's state, so a click on it can't close the popup
            // while cards are still arriving or a close is already running.
            if (closeBtn.Interactable) OnCloseButtonClick();
        };
        if (bgSkeleton != null) bgSkeleton.Puppet.Complete += entry =>
        {
            if (entry.Clip == BannerIn) bgSkeleton.Puppet.Play(0, BannerIdle, true);
        };
    }

    public override void OnShow()
    {
        // Lets a close in progress notice that its callback has shown the window again.
        showing++;
        StopCards();
        closeBtn.Interactable = false;
        outline.PlayUIAnimation(UIAnimationEnum.Appear);
        titleText.SetText(TextYouGot);
        shadowTitleText.SetText(TextYouGot);
        closeText.SetText(TextClickToClose);
        callback = null;
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_ui_get_item);
        objectItem.Object.Active = false;
        // Cards of a longer earlier showing would otherwise remain beside a shorter row.
        foreach (GainObjectItem card in ObjectItemList) card.Object.Active = false;
        rewardsParentCanvas.Alpha = 1;

        titleText.Alpha = shadowTitleText.Alpha = closeText.Alpha = 0;
        bgSkeleton?.Puppet.Play(0, BannerIn, false);
        RecycleEffect();
        vfxObject = VFXMgr.PlayGainNewObjectsEffects(vfx);
        if (vfxObject != null) vfxObject.Transform.LocalPosition = new(100 - vfx.Width / 2, -200, 0);
        fading?.Kill();
        // Titles take 8 frames, then comes a pause of 2 and the closing hint takes 10: 20 frames
        // of 1/30 s, about 0.67 s in all.
        fading = Tweens.Sequence()
            .Append(titleText.FadeTo(1, 8 * frameTime)).Join(shadowTitleText.FadeTo(1, 8 * frameTime))
            .AppendInterval(2 * frameTime).Append(closeText.FadeTo(1, 10 * frameTime));
    }

    public override void OnHide()
    {
        fading?.Kill();
        StopCards();
        RecycleEffect();
    }

    public void RefreshUI(Article article, Action? callback, bool showLevel = false) => RefreshUI([article], callback);

    /// <summary>The callback runs when the player closes the popup.</summary>
    public void RefreshUI(List<Article> articles, Action? callback)
    {
        // A copy, so the caller may clear or refill its own list while the cards are on screen.
        articleList = [.. articles];
        // With nothing to show the window hides before the callback is stored, so the callback
        // doesn't run.
        if (articleList.Count == 0)
        {
            UIMgr.HideUI<GainNewObjectUICtrl>();
            return;
        }

        this.callback = callback;
        if (articleList.Exists(article => article.id == (int)FightTicket)) ComUtil.CurrentFightTicketBar?.ShowKeyBar();
        float content = LayOut(out float margin);
        while (ObjectItemList.Count < articleList.Count) ObjectItemList.Add(Scenes.Clone(objectItem, objectParent));
        for (int i = 0; i < articleList.Count; i++)
        {
            GainObjectItem card = ObjectItemList[i];
            // Measured from the middle of the content to the middle of the card. Three cards that
            // fit are 444 wide together, which puts them at -153, 0 and 153.
            float x = i * CardStep + margin - content / 2 + CardWidth / 2;
            card.Rect.AnchoredPosition = new(x, 0);
            card.Object.Active = true;
            // For a card left of the strip's right half-width, x plus this distance always comes
            // to half the strip plus one card. Cards further right get a fixed distance.
            card.RefreshGainObjectItem(i, articleList[i],
                x < StripWidth / 2 ? StripWidth / 2 - x + CardWidth : margin + 2 * CardWidth, i == articleList.Count - 1);
        }

        scrollView.NormalizedPosition = Vector2.Zero;
        Arrive();
    }

    /// <summary>The last card has landed: the popup may be closed.</summary>
    public void ItemMoveAnimCompletedHandler()
    {
        closeBtn.Interactable = true;
        if (Scrolls) return;
        // A row that fits gets a view just as wide as itself plus 55 on each side: 3 cards give
        // 444 + 110 = 554, and never more than the strip.
        float width = MathF.Min(articleList.Count * CardStep - (CardStep - CardWidth) + 2 * EndMargin, StripWidth);
        scrollView.Rect.SetSize(new(width, StripHeight));
        scrollView.Content!.SetSize(new(width, ContentHeight));
    }

    /// <summary>
    /// Returns the content's width and the margin that centres the cards visible at once. On a
    /// strip of 1200, 7 cards fit and take 1056, so the margin is 72; 10 cards take 1515, and the
    /// content grows to 1659 and scrolls.
    /// </summary>
    float LayOut(out float margin)
    {
        int count = articleList.Count, max = RewardMaxCount;
        bool scrolls = Scrolls;
        float content = StripWidth;
        margin = (StripWidth - WidthOf(Math.Min(count, max))) / 2;
        if (scrolls) content = 2 * margin + WidthOf(count);
        scrollView.Rect.SetSize(new(StripWidth, StripHeight));
        scrollView.Horizontal = grip.Object.Active = scrolls;
        scrollView.Content!.SetSize(new(content, ContentHeight));
        // Where a longer row left it, a short one would stand beside the screen.
        scrollView.Content.AnchoredPosition = default;
        return content;

        static float WidthOf(int cards) => cards * CardStep - (CardStep - CardWidth);
    }

    void Arrive()
    {
        int count = articleList.Count, max = RewardMaxCount;
        for (int i = 0; i < count; i++)
        {
            if (i < max)
            {
                ObjectItemList[i].PlayLessMaxCountItemMoveAnim();
                continue;
            }

            // Spreads the scrolling evenly over the cards beyond the first screenful: with 10
            // cards and room for 7, the last three scroll to 1/3, 2/3 and 1. The divisor can't be
            // 0, as i reaches max only when count is larger.
            float place = (float)(i - max + 1) / (count - max);
            ObjectItemList[i].PlayMoreMaxCountItemMoveAnim(() => scrollView.ScrollTo(new(place, 0), ScrollTime));
        }
    }

    void OnCloseButtonClick()
    {
        closeBtn.Interactable = false;
        int seen = showing;
        // Places are noted before the callback runs, because the callback may call RefreshUI,
        // which replaces the articles and moves the same cards.
        List<(Article, Vector3)> supplies = [];
        for (int i = 0; i < articleList.Count; i++)
            if ((Data.Variable)articleList[i].id is Money or Diamond or FightTicket or Ap)
                supplies.Add((articleList[i], ObjectItemList[i].Transform.Position));

        callback?.Invoke();
        // Either sign means that the window is no longer this click's to close; fading it now
        // would hide the next gains.
        if (seen != showing || !UIMgr.IsOpen<GainNewObjectUICtrl>())
        {
            // The caller has gone on: to the next gains, which stay on screen, or somewhere else.
            Fly(supplies);
            return;
        }

        bgSkeleton?.Puppet.Play(0, BannerOut, false);
        foreach (GainObjectItem card in ObjectItemList) card.RefreshMaxMonsterEffects(false);
        fading?.Kill();
        fading = Tweens.Sequence()
            .Append(titleText.FadeTo(0, 6 * frameTime)).Join(shadowTitleText.FadeTo(0, 6 * frameTime)).Join(closeText.FadeTo(0, 6 * frameTime))
            .Join(rewardsParentCanvas.FadeTo(0, 3 * frameTime));
        // The supplies set off only after the fade, from the places noted at the click.
        fading.OnComplete(() =>
        {
            callback = null;
            Fly(supplies);
            UIMgr.HideUI<GainNewObjectUICtrl>();
        });
    }

    static void Fly(List<(Article, Vector3)> supplies)
    {
        foreach ((Article article, Vector3 place) in supplies) AnimMgr.PlayUIToUISuppliesTipFlyAnim(article, place, false);
    }

    void StopCards()
    {
        foreach (GainObjectItem card in ObjectItemList) card.Stop();
    }

    void RecycleEffect()
    {
        if (vfxObject != null) VFXMgr.RecycleVFXInstance(vfxObject);
        // Forgetting the effect keeps the next OnShow or OnHide from recycling the same one twice.
        vfxObject = null;
    }
}
