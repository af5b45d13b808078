namespace Ravok.Game;

/// <summary>One entry of the handbook: locked, found but not yet looked at, or known.</summary>
public sealed class MuseumUI_ObjectData(int id)
{
    public int ItemId => id;

    public MapObjectTableData TableData => TableDataMgr.GetSingleMapObjectTableData(id)!;

    /// <summary>The player has had the object.</summary>
    public bool IsUnLock { get; private set; }

    /// <summary>The handbook has yet to show the entry and to pay its gift.</summary>
    public bool NeedPlayAnimation { get; private set; }

    public void Unlock() => IsUnLock = NeedPlayAnimation = true;

    public void PlayAnimation() => NeedPlayAnimation = false;

    public void Lock() => IsUnLock = NeedPlayAnimation = false;
}
