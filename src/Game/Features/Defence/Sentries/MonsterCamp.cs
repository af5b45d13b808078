namespace Ravok.Game;

/// <summary>A tab that narrows the list of guards to one rarity; that of no rarity shows all.</summary>
public sealed class MonsterCamp : BindableComponent
{
    [Authored] public Button campButton = null!;
    [Authored] public Image campIcon = null!;
    [Authored] public SceneObject selected = null!;
    [Authored] public RarityEnum camp;

    public Action<RarityEnum>? Event_OnMonsterCampClick;

    public void Initialize(RarityEnum camp)
    {
        this.camp = camp;
        if (camp != RarityEnum.None) campIcon.Sprite = SpriteAtlasUtil.LoadSprite($"object_rarity_{(int)camp}", AtlasDef.Tower);
        Refresh(false);
    }

    public void Refresh(bool selected) => this.selected.Active = selected;

    protected override void OnCreated() => campButton.Clicked += () => Event_OnMonsterCampClick?.Invoke(camp);
}
