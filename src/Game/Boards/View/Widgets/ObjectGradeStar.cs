namespace Ravok.Game;

/// <summary>The stars of an object that grows when it is fed: full ones, the one that fills, empty ones.</summary>
public sealed class ObjectGradeStar : BindableComponent
{
    /// <summary>Until the row has appeared, and then until its filling star is lit.</summary>
    const float AppearTime = 0.833f, DLTime = 0.533f;

    [Authored] public List<ObjectGradeStarSub> subList = [];
    [Authored] public Canvas? canvas;
    [Authored] public PuppetGraphic? appearApine;

    public void InitObjectGradeStar(MapObject mapObject, float progress) => InitObjectGradeStar(mapObject.Data.upgradeData, progress);

    public void InitObjectGradeStar_ById(int mapObjectId, float progress) =>
        InitObjectGradeStar(TableDataMgr.GetSingleItemUpgradeTableData(mapObjectId), progress);

    public void InitObjectGradeStar(ItemUpgradeTableData? upgradeData, float progress)
    {
        Appear();
        if (upgradeData is null) return;
        int most = MostStars(upgradeData);
        for (int i = 0; i < subList.Count; i++)
        {
            subList[i].Object.Active = i < most;
            subList[i].Init(upgradeData.targetItem == 0 || i < upgradeData.starLevel ? 1 : i == upgradeData.starLevel ? progress : 0);
        }
    }

    /// <returns>Seconds until the stars show it.</returns>
    public float RefreshObjectGradeStar(MapObject mapObject, float progress)
    {
        Appear();
        int full = mapObject.Data.upgradeData?.starLevel ?? 0;
        for (int i = 0; i < subList.Count && i < full; i++) subList[i].Init(1);
        if (full >= subList.Count) return AppearTime;
        subList[full].SetValue(progress, DLTime);
        return AppearTime + DLTime;
    }

    /// <summary>Of the family: the nest has a new level with each second star, and never lights a third.</summary>
    static int MostStars(ItemUpgradeTableData upgrade) => TableDataMgr.GetAllItemUpgradeTableData()
        .Where(row => row.id / 100 == upgrade.id / 100).Max(row => row.starLevel + (row.targetItem > 0 ? 1 : 0));

    void Appear()
    {
        if (canvas is not null) canvas.Camera = ScreenGestureTool.Instance.MapCamera;
        appearApine?.Puppet.Play(0, "idle", loop: false);
    }
}

/// <summary>One star.</summary>
public sealed class ObjectGradeStarSub : BindableComponent
{
    const float ProgressTime = 0.3f;

    [Authored] public PuppetGraphic skeletonGraphic = null!;

    /// <summary>The part that is filled.</summary>
    [Authored] public Image image = null!;

    Tween? tween;

    public void Init(float progress)
    {
        tween?.Kill();
        bool full = progress >= 1;
        image.FillAmount = progress;
        image.Object.Active = !full && progress > 0;
        skeletonGraphic.Puppet.Play(0, full ? "idle" : "idle2", loop: true);
    }

    /// <summary>Fills up to there; a full star lights up.</summary>
    public void SetValue(float progress, float delayTime)
    {
        tween?.Kill();
        image.Object.Active = true;
        tween = image.FillTo(progress, ProgressTime).SetDelay(delayTime).OnComplete(() =>
        {
            if (progress < 1) return;
            image.Object.Active = false;
            skeletonGraphic.Puppet.Play(0, "dianliang", loop: false);
            skeletonGraphic.Puppet.Queue(0, "idle", loop: true);
        });
    }
}

/// <summary>Keeps the stars that no object shows.</summary>
public static class PoolMgr_ObjectGradeStar
{
    static readonly TemplatePool<ObjectGradeStar> ObjectGradeStarPool = new(() => PoolMgr.PoolRoot);

    public static ObjectGradeStar GetObjectGradeStar() => ObjectGradeStarPool.Get();

    public static void RecycleOneObjectGradeStar(ObjectGradeStar star) => ObjectGradeStarPool.Recycle(star);

    public static void RecycleAllObjectGradeStar() => ObjectGradeStarPool.RecycleAll();
}
