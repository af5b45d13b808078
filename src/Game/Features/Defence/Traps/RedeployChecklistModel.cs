namespace Ravok.Game;

/// <summary>A trap that can be filled again.</summary>
public sealed class RedeployCheckData
{
    public TrapTableData trapTableData = null!;

    /// <summary>Charges left.</summary>
    public int residue;

    public int onlyId;
}

/// <summary>The traps of the base, which battles use up, and their refill: a charge at a time, for a material.</summary>
public sealed class RedeployChecklistModel : IModel
{
    const int TextRefilled = 271000023, TextFullAlready = 271000024;

    /// <summary>Traps up to this id never need a refill.</summary>
    const int LastSimpleTrap = 420500;

    /// <summary>A trap can take a charge; none can.</summary>
    public static Action? Event_HaveTrapReduce, Event_NotHaveTrapReduce;

    /// <summary>The server has changed a trap's charges.</summary>
    public static Action<MapObject>? Event_ChargeAddTrap;

    public static readonly List<RedeployCheckData> redployCheckDataList = [];

    /// <summary>What one more charge for every trap with room would cost.</summary>
    public static readonly Dictionary<Data.Variable, int> trapMaterialDic = [];

    static RedeployChecklistModel() => StaticState.OnReset(() =>
    {
        (Event_HaveTrapReduce, Event_NotHaveTrapReduce, Event_ChargeAddTrap) = (null, null, null);
        Forget();
    });

    public static int ChargeCountMax => TableDataMgr.GetConstById(Config.Define.Defense1014);

    static IEnumerable<TrapTableData> redployCheckTableDataList =>
        TableDataMgr.GetAllTrapTableData().Where(kind => kind is { id: > LastSimpleTrap, resetCost: not null });

    /// <summary>Lists the traps of the board in view anew.</summary>
    public static void GetTrapData()
    {
        redployCheckDataList.Clear();
        foreach (TrapTableData kind in redployCheckTableDataList)
            foreach (MapObject trap in MapMgr.GetMapObjectsById(kind.id, true))
                redployCheckDataList.Add(new() { trapTableData = kind, residue = trap.Data.remainCount, onlyId = trap.Data.OnlyID });
    }

    /// <summary>Empty traps last.</summary>
    public static void SortList() => redployCheckDataList.Sort(static (a, b) =>
        (a.residue > 0) != (b.residue > 0) ? b.residue > 0 ? 1 : -1
        : a.trapTableData.id != b.trapTableData.id ? b.trapTableData.id.CompareTo(a.trapTableData.id)
        : b.onlyId.CompareTo(a.onlyId));

    public static void GetAllTrapConsumeMaterial()
    {
        trapMaterialDic.Clear();
        SortList();
        foreach (Article cost in WithRoom().Select(trap => trap.trapTableData.resetCost!))
            trapMaterialDic[(Data.Variable)cost.id] = trapMaterialDic.GetValueOrDefault((Data.Variable)cost.id) + cost.count;
        (trapMaterialDic.Count == 0 ? Event_NotHaveTrapReduce : Event_HaveTrapReduce)?.Invoke();
    }

    /// <summary>The traps that can take a charge.</summary>
    public static List<RedeployCheckData> WithRoom() => redployCheckDataList.FindAll(trap => trap.residue < ChargeCountMax);

    /// <summary>Null for a trap that is not on the list.</summary>
    public static RedeployCheckData? GetCurSelectedTrapData(MapObject mapObject) =>
        redployCheckDataList.Find(trap => trap.onlyId == mapObject.Data.OnlyID && trap.trapTableData.id == mapObject.Data.Id);

    public static MapObject? GetSingleTrapMapObject(int id, int OnlyId) => MapMgr.GetMapObjectByIdAndOnlyId(id, OnlyId);

    public static int GetTrapLevel(int id) => TableDataMgr.GetSingleMapObjectTableData(id)!.level;

    /// <summary>One more charge for one trap.</summary>
    public static void SingleRedeployTrail(MapObject map)
    {
        if (map.Data.remainCount >= ChargeCountMax)
        {
            Toast.Say(TextFullAlready);
            return;
        }

        if (GetCurSelectedTrapData(map) is not { trapTableData.resetCost: { } cost } trap) return;
        ComUtil.CheckSuppliesInsufficient(cost, (enough, costCount, diamondCount) =>
        {
            if (enough) DeployTrapForServer([trap], diamondCount, [new(cost.id, costCount)]);
        });
    }

    /// <summary>Nothing changes before the server has answered.</summary>
    public static void DeployTrapForServer(List<RedeployCheckData> data, int diamond, List<Article> costList)
    {
        Network.DeployTrapEvent request = new() { Diamond = (uint)diamond };
        request.Info.Add(data.Select(trap => new Network.DeployTrapInfo { OnlyId = (uint)trap.onlyId, Times = 1 }));
        request.Spend.Add(costList.Select(ComUtil.ConvertArticleToMaterial));
        GameNetMgr.Send<Network.DeployTrapResponse>(
            (int)Cmd.DefensiveCmd.DeployTrap, request, reply => DeployTrapForServerCallBack(reply, request), null, "部署陷阱", true);
    }

    void IModel.Clear() => Forget();

    static void DeployTrapForServerCallBack(InteractiveData<Network.DeployTrapResponse> reply, Network.DeployTrapEvent request)
    {
        if (!reply.successful) return;
        Network.DeployTrapResponse answer = reply.responseData ?? new();
        if (answer.Code == Network.DeployTrapResponse.Types.Code.Ok)
        {
            Log.Info("充能成功");
            Toast.Say(TextRefilled);
            MapMgr.PayForBase(request.Spend, request.Diamond);
            foreach (Network.DeployTrapInfo trap in request.Info) ChangeCharges(trap.OnlyId, charges => charges + 1);
        }
        else if (answer.Code == Network.DeployTrapResponse.Types.Code.Retry)
        {
            Log.Info("充能失败 请重试");
            foreach ((uint onlyId, Data.Building trap) in answer.Build) ChangeCharges(onlyId, _ => (int)trap.Count);
        }
    }

    /// <summary>By its number: the trap may have risen by a level, and the player left the base, since he asked.</summary>
    static void ChangeCharges(uint onlyId, Func<int, int> change)
    {
        IEnumerable<MapObject?> found = redployCheckTableDataList.Select(kind => GameMgr.defensiveSceneLoader.GetMapObjectByIdAndOnlyId(kind.id, (int)onlyId));
        if (found.OfType<MapObject>().FirstOrDefault() is not { } trap) return;
        trap.Data.SetTrapRemainCount(change(trap.Data.remainCount));
        trap.RefreshTrap();
        if (trap.Data.remainCount < 1) trap.ShowTip(ObjectTipEnum.TripChargeTip, "");
        else trap.HideTip();
        Event_ChargeAddTrap?.Invoke(trap);
    }

    static void Forget()
    {
        redployCheckDataList.Clear();
        trapMaterialDic.Clear();
    }
}
