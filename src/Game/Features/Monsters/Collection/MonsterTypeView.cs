namespace Ravok.Game;

/// <summary>The widgets of a kind's tab, which has one look when it is chosen and another when not.</summary>
[Authored]
public sealed class MonsterTypeView : BindableComponent
{
    public WidgetRect panel = null!, choiceTypeTransform = null!;
    public Button typeButton = null!;
    public Image monsterOneImage = null!, monsterTwoImage = null!, qualityOneImage = null!, qualityTwoImage = null!, qualityBoxImage = null!;

    /// <summary>The highlight that travels from tab to tab.</summary>
    public WidgetRect tipMoveTransform = null!, tipMoveImage = null!;
}
