namespace Ravok.Drive;

sealed partial class Player
{
    /// <summary>The villager does his round of all features and plays until the time is up or only waiting is left.</summary>
    [Command("visit")]
    IEnumerable<string> Visit(float minutes)
    {
        foreach (string moment in villager.Visit(minutes * 60)) yield return moment;
        answer = villager.TellVisit();
    }
}
