namespace Ravok.Game;

/// <summary>What became of a ruin of the base.</summary>
/// <param name="repairMapObject">The building; null where the ruin was cleared away.</param>
/// <param name="postion">Where it stood, in the world.</param>
public sealed record RuinParam(MapObject? repairMapObject, Vector3 postion, bool isRemove);
