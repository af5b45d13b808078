namespace Ravok.Game;

/// <summary>A creature's face in the frame of its rarity, for every window that lists creatures: <c>&lt;MonsterCard/&gt;</c> in templates.</summary>
public class MonsterCard : BindableComponent
{
    /// <summary>"Lv.5".</summary>
    public const int TextLevel = 201000004;

    [Authored] public Image qualityBorder = null!, icon = null!;
    [Authored] public Image? classImage;
    [Authored] public Label? levelText, countText;

    /// <summary>The whole card.</summary>
    [Authored] public Button? button;

    public int MonsterId { get; private set; }

    /// <param name="count">0 shows no number.</param>
    public void Show(int monsterId, int count = 0)
    {
        MonsterId = monsterId;
        var row = TableDataMgr.Tables.Need<MonsterTableData>(monsterId);
        qualityBorder.Sprite = SpriteAtlasUtil.GetObjectBox(row.quality);
        icon.Sprite = SpriteAtlasUtil.GetMonsterAvatar(monsterId);
        classImage?.Sprite = SpriteAtlasUtil.GetMonsterClassfication(monsterId);
        levelText?.SetText(TextLevel, row.grade);
        countText?.Text = count > 0 ? $"x{count}" : "";
    }

    /// <summary>For a creature that is busy or not the player's.</summary>
    public void SetGrey(bool grey) => qualityBorder.Material = icon.Material = grey ? ComUtil.GreyMaterial : null;
}
