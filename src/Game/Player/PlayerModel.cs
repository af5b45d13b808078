namespace Ravok.Game;

/// <summary>The local player: numbers, account, and the place through which features change them.</summary>
public sealed partial class PlayerModel : IModel
{
    /// <summary>After every change of the player's supplies.</summary>
    public static Action? Event_OnSuppliesChanged;
    public static Action? Event_OnAvatarUrlChanged;
    public static Action? Event_OnNickNameChanged;

    public static PlayerGameData GameData { get; } = new();
    public static PlayerAccountData AccountData { get; } = new();

    /// <summary>Diamonds for a nickname once the free change is used.</summary>
    public static int ModifyNameDiamond { get; private set; }

    public void Initialize() => throw new NotImplementedException();
    public void InitializeGameData() => throw new NotImplementedException();
    public void InitializeDependentData() { }
    public void Clear() => throw new NotImplementedException();
}
