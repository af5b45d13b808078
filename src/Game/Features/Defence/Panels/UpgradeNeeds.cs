using System.Globalization;

namespace Ravok.Game;

/// <summary>The creature power that a building's next level asks for, beside the player's own.</summary>
public sealed class UpgradeNeeds : Component
{
    static readonly Color DefaultTextColor = Color.White, InsufficientTextColor = new(1, 0x77 / 255f, 0x77 / 255f, 1);

    [Authored] public Label desUpgrade = null!, desCurrent = null!, desCurrentValue = null!;

    public void Show(DefendItemUpgradeTableData? row)
    {
        int needed = row?.monsterPower ?? 0;
        desUpgrade.SetText(needed > 0 ? DefenceTexts.PowerNeeded : DefenceTexts.TopLevel, needed);
        desCurrent.Object.Active = desCurrentValue.Object.Active = needed > 0;
        // In full, like the need beside it: "19.0K" may still be less than 19000.
        desCurrentValue.Text = MyMonsterModel.monsterPower.ToString(CultureInfo.InvariantCulture);
        desCurrentValue.Color = MyMonsterModel.monsterPower < needed ? InsufficientTextColor : DefaultTextColor;
    }
}
