namespace Ravok.Game;

/// <summary>What the windows of all miracles show alike.</summary>
static class MiracleLooks
{
    /// <summary>Their animations count in frames of this length.</summary>
    public const float FrameTime = 1 / 30f;

    public const int TextComplete = 243000009;

    public static readonly StarSprites ExploreStars = new("explore_star_light", "explore_star_unlight", AtlasDef.Explore);

    /// <summary>The ids of a type's forms that are fed, from no star on.</summary>
    public static List<int> Levels(int objectType) =>
        [.. TableDataMgr.GetObjectsByType(objectType).Select(row => row.id).Where(id => TableDataMgr.TryGetSingleItemUpgradeTableData(id, out _))];

    public static int TypeOf(int id) => TableDataMgr.GetSingleMapObjectTableData(id)?.objectType ?? 0;

    public static int StarsOf(int id) => TableDataMgr.GetSingleItemUpgradeTableData(id)?.starLevel ?? 0;

    public static string NameOf(int id) => TableDataMgr.GetSingleMapObjectTableData(id) is { } row ? L10Mgr.GetText(row.name) : "";

    public static bool IsFullyGrown(MapObjectGameData miracle) =>
        miracle.nextLvUpgradeData is null && miracle.MapObjectExp >= (miracle.upgradeData?.targetProgress ?? 0);

    public static void ShowGrowth(MapObject miracle, APSlider bar, Label barText, ObjectGradeStar stars)
    {
        MapObjectGameData data = miracle.Data;
        bool grown = IsFullyGrown(data);
        bar.Value = grown ? 1 : data.MapObjectExpStarProgress;
        barText.Text = grown ? L10Mgr.GetText(TextComplete) : $"{data.MapObjectExp}/{data.upgradeData?.targetProgress}";
        stars.InitObjectGradeStar(miracle, data.MapObjectExpProgress);
    }

    /// <summary>Hours, minutes and seconds until a second of server time.</summary>
    public static void CountDown(Label label, long end) => label.CountTo(end, static seconds => TimeUtil.ConvertSecondsToDateTime_Colon(seconds, false));

    /// <summary>For prices that fall with time: asked every frame, written when they have changed.</summary>
    public static void ShowDiamonds(Label label, int price, ref int shown)
    {
        if (price != shown) TextColorMgr.RefreshTextAddMixText(label, Data.Variable.Diamond, shown = price);
    }
}

/// <summary>The two pictures of a row of stars.</summary>
readonly record struct StarSprites(string Lit, string Dark, string Atlas)
{
    public void Show(List<Image> stars, int lit)
    {
        for (int i = 0; i < stars.Count; i++) stars[i].Sprite = SpriteAtlasUtil.LoadSprite(i < lit ? Lit : Dark, Atlas);
    }
}
