namespace Ravok.Game;

/// <summary>What a guild's officers can edit.</summary>
public sealed class UnionBaseData : DataFactory<UnionBaseData, Data.GuildBaseData>
{
    public string Name = "", BriefIntro = "", Announcement = "";
    public uint Language, Icon, BuildingId;
    public UnionJoinCondition Condition = new();
    public bool JoinMatch;

    /// <summary>The second from which the guild may call for members again.</summary>
    public long RecruitEndTime;

    public override UnionBaseData ConstructData(Data.GuildBaseData data) => new()
    {
        Name = data.Name,
        BriefIntro = data.BriefIntro,
        Language = data.Language,
        Announcement = data.Announcement,
        Icon = data.Icon,
        BuildingId = data.BuildingId,
        Condition = UnionJoinCondition.Factory.ConstructData(data.Condition ?? new()),
        JoinMatch = data.JoinMatch,
        RecruitEndTime = data.RecruitEndTime,
    };
}
