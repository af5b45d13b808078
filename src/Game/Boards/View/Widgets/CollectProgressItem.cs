/*
 * Shows the harvests left on an object as a number and as either a sliding bar or a row of cells.
 * Init does the whole work each time: it hangs the item on the object, sets the bar and the text,
 * then picks the form and, for a miracle, lays out the cells. Nothing follows the object's count
 * afterwards, so a new count needs a new Init.
 */
namespace Ravok.Game;

/// <summary>How often an object can still be harvested: a bar for ruins, one cell a harvest for miracles.</summary>
public sealed class CollectProgressItem : BindableComponent
{
    enum CollectProgressType
    {
        Normal = 0,

        /// <summary>A cell for each harvest.</summary>
        Miracle = 1,
    }

    const float Scale = 0.005f, CellsWidth = 340, CellGap = 4;

    /// <summary>Over the tips.</summary>
    const int Order = 50;

    static readonly Vector3 place = new(0, 0.3f, 0);

    [Authored] public Canvas canvas = null!;
    [Authored] public APSlider apSlider = null!;
    [Authored] public Label progressText = null!;
    [Authored] public LineLayout miracleProgress = null!;
    [Authored] public Image imgMiracleProgressCell = null!;
    [Authored] public SceneObject miracleProgressBg = null!;

    /// <summary>
    /// Clones of the authored cell, which is not in here itself. They are kept from one object to
    /// the next, so there may be more than the present one needs.
    /// </summary>
    readonly List<Image> cells = [];

    /// <param name="hasAnimation">Starts from the harvest that has just been used.</param>
    public void Init(MapObject mapObject, int currentCount, int maxCount, bool hasAnimation)
    {
        canvas.Camera = ScreenGestureTool.Instance.MapCamera;
        canvas.SortingOrder = Order;
        Transform.SetParent(mapObject.bottomTransform ?? mapObject.Transform, keepWorld: false);
        Transform.LocalPosition = place;
        Transform.LocalScale = new(Scale);
        float share = Share(currentCount);
        // With 2 of 5 left, the bar is set to 0.6 without moving and then slides to 0.4.
        apSlider.SetValueWithOutAnimation(hasAnimation ? Share(currentCount + 1) : share);
        if (hasAnimation) apSlider.Value = share;
        progressText.Text = $"{currentCount}/{maxCount}";
        SetProgressType(mapObject.Data.IsMiracle ? CollectProgressType.Miracle : CollectProgressType.Normal);
        if (mapObject.Data.IsMiracle) SetProgressBar4Miracle(currentCount, maxCount);

        // The cast keeps the fraction, as 2 / 5 in whole numbers is 0. A count above the maximum
        // still gives a full bar, and a maximum of 0 an empty one.
        float Share(int count) => maxCount > 0 ? MathF.Min(1, (float)count / maxCount) : 0;
    }

    void SetProgressType(CollectProgressType type)
    {
        apSlider.Object.Active = type == CollectProgressType.Normal;
        miracleProgressBg.Active = type == CollectProgressType.Miracle;
    }

    void SetProgressBar4Miracle(int currentCount, int maxCount)
    {
        while (cells.Count < maxCount) cells.Add(Scenes.Clone(imgMiracleProgressCell, miracleProgress.Transform));
        // The gaps come off first: 5 cells have 4 gaps, so each is (340 - 16) / 5 = 64.8 wide.
        float width = (CellsWidth - (maxCount - 1) * CellGap) / maxCount;
        for (int i = 0; i < cells.Count; i++)
        {
            cells[i].Object.Active = i < maxCount;
            cells[i].Rect.SizeDelta = new(width, cells[i].Rect.SizeDelta.Y);
            // A spent cell turns clear but stays active, so it keeps its place in the row.
            cells[i].Alpha = i < currentCount ? 1 : 0;
        }
    }
}

/// <summary>Keeps the bars that no object shows.</summary>
public static class PoolMgr_CollectProgressItem
{
    static readonly TemplatePool<CollectProgressItem> CollectProgressItemPool = new(() => PoolMgr.PoolRoot);

    public static CollectProgressItem GetCollectProgressItem() => CollectProgressItemPool.Get();

    /// <summary>
    /// Nothing is undone here, because Init sets parent, place, numbers and cells anew.
    /// </summary>
    public static void RecycleCollectProgressItem(CollectProgressItem bar) => CollectProgressItemPool.Recycle(bar);

    public static void RecycleAllCollectProgressItem() => CollectProgressItemPool.RecycleAll();
}
