namespace Ravok.Game;

/// <summary>Who may join a guild.</summary>
public sealed class UnionJoinCondition : DataFactory<UnionJoinCondition, Data.GuildJoinCondition>
{
    /// <summary>Nobody is taken.</summary>
    public bool Refuse;

    /// <summary>An officer has to agree.</summary>
    public bool Apply;
    public Data.GuildJoin Join;
    public uint Level;

    public Data.GuildJoinCondition SourceData => new() { Refuse = Refuse, Apply = Apply, Join = Join, Level = Level };

    public override UnionJoinCondition ConstructData(Data.GuildJoinCondition data) =>
        new() { Refuse = data.Refuse, Apply = data.Apply, Join = data.Join, Level = data.Level };
}
