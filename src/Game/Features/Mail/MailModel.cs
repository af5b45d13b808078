/*
 * Keeps the player's mail in mailDataDict, keyed by onlyId, and derives the sorted mailDataList
 * and the unread count from it. InitializeDependentData requests the server's list; the reply
 * refills the dictionary, and the device's cache is then merged in. Opening and claiming change
 * the local state without waiting for the server's reply. Such changes end in Changed, which saves
 * the finished mails and recounts the unread ones. mailDataList does not follow by itself: it
 * shows additions and removals only after GetMailDataList.
 */
using System.Globalization;
using System.Text.Json;
using Ravok.Wire;
using static Data.MailStatus;

namespace Ravok.Game;

/// <summary>The player's mail. The server holds what still needs something; what was read or claimed lives on this device alone.</summary>
public sealed class MailModel : IModel
{
    const int EventPushed = 11813, EventMonthCardClaimed = 11814, EventFirstContestReward = 14002;

    /// <summary>The small month card brings at most so much a day.</summary>
    const int SmallMonthCard = 30;

    /// <summary>As the panel lists them.</summary>
    public static readonly List<MailData> mailDataList = [];

    public static Action<MailData>? Event_MailDataStateChange;
    public static Action<int>? Event_MailUnReadCountChange;

    /// <summary>
    /// Writing to this field directly raises no event; Recount goes through the property for that
    /// reason.
    /// </summary>
    public static int unReadMailCount;

    /// <summary>
    /// The order of insertion shows in the panel: the sort in GetMailDataList is stable, so mails
    /// of the same group keep it.
    /// </summary>
    static readonly OrderedDictionary<string, MailData> mailDataDict = [];

    /// <summary>Until the cache has been read, saving would empty it.</summary>
    static bool isCacheRead;

    static MailModel() => StaticState.OnReset(() =>
    {
        Event_MailDataStateChange = null;
        Event_MailUnReadCountChange = null;
        (unReadMailCount, isCacheRead) = (0, false);
        mailDataDict.Clear();
        mailDataList.Clear();
    });

    public static bool HasMail => mailDataDict.Count > 0;

    public static int UnReadMailCount
    {
        get => unReadMailCount;
        set
        {
            // Listeners are called on every assignment, even when the number stays the same.
            unReadMailCount = value;
            Event_MailUnReadCountChange?.Invoke(value);
        }
    }

    void IModel.InitializeGameData()
    {
        isCacheRead = false;
        UnReadMailCount = 0;
    }

    void IModel.InitializeDependentData() => RequestMailList();

    /// <summary>Lists the unread, then the unclaimed, then the rest; the list is up to date when the callback runs.</summary>
    public static void GetMailDataList(Action? callback)
    {
        foreach (MailData mail in mailDataDict.Values) mail.isSelect = false;
        mailDataList.Clear();
        // False sorts before true and the left part of the pair decides first: NotRead gives
        // (false, false), NotReceived (true, false), Read and Received (true, true).
        mailDataList.AddRange(mailDataDict.Values.Where(mail => mail.state != Delete).OrderBy(mail => (mail.state != NotRead, mail.IsDone)));
        callback?.Invoke();
    }

    /// <summary>The player opens a mail.</summary>
    public static void MailDataSelected(MailData mail)
    {
        mail.isSelect = true;
        if (mail.state != NotRead) return;
        // Without rewards a mail is finished once opened, so the server is asked to delete it and
        // the cache keeps it as Read. With rewards it is only updated and waits as NotReceived.
        if (mail.rewardList.Count == 0) RequestDeleteMail(mail.onlyId);
        else RequestUpdateMailState(mail.onlyId);
        MailStateChange(mail.onlyId, mail.rewardList.Count == 0 ? Read : NotReceived);
    }

    public static void MailStateChange(string onlyId, Data.MailStatus state)
    {
        // The state is written to the entry found under the id, which after a reload may be
        // another object than the one the caller holds. An unknown id changes nothing and raises
        // nothing.
        if (!mailDataDict.TryGetValue(onlyId, out MailData? mail)) return;
        mail.state = state;
        Changed();
        Event_MailDataStateChange?.Invoke(mail);
    }

    public static void ReceiveOneMail(MailData mail)
    {
        if (mail.state == Received) return;
        // Marked before the request goes out, so that a second call for the same mail stops at the
        // check above.
        MarkClaimed(mail);
        RequestReceiveMailReward(mail.onlyId);
        if (mail.type == Data.MailType.MailMergeCompetition) Analysis4MergeContestReward(mail);
    }

    public static void ReceiveAllMail()
    {
        // Copied into a list because marking changes the very state this filter tests; evaluated
        // again for the ids, it would find nothing.
        List<MailData> claimable = [.. mailDataDict.Values.Where(mail => mail is { rewardList.Count: > 0, state: NotRead or Read or NotReceived })];
        claimable.ForEach(MarkClaimed);
        if (claimable.Count > 0) RequestReceiveAllMailReward([.. claimable.Select(mail => mail.onlyId)]);
    }

    public static void DeleteOneMailData(MailData mail)
    {
        // Unread or unclaimed mail is refused with an error. For finished mail, saving and
        // recounting follow only if an entry was really removed.
        if (mail.state is NotRead or NotReceived) Debug.LogError("未读/未领取 禁止被删除");
        else if (mail.IsDone && mailDataDict.Remove(mail.onlyId)) Changed();
    }

    public static void DeleteAllMailData()
    {
        // The copy is needed because entries cannot be removed from the dictionary while its
        // values are being enumerated.
        foreach (MailData mail in mailDataDict.Values.Where(mail => mail.state is not (NotRead or NotReceived)).ToList()) mailDataDict.Remove(mail.onlyId);
        Changed();
    }

    public static void RequestMailList() => GameNetMgr.Send<Data.MailData>(
        (int)Cmd.MessageCmd.GetMailList, new Network.GetMailListEvent { LanguageId = (uint)SettingModel.CurrentLanguage.id },
        RequestMailListCallback, canRepeated: true);

    public static void RequestUpdateMailState(string onlyId) =>
        GameNetMgr.Send((int)Cmd.MessageCmd.UpdateMailState, new Network.UpdateMailStateEvent { OnlyId = onlyId }, null, canRepeated: true);

    public static void RequestDeleteMail(string onlyId) =>
        GameNetMgr.Send((int)Cmd.MessageCmd.DeleteMail, new Network.DeleteMailWithoutRewardEvent { OnlyId = onlyId }, null, canRepeated: true);

    public static void RequestReceiveMailReward(string onlyId) => RequestReceiveAllMailReward([onlyId]);

    public static void RequestReceiveAllMailReward(List<string> onlyIds) => GameNetMgr.Send<Network.CommonRewardResponse>(
        (int)Cmd.MessageCmd.GetMailReward, new Network.GetMailRewardAndDeleteEvent { List = { onlyIds } }, RequestReceiveMailRewardCallback, canRepeated: true);

    /// <summary>The server announces a new mail.</summary>
    public static void Callback_PushAddMail(InteractiveData push)
    {
        if (!push.successful || Messages.Parse<Network.PushAddMailResponse>(push.responseBytes).Mail is not { } mail) return;
        GameAnalysisMgr.GameAnalysisMethod(EventPushed);
        // A mail pushed under a known id replaces the entry; a new one is added at the end.
        mailDataDict[mail.OnlyId] = new(mail);
        Changed();
    }

    /// <summary>Adds the mails of the cache; where the server lists one again, its word holds.</summary>
    public static void LoadLocalCacheData()
    {
        // Set before anything is read, so that saving is possible even when the cache is missing
        // or unreadable.
        isCacheRead = true;
        if (PlayerProfile.LoadMailData() is not { Length: > 0 } cache) return;
        try
        {
            foreach (MailData mail in JsonHelper.FromJson<List<MailData>>(cache) ?? []) mailDataDict.TryAdd(mail.onlyId, mail);
        }
        catch (JsonException e)
        {
            Debug.LogError($"The mails on this device cannot be read: {e.Message}");
        }
    }

    public static void SaveLocalCacheData()
    {
        if (isCacheRead) PlayerProfile.SaveMailData(JsonHelper.ToJson(mailDataDict.Values.Where(mail => mail.IsDone).ToList()));
    }

    /// <summary>Counts the first contest reward on this device. The mail's first argument is the rank.</summary>
    public static void Analysis4MergeContestReward(MailData mail)
    {
        // The counter goes up on every call, because it stands left of the &&. Only the call that
        // finds 0 can report, and only if the first argument is a number.
        if (PlayerProfile.MergeContestGetMailRewardTime++ == 0 && int.TryParse(mail.strs?.FirstOrDefault(), CultureInfo.InvariantCulture, out int rank))
            GameAnalysisMgr.GameAnalysisMethod(EventFirstContestReward, MergeContestModel.GetRewardIdByRank(rank));
    }

    static void MarkClaimed(MailData mail)
    {
        MailStateChange(mail.onlyId, Received);
        // The count of the first reward tells the cards apart: 30 gives "101", 31 gives "102". A
        // card without rewards reports nothing.
        if (mail is { type: Data.MailType.MonthCard, rewardList: [var first, ..] })
            GameAnalysisMgr.GameAnalysisMethod(EventMonthCardClaimed, first.count > SmallMonthCard ? "102" : "101");
    }

    static void RequestMailListCallback(InteractiveData<Data.MailData> reply)
    {
        if (!reply.successful) return;
        // The server's mails go in before the cache, because the cache is merged with TryAdd and
        // so cannot replace an entry that is already there.
        mailDataDict.Clear();
        foreach (Data.MailItem mail in reply.responseData?.List ?? []) mailDataDict[mail.OnlyId] = new(mail);
        LoadLocalCacheData();
        Recount();
    }

    static void RequestReceiveMailRewardCallback(InteractiveData<Network.CommonRewardResponse> reply)
    {
        // A reward message of size 0 has nothing in it, so no window opens for it.
        if (!reply.successful || reply.responseData?.Reward is not { } reward || reward.CalculateSize() == 0) return;
        ComUtil.ReceiveServerReward(reward);
        ComUtil.ShowGainNewObjectUI(reward, null);
    }

    /// <summary>The server forgets a mail as soon as it is done with, so the device has to know at once.</summary>
    static void Changed()
    {
        SaveLocalCacheData();
        Recount();
    }

    static void Recount() => UnReadMailCount = mailDataDict.Values.Count(mail => mail.state == NotRead);
}
