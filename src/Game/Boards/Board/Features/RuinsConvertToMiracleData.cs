/*
 * Times the change of one map object into another with waits that overlap. AddConvertBeforeObjData
 * shows the picture and AddConvertAfterObjData hides the new object; the latter must come before
 * PlayConvertAnime, which reads its cell at once. Running tweens and waits are kept in fields so
 * that ClearData can stop them midway and still leave the end state.
 */
namespace Ravok.Game;

/// <summary>A scrap of a ruin turns into a part of a miracle: it vanishes, and what it has become pops up.</summary>
public sealed class RuinsConvertToMiracleData
{
    const float Tail = 0.2f;

    public Point convertPoint;

    /// <summary>A picture of the scrap, and what hides until it has vanished.</summary>
    public MapObject? beforeObj, afterObj;

    /// <summary>In seconds, known once it plays.</summary>
    public float animeDuration;

    readonly List<Tween> sequenceList = [];
    Tween? bornAnime, synthesisAnime, recyclingAnime;

    public void AddConvertPointData(Point point) => convertPoint = point;

    public void AddConvertBeforeObjData(MapObject copy)
    {
        beforeObj = copy;
        copy.Object.Active = true;
    }

    public void AddConvertAfterObjData(MapObject miracle)
    {
        afterObj = miracle;
        miracle.Object.Active = false;
    }

    /// <summary>
    /// The reveal, the recycling effect and the shrinking are timed from this call, not one after
    /// another. Only the synthesis effect is chained: it comes delatTime after the new object has
    /// appeared.
    /// </summary>
    public void PlayConvertAnime(float startDisappearTime, float huishouDelayTime, float scaleAnimeInterval, float delatTime)
    {
        Point cell = afterObj!.StaticPos;
        sequenceList.Add(Tweens.Sequence().AppendInterval(scaleAnimeInterval).OnComplete(() =>
        {
            if (afterObj is null) return;
            afterObj.Object.Active = true;
            sequenceList.Add(Bounce(afterObj.Transform));
            synthesisAnime = AnimMgr.TweenWait(delatTime, () => OnLand(cell, land => VFXMgr.PlaySynthesis(land)));
        }));
        recyclingAnime = AnimMgr.TweenWait(huishouDelayTime, () => OnLand(cell, land => VFXMgr.PlayRuinsConvertEffect(land)));
        bornAnime = AnimMgr.TweenWait(startDisappearTime, () =>
        {
            if (beforeObj is not null) AnimMgr.GoodsDisappearAndNarrow(beforeObj, RecycleCopy);
        });
        // With 0.5, 0.3 and 0.4 seconds this gives 0.5 + 0.3 + 0.4 + 0.2 = 1.4. The value of
        // huishouDelayTime does not enter the sum.
        animeDuration = startDisappearTime + scaleAnimeInterval + delatTime + Tail;
    }

    /// <summary>Ends it at any moment: the new object stands there, and the picture is gone.</summary>
    public void ClearData()
    {
        convertPoint = Point.zero;
        foreach (Tween? wait in (Tween?[])[bornAnime, synthesisAnime, recyclingAnime]) wait?.Kill();
        bornAnime = synthesisAnime = recyclingAnime = null;
        // Completing a sequence that still waits can run its callback, which adds the bounce to
        // this very list. The index loop then reaches the bounce too, where a foreach would throw
        // on the changed list. It needs afterObj, which is therefore cleared last.
        for (int i = 0; i < sequenceList.Count; i++) sequenceList[i].Kill(complete: true);
        sequenceList.Clear();
        RecycleCopy();
        if (afterObj is { Data: not null }) afterObj.Object.Active = true;
        afterObj = null;
    }

    /// <summary>
    /// Reached both when the shrinking ends and from ClearData. Emptying the field first makes a
    /// second call do nothing, so the copy is recycled once.
    /// </summary>
    void RecycleCopy()
    {
        if (beforeObj is not { } copy) return;
        beforeObj = null;
        copy.Object.Active = false;
        CopyMapObjectPropertiesModel.RecycleSellOrDeleteEffectList(copy);
    }

    /// <summary>
    /// Plays nothing while afterObj is null or when the cell has no land, so a wait that ends late
    /// is harmless to an emptied instance.
    /// </summary>
    void OnLand(Point cell, Action<Transform> play)
    {
        if (afterObj is not null && MapMgr.GetMapGrid(cell)?.Land is { } land) play(land.Transform);
    }

    /// <summary>
    /// Swings around full size in five steps, about 1 second in all (0.1333 + 0.1666 + 3 × 0.2333),
    /// and ends at exactly 1.
    /// </summary>
    static Sequence Bounce(Transform body)
    {
        return Tweens.Sequence().Append(Pop(1.3f, 0.1333f)).Append(Pop(0.9f, 0.1666f))
            .Append(Pop(1.02f, 0.2333f)).Append(Pop(0.98f, 0.2333f)).Append(Pop(1, 0.2333f));

        Tween Pop(float scale, float seconds) => body.ScaleTo(new Vector3(scale, scale, 1), seconds);
    }
}
