/*
 * Draws a tab at rest in RefreshUI, and moves it and the marker in MakeWay and SlideMarkerFrom.
 * After a click the window starts those movements and then refreshes the strip, so RefreshUI runs
 * while they are under way and has to leave them alone.
 */
namespace Ravok.Game;

/// <summary>A tab of the handbook. The chosen one bears a marker, and its neighbours stand a little aside.</summary>
public sealed class MuseumUI_TabItem : APScrollViewItem
{
    const float StepAside = 6, StepTime = 0.2f, HalfMarker = 66, Dimmed = 0.5f;

    static readonly Vector2 markerRest = new(0, 6.50705f), iconSize = new(80), selectIconSize = new(90);

    [Authored] public Button button = null!;
    [Authored] public WidgetRect tabPanel = null!, slider = null!, sliderImage = null!;
    [Authored] public Image icon = null!, selectIcon = null!;
    [Authored] public SceneObject redDot = null!, highlight = null!, lockImage = null!;
    [Authored] public WidgetGroup opacity = null!;

    public Action<MuseumUI_TabItem>? Event_TabItemButtonClick;

    Tween? stepping, sliding;

    public MuseumUI_TabData Data { get; private set; } = null!;

    public void RefreshUI(MuseumUI_TabData data, int choiceIndex)
    {
        // The card now serves another tab, so the old step must not hold back its placing below.
        if (data != Data) stepping?.Kill();
        Data = data;
        Sprite? picture = data.Type is { } type
            ? SpriteAtlasUtil.GetMapObjectSprite(type.TableData.handbookDisplay) : SpriteAtlasUtil.LoadSprite($"tab_{data.Id}", AtlasDef.Museum);
        icon.SetSpriteWithSize(picture, iconSize);
        selectIcon.SetSpriteWithSize(picture, selectIconSize);
        icon.Object.Active = !data.isLock && !data.isSelect;
        lockImage.Active = data.isLock && !data.isSelect;
        redDot.Active = data.redDotIsShow && !data.isSelect;
        highlight.Active = data.isSelect;
        opacity.Alpha = data.isSelect ? 1 : Dimmed;
        // Looks are up to date by now; place and marker belong to the running step.
        if (stepping is { IsAlive: true }) return;
        tabPanel.AnchoredPosition = PlaceBeside(choiceIndex);
        RestMarker();
    }

    public void MakeWay(int choiceIndex)
    {
        // The new step sets out from wherever the old one had come to.
        stepping?.Kill();
        stepping = tabPanel.AnchorPosTo(PlaceBeside(choiceIndex), StepTime);
    }

    public void SlideMarkerFrom(Vector3 place, bool leftwards, bool stretch)
    {
        // Ends an earlier slide and undoes its pivot and scale before new ones are set.
        RestMarker();
        // The marker passes behind the other tabs.
        Transform.SiblingIndex = 0;
        slider.Position = place;
        // Going left, the pivot is the left edge and the image moves by -66, half a marker, to
        // stay where it was. Scaling then works from that edge.
        sliderImage.Pivot = new(leftwards ? 0 : 1, 0.5f);
        sliderImage.AnchoredPosition = new(leftwards ? -HalfMarker : HalfMarker, 0);
        Sequence way = Tweens.Sequence();
        // With the stretch the way takes 3 + 2 + 3 + 6 = 14 steps of FT, without it 11.
        if (stretch) way.Append(sliderImage.ScaleXTo(1.2f, 3 * ComUtil.FT));
        sliding = way.Append(slider.AnchorPosTo(markerRest, 2 * ComUtil.FT)).Append(sliderImage.ScaleXTo(0.8f, 3 * ComUtil.FT))
            .Append(sliderImage.ScaleXTo(1, 6 * ComUtil.FT)).SetEase(Ease.InOutSine).OnComplete(RestMarker);
    }

    protected override void OnCreated() => button.Clicked += () =>
    {
        // Locked tabs and the chosen one do not answer.
        if (Data is { isLock: false, isSelect: false }) Event_TabItemButtonClick?.Invoke(this);
    };

    /// <summary>
    /// With tab 3 chosen, tab 2 stands at -6, tab 3 at 0 and tab 5 at 6.
    /// </summary>
    Vector2 PlaceBeside(int choiceIndex) => new(Math.Sign(Index - choiceIndex) * StepAside, 0);

    void RestMarker()
    {
        // Killed first, or the slide would write over the values set below.
        sliding?.Kill();
        sliderImage.Pivot = new(0.5f);
        sliderImage.AnchoredPosition = default;
        sliderImage.LocalScale = Vector3.One;
        slider.AnchoredPosition = markerRest;
    }
}
