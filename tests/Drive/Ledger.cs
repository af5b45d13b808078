using System.Numerics;
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.Drive;

/// <summary>
/// Takes the game at its word: what a button names as its price is what goes when it is pressed, what the popup of gains, a rising number or a
/// letter names is what comes, and the server keeps the same supplies. A difference is an error.
/// </summary>
sealed class Ledger
{
    /// <summary>Seconds of the game between two counts of everything, and for which game and server may differ.</summary>
    const float Interval = 0.5f, LongestDifference = 10;

    /// <summary>A price is paid within so many seconds, or as soon after the server's answer.</summary>
    const float TimeToPay = 1;

    /// <summary>Canvas units between a number that has begun to rise and the icons beside it.</summary>
    const float SamePlace = 20;

    readonly int[] held = new int[Agreement.Supplies.Length];
    readonly Account popups = new("\"You Got\""), numbers = new("A rising number"), letters = new("A letter");
    readonly HashSet<MeshTextLabel> rising = [];

    /// <summary>The button that was pressed last.</summary>
    static Offer? offer;

    /// <summary>
    /// Each creature and thing at the last count, and how much was stored in it; null before the first count after a login. Mere sums would not
    /// show who is born while others of his kind merge away.
    /// </summary>
    Dictionary<(int Id, int Number), int>? things;

    bool listens, isRead;
    float next, apartFor, payable;

    Account[] Accounts => [popups, numbers, letters];

    static bool IsOnMainScreen => MapMgr.MapEnabled && !MapMgr.IsBoardLeft && UIMgr.CurrentUI is BaseCampUICtrl or DefensiveSceneUICtrl;

    /// <summary>At the beginning of each frame.</summary>
    public void Look()
    {
        if (!listens)
        {
            // The game sets the sound of all buttons when it has loaded. The gallery has no game.
            if (Button.Pressed is null || GameNetMgr.GameNetwork is null) return;
            Button.Pressed += Read;
            PlayerModel.Event_OnSuppliesChanged += CountSupplies;
            listens = true;
        }

        // A press on the board has nothing to do with the button before.
        if (Input.PointerPressed && offer?.Frame < Clock.FrameCount - 1) offer = null;
        if (GameNetMgr.Unhandled > 0) payable = Clock.RealTime + TimeToPay;
        // What changes without a word is a new login.
        for (int i = 0; i < held.Length; i++) held[i] = ComUtil.GetSuppliesValue(Agreement.Supplies[i]);
        ReadPopup();
        ReadRisingNumbers();
        if (Clock.RealTime < next) return;
        next = Clock.RealTime + Interval;
        if (GameNetMgr.GameNetwork?.client.State != SocketState.Connected || LaunchMgr.CurrentProgress != LaunchProgress.LaunchCompleted)
        {
            things = null;
            foreach (Account account in Accounts) account.Forget();
            return;
        }

        CountThings();
        if (GameNetMgr.Unhandled > 0) return;
        foreach (Account account in Accounts) account.Settle(IsOnMainScreen ? Interval : 0);
        CompareWithServer();
    }

    /// <summary>What a script takes away is no payment.</summary>
    public static void ForgetOffer() => offer = null;

    /// <summary>Who presses a button while the server still answers may pay for the one before.</summary>
    void Read(Button button)
    {
        UIBase? window = UIMgr.CurrentUI;
        Offer? before = offer;
        // The bar of a supply names what the player has.
        List<Amount> names = Amount.On(button.Object).FindAll(named => named.Least != ComUtil.GetSuppliesValue((Data.Variable)named.Id));
        offer = GameNetMgr.Unhandled > 0 ? null : new($"{window?.Name}/{button.Name}", window, names, [.. held], Clock.FrameCount);
        payable = Clock.RealTime + TimeToPay;
        // Many buttons ask back. What ends sooner by itself may have become cheaper meanwhile.
        if (offer is not null && before is not null && before.Window == window?.PreviousUI)
            foreach (Amount price in offer.Names)
                if (before.Names.FindAll(named => named.Id == price.Id) is [var first] && price.Least > first.Most)
                    Log.Error($"{before.Where} says {first}, and {offer.Where} {price}.");
        if (button.Object.GetAbove<MailUI_MailDetail>() is not { } letter || button != letter.receiveButton) return;
        letters.Forget();
        foreach (MapObjectItemComponent attached in letter.attachmentAPScrollView.Object.AllBelow<MapObjectItemComponent>(false))
            Name(letters, attached.Object);
    }

    /// <summary>When all its cards lie open.</summary>
    void ReadPopup()
    {
        bool isOpen = UIMgr.GetUI<GainNewObjectUICtrl>(true) is { closeBtn.Interactable: true };
        if (isOpen && !isRead)
            foreach (GainObjectItem card in UIMgr.GetUI<GainNewObjectUICtrl>(true)!.objectParent.Object.AllBelow<GainObjectItem>(false))
                Name(popups, card.Object);
        isRead = isOpen;
    }

    /// <summary>"+20" rises where the icons set off that show what it is; unclear when there are different ones.</summary>
    void ReadRisingNumbers()
    {
        rising.RemoveWhere(number => !number.Object.ActiveInHierarchy);
        foreach (MeshTextLabel number in PoolMgr.TipCanvas.Object.AllBelow<MeshTextLabel>(false))
        {
            if (!rising.Add(number) || !number.meshText.Text.StartsWith('+')) continue;
            Vector2 start = number.Object.Rect.AnchoredPosition;
            string[] pictures = [.. PoolMgr.TipCanvas.Object.AllBelow<TipFlyUI>(false)
                .Where(icon => Vector2.Distance(start, new(icon.Data.startPos.X, icon.Data.startPos.Y)) < SamePlace)
                .Select(icon => icon.image.Sprite?.Name ?? "").Distinct()];
            if (pictures is [var picture] && Amount.Read(picture, number.meshText.Text) is { } amount) numbers.Name(amount);
        }
    }

    static void Name(Account account, SceneObject card)
    {
        if (Amount.On(card) is [var amount]) account.Name(amount);
        else Log.Error($"{card.Name} does not say what comes.");
    }

    void CountSupplies()
    {
        for (int i = 0; i < held.Length; i++)
        {
            Data.Variable supply = Agreement.Supplies[i];
            int now = ComUtil.GetSuppliesValue(supply), change = now - held[i];
            held[i] = now;
            if (change > 0) Enter((int)supply, change);
            // Stamina goes for taps on the board, a while after them.
            else if (change < 0 && supply != Data.Variable.Ap && Clock.RealTime < payable
                && offer?.Names.FindAll(named => named.Id == (int)supply) is [var price])
                Compare(offer, price, -change, offer.Held[i]);
        }
    }

    /// <param name="had">What the player had when he pressed. Who has too little pays with all of it, and with diamonds for the rest.</param>
    static void Compare(Offer asked, Amount price, long paid, long had)
    {
        if (paid < price.Least ? paid != had : paid > price.Most) Log.Error($"{asked.Where} says {price}, and {paid} went.");
        asked.Names.Remove(price);
    }

    void Enter(int id, long count)
    {
        foreach (Account account in Accounts) account.Enter(id, count);
    }

    void CountThings()
    {
        Dictionary<(int Id, int Number), int> now = [];
        foreach ((int id, Dictionary<int, MapObjectGameData> kind) in MergeSceneModel.MonsterDataDic)
            foreach (int number in kind.Keys) now[(id, number)] = 1;
        foreach (SceneLoaderBase board in new SceneLoaderBase[] { GameMgr.mergeSceneLoader, GameMgr.defensiveSceneLoader })
            foreach (Dictionary<int, MapObject> kind in board.entityDict.Values.Concat(board.skyObjectDict.Values))
                foreach (MapObjectGameData thing in kind.Values.Select(thing => thing.Data))
                {
                    now[(thing.Id, thing.OnlyID)] = 1;
                    foreach (Article stored in thing.stockDataList)
                        now[(stored.id, -thing.OnlyID)] = now.GetValueOrDefault((stored.id, -thing.OnlyID)) + stored.count;
                }

        if (things is not null)
            foreach (((int id, int number), int count) in now)
                if (count - things.GetValueOrDefault((id, number)) is > 0 and var more) Enter(id, more);
        things = now;
    }

    void CompareWithServer()
    {
        string differences = Agreement.DifferencesInSupplies();
        if (differences == "") apartFor = 0;
        else if (IsOnMainScreen && (apartFor += Interval) > LongestDifference)
        {
            apartFor = float.NegativeInfinity;
            Log.Error($"Game and server keep different supplies: {differences}");
        }
    }

    /// <param name="Held">What the player had when he pressed.</param>
    sealed record Offer(string Where, UIBase? Window, List<Amount> Names, int[] Held, int Frame);
}
