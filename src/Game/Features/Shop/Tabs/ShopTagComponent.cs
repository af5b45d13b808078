/*
 * Tabs that report a click with their ShopTagType and show whether they are the current one. The
 * shop calls Init, subscribes to the event and later calls RefreshTagContent with the page shown;
 * the treasure tab overrides both click and refresh to add its level lock.
 */
namespace Ravok.Game;

/// <summary>A tab of the shop.</summary>
public class ShopTagComponent : BindableComponent
{
    [Authored] public Button tapButton = null!;
    [Authored] public SceneObject selectBg = null!, noselectBg = null!;
    [Authored] public ShopTagType shopTagType;

    public Action<ShopTagType>? Event_OnTapButtonClick;

    /// <summary>
    /// To be called once for each tab, since a second call would make every click count twice.
    /// </summary>
    public void Init() => tapButton.Clicked += OnTapButtonClick;

    public virtual void RefreshTagContent(ShopTagType current) => (selectBg.Active, noselectBg.Active) = (current == shopTagType, current != shopTagType);

    public virtual void OnTapButtonClick() => Event_OnTapButtonClick?.Invoke(shopTagType);
}

/// <summary>The treasures' tab: it stands last and bears a lock until the player is far enough.</summary>
public sealed class TreasureShopTagComponent : ShopTagComponent
{
    const int TextOpensAt = 201000018;

    /// <summary>Its picture when open, and the lock.</summary>
    [Authored] public Image lockIcon = null!, lockIcon1 = null!;

    static int OpensAt => TableDataMgr.GetConstById(Config.Define.Shop1525);

    /// <summary>
    /// Worked out anew at each use, so a level gained shows at the next refresh.
    /// </summary>
    static bool IsOpen => PlayerModel.GameData.Level >= OpensAt;

    public override void RefreshTagContent(ShopTagType current)
    {
        base.RefreshTagContent(current);
        (lockIcon.Object.Active, lockIcon1.Object.Active) = (IsOpen, !IsOpen);
        // Open, it takes the second place; locked, the last, which is index 3 among four children.
        Transform.SiblingIndex = IsOpen ? 1 : Transform.Parent!.ChildCount - 1;
    }

    public override void OnTapButtonClick()
    {
        if (IsOpen) base.OnTapButtonClick();
        else Toast.Say(TextOpensAt, OpensAt);
    }
}
