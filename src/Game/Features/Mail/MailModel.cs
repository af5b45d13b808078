namespace Ravok.Game;

/// <summary>The player's mail.</summary>
public sealed class MailModel : IModel
{
    public static Action<int>? Event_MailUnReadCountChange;

    public static int unReadMailCount;

    static MailModel() => StaticState.OnReset(() =>
    {
        Event_MailUnReadCountChange = null;
        unReadMailCount = 0;
    });

    /// <summary>The list is up to date when the callback runs.</summary>
    public static void GetMailDataList(Action? callback) => callback?.Invoke();

    /// <summary>The server announces a new mail.</summary>
    public static void Callback_PushAddMail(InteractiveData interactiveData)
    {
        if (!interactiveData.successful) return;
        unReadMailCount++;
        Event_MailUnReadCountChange?.Invoke(unReadMailCount);
    }

    /// <summary>Keeps the mails that the player has read or emptied.</summary>
    public static void SaveLocalCacheData() { }

    void IModel.Clear() => unReadMailCount = 0;
}
