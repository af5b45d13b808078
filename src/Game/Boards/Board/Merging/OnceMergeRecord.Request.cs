namespace Ravok.Game;

// What the server learns, and what the merge is worth to the player. In other scenes than the village a merge is worth nothing.
public sealed partial class OnceMergeRecord
{
    /// <summary>Somebody has hatched and is looked at first; then come the stars.</summary>
    const float TimeForNewborn = 1.6f;

    const string StoneTag = "万能石_合成物体";

    static readonly Vector3 atItsFeet = new(0, 0.9f, 0);

    readonly Network.MergeObjectEvent? mergeSendData;
    readonly List<Article> returnedSupplies = [];
    bool usesStone;

    void AddExperience(MapObjectTableData row, int consumed)
    {
        if (mergeSendData is null) return;
        bool isEgg = row.objectIdentification == (int)MapObjectTag.Egg;
        mergeSendData.AddExp = (uint)(isEgg ? ComUtil.GetMonsterMergeExp(row.level, consumed) : ComUtil.GetMergeExp(row.level, consumed));
    }

    /// <summary>Cells that have lost wall may be used again.</summary>
    public static void Server_RequestRemoveWallObject() => MapMgr.removeWallMapGridDic.Clear();

    void Server_RequestMergeObject()
    {
        if (mergeSendData is not { } merge) return;
        foreach (MapObject output in newbornList)
        {
            if (output.Data.IsDetached) merge.AddMonster.Add(ComUtil.ConverMapObjectToSingleMonsterItem(output));
            else merge.AddObject.Add(ComUtil.ConverMapObjectToObjectInfo(output));
        }

        if (merge.AddObject.Count == 1) GrantMiracleLevelReward(merge, newbornList.Find(output => !output.Data.IsDetached)!);
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.MergeObject, merge, tag: usesStone ? StoneTag : "");
    }

    /// <summary>After the report: a credit may raise the player's level, and that is reported too.</summary>
    void Reward()
    {
        if (mergeSendData is not { } merge) return;
        foreach (Article supply in returnedSupplies) ComUtil.ModifySupplies(supply, false);
        if (merge.AddObject is [var first, ..] && TableDataMgr.GetSingleMapObjectTableData((int)first.Object.Id) is { miracleShow: true })
            NoviceGuideMgr.CheckEditLineupGuide();
        Credit(Data.Variable.Exp, (int)merge.AddExp, ceilingJudge: true);
        Credit(Data.Variable.Ap, (int)merge.AddMonster.Sum(monster => monster.AddAp), ceilingJudge: false);
        NoviceGuideMgr.CheckCollectGuideFinish(merge);
    }

    /// <summary>A new level of a miracle brings gifts: objects wait inside it, supplies are credited.</summary>
    void GrantMiracleLevelReward(Network.MergeObjectEvent merge, MapObject output)
    {
        foreach (Article gift in TableDataMgr.GetSingleItemUpgradeTableData(output.Data.Id)?.miracleLevelReward ?? [])
        {
            if (ComUtil.IsSupplies(gift.id))
            {
                merge.Reward.Add(ComUtil.ConvertArticleToMaterial(gift));
                returnedSupplies.Add(gift);
            }
            else
            {
                merge.Stock[(uint)gift.id] = merge.Stock.GetValueOrDefault((uint)gift.id) + (uint)gift.count;
                output.Data.AddToStock(new Article(gift.id, gift.count));
            }
        }

        output.RefreshStoreIcon();
        MapMgr.RefreshShowMainMiracleExploreFinishTip(output);
    }

    void Credit(Data.Variable supply, int count, bool ceilingJudge)
    {
        if (count == 0) return;
        ComUtil.ModifySupplies(supply, count, ceilingJudge);
        Vector3 place = MapMgr.GetGridPostion_Center(targetGrid.Data.Point);
        Article gain = new((int)supply, count);
        if (Hatches) AnimMgr.PlayMapToUISuppliesFlyAnim(gain, place - atItsFeet, true, HatchingEgg.OpenTime + TimeForNewborn);
        else AnimMgr.PlayMapToUISuppliesFlyAnim(gain, place, true);
    }
}
