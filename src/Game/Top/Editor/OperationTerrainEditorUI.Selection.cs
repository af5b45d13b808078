namespace Ravok.Game;

// Selecting a box, and seeing where one of its size would lie. Neither changes the board.
public sealed partial class OperationTerrainEditorUI
{
    public Point startCopyPoint, endCopyPoint;

    /// <summary>Whether the cell or one around it is free on the layer.</summary>
    public static bool JugeIsCanPutIn(int x, int y, GridOperationClass layer) =>
        new Point(x, y).Surrounded8AndSelfList.Exists(cell => layer.tileMap.IsInBounds(cell) && layer.tileMap.GetSceneObjectAt(cell) is null);

    public void GetCopyData(Point startPoint, Point endPoint) => (startCopyPoint, endCopyPoint) = (startPoint, endPoint);

    /// <summary>The pointer holds the corner at which the selection ended.</summary>
    void PreviewPaste(Point cell)
    {
        if (startCopyPoint == endCopyPoint) Log.Info("起点和终止一致 不能Copy");
        Outline(cell, cell + startCopyPoint - endCopyPoint);
    }
}
