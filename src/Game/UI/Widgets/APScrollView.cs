namespace Ravok.Game;

public enum ScrollDirection
{
    LeftToRight = 0,
    RightToLeft = 1,
    BottomToTop = 2,
    TopToBottom = 3,
}

/// <summary>One row of a list; knows which entry of the data it shows.</summary>
public class APScrollViewItem : BindableComponent
{
    /// <summary>-1 while it shows none.</summary>
    public virtual int Index { get; set; } = -1;
}

/// <summary>A list whose rows are copies of a template.</summary>
public sealed partial class APScrollView : BindableComponent
{
    [Authored] public ScrollDirection direction = ScrollDirection.TopToBottom;
    [Authored] public Vector2 spacing;

    /// <summary>Left, right, top, bottom.</summary>
    [Authored] public Vector4 padding;
    [Authored] public int row = 1, column = 1;
    [Authored] public SceneObject itemTemplate = null!;

    /// <summary>A new row, once.</summary>
    public Action<SceneObject>? Event_OnCreateScrollViewItem;

    /// <summary>A row and the entry that it has to show.</summary>
    public Action<SceneObject, int>? Event_OnRefreshScrollViewItem;

    readonly List<SceneObject> items = [];

    public ScrollView ScrollRect { get; private set; } = null!;

    public void Initialize(bool forceRefresh) => ScrollRect = Object.Get<ScrollView>()!;

    public void Refresh(int count, bool forceUpdateData = false)
    {
        WidgetRect content = ScrollRect.Content!;
        while (items.Count < count)
        {
            SceneObject item = Scenes.Clone(itemTemplate, content);
            item.Active = true;
            items.Add(item);
            Event_OnCreateScrollViewItem?.Invoke(item);
        }

        float height = itemTemplate.Rect.Height + spacing.Y;
        content.SetHeight(padding.Z + padding.W + Math.Max(0, count * height - spacing.Y));
        for (int i = 0; i < items.Count; i++)
        {
            items[i].Active = i < count;
            if (i >= count) continue;
            WidgetRect rect = items[i].Rect;
            rect.AnchorMin = rect.AnchorMax = rect.Pivot = new(0, 1);
            rect.AnchoredPosition = new(padding.X, -padding.Z - i * height);
            items[i].Get<APScrollViewItem>()!.Index = i;
            Event_OnRefreshScrollViewItem?.Invoke(items[i], i);
        }
    }
}
