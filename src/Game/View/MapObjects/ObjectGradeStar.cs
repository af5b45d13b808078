namespace Ravok.Game;

/// <summary>The stars of an object that grows when it is fed.</summary>
public sealed partial class ObjectGradeStar : BindableComponent;

/// <summary>Keeps the stars that no object shows.</summary>
public static class PoolMgr_ObjectGradeStar
{
    public static void RecycleOneObjectGradeStar(ObjectGradeStar star) => star.Object.Active = false;
}
