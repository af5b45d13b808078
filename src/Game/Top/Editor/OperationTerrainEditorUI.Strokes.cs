/*
 * Turns presses and drags of the pointer into changes of the board or into a selection.
 * Event_FingerDown decides whether a stroke counts and notes where it began; Event_Drag then
 * passes moves to Drag and the end to DragEnd. Both lead to BrushTile, which calls BrushObjectTile
 * for each cell in bounds. Freehand style paints a cell as soon as the pointer reaches it, box
 * style the whole box at release.
 */
namespace Ravok.Game;

// From the mouse to the board: which cells a stroke means, and what may stand there.
public sealed partial class OperationTerrainEditorUI
{
    const int SentryTowerType = 4301;

    /// <summary>Where the stroke began, and the last cell that it has painted.</summary>
    Point startPoint, lastGridPoint;

    /// <summary>The press was on the board: a list that is scrolled out of its panel paints nothing.</summary>
    bool stroking;

    /// <summary>
    /// Equality, not IsOpen: while copy or cut is on beside Editor, this is false and strokes
    /// select instead of painting.
    /// </summary>
    bool IsPainting => operationIndex == CurrentOperationEnum.Editor;

    /// <summary>
    /// Needs a current layer; the callers check currentOperation, directly or through stroking,
    /// before they ask.
    /// </summary>
    Point PointerCell =>
        currentOperation!.tileMap.WorldPosition2Coordinate(ScreenGestureTool.Instance.MapCamera.ScreenToWorld(new(Input.PointerPosition, 0)));

    /// <summary>The cells of the box between two cells, column by column.</summary>
    public static List<Point> GetCopyPoint(Point point, Point endPoint) =>
    [
        .. from x in Enumerable.Range(Math.Min(point.x, endPoint.x), Math.Abs(point.x - endPoint.x) + 1)
           from y in Enumerable.Range(Math.Min(point.y, endPoint.y), Math.Abs(point.y - endPoint.y) + 1)
           select new Point(x, y),
    ];

    /// <summary>Puts one object with its lowest corner on the cell, or says why not.</summary>
    public void BrushObjectTile(int x, int y, GridOperationClass layer, int id)
    {
        CloseSentryWindow();
        bool isForest = layer.editorGridEnum == EditorGridEnum.森林;
        if (id == GridOperationClass.Erase)
        {
            // Noted before the erasing, because the note reads the group and the cells from the
            // forest object.
            if (isForest && layer.ObjectAt(new(x, y)) is { } forest) NoteForestLost(forest);
            layer.SetObjectTile(x, y, id, 0);
            return;
        }

        // An id without a two-number area counts as 1 by 1. An area of 2 by 3 on (4,5) ends at
        // (4,5) + (2,3) - (1,1) = (5,7), which makes six cells.
        Point anchor = new(x, y), area = TableDataMgr.GetSingleMapObjectTableData(id)?.area is [var width, var height] ? new(width, height) : Point.one;
        List<Point> footprint = GetCopyPoint(anchor, anchor + area - Point.one);
        // The first cell that is out of bounds or taken decides the answer, and nothing is placed
        // until the whole footprint has passed. Bounds are tested first, so the lookups that
        // follow get only cells on the board.
        foreach (Point cell in footprint)
        {
            if (!layer.tileMap.IsInBounds(cell)) Say(Literal.Of("已经出边界了"));
            else if (layer.ObjectAt(cell) is not { } occupant) continue;
            else if (occupant.Data.ObjectType == SentryTowerType) OpenSentryWindow(cell, occupant);
            else Say(Literal.Of("格子已经被占用了"));
            return;
        }

        if (layer.editorGridEnum != EditorGridEnum.地面 && footprint.Exists(cell => Board.mapGrids![cell.x, cell.y].Land is null))
            Say(Literal.Of("存在没有地块的格子 请先铺地"));
        else
        {
            layer.SetObjectTile(x, y, id, isForest ? groupIndex : 0);
            if (isForest) NoteForestGained(footprint, groupIndex);
        }
    }

    void Event_FingerDown(FingerMgrOperation operation, GestureEvent press)
    {
        stroking = currentOperation is not null && IsBoardWhole && !CanDrag && !IsOverWidget && press.Finger != MiddleButton;
        if (!stroking) return;
        ReadBrushButtons();
        Log.Info("编辑开始");
        // Here, not where the drag is noticed: that is some pixels later, and may be another cell.
        startPoint = PointerCell;
        // No cell of the board. If the press itself paints nothing, the first drag still differs
        // from this and paints the cell it is on.
        lastGridPoint = new(-1, -2);
        if (!CanDragDecorate && IsPainting && brushStyle == BrushStyle.None) BrushTile([lastGridPoint = startPoint]);
    }

    void Event_Drag(FingerMgrOperation operation, GestureEvent drag)
    {
        if (!stroking || CanDrag || !IsOpen(CurrentOperationEnum.Editor)) return;
        if (drag.Phase == GesturePhase.Updated && !IsOverWidget) Drag();
        else if (drag.Phase == GesturePhase.Ended) DragEnd(drag.IsBrokenOff);
    }

    void Drag()
    {
        Point cell = PointerCell;
        if (!IsPainting && CanCopyObject) PreviewPaste(cell);
        else if (brushStyle == BrushStyle.BoxUp) Outline(startPoint, cell);
        else if (cell != lastGridPoint) BrushTile([lastGridPoint = cell]);
    }

    void DragEnd(bool isBrokenOff)
    {
        if (brushStyle != BrushStyle.BoxUp || (!IsPainting && CanCopyObject)) return;
        // Cleared before the checks below, so a box that is broken off or let go over a panel
        // leaves no outline behind.
        Lines.ClearLineList();
        if (IsOverWidget || isBrokenOff) return;
        if (IsPainting)
        {
            Log.Info("用刷子刷出地形");
            BrushTile(GetCopyPoint(startPoint, PointerCell));
        }
        else
        {
            GetCopyData(startPoint, PointerCell);
        }
    }

    static void Outline(Point from, Point to)
    {
        if (from == to) Lines.ClearLineList();
        else Lines.DrawListLineGrid(Math.Min(from.x, to.x), Math.Max(from.x, to.x) + 1, Math.Min(from.y, to.y), Math.Max(from.y, to.y) + 1);
    }

    void BrushTile(List<Point> region)
    {
        // Erasing needs no chosen brush; painting without one does nothing.
        if ((addOrDelete ? GetCurrentBrushIndex(choiceIndex)?.id : GridOperationClass.Erase) is not { } id) return;
        GridOperationClass layer = currentOperation!;
        foreach (Point cell in region.Where(layer.tileMap.IsInBounds)) BrushObjectTile(cell.x, cell.y, layer, id);
        addGridCount = Model.RefreshGridCount();
    }
}
