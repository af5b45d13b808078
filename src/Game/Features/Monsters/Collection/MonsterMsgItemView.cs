namespace Ravok.Game;

/// <summary>The widgets of one level in the collection.</summary>
[Authored]
public sealed class MonsterMsgItemView : BindableComponent
{
    public Image cardImage = null!, monsterIconImage = null!, monsterQualityImage = null!;

    /// <summary>Holds the count and, out of sight below it, the count to roll to.</summary>
    public WidgetRect amountParent = null!;
    public Label monsterLevelText = null!, monsterAmountText = null!, monsterAmountNewText = null!, monsterNameText = null!, mergeButtonText = null!;
    public Button mergeButton = null!, breakThroughButton = null!, monsterMsgButton = null!;
    public PuppetGraphic skeleton = null!;
}
