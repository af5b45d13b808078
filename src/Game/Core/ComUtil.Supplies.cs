namespace Ravok.Game;

/// <summary>What nearly every feature calls: supplies and their costs, texts of numbers and times, rewards, records for the server.</summary>
public static partial class ComUtil
{
    /// <summary>The player asked not to be reminded of diamond costs again; until the program ends.</summary>
    public static bool USEGEM_TIP;

    /// <summary>A cost that the player cannot pay is shown in this colour.</summary>
    public static readonly Color InsufficientSuppliesColor = new(0xE3 / 255f, 0x57 / 255f, 0x4D / 255f);

    /// <summary>Tells a currency or resource from a board object or another item.</summary>
    public static bool IsSupplies(int id) => Enum.IsDefined((Data.Variable)id);

    /// <summary>How much of it the player has; 0 for what is not counted here.</summary>
    public static int GetSuppliesValue(Data.Variable supplies) => throw new NotImplementedException();

    public static bool AreSuppliesSufficient(Data.Variable supplies, int expendCount) => GetSuppliesValue(supplies) >= expendCount;

    public static bool AreApSufficient(int expendCount) => AreSuppliesSufficient(Data.Variable.Ap, expendCount);

    /// <summary>Adds to the player's supplies (or spends, when negative). False only when the gold ceiling cut or refused an addition.</summary>
    public static bool ModifySupplies(Data.Variable supplies, int count, bool ceilingJudge) => throw new NotImplementedException();

    /// <summary>What the missing amount costs in diamonds.</summary>
    public static int GetSuppliesDiamondCost(Data.Variable supplies, int count) => throw new NotImplementedException();
}
