/*
 * Draws one tab and animates it when the choice moves. Setting Data redraws the tab and normally
 * puts it in place at once, while FollowChoice slides it there. FetchHighlight makes this tab's
 * own highlight start where another tab's stands and travel home, so that it seems to pass between
 * them. Place depends on the shared MyMonsterUICtrl.choiceIndex, which must be up to date before
 * either path runs.
 */
using static Ravok.Game.ComUtil;

namespace Ravok.Game;

/// <summary>A kind's tab in the collection.</summary>
public sealed class MonsterTypeCtrl : BindableComponent
{
    const float StepAside = 6, StepTime = 0.2f, HalfHighlight = 66;

    static readonly Vector2 highlightRest = new(0, 6.50705f);

    [Authored] public MonsterTypeView monsterTypeView = null!;
    [Authored] public RedDotComponent redDotComponent = null!;

    public Action<int>? Event_RedDotChange;
    public Action<MonsterTypeCtrl>? Event_TypeButtonClick;

    Sequence? sequence;

    public MyMonsterTypeData Data
    {
        get;
        set
        {
            // Compared before the field is overwritten, since InitData treats a refresh of the
            // same kind differently.
            bool same = field == value;
            field = value;
            InitData(same);
        }
    } = null!;

    public int Index => Get<APScrollViewItem>()!.Index;

    /// <summary>The neighbours of the chosen tab make room for it.</summary>
    Vector2 Place => new(Data.selected ? 0 : Index > MyMonsterUICtrl.choiceIndex ? StepAside : -StepAside, 0);

    /// <summary>Takes its look and place after another tab was chosen.</summary>
    public void FollowChoice()
    {
        ShowLook();
        // Stops an earlier slide, so two tweens don't pull the panel to different places. With tab
        // 3 chosen, tab 2 goes to -6 and tab 4 to 6.
        Tweens.Kill(monsterTypeView.panel);
        monsterTypeView.panel.AnchorPosTo(Place, StepTime);
    }

    /// <param name="stretches">The highlight leans over before it sets off.</param>
    public void FetchHighlight(MonsterTypeCtrl from, bool leftwards, bool stretches)
    {
        WidgetRect mover = monsterTypeView.tipMoveTransform, image = monsterTypeView.tipMoveImage;
        // Must come before the lines below, because it also resets the position and pivot that
        // they set.
        RestHighlight();
        Transform.SiblingIndex = 0;
        // Takes the other highlight's position in the world; the tween below then leads back to
        // this tab's own rest place.
        mover.Position = from.monsterTypeView.tipMoveTransform.Position;
        // Scaling works from one edge: leftwards the pivot is 0 with an offset of -66, rightwards
        // 1 with 66.
        image.Pivot = new(leftwards ? 0 : 1, 0.5f);
        image.AnchoredPosition = new(leftwards ? -HalfHighlight : HalfHighlight, 0);
        sequence = Tweens.Sequence();
        if (stretches) sequence.Append(image.ScaleXTo(1.2f, 3 * FT));
        // Travels for 2 frames, squeezes for 3 and evens out for 6, so 11 in all, or 14 with the
        // stretch.
        sequence.Append(mover.AnchorPosTo(highlightRest, 2 * FT)).Append(image.ScaleXTo(0.8f, 3 * FT)).Append(image.ScaleXTo(1, 6 * FT))
            .SetEase(Ease.InOutSine).OnComplete(RestHighlight);
    }

    protected override void OnCreated()
    {
        // Registration must precede InitData's first Invoke, or that count would not reach the
        // dot.
        redDotComponent.RegisterEvent(0, ref Event_RedDotChange);
        monsterTypeView.typeButton.Clicked += () => Event_TypeButtonClick?.Invoke(this);
    }

    void InitData(bool sameKind)
    {
        MonsterTypeView view = monsterTypeView;
        int rarity = Data.mapObjTbData.rarity;
        Event_RedDotChange?.Invoke(Data.redCount);
        view.monsterOneImage.Sprite = view.monsterTwoImage.Sprite = SpriteAtlasUtil.GetObjectIcon(Data.monsterTbData?.id ?? Data.mapObjTbData.id, true);
        view.qualityOneImage.Sprite = view.qualityTwoImage.Sprite = SpriteAtlasUtil.GetObjectRarity(rarity);
        view.qualityBoxImage.Sprite = SpriteAtlasUtil.GetObjectBox(rarity);
        ShowLook();
        // A refresh in the middle of a slide leaves the panel and highlight moving instead of
        // snapping them to their ends.
        if (sameKind && Tweens.IsTweening(view.panel)) return;
        Tweens.Kill(view.panel);
        view.panel.AnchoredPosition = Place;
        RestHighlight();
    }

    void ShowLook()
    {
        monsterTypeView.typeButton.Object.Active = !Data.selected;
        monsterTypeView.choiceTypeTransform.Object.Active = Data.selected;
    }

    void RestHighlight()
    {
        // Ends the travel first, so that it can't move the highlight again after the reset.
        sequence?.Kill();
        sequence = null;
        WidgetRect image = monsterTypeView.tipMoveImage;
        image.Pivot = new(0.5f);
        image.AnchoredPosition = Vector2.Zero;
        image.LocalScale = Vector3.One;
        monsterTypeView.tipMoveTransform.AnchoredPosition = highlightRest;
    }
}
