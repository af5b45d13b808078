namespace Ravok.Game;

/// <summary>Texts that several windows of the defence base show.</summary>
static class DefenceTexts
{
    public const int Upgrade = 213000075, Repair = 213000082, UpgradeToLevel = 213000085, TopLevel = 213000090, PowerNeeded = 213000130, PowerShort = 213000053;
    public const int ChargesLeft = 271000012;
}
