using static Data.Variable;

namespace Ravok.Game;

// Supplies that fly to the bar which counts them.
public sealed partial class AnimMgr
{
    const float IconScale = 0.85f, StarScale = 0.42f, SparklePause = 1;

    static float nextSparkle;

    /// <summary>An icon has landed: what it was, and how many flew together.</summary>
    public static Action<Data.Variable, int>? Event_TipFlyAnimationCompleteHandler;

    /// <param name="startPos">On the board.</param>
    /// <param name="delay">Seconds until the icons set off. The bar waits for them already.</param>
    public static void PlayMapToUISuppliesFlyAnim(Article article, Vector3 startPos, bool showNumber, float delay = 0) =>
        Fly(article, startPos, TipFlyType.MapToUI, showNumber, delay);

    /// <param name="startPos">The place of a widget.</param>
    public static void PlayUIToUISuppliesTipFlyAnim(Article article, Vector3 startPos, bool isShowNumber) =>
        Fly(article, startPos, TipFlyType.UIToUI, isShowNumber);

    /// <inheritdoc cref="PlayUIToUISuppliesTipFlyAnim"/>
    public static void PlayUIToUISuppliesTipFlyAnimation(Data.Variable type, int count, Vector3 startPos) =>
        PlayUIToUISuppliesTipFlyAnim(new((int)type, count), startPos, false);

    /// <summary>What a repair on the defence base brings.</summary>
    public static void AddRewardDataAnimation(Data.RewardData rewardData, Vector3 postion)
    {
        if (GameMgr.CurrentState != GameState.DefensiveScene) return;
        foreach ((uint id, var amount) in rewardData.MaterialMap)
            if (amount > 0) PlayMapToUISuppliesFlyAnim(new((int)id, (int)amount), postion, true);
    }

    /// <summary>Where supplies fly; plays their sound. Materials go into the bag, as long as its button is there.</summary>
    public static void GetTipFlyAnimationEndPos(int articleId, out Vector3 endPos)
    {
        (Transform? end, SoundDataEnum sound) = (Data.Variable)articleId switch
        {
            Money => (ComUtil.CurrentGoldBar?.iconCentrePos, SoundDataEnum.sfx_ui_get_coin),
            Diamond => (ComUtil.CurrentDiamondBar?.iconCentrePos, SoundDataEnum.sfx_ui_get_gem),
            Exp => (ComUtil.CurrentExpBar?.iconCenterPos, SoundDataEnum.sfx_ui_get_exp),
            FightTicket => (ComUtil.CurrentFightTicketBar?.iconCentrePos, SoundDataEnum.sfx_ui_get_coin),
            Ap => (ComUtil.CurrentApBar?.iconCentrePos, SoundDataEnum.sfx_ui_get_coin),
            LotteryTicket => (ComUtil.CurrentLotteryTicketBar?.iconCentrePos, SoundDataEnum.sfx_ui_get_coin),
            _ when BagButtonFor((Data.Variable)articleId) is { } bag => (bag, SoundDataEnum.sfx_ui_get_coin),
            _ => (null, default),
        };
        if (sound != default) SoundMgr.Instance?.Play(sound);
        endPos = end.Alive() ? end.Position : ScreenGestureTool.Instance.UICamera.Transform.Position;
    }

    /// <summary>The bar bounces and counts to the player's amount.</summary>
    public static void TipFlyAnimeCompleteCallBack(TipFlyMessage fly)
    {
        var kind = (Data.Variable)fly.iconId;
        BarOf(kind)?.SetSuppliesUIEffect();
        if (kind == Exp) ComUtil.CurrentExpBar?.SetSuppliesUIEffect();
        if (BagButtonFor(kind) is { } bag) PlayEndPosUIEffect(bag);
        if (kind == LotteryTicket) ComUtil.CurrentLotteryTicketBar?.Hide(true);
        SceneUIPlayerGameDataChangeHandler(kind);
        Event_TipFlyAnimationCompleteHandler?.Invoke(kind, fly.count);
    }

    /// <summary>A button into which something has gone pulses, and sparkles when the last time was a while ago.</summary>
    public static void PlayEndPosUIEffect(Transform icon)
    {
        Tweens.Kill(icon);
        icon.LocalScale = Vector3.One;
        Tweens.Sequence().Append(icon.ScaleTo(1.3f, 0.02f)).Append(icon.ScaleTo(1, 0.1f));
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_ui_get_coin);
        if (Clock.Time >= nextSparkle) VFXMgr.PlayJinbixing(icon);
        nextSparkle = Clock.Time + SparklePause;
    }

    public static void SceneUIPlayerGameDataChangeHandler(Data.Variable variable)
    {
        if (variable is Ap or Diamond or Money) BarOf(variable)?.SetValueWithAnimation(ComUtil.GetSuppliesValue(variable), BaseBarComponent.CountTime);
    }

    static Transform? BagButtonFor(Data.Variable kind) =>
        kind is (>= NormalCloth and <= Brick) or (>= Fudge and <= Bolt) && UIMgr.GetUI<BaseCampUICtrl>(true) is { } screen
            ? screen.view.btnBag.Transform
            : null;

    static BaseBarComponent? BarOf(Data.Variable kind) => kind switch
    {
        Money => ComUtil.CurrentGoldBar,
        Diamond => ComUtil.CurrentDiamondBar,
        FightTicket => ComUtil.CurrentFightTicketBar,
        Ap => ComUtil.CurrentApBar,
        LotteryTicket => ComUtil.CurrentLotteryTicketBar,
        _ => null,
    };

    static void Fly(Article article, Vector3 startPos, TipFlyType type, bool showNumber, float delay = 0)
    {
        var kind = (Data.Variable)article.id;
        int amount = article.count;
        bool waits = amount > 0;
        BaseBarComponent? bar = BarOf(kind);
        ExpComponentBar? expBar = kind == Exp ? ComUtil.CurrentExpBar : null;
        if (waits)
        {
            bar?.Expect(amount);
            expBar?.Expect(amount);
        }

        SceneLoaderBase? board = MapMgr.currentSceneMapLoad;
        if (delay > 0) TweenWait(delay, SetOff);
        else SetOff();

        void SetOff()
        {
            if (type == TipFlyType.MapToUI && board != MapMgr.currentSceneMapLoad)
            {
                // The place from which it would fly is out of sight.
                Land(new() { iconId = article.id, count = article.count });
                return;
            }

            // Its bar is seen only while tickets come, and leaves when they have landed.
            if (kind == LotteryTicket && type == TipFlyType.MapToUI) ComUtil.CurrentLotteryTicketBar?.Show();
            GetTipFlyAnimationEndPos(article.id, out Vector3 endPos);
            TipFlyMgr.Instance.PlayFlyAnimations(article, startPos, endPos, type, Land, kind == Exp ? StarScale : IconScale, showNumber);
        }

        void Land(TipFlyMessage icon)
        {
            if (waits)
            {
                // The first icon brings it all: the bar counts while the others land.
                waits = false;
                bar?.Receive(amount);
                expBar?.Receive(amount);
            }

            TipFlyAnimeCompleteCallBack(icon);
        }
    }
}
