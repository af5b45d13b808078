namespace Ravok.Game;

/// <summary>The picture, number and level of a reward, for layouts in which it has no <see cref="CommonRewardItem"/> around it.</summary>
static class RewardLooks
{
    public const int TextLevel = 201000004;

    public static void ShowIcon(this Image image, int id) => image.Sprite = SpriteAtlasUtil.GetObjectIcon(id, false);

    public static void ShowCount(this Label label, int count) => label.Text = $"x{count}";

    /// <summary>A creature's level; the label is hidden for anything else.</summary>
    public static void ShowGrade(this Label label, int id)
    {
        label.Object.Active = TableDataMgr.TryGetSingleMonsterTableData(id, out MonsterTableData? creature);
        if (creature != null) label.SetText(TextLevel, creature.grade);
    }
}
