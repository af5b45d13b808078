namespace Ravok.Game;

/// <summary>One day of the sign-in's week, from 1 to 7.</summary>
public sealed class HotSignInData(int day, bool isSignIn)
{
    public readonly int day = day;
    public readonly HotSignInTableData? tableData = TableDataMgr.GetSingleHotSignInTableData(day);
    public bool isSignIn = isSignIn;
}
