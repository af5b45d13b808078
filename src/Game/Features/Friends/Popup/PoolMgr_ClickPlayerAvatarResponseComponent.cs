namespace Ravok.Game;

/// <summary>The popups beside other players' faces.</summary>
public static class PoolMgr_ClickPlayerAvatarResponseComponent
{
    static readonly TemplatePool<ClickPlayerAvatarResponseComponent> pool = new(() => PoolMgr.PoolRoot);

    /// <inheritdoc cref="GetClickPlayerAvatarResponseComponent(Data.PlayerData, int)"/>
    public static ClickPlayerAvatarResponseComponent GetClickPlayerAvatarResponseComponent(SingleChatMessage message, int direction) =>
        GetClickPlayerAvatarResponseComponent(message.sendPlayer, direction);

    /// <summary>A popup with the chat's buttons, which the caller places. Direction 1 opens it downwards, -1 upwards.</summary>
    public static ClickPlayerAvatarResponseComponent GetClickPlayerAvatarResponseComponent(Data.PlayerData player, int direction)
    {
        ClickPlayerAvatarResponseComponent popup = pool.Get();
        popup.Get<Canvas>()!.Camera = UIMgr.UICamera;
        popup.InitChat(player, direction);
        return popup;
    }

    public static void RecycleOneClickPlayerAvatarResponseComponent(ClickPlayerAvatarResponseComponent popup) => pool.Recycle(popup);

    public static void RecycleAllClickPlayerAvatarResponseComponent() => pool.RecycleAll();
}
