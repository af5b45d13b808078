namespace Ravok.Game;

public enum ExtraConditionType
{
    Quality = 0,
    Classification = 1,
    Grade = 2,
}

/// <summary>One thing that a bonus asks of a creature; hidden when it doesn't ask for it.</summary>
public sealed class ExtraConditionItem : BindableComponent
{
    const int TextFromLevel = 243000011;

    [Authored] public ExtraConditionType type;

    /// <summary>A level is written, the others are pictures.</summary>
    [Authored] public Image? icon;
    [Authored] public Label? text;

    public void RefreshExtraConditionItem(ExploreTaskFactorTableData condition)
    {
        int asked = type switch
        {
            ExtraConditionType.Quality => condition.monsterQuality,
            ExtraConditionType.Classification => condition.monsterType,
            _ => condition.monsterLevel,
        };
        Object.Active = asked != 0;
        if (asked == 0) return;
        text?.SetText(TextFromLevel, asked);
        icon?.Sprite = type == ExtraConditionType.Quality
            ? SpriteAtlasUtil.GetObjectRarity(asked)
            : SpriteAtlasUtil.LoadSprite($"explore_classification_{asked}", AtlasDef.Explore);
    }
}
