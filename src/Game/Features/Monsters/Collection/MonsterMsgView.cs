namespace Ravok.Game;

/// <summary>The widgets of a creature's details.</summary>
[Authored]
public sealed class MonsterMsgView : BindableComponent
{
    public Transform panel = null!;
    public Image attackTypeImage = null!, qualityImage = null!;
    public Button backButton = null!, leftButton = null!, rightButton = null!;
    public Label nameText = null!, desText = null!;
    public PuppetGraphic skeletonGraphic = null!;
    public LineLayout upLayOut = null!;

    /// <summary>Health, power, attack, the blast of a skill, the number of a skill.</summary>
    public AttributeBar bar1 = null!, bar2 = null!, bar4 = null!, bar5 = null!, bar6 = null!;
    public Label attackStyleValueText = null!, attackProrityValueText = null!, speedValueText = null!, commandStyleValueText = null!;
}
