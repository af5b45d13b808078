namespace Ravok.Game;

/// <summary>A tab of the handbook: a category, or one of its types.</summary>
public sealed class MuseumUI_TabData(int id)
{
    public bool isSelect;

    public int Id => id;

    /// <summary>Null for a category.</summary>
    public MuseumUI_TypeData? Type => MuseumModel.GetTypeData(id);

    /// <summary>Nothing of the type was found yet.</summary>
    public bool isLock => Type?.HaveUnLockObject() == false;

    public bool redDotIsShow => Type?.HaveNeedPlayUnLockAnimation() ?? MuseumModel.museumDict[id].Values.Any(type => type.HaveNeedPlayUnLockAnimation());
}
