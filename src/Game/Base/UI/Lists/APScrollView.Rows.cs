/*
 * Lays out a long list and shows it with only as many row objects as the view needs.
 * MeasureTemplate, RebuildSizes and Rearrange run in that order, as each needs the result of the
 * one before; they fill two lists, places and sizes, with one element per entry.
 * UpdateVisibleRange finds the entries in view and hands them rows. A row is either in use under
 * its entry's index, active and waiting for an entry, or switched off for later. In gallery mode
 * UpdateGallery rescales the rows and lays everything out again.
 */
using System.Runtime.InteropServices;

namespace Ravok.Game;

// Where every entry's row belongs, and which rows show which entries.
public sealed partial class APScrollView
{
    /// <summary>A gallery's rows never get smaller.</summary>
    public const float SCALE_MIN_SIZE = 0.2f;

    /// <summary>Size and place of the template, seen from the corner that rows hang on.</summary>
    void MeasureTemplate()
    {
        viewPortSize = ViewSize;
        // When IsTemplate is set, a clone under Content is measured in its stead and destroyed at
        // the end.
        WidgetRect template = itemTemplate.IsTemplate ? Scenes.Clone(itemTemplate, Content).Rect : itemTemplate.Rect;
        itemSize = template.Size;
        templatePivot = template.Pivot;
        WidgetRect frame = template.Parent as WidgetRect ?? Content;
        Vector3 place = template.LocalPosition;
        // Turns a position counted from the parent's pivot into one counted from the corner. In a
        // frame 400 wide with pivot 0.5 and corner 0, -150 becomes -150 + 200 = 50.
        templateAnchoredPosition = new Vector2(place.X, place.Y) - frame.Size * (Corner - frame.Pivot);
        if (itemTemplate.IsTemplate) Scenes.Destroy(template.Object);
    }

    void RebuildSizes()
    {
        wrapContentItemSizeDic.Clear();
        // Entries have sizes of their own only when supportChangeSize is on and a handler is set;
        // else all take the template's size.
        for (int i = 0; i < dataCount; i++)
            wrapContentItemSizeDic.Add(supportChangeSize && Event_OnCalculateItemSize is { } calculate ? calculate(i) : itemSize);
    }

    /// <summary>Places for all entries and a content that holds them.</summary>
    void Rearrange()
    {
        // The new elements hold nothing useful until one of the two Place methods writes them. The
        // spans are taken after this call, because it may replace the list's array, and neither
        // list may grow while they are in use.
        CollectionsMarshal.SetCount(wrapContentItemPositionDic, wrapContentItemSizeDic.Count);
        Span<Vector2> places = CollectionsMarshal.AsSpan(wrapContentItemPositionDic), sizes = CollectionsMarshal.AsSpan(wrapContentItemSizeDic);
        // A grid places by the template's size alone; sizes of single entries count only in a
        // single line.
        if (row > 1 || column > 1) PlaceInGrid(places);
        else PlaceInLine(places, sizes);

        float length = 0;
        if (supportChangeSize)
            foreach (Vector2 size in sizes) length += size.Along(Axis);
        // Rounds up, so a part-filled line counts: 10 entries in 3 lanes make 4 lines. With size
        // 100, spacing 10 and padding 20 at both ends the content is 400 + 30 + 40 = 470 long.
        int lines = supportChangeSize ? sizes.Length : (sizes.Length + Lanes - 1) / Lanes;
        if (!supportChangeSize) length = itemSize.Along(Axis) * lines;
        length += spacing.Along(Axis) * Math.Max(0, lines - 1) + (IsHorizontal ? padding.X + padding.Y : padding.Z + padding.W);
        Content.SizeDelta = IsHorizontal ? new(length, 0) : new(0, length);
    }

    /// <summary>
    /// Entries side by side across the scroll direction: the rows of a horizontal list, the columns
    /// of a vertical one.
    /// </summary>
    int Lanes => IsHorizontal ? row : column;

    void PlaceInGrid(Span<Vector2> places)
    {
        Vector2 step = itemSize + spacing, pivot = templatePivot, size = itemSize;
        for (int i = 0; i < places.Length; i++)
        {
            int across = i % Lanes, along = i / Lanes;
            places[i] = direction switch
            {
                ScrollDirection.LeftToRight => new(pivot.X * size.X + step.X * along + padding.X, templateAnchoredPosition.Y - (step.Y * across + padding.Z)),
                ScrollDirection.RightToLeft =>
                    new(-(pivot.X * size.X + step.X * along + padding.Y), templateAnchoredPosition.Y - (step.Y * across + padding.Z)),
                ScrollDirection.BottomToTop => new(templateAnchoredPosition.X + step.X * across + padding.X, pivot.Y * size.Y + step.Y * along + padding.W),
                _ => new(templateAnchoredPosition.X + step.X * across + padding.X, -((1 - pivot.Y) * size.Y + step.Y * along + padding.Z)),
            };
        }
    }

    void PlaceInLine(Span<Vector2> places, Span<Vector2> sizes)
    {
        // The row's near edge, counted from the list's start, whichever way that looks.
        float start = direction switch
        {
            ScrollDirection.LeftToRight => padding.X,
            ScrollDirection.RightToLeft => padding.Y,
            ScrollDirection.BottomToTop => padding.W,
            _ => padding.Z,
        };
        Vector2 pivot = templatePivot;
        for (int i = 0; i < places.Length; i++)
        {
            Vector2 size = sizes[i];
            // A place is where the row's pivot goes, negative for lists that run left or down.
            // From the top with padding 20, spacing 10, pivot 0.5 and heights 100 and 60, the
            // first stands at -(20 + 50) = -70, start moves on to 130, and the second stands at
            // -(130 + 30) = -160.
            places[i] = direction switch
            {
                ScrollDirection.LeftToRight => new(start + pivot.X * size.X, templateAnchoredPosition.Y - padding.Z),
                ScrollDirection.RightToLeft => new(-(start + (1 - pivot.X) * size.X), templateAnchoredPosition.Y - padding.Z),
                ScrollDirection.BottomToTop => new(templateAnchoredPosition.X + padding.X, start + pivot.Y * size.Y),
                _ => new(templateAnchoredPosition.X + padding.X, -(start + (1 - pivot.Y) * size.Y)),
            };
            start += size.Along(Axis) + spacing.Along(Axis);
        }
    }

    (int First, int Last) VisibleRange()
    {
        int count = wrapContentItemPositionDic.Count, first = 0, last = count;
        Vector2 at = ContentOffset;
        for (int i = 0; i < count; i++)
        {
            if (!BeginsBeforeTheView(i)) continue;
            first = i;
            break;
        }

        for (int i = count - 1; i >= 0; i--)
        {
            if (!ReachesTheView(i)) continue;
            last = i;
            break;
        }

        // An empty list gives (0, 0), which looks like one entry; UpdateVisibleRange limits the
        // number to the places there are and gets 0.
        return (first, Math.Clamp(last, 0, Math.Max(0, count - 1)));

        // The first that has not yet passed the start of the view, and the last that has come over its end.
        bool BeginsBeforeTheView(int i)
        {
            Vector2 place = wrapContentItemPositionDic[i], size = wrapContentItemSizeDic[i];
            // From left to right an entry counts for one more size after its far edge has passed.
            // With pivot 0.5, size 100 and an offset of -300, place 150 still passes, 150 + 150 =
            // 300, though its right edge is at 200.
            return direction switch
            {
                ScrollDirection.LeftToRight => place.X + size.X * (templatePivot.X + 1) >= -at.X,
                ScrollDirection.RightToLeft => place.X - size.X * templatePivot.X <= -at.X,
                ScrollDirection.BottomToTop => place.Y + size.Y * templatePivot.Y >= -at.Y,
                _ => place.Y - size.Y * templatePivot.Y <= -at.Y,
            };
        }

        bool ReachesTheView(int i)
        {
            Vector2 place = wrapContentItemPositionDic[i], size = wrapContentItemSizeDic[i];
            // From top to bottom in a view of 400 at offset 0, an entry of height 100 with pivot
            // 0.5 at -430 counts, since its upper edge at -380 is above -400.
            return direction switch
            {
                ScrollDirection.LeftToRight => place.X - size.X * templatePivot.X <= viewPortSize.X - at.X,
                ScrollDirection.RightToLeft => place.X + size.X * templatePivot.X >= -at.X - viewPortSize.X,
                ScrollDirection.BottomToTop => place.Y - size.Y * templatePivot.Y <= viewPortSize.Y - at.Y,
                _ => place.Y + size.Y * templatePivot.Y >= -at.Y - viewPortSize.Y,
            };
        }
    }

    void UpdateVisibleRange(bool rebind)
    {
        (int first, int last) = VisibleRange();
        // A cleared list has no places until it is refreshed, and can be scrolled all the same.
        int count = Math.Clamp(last - first + 1, 0, wrapContentItemPositionDic.Count);
        // Brings rows in use and waiting together to the number wanted. The loops below only pass
        // them on: when the range goes from 3-7 to 4-8, the row of entry 3 is freed and taken for
        // entry 8.
        AdjustRows(count);
        if (count == 0) return;

        // Runs backwards, because RemoveAt moves the later elements down.
        for (int i = usingWrapContentItemList.Count - 1; i >= 0; i--)
        {
            int index = usingWrapContentItemList.Keys[i];
            if (index >= first && index <= last) continue;
            willUsingWrapContentItemList.Enqueue(usingWrapContentItemList.Values[i]);
            usingWrapContentItemList.RemoveAt(i);
        }

        for (int index = first; index <= last; index++)
        {
            bool known = usingWrapContentItemList.TryGetValue(index, out APScrollViewItem? item);
            if (!known)
            {
                if (!willUsingWrapContentItemList.TryDequeue(out item)) break;
                item.Object.Name = $"{templateName}_{index}";
                usingWrapContentItemList.Add(index, item);
            }

            // Set for known rows too, since a new layout may have moved their entry.
            item!.Rect.AnchoredPosition = wrapContentItemPositionDic[index];
            // A row that goes on showing the same entry is not bound again unless asked, which
            // spares the handler during scrolling.
            if (!known || rebind || forceRefresh) Bind(item, index);
        }
    }

    void Bind(APScrollViewItem item, int index)
    {
        // Set before the event, so the handler can already read it from the row.
        item.Index = index;
        if (useGalleryMode) item.SetSize(wrapContentItemSizeDic[index]);
        Event_OnRefreshScrollViewItem?.Invoke(item.Object, index);
    }

    /// <summary>As many rows as are in view: the others are switched off, those that are missing come back or are made.</summary>
    void AdjustRows(int count)
    {
        while (usingWrapContentItemList.Count > count)
        {
            // When moving forward, rows are taken from the first position, else from the last.
            int outermost = moveDirection == MoveDirection.Forward ? 0 : usingWrapContentItemList.Count - 1;
            Retire(usingWrapContentItemList.Values[outermost]);
            usingWrapContentItemList.RemoveAt(outermost);
        }

        while (usingWrapContentItemList.Count + willUsingWrapContentItemList.Count > count) Retire(willUsingWrapContentItemList.Dequeue());
        // Switched-off rows are used up before a new one is cloned; either way the row ends in the
        // waiting queue.
        while (usingWrapContentItemList.Count + willUsingWrapContentItemList.Count < count)
        {
            if (recycledWrapContentItemList.TryDequeue(out APScrollViewItem? item))
            {
                item.Object.Active = true;
                willUsingWrapContentItemList.Enqueue(item);
            }
            else
            {
                CreateRow();
            }
        }
    }

    void Retire(APScrollViewItem item)
    {
        item.Object.Active = false;
        recycledWrapContentItemList.Enqueue(item);
    }

    void CreateRow()
    {
        SceneObject made = Scenes.Clone(itemTemplate, Content);
        made.Active = true;
        // A template without the component gets a plain one, so every row can be tracked.
        APScrollViewItem item = made.Get<APScrollViewItem>() ?? made.Add<APScrollViewItem>();
        item.Event_OnWrapContentItemSizeChanged += ItemSizeChangedHandler;
        made.Transform.LocalScale = Vector3.One;
        // Both anchors go to the corner from which places are counted, so a place can be used
        // directly as the anchored position.
        made.Rect.SetAnchorsKeepingPlace(Corner, Corner);
        // The number passed is how many rows are active so far, not an entry's index; the entry is
        // only given in Bind. This event comes before the row is queued, the one below after it.
        Event_OnCreateScrollViewItemIncludeIndex?.Invoke(made, usingWrapContentItemList.Count + willUsingWrapContentItemList.Count);
        willUsingWrapContentItemList.Enqueue(item);
        Event_OnCreateScrollViewItem?.Invoke(made);
    }

    /// <summary>Rows shrink and fade with their distance from the middle, and the others close up.</summary>
    void UpdateGallery()
    {
        Vector2 half = viewPortSize / 2;
        // The middle of the view, in the coordinates of the content: a view of 400 at offset -300
        // from left to right has it at 200 + 300 = 500.
        Vector2 center = direction is ScrollDirection.LeftToRight or ScrollDirection.BottomToTop ? half - ContentOffset : ContentOffset - half;
        // Entries without a row count as smallest; the loop then overwrites the sizes of those
        // that have one.
        CollectionsMarshal.AsSpan(wrapContentItemSizeDic).Fill(itemSize * SmallestScale);
        for (int i = 0; i < usingWrapContentItemList.Count; i++)
        {
            APScrollViewItem item = usingWrapContentItemList.Values[i];
            float middle = item.Position.Along(Axis) + 0.5f * item.Size.Along(Axis) * (templatePivot.Along(Axis) - 0.5f),
                distance = (middle - center.Along(Axis)) / half.Along(Axis), share = Math.Clamp(MathF.Abs(distance), 0, 1);
            // Signed and not clamped: with the center at 500 and half a view of 200, a middle of
            // 600 gives 0.5 and one of 400 gives -0.5. The curves get the absolute value, at most
            // 1.
            item.RelativePosToCenter = distance;
            item.Scale(MathF.Max(galleryItemScaleCurve.At(share), SCALE_MIN_SIZE));
            // Read back after scaling, so that Rearrange below closes the gaps with the new sizes.
            wrapContentItemSizeDic[usingWrapContentItemList.Keys[i]] = item.Size;
            item.Object.GetOrAdd<WidgetGroup>().Alpha = galleryItemAlphaCurve.At(share);
        }

        Rearrange();
    }

    /// <summary>
    /// The curve's value at the view's edge, but at least 0.2; the jumps use it for entries out of
    /// view.
    /// </summary>
    float SmallestScale => MathF.Max(galleryItemScaleCurve.At(1), SCALE_MIN_SIZE);
}
