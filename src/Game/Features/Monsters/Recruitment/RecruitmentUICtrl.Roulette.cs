using static Ravok.Game.ComUtil;
using Model = Ravok.Game.RecruitmentSystemModel;

namespace Ravok.Game;

// A draw: the server has decided already, while a light hops over the cards, slows down and stops on the one that was won.
public sealed partial class RecruitmentUICtrl
{
    /// <summary>Seconds between hops: at first, when they begin to slow down, what each then adds, and from where the light may stop.</summary>
    const float animationLowDealy = 0.2f, animationFastDealy = 0.25f, Slowing = 0.1f, LastHop = 0.6f;
    const float animationSwichTime = 2, DimLight = 0.4f;

    Sequence? roulette;

    /// <summary>Counts the draws, so that the answer to one that was abandoned starts nothing.</summary>
    int drawNumber;

    static RecruitmentUICtrl() => StaticState.OnReset(() => IsDrawing = false);

    /// <summary>From the click until the creature is shown: the cards must stay as they are.</summary>
    public static bool IsDrawing { get; private set; }

    void OnRecruitmentButtonClick()
    {
        Log.Info(Model.RecruitmentNotStarted ? "点击了招募" : "再次购买");
        if (!IsDrawing && !Model.RecruitmentOver && CanPay(Model.NextDrawCost)) Draw(false, Model.NextDrawCost);
    }

    void OnFreeRecruitmentButtonClick()
    {
        Log.Info("点击了免费招募");
        if (IsDrawing || !Model.RecruitmentNotStarted) return;
        Draw(true, 0);
        view.redDot4FreeRecruit.Active = false;
        Model.needRefreshRecruitmentReddotEvent?.Invoke(false);
    }

    void Draw(bool isFree, int cost)
    {
        SetDrawing(true);
        int number = drawNumber;
        Model.ReqeustRecruitment(isFree, cost, reply =>
        {
            if (number != drawNumber) return;
            int rewardIndex = Model.RecruitmentReward((int)reply.LotteryReward);
            if (rewardIndex < 0)
            {
                // The server has other cards than these.
                OnShow();
                return;
            }

            Model.ShopScoreChanged(Model.CurRateGetScoreValue);
            Spin(rewardIndex);
        });
    }

    void Spin(int rewardIndex)
    {
        List<RecruitmentUI_Item> open = view.itemList.FindAll(card => !card.Data.alreayDraw);
        RecruitmentUI_Item won = view.itemList[rewardIndex];
        Image light = view.animationLightAnimation;
        view.animationEffect.Object.Active = view.animationMaskSceneObject.Active = true;
        roulette = Tweens.Sequence();
        float time = 0, hop = animationLowDealy;
        for (int place = Chance.Range(0, open.Count); ; place++)
        {
            RecruitmentUI_Item lit = open[place % open.Count];
            float pulse = (hop - 3 * FT) / 2;
            roulette.AppendCallback(() =>
            {
                view.animationEffect.Position = lit.Transform.Position;
                light.Alpha = DimLight;
                SoundMgr.Instance?.Play(SoundDataEnum.sfx_ui_button_1);
            }).Append(light.FadeTo(1, pulse)).Append(light.FadeTo(DimLight, pulse));
            if (lit == won && (open.Count == 1 || hop >= LastHop)) break;
            roulette.AppendInterval(3 * FT);
            time += hop;
            if (time >= animationSwichTime) hop = hop == animationLowDealy ? animationFastDealy : hop + Slowing;
        }

        roulette.OnComplete(() => Reveal(won));
    }

    void Reveal(RecruitmentUI_Item won)
    {
        view.animationEffect.Object.Active = view.animationMaskSceneObject.Active = false;
        won.Data.alreayDraw = true;
        PuppetGraphic effect = view.getRewardEffectSceneObject;
        effect.Transform.Position = won.Transform.Position;
        effect.Object.Active = true;
        effect.Puppet.Play(0, "idle", false);
        won.PlayGetRewardAnimation(() =>
        {
            ShowGainNewObjectUI(Model.GetRecruitMonsterInfo()!, ShowNextCards);
            EndDraw();
            RefreshUI();
            if (!Model.needRefresh) return;
            Model.needRefresh = false;
            Model.RequestRefresh(0, null);
        });
    }

    /// <summary>The answer to the third draw has brought them.</summary>
    void ShowNextCards()
    {
        if (!Model.RecruitmentOver || Model.respRecruitmentData?.Lottery is not { } pool) return;
        Log.Info("第3次抽奖完成后，刷新招募数据");
        Model.InitRecruitmentDataForServer(pool);
        EventRefresHandler(true);
    }

    void EndDraw()
    {
        drawNumber++;
        roulette?.Kill();
        view.animationEffect.Object.Active = view.animationMaskSceneObject.Active = view.getRewardEffectSceneObject.Object.Active = false;
        SetDrawing(false);
    }

    void SetDrawing(bool drawing)
    {
        IsDrawing = drawing;
        view.recruitmentButton.Interactable = view.buyAgainButton.Interactable = view.giveUpButton.Interactable = !drawing;
        view.freeRecruitmentButton.Interactable = !drawing && Model.CanFreeRecruit;
    }
}
