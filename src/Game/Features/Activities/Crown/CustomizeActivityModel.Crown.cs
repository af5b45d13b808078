namespace Ravok.Game;

// Purchases raise the crown's level; each level has a gift.
public sealed partial class CustomizeActivityModel
{
    /// <summary>Null between two logins.</summary>
    public static CrownPrivilegeActivityData? CrownPrivilegeData { get; private set; }

    /// <summary>The tab comes with the first crown point; later ones may reach a level.</summary>
    public static void TryActivateCrownPrivilege()
    {
        if (CrownPrivilegeData is not { Activated: true } crown) return;
        List(crown);
        OnCustomizeActivityDataChange();
    }

    public static void ReceiveReward_CrownPrivilege(int rewardLv, Action? cb)
    {
        Log.Info($"领取皇冠等级{rewardLv}的奖励");
        Network.GetCrownLevelRewardEvent claim = new() { Level = (uint)rewardLv };
        GameNetMgr.Send<Network.GetCrownLevelRewardResponse>((int)Cmd.GameSerCmd.GetCrownLevelReward, claim, reply =>
        {
            if (!reply.successful || !ActivityUtil.Receive(reply.responseData?.Reward)) return;
            CrownPrivilegeData?.ReceivedLevel.Add(rewardLv);
            cb?.Invoke();
            OnCustomizeActivityDataChange();
        }, canRepeated: true);
    }

    static void LoadServerData_CrownPrivilege(Data.CrownData? crown)
    {
        CrownPrivilegeData = new();
        CrownPrivilegeData.ReceivedLevel.UnionWith(crown?.Receives.Select(level => (int)level) ?? []);
        if (CrownPrivilegeData.Activated) List(CrownPrivilegeData);
    }
}
