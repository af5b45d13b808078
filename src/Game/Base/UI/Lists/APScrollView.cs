namespace Ravok.Game;

public enum MoveDirection
{
    Forward = 0,
    Backward = 1,
}

/// <summary>
/// A list of any length that owns only as many rows as fit into its view. Rows are copies of a template and are filled anew with other
/// entries while the list moves.
/// </summary>
/// <remarks>Stands beside a <see cref="ScrollView"/>. Rows can form a grid, have sizes of their own, or shrink towards the edges as a gallery.</remarks>
public sealed partial class APScrollView : BindableComponent, IBeginDrag, IScroll
{
    const float SameSize = 1e-10f, StandsStill = 0.01f;
    const int GalleryRounds = 10;

    [Authored] public ScrollDirection direction = ScrollDirection.TopToBottom;

    /// <summary>Fills all rows in view anew whenever the list moves, not only those that have just come.</summary>
    [Authored] public bool forceRefresh = true;
    [Authored] public Vector2 spacing;

    /// <summary>Left, right, top, bottom.</summary>
    [Authored] public Vector4 padding;
    [Authored] public SceneObject itemTemplate = null!;

    /// <summary>Of a list that moves sideways.</summary>
    [Authored] public int row = 1;

    /// <summary>Of a list that moves up and down.</summary>
    [Authored] public int column = 1;
    [Authored] public bool useGalleryMode;

    /// <summary>Takes notice when the list has come to rest.</summary>
    [Authored] public bool jugeDrag;

    /// <summary>Size and opacity of a gallery's rows by their distance from the middle, 0 to 1.</summary>
    [Authored] public Curve galleryItemScaleCurve = new(new(0, 1), new(1, 1));
    [Authored] public Curve galleryItemAlphaCurve = new(new(0, 1), new(1, 1));

    /// <summary>A new row, once.</summary>
    public Action<SceneObject>? Event_OnCreateScrollViewItem;

    /// <summary>The same, with the number of rows before it.</summary>
    public Action<SceneObject, int>? Event_OnCreateScrollViewItemIncludeIndex;

    /// <summary>A row and the entry that it has to show.</summary>
    public Action<SceneObject, int>? Event_OnRefreshScrollViewItem;
    public Action? Event_OnScrolling;

    /// <summary>The player moves the list, with the wheel too: what stands beside one of its rows has to go.</summary>
    public Action? Event_OnBeginDrag;

    /// <summary>The size of an entry's row, in lists that are no grids.</summary>
    public Func<int, Vector2>? Event_OnCalculateItemSize;

    /// <summary>Rows by the entries that they show.</summary>
    readonly SortedList<int, APScrollViewItem> usingWrapContentItemList = [];

    /// <summary>Rows in view that show nothing yet, and rows out of view.</summary>
    readonly Queue<APScrollViewItem> willUsingWrapContentItemList = new(), recycledWrapContentItemList = new();

    /// <summary>Place and size of every entry.</summary>
    readonly List<Vector2> wrapContentItemPositionDic = [], wrapContentItemSizeDic = [];

    int dataCount = -1;
    string templateName = "";
    Vector2 itemSize, templatePivot, templateAnchoredPosition, viewPortSize, lastScrollRectPercent, lastContentPosition;
    bool supportChangeSize, sizeChanged;
    MoveDirection moveDirection;

    public bool IsInitailized { get; private set; }
    public bool IsScrollStop { get; set; } = true;
    public WidgetRect Content { get; set; } = null!;
    public ScrollView ScrollRect { get; set; } = null!;
    public ScrollDirection Direction => direction;
    public bool UseGalleryMode => useGalleryMode;
    public Vector2 ContentOffset => Content.AnchoredPosition;

    /// <summary>The rows in view, in the order of their entries.</summary>
    public IList<APScrollViewItem> ItemList => usingWrapContentItemList.Values;

    /// <summary>The corner of the content from which rows are placed.</summary>
    Vector2 Corner => direction switch
    {
        ScrollDirection.RightToLeft => new(1, 1),
        ScrollDirection.BottomToTop => new(0, 0),
        _ => new(0, 1),
    };

    bool IsHorizontal => direction is ScrollDirection.LeftToRight or ScrollDirection.RightToLeft;

    int Axis => IsHorizontal ? 0 : 1;

    /// <summary>Once, before the first <see cref="Refresh"/>.</summary>
    public void Initialize(bool forceRefresh)
    {
        if (IsInitailized) return;
        IsInitailized = true;
        this.forceRefresh = forceRefresh;
        ScrollRect = Object.Get<ScrollView>()!;
        ScrollRect.Scrolled += ScrolledHandler;
        Content = ScrollRect.Content!;
        templateName = itemTemplate.Name;
        row = Math.Max(1, row);
        column = Math.Max(1, column);
        supportChangeSize = IsHorizontal ? row < 2 : column < 2;
        Content.HangOnStart(direction);
        Content.AnchoredPosition = Vector2.Zero;
        Content.SizeDelta = Vector2.Zero;
        MeasureTemplate();
        ScrollRect.Horizontal = IsHorizontal;
        ScrollRect.Vertical = !IsHorizontal;
        if (!itemTemplate.IsTemplate) itemTemplate.Active = false;
    }

    /// <summary>Shows so many entries, all rows filled anew. The list stays where it is, as far as there is still something.</summary>
    public void Refresh(int count, bool forceUpdateData = false)
    {
        if (count < 0) return;
        if (ViewSize != viewPortSize)
        {
            MeasureTemplate();
            forceUpdateData = true;
        }

        if (count < dataCount) PointerRouter.MoveOn(Object);
        if (count != dataCount || count != wrapContentItemPositionDic.Count || forceUpdateData)
        {
            dataCount = count;
            RebuildSizes();
            Rearrange();
            Content.AnchoredPosition = Clamp(ContentOffset);
        }

        UpdateVisibleRange(rebind: true);
        if (useGalleryMode) ForceRefreshItemForGallery();
    }

    /// <summary>The row that shows the entry, or null while it is out of view.</summary>
    public APScrollViewItem? GetItem(int index) => usingWrapContentItemList.GetValueOrDefault(index);

    public void ForceRefreshItemForGallery()
    {
        for (int i = 0; i < GalleryRounds; i++)
        {
            UpdateGallery();
            UpdateVisibleRange(rebind: false);
        }
    }

    public void Preview()
    {
        Initialize(true);
        Refresh(dataCount, true);
    }

    /// <summary>Destroys all rows.</summary>
    public void Clear()
    {
        foreach (APScrollViewItem item in usingWrapContentItemList.Values) Scenes.Destroy(item.Object);
        foreach (APScrollViewItem item in recycledWrapContentItemList) Scenes.Destroy(item.Object);
        usingWrapContentItemList.Clear();
        recycledWrapContentItemList.Clear();
        wrapContentItemPositionDic.Clear();
        wrapContentItemSizeDic.Clear();
    }

    public void OnBeginDrag(PointerEvent e) => Event_OnBeginDrag?.Invoke();

    public void OnScroll(PointerEvent e) => Event_OnBeginDrag?.Invoke();

    protected override void Update()
    {
        if (dataCount < 0) return;
        // The player has pulled at the window.
        if (ViewSize != viewPortSize) Refresh(dataCount, true);
        if (!sizeChanged) return;
        sizeChanged = false;
        UpdateVisibleRange(rebind: false);
    }

    Vector2 ViewSize => (ScrollRect.Viewport.OrNull() ?? ScrollRect.Rect).Size;

    void ScrolledHandler(Vector2 percent)
    {
        if (dataCount < 0) return;
        Vector2 moved = Vector2.Abs(ContentOffset - lastContentPosition);
        if (moved.X < StandsStill && moved.Y < StandsStill) return;
        lastContentPosition = ContentOffset;
        if (jugeDrag && MathF.Round(percent.X, 2) == MathF.Round(lastScrollRectPercent.X, 2)
            && MathF.Round(percent.Y, 2) == MathF.Round(lastScrollRectPercent.Y, 2))
        {
            IsScrollStop = true;
            return;
        }

        IsScrollStop = false;
        bool back = direction switch
        {
            ScrollDirection.LeftToRight => lastScrollRectPercent.X > percent.X,
            ScrollDirection.RightToLeft => lastScrollRectPercent.X <= percent.X,
            ScrollDirection.BottomToTop => lastScrollRectPercent.Y > percent.Y,
            _ => lastScrollRectPercent.Y <= percent.Y,
        };
        moveDirection = back ? MoveDirection.Backward : MoveDirection.Forward;
        lastScrollRectPercent = percent;
        if (useGalleryMode) UpdateGallery();
        UpdateVisibleRange(rebind: false);
        Event_OnScrolling?.Invoke();
    }

    void ItemSizeChangedHandler(int index, Vector2 size)
    {
        if (!supportChangeSize || index < 0 || index >= wrapContentItemSizeDic.Count) return;
        if (Vector2.DistanceSquared(wrapContentItemSizeDic[index], size) < SameSize) return;
        wrapContentItemSizeDic[index] = size;
        Rearrange();
        sizeChanged = true;
    }
}
