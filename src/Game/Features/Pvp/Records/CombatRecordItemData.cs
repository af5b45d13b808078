namespace Ravok.Game;

/// <summary>One battle in the list of records, from the player's side.</summary>
public sealed class CombatRecordItemData
{
    public Data.BattleRecord recoedData;

    /// <summary>The attacker's cards in the order of their use.</summary>
    public List<CombatUnitItemData> battleLineup = [];

    public CombatRecordItemData(Data.BattleRecord record)
    {
        recoedData = record;
        IsAttacker = record.Attacker?.UserId == (uint)PlayerModel.AccountData.userId;
        OtherPlayer = (IsAttacker ? record.Defender : record.Attacker) ?? new();
        // All soldiers of one card share their time.
        foreach (Data.PVPItem step in record.Process.Where(step => step is { Event: < Data.PVPEventType.AttackerQuit, Process: not null })
            .DistinctBy(step => step.Time))
        {
            battleLineup.Add(new());
            if (step.Event == Data.PVPEventType.AttackerArmyJoin) battleLineup[^1].InitializeCreature((int)step.Process.Id);
            else battleLineup[^1].InitializeReinforce((int)step.Process.Id, (int)(record.Attacker?.GuildIcon ?? 0));
        }
    }

    public Data.PlayerData OtherPlayer { get; }

    public bool IsAttacker { get; }

    /// <summary>The player's own.</summary>
    public int TrophyChange => (IsAttacker ? recoedData.UpdateTrophy?.AttackerUpdateTrophy : recoedData.UpdateTrophy?.DefenderUpdateTrophy) ?? 0;

    public bool IsVictory => TrophyChange > 0;

    public Data.PVPResourcePlunder Plunder => recoedData.Plunder ?? new();

    public bool HasReplay => !recoedData.Cheat && recoedData.Version == TableDataMgr.GetTableDataVersion();
}
