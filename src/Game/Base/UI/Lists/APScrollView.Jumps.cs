/*
 * Moves the scroll content so that a given entry stands at the start or in the middle of the view,
 * at once or in a glide. JumpPosition and CenterPosition work out the content's offset from the
 * places and sizes of the entries, so the list has to be laid out first. Clamp keeps ordinary
 * jumps within the ends. After or during each move UpdateVisibleRange gives rows to the entries
 * that have come into view.
 */
namespace Ravok.Game;

// Moving the list to an entry.
public sealed partial class APScrollView
{
    /// <summary>Moves the list at once, so that the entry stands at the start of the view (or, with false, near its other end).</summary>
    public Vector2 MoveToTargetPosition(int index, bool isBeginOrEnd)
    {
        ScrollRect.StopMovement();
        Content.AnchoredPosition = Clamp(JumpPosition(index, isBeginOrEnd));
        // Binds all rows in view again; the moves to the center pass false and bind only rows that
        // take on another entry.
        UpdateVisibleRange(rebind: true);
        return ContentOffset;
    }

    /// <inheritdoc cref="MoveToTargetPosition"/>
    public Tween MoveToTargetPositionAnimated(int index, bool isBeginOrEnd) => Glide(Clamp(JumpPosition(index, isBeginOrEnd)), 0.1f, 0.2f);

    public Vector2 MoveTargetToCenter(int index)
    {
        ScrollRect.StopMovement();
        Content.AnchoredPosition = CenterPosition(index);
        UpdateVisibleRange(rebind: false);
        return ContentOffset;
    }

    public Tween MoveTargetToCenterAnimated(int index) => Glide(CenterPosition(index), 0.3f, 1);

    /// <summary>Moves the content itself to that place and then calls back.</summary>
    public void MoveTargetToCenter(float offset, Action callback)
    {
        // This offset is used as given, without Clamp. The rows are brought up to date before the
        // callback runs.
        ScrollRect.StopMovement();
        (IsHorizontal ? Content.AnchorPosXTo(offset, 0.2f) : Content.AnchorPosYTo(offset, 0.2f)).OnComplete(() =>
        {
            UpdateVisibleRange(rebind: false);
            callback();
        });
    }

    Tween Glide(Vector2 target, float shortest, float longest)
    {
        ScrollRect.StopMovement();
        // Four seconds for each view length moved, held between the limits. With limits of 0.1 and
        // 0.2 in a view of 400, a way of 10 takes 0.1 s, and 20 or more takes 0.2 s.
        float seconds = Math.Clamp(MathF.Abs(target.Along(Axis) - ContentOffset.Along(Axis)) / viewPortSize.Along(Axis) * 4, shortest, longest);
        // Rows follow at each step of the tween, so entries passing through the view are filled
        // too.
        return Content.AnchorPosTo(target, seconds).OnUpdate(() => UpdateVisibleRange(rebind: false));
    }

    /// <summary>Into the range that shows no empty space beyond the ends.</summary>
    Vector2 Clamp(Vector2 position)
    {
        // Content of 1000 in a view of 400 hides 600: the offset runs from -600 to 0 from left to
        // right or bottom to top, and from 0 to 600 the other ways. Content that fits stays at 0.
        float hidden = Content.Size.Along(Axis) - viewPortSize.Along(Axis);
        position.PartAlong(Axis) = hidden <= 0 ? 0
            : direction is ScrollDirection.LeftToRight or ScrollDirection.BottomToTop ? Math.Clamp(position.Along(Axis), -hidden, 0)
            : Math.Clamp(position.Along(Axis), 0, hidden);
        return position;
    }

    Vector2 JumpPosition(int index, bool atStart)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        // Checked against the places, so an empty list refuses every index.
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(index, wrapContentItemPositionDic.Count);
        Vector2 position = ContentOffset;
        if (useGalleryMode)
        {
            if (!atStart)
            {
                Log.Error("APWrapContent Gallery 暂不支持此模式，原因：计算过于烦繁");
                return Vector2.Zero;
            }

            // Counts each entry before the target at the smallest scale: index 3 with rows of 200
            // at scale 0.5 gives a way of 300.
            float way = SmallestScale * itemSize.Along(Axis) * index;
            position.PartAlong(Axis) = direction is ScrollDirection.LeftToRight or ScrollDirection.BottomToTop ? -way : way;
            return position;
        }

        Vector2 place = wrapContentItemPositionDic[index], size = wrapContentItemSizeDic[index];
        // From left to right, half the leading padding stays visible before the entry. With
        // padding 20, size 100, pivot 0.5 and spacing 10, entry 1 has its place at 180, so the
        // offset is 50 - 180 + 10 = -120 and its edge at 130 stands 10 inside the view.
        position.PartAlong(Axis) = direction switch
        {
            ScrollDirection.LeftToRight => atStart ? size.X * templatePivot.X - place.X + (int)padding.X / 2 : -place.X,
            ScrollDirection.RightToLeft => atStart ? -Next(row).X - size.X * (1 - templatePivot.X) - padding.Y : -Next(row).X - viewPortSize.X,
            ScrollDirection.BottomToTop => atStart ? viewPortSize.Y - place.Y : -place.Y,
            _ => atStart ? -place.Y - size.Y * (1 - templatePivot.Y) : -Next(column - 1).Y - padding.W,
        };
        return position;

        // Behind the last entry the list goes on in thought.
        Vector2 Next(int further)
        {
            if (index + further < wrapContentItemPositionDic.Count) return wrapContentItemPositionDic[index + further];
            // Places run to the left as negative numbers: after a last place of -250, size 100 and
            // spacing 10 give -360.
            return direction == ScrollDirection.RightToLeft ? place - new Vector2(size.X + spacing.X, 0) : place;
        }
    }

    Vector2 CenterPosition(int index)
    {
        if (useGalleryMode) return GalleryCenterPosition(index);
        Vector2 position = JumpPosition(index, atStart: true), size = wrapContentItemSizeDic[index], half = viewPortSize / 2;
        // Starts from the entry at the start of the view and shifts it towards the middle. In a
        // view of 400 with size 100 and pivot 0.5 that is 200 - 50 = 150 from left to right, and
        // 50 - 200 = -150 from top to bottom.
        position.PartAlong(Axis) += direction switch
        {
            ScrollDirection.LeftToRight => half.X - size.X * (1 - templatePivot.X),
            ScrollDirection.RightToLeft => -half.X - size.X * templatePivot.X,
            ScrollDirection.BottomToTop => -half.Y,
            _ => size.Y * (1 - templatePivot.Y) - half.Y,
        };
        // Entries near either end stay off center, because the list does not scroll past its ends.
        return Clamp(position);
    }

    /// <summary>Counts how many shrinking rows fill the view; beyond those the list moves by the smallest ones.</summary>
    Vector2 GalleryCenterPosition(int index)
    {
        if (!IsHorizontal)
        {
            Log.Error("APWrapContent 尚未实现的Feature");
            return Vector2.Zero;
        }

        float smallest = SmallestScale, filled = itemSize.X;
        int rows = 0;
        while (filled < viewPortSize.X)
        {
            float wide = itemSize.X / 2;
            // A row's width depends on its distance from the middle, which depends on its width.
            // So a half width is guessed and averaged with the curve's answer until they differ by
            // at most 1, or for 100 tries.
            for (int tries = 0; tries < 100; tries++)
            {
                float scaled = galleryItemScaleCurve.At((filled + wide) / viewPortSize.X) * itemSize.X;
                if (MathF.Abs(scaled - wide) <= 1) break;
                wide = (scaled + wide) / 2;
            }

            // Each pass adds a pair, one row on either side. The smallest scale sets a lower
            // limit, so the loop ends as long as itemSize.X is above zero.
            filled += 2 * MathF.Max(wide, smallest * itemSize.X);
            rows++;
        }

        // With filled 400 in a view of 400, one pair, rows of 200 and smallest scale 0.5, index 3
        // gives -(0.5 * 2 * 200) = -200.
        return new(-(filled - viewPortSize.X) / 2 - smallest * Math.Max(index - rows, 0) * itemSize.X, 0);
    }
}
