namespace Ravok.Game;

/// <summary>One chain of objects in the handbook.</summary>
public sealed class MuseumUI_TypeData
{
    public readonly ItemTypeTableData TableData;

    /// <summary>The entries that have a page, in the order of the pages.</summary>
    public readonly List<MuseumUI_ObjectData> itemDataList = [];

    /// <summary>All of them, with a page or without.</summary>
    public readonly Dictionary<int, MuseumUI_ObjectData> itemDataDict = [];

    public MuseumUI_TypeData(ItemTypeTableData row)
    {
        TableData = row;
        foreach (int id in row.allItemList)
        {
            MuseumUI_ObjectData entry = itemDataDict[id] = new(id);
            if (row.itemList.Contains(id)) itemDataList.Add(entry);
        }
    }

    public int ItemTypeId => TableData.id;

    /// <summary>Entries that were found and looked at.</summary>
    public int ClaimedCount => itemDataList.Count(entry => entry is { IsUnLock: true, NeedPlayAnimation: false });

    /// <summary>Entries without a page are read too: else they would teach their experience again after every login.</summary>
    public void SetServerData(Data.SignData? sign)
    {
        foreach (MuseumUI_ObjectData entry in itemDataDict.Values)
        {
            if (sign is null || !sign.SignData_.TryGetValue((uint)entry.ItemId, out bool claimed)) continue;
            entry.Unlock();
            if (claimed) entry.PlayAnimation();
        }
    }

    public bool IsMuseumShowItem(int id) => TableData.handbookType > 0 && itemDataList.Exists(entry => entry.ItemId == id);

    public bool HaveNeedPlayUnLockAnimation() => itemDataList.Exists(entry => entry.NeedPlayAnimation);

    public bool HaveUnLockObject() => itemDataList.Exists(entry => entry.IsUnLock);
}
