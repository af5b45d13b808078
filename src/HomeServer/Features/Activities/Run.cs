namespace Ravok.HomeServer;

/// <summary>An activity of the calendar, in one of the rounds of one player.</summary>
/// <param name="FirstDay">As <see cref="World.Day"/> counts.</param>
sealed record Run(ActivityCalendarTableData Row, uint Id, long FirstDay)
{
    static readonly Kept<Saved.Calendar> calendarStart = new("calendar-start");

    /// <summary>What runs for the player today. His calendar begins on the day it is first read, so everybody's first sign-in starts at day 1.</summary>
    public static IEnumerable<Run> Today(Player player, Config.BackstageCustomActivityType? kind = null)
    {
        World world = player.World;
        long today = world.Day(world.Now);
        if (calendarStart.Peek(player).FirstDay == 0) calendarStart.Of(player).FirstDay = today;
        (long round, long day) = Math.DivRem(Math.Max(0, today - calendarStart.Peek(player).FirstDay), ActivityCalendarTableData.DaysOfRound);
        return from row in world.Tables.All<ActivityCalendarTableData>()
               let daysIn = day + 1 - row.firstDay
               where (kind is null || row.type == (int)kind) && daysIn >= 0 && daysIn < row.days && player.Level >= row.minLevel
               select new Run(row, (uint)(round * ActivityCalendarTableData.MostRows + row.id), today - daysIn);
    }

    public static Run? Find(Player player, Config.BackstageCustomActivityType kind, long id) => Today(player, kind).FirstOrDefault(run => run.Id == id);

    /// <summary>Of a run that may be over.</summary>
    public static ActivityCalendarTableData RowOf(World world, uint id) =>
        world.Tables.Need<ActivityCalendarTableData>((int)(id % ActivityCalendarTableData.MostRows));

    public Data.BackstageCustomActivityBaseData Describe(World world) => new()
    {
        Type = (Config.BackstageCustomActivityType)Row.type,
        Status = true,
        StartTime = Midnight(world, FirstDay),
        EndTime = Midnight(world, FirstDay + Row.days),
        Describe =
        {
            from language in world.Tables.All<LanguageTableData>()
            select new Data.LanguageData { LanguageId = (uint)language.id, Title = Row.title[language.name], Content = Row.description[language.name] },
        },
    };

    static long Midnight(World world, long day) => (day * 86400 - world.ZoneOffset) * 1000;
}
