namespace Ravok.Game;

/// <summary>A picture that the player may choose for himself.</summary>
public sealed class PlayerAvatarData
{
    /// <summary>The picture of the account's outside platform.</summary>
    public PlayerAvatarData(string url)
    {
        avatarUrl = url;
        isUnlocked = true;
        isSelected = PlayerModel.AccountData.avatarId == 0;
    }

    public PlayerAvatarData(HeadIconTableData row)
    {
        avatarId = row.id;
        isSelected = PlayerModel.AccountData.avatarId == row.id;
        isUnlocked = row.unlockType == (int)Config.HeadIconUnlock.UnlockTypeDefault;
        if (row.unlockType != (int)Config.HeadIconUnlock.UnlockTypeHandBook || row.unlockNumber == 0) return;
        unlockedId = row.unlockNumber;
        isUnlocked = HasReached(unlockedId);
    }

    /// <summary>The built-in picture; 0 for the one at the address.</summary>
    public int avatarId { get; }
    public string avatarUrl { get; } = "";
    public bool isUnlocked { get; private set; }
    public bool isSelected { get; private set; }

    /// <summary>The object that opens it when it is found; 0 when none does.</summary>
    public int unlockedId { get; }

    /// <summary>The handbook knows this object, or a higher one of its kind.</summary>
    public static bool HasReached(int objectId) => TableDataMgr.GetSingleMapObjectTableData(objectId) is { } needed
        && TableDataMgr.GetObjectsByType(needed.objectType).Any(known => known.level >= needed.level && MuseumModel.IsUnlocked(known.id));

    public void SelectAvatar(bool flag) => isSelected = flag;

    public void UnlockAvatar() => isUnlocked = true;

    /// <summary>The outside picture, then what is open, then what is locked.</summary>
    public int CompareTo(PlayerAvatarData other) => Place.CompareTo(other.Place);

    (bool, bool, int) Place => (avatarUrl.Length == 0, !isUnlocked, avatarId);
}
