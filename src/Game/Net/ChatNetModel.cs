namespace Ravok.Game;

/// <summary>Leads the servers' pushes to the features that handle them and knows whether the player may chat.</summary>
public sealed class ChatNetModel : IModel
{
    /// <summary>The last answer to the chat login; carries the ban, if there is one.</summary>
    public static Network.ChatLoginResponse? ChatLoginData { get; set; }

    public static bool IsBanned => throw new NotImplementedException();

    public void Initialize() => throw new NotImplementedException();

    public void InitializeGameData() { }

    public void InitializeDependentData() { }

    public void Clear() { }

    public static void ChatLogin(Network.ChatLoginResponse serverData) => throw new NotImplementedException();
}
