/*
 * Ties a layer to its tile map and its brushes, and turns a stroke on a cell into the scene
 * loader's call for that layer. It keeps no cells itself: it reads and changes the loader's grids,
 * so the board must be built and the cell must lie on it.
 */
namespace Ravok.Game;

/// <summary>One layer of the editor's board, with the brushes that paint on it.</summary>
public sealed record GridOperationClass(TileMap tileMap, List<MapObjectTableData> predefList, EditorGridEnum editorGridEnum)
{
    /// <summary>In place of an id.</summary>
    public const int Erase = -1;

    static MapEditorSceneLoader Board => MapEditorMapDataModel.instance.sceneLoader;

    /// <summary>What covers the cell on this layer.</summary>
    public MapObject? ObjectAt(Point cell)
    {
        MapGrid grid = Board.mapGrids![cell.x, cell.y];
        return editorGridEnum switch
        {
            EditorGridEnum.地面 => grid.Land,
            EditorGridEnum.物件 => grid.Entity,
            EditorGridEnum.森林 => grid.Forest,
            _ => grid.Clound,
        };
    }

    public void SetObjectTile(int x, int y, int index, int group)
    {
        // Each layer's Erase case comes before its catch-all, which takes any other index as an
        // object's id: 620501 on 地面 adds that land, -1 removes it. Only forests use the group.
        switch (editorGridEnum, index)
        {
            case (EditorGridEnum.地面, Erase): Board.EditorRemoveLand(x, y); break;
            case (EditorGridEnum.地面, _): Board.EditorAddLand(x, y, index); break;
            case (EditorGridEnum.物件, Erase): Board.EditorRemoveEntity(x, y); break;
            case (EditorGridEnum.物件, _): Board.EditorAddEntity(x, y, index); break;
            case (EditorGridEnum.森林, Erase): Board.EditorRemoveForest(x, y); break;
            case (EditorGridEnum.森林, _): Board.EditorAddForest(x, y, index, group); break;
            case (EditorGridEnum.云, Erase): Board.EditorRemoveClound(x, y); break;
            case (EditorGridEnum.云, _): Board.EditorAddClound(x, y, index); break;
        }
    }
}
