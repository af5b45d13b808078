namespace Ravok.Game;

/// <summary>Draws cells as lines for the map editor: the whole board, the footprint under the pointer, and a chosen range.</summary>
public sealed class MapUtil : Component
{
    const float LineWidth = 0.1f;
    const string LineLayer = "UI";
    const int BelowWindows = -2;

    static readonly Color gridColor = new(0.5f, 0.5f, 0.5f, 0.5f);

    [Authored] public TileMap tileMap = null!;

    /// <summary>The footprint's outline follows this.</summary>
    [Authored] public Transform? tran;

    /// <summary>How far below it the outline lies.</summary>
    [Authored] public float PianYi;

    LineRenderer line = null!, newLine = null!, listLine = null!;

    static MapUtil() => StaticState.OnReset(() => Instance = null);

    /// <summary>Null unless the map editor is open.</summary>
    public static MapUtil? Instance { get; private set; }

    public void DrawMapGridLine(int width, int height) => line.Points = Lines(0, width, 0, height);

    public void DrawListLineGrid(int x0, int x1, int y0, int y1) => listLine.Points = Lines(x0, x1, y0, y1);

    public void ClearLineList() => listLine.Points = [];

    /// <param name="area">Columns and rows.</param>
    public void DrawGridHightLight(int[] area)
    {
        Vector2 origin = Corner(0, 0), offset = new(0, PianYi);
        newLine.Points = [.. Lines(0, area[0], 0, area[1]).Select(point => point - origin - offset)];
    }

    public void EnableDraw() => line.Object.Active = true;

    public void DisableDraw() => line.Object.Active = false;

    protected override void OnCreated()
    {
        Instance = this;
        (line, newLine, listLine) = (NewLine("Line"), NewLine("NewLine"), NewLine("listLine"));
        line.Color = gridColor;
        DrawMapGridLine(tileMap.MapWidth, tileMap.MapHeight);
    }

    protected override void Update()
    {
        if (tran is not null) newLine.Transform.Position = tran.Position;
    }

    /// <summary>All lines of a range of cells in one stroke: along the rows to and fro, then likewise along the columns.</summary>
    Vector2[] Lines(int x0, int x1, int y0, int y1)
    {
        List<Vector2> stroke = [];
        bool back = false;
        for (int y = y0; y <= y1; y++, back = !back) stroke.AddRange([Corner(back ? x1 : x0, y), Corner(back ? x0 : x1, y)]);
        (int from, int step) = back ? (x1, -1) : (x0, 1);
        back = true;
        for (int x = from; x >= x0 && x <= x1; x += step, back = !back) stroke.AddRange([Corner(x, back ? y1 : y0), Corner(x, back ? y0 : y1)]);
        return [.. stroke];
    }

    Vector2 Corner(int x, int y)
    {
        Vector3 place = Transform.ToLocal(tileMap.Coordinate2WorldPosition(x, y, false));
        return new(place.X, place.Y);
    }

    LineRenderer NewLine(string name)
    {
        LineRenderer made = new SceneObject(name, Transform).Add<LineRenderer>();
        made.Width = LineWidth;
        made.SortingLayerName = LineLayer;
        made.SortingOrder = BelowWindows;
        return made;
    }
}
