/*
 * Presents the bag as not unlocked: both checks return false and a reset or Clear puts the level
 * at 0, while GetCountById still reads the player's supplies.
 */
namespace Ravok.Game;

/// <summary>The bag of materials.</summary>
public sealed class BagModel : IModel
{
    public static Action? Event_BagFeatureUnlock;
    public static int bagLevel;

    static BagModel() => StaticState.OnReset(() =>
    {
        Event_BagFeatureUnlock = null;
        bagLevel = 0;
    });

    public static bool IsBagFeatureUnlock => false;

    public static bool IsUpgradeMaterialSufficient() => false;

    public static int GetCountById(int id) => ComUtil.GetSuppliesValue((Data.Variable)id);

    void IModel.Clear() => bagLevel = 0;
}
