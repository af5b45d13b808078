namespace Ravok.Game;

/// <summary>Gives a method of <see cref="RuntimeUnitTest"/> a button in the console.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class QZUnitTestAttribute(string descript) : Attribute
{
    public string TestDescript => descript;
}

/// <summary>Trials that a developer runs by hand in the living game. Each is given the words in the page's field.</summary>
public sealed class RuntimeUnitTest : Component
{
    const int TappedChest = 302303, TapSeed = 2744;

    static readonly uint[] collected =
    [
        100101, 100102, 100103, 100501, 100601, 100602, 100603, 100604, 100605, 201001, 201002, 201003, 201004, 201005, 201006, 201007, 201008,
        201801, 201802, 201803, 201804, 201805, 301701, 302301, 302302, 302303, 311001, 400101, 400102, 410101, 410201, 470101, 470102, 520101,
        520102, 520301, 520302, 520303, 520401, 520402, 530402, 530502, 530602, 540302, 540402, 550602, 600401, 600503, 600901, 600905, 610001,
        610002, 610003, 610004, 610010, 610011, 610012, 611003, 611801, 611802, 611803, 700203, 700601, 700602, 701201, 701301, 702001, 740103,
    ];

    /// <summary>Until the next login the handbook knows these things and no others.</summary>
    [QZUnitTest("测试玩家产出")]
    void TestRandomOutPut(string _)
    {
        MuseumModel.OnManualReconnection(new() { Game = new() { Sign = new() { SignData_ = { collected.ToDictionary(id => id, _ => true) } } } });
        Debug.Log(JsonHelper.ToJson(FixedRandomOutput.GetTapEventTableData_ClickOutput(TappedChest, TapSeed)));
    }

    [QZUnitTest("打开工会捐赠")]
    void TestDonateEditor(string _) => UIMgr.ShowUI<UnionDonateEditorCtrl>();

    [QZUnitTest("公会招募")]
    void TestUnionRecruit(string _) => UnionModel.ReqRecruit();

    [QZUnitTest("获取公会建筑等级")]
    void TestUnionBuildingLevel(string _)
    {
        if (GameMgr.defensiveSceneLoader is not DefensiveSceneLoader { Union: not null }) throw new InvalidOperationException("The base has no guild post.");
        Debug.Log(UnionModel.UnionBuildingLevel);
    }

    [QZUnitTest("打开捐赠界面")]
    void TestUnionDonateUI(string _) =>
        UnionModel.TryOpenDonateHero(new() { RecordId = "12300", ApplyDonatePlayer = new() { Nickname = Literal.Of("测试玩家") }, HeroType = 0 });
}
