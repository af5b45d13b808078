namespace Ravok.Game;

// Objects on the cells of the board and above them.
public abstract partial class SceneLoaderBase
{
    public virtual MapObject LoadLand(MapGridGameData cell) => throw new NotImplementedException();

    public virtual MapObject AddLand(int x, int y, int landId) => throw new NotImplementedException();

    public virtual void BindLand(int x, int y, MapObject mapObject) { }

    public virtual void RemoveLand(int x, int y) { }

    public MapObject? LoadEntity(MapGridGameData cell) => null;

    public MapObject AddEntity(int x, int y, int id) => AddEntity(x, y, new MapObjectGameData(id));

    public MapObject AddEntity(int x, int y, MapObjectGameData data) => throw new NotImplementedException();

    public void RemoveEntity(int x, int y) => RemoveEntity(mapGrids![x, y].Entity!);

    public void RemoveEntity(MapObject entity) { }

    /// <summary>Frees its cells; it stays on the board.</summary>
    public void TakeOutEntity(MapObject mapObject) { }

    public void PutInEntity(Point point, MapObject mapObject) { }

    public virtual MapObject AddHero(MapObjectGameData data) => throw new NotImplementedException();

    public virtual MapObject AddHero(int id, Vector3 position) => throw new NotImplementedException();

    public virtual void RemoveHero(MapObject mapObject) { }

    public virtual void RemoveHeroGameData(MapObjectGameData data) { }

    public virtual void RemoveHeroEntity(MapObject mapObject) { }

    public virtual MapObject AddHeroSimple(MapObjectGameData data, Vector3 position) => throw new NotImplementedException();

    public virtual void RemoveHeroSimple(MapObject mapObject) { }

    public MapObject AddSkyObject(MapObjectGameData data, Vector3 position) => throw new NotImplementedException();

    public MapObject AddSkyObject(int id, Vector3 position) => throw new NotImplementedException();

    public void RemoveSkyObject(MapObject mapObject) { }

    public virtual MapObject? LoadForest(MapGridGameData cell) => null;

    public virtual MapObject AddForest(int x, int y, int forest) => throw new NotImplementedException();

    public virtual void RemoveForest(MapGrid cell) { }

    public virtual void RemoveForest(int x, int y) { }

    /// <summary>Only puts the object back into its pool.</summary>
    public virtual void RemoveForest(MapObject forest) { }

    /// <summary>Opens its cells; the object stays until the caller has shown its end.</summary>
    public virtual void TakeOutForest(MapObject forest) { }

    public virtual MapObject LoadClound(MapGridGameData cell) => throw new NotImplementedException();

    public MapObject AddClound(int x, int y, int id) => throw new NotImplementedException();

    public void RemoveClound(int x, int y) { }

    /// <inheritdoc cref="RemoveForest(MapObject)"/>
    public void RemoveClound(MapObject cloud) { }

    /// <inheritdoc cref="TakeOutForest"/>
    public void TakeOutClound(MapObject mapObject) { }

    /// <summary>Tells whether the board has room.</summary>
    public void CheckEmptyState() => Event_EmptyGridStateChange?.Invoke(emptyGridList.Count > 0);

    /// <summary>Some objects stand in water: the land below follows them. Answers whether it changed.</summary>
    public bool RefreshTheLand(MapGrid cell) => false;

    /// <summary>The land's shape follows its neighbours.</summary>
    public void RefreshTheLandTile(MapGrid cell) { }

    public void PlayLandSwitchAnimation(Vector3 position, string animationName) { }

    public void SetMapObjectLayer(MapObject mapObject, int x, int y, TileMapSorting sorting) { }

    public void SetMapObjectZPostion(MapObject mapObject, float baseZ) { }
}
