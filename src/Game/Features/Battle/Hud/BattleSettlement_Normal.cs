/*
 * Fills the result panel of an own attack and then starts its animation. Both ways of showing it
 * set the gold and trophy amounts, let RefreshSettlement put texts, pictures and slots in place,
 * and call PlayAnimation last, since that reads the amounts and the active flags. Initialize comes
 * before them and only once, because it adds handlers that a second call would double.
 */
namespace Ravok.Game;

/// <summary>The result of the player's own attack.</summary>
public sealed partial class BattleSettlement_Normal : BindableComponent
{
    const int TextStoreFull = 201000066;

    [Authored] public PuppetGraphic vectory = null!, defeat = null!;
    [Authored] public List<PuppetGraphic> starSkeleton = [];
    [Authored] public Label destructionRate_Vectory = null!, destructionRate_Defeat = null!, suppliesDes = null!, rewardDes = null!, rewardPlaceDes = null!;
    [Authored] public WidgetGroup suppliesCanvas = null!, rewardCanvas = null!, confirmCanvas = null!;
    [Authored] public BattleSettlementItem gold = null!, trophy = null!;
    [Authored] public List<BattleSettlementItem> rewardSlots = [];
    [Authored] public BattleVerdict verdict = null!;
    [Authored] public Button confimButton = null!;

    int trophyNumber, goldNumber;

    public void Initialize()
    {
        confimButton.Clicked += OnConfirmButtonClick;
        // The clip names must match those the animation restarts, or the loop would not follow.
        vectory.Puppet.LoopAfter("start", "loop");
        defeat.Puppet.LoopAfter("shibai_start", "shibai_loop");
        gold.skeleton.Puppet.LoopAfter("jinbi_start", "jinbi_loop");
        trophy.skeleton.Puppet.LoopAfter("jinbi_start", "jinbi_loop");
        foreach (BattleSettlementItem slot in rewardSlots) slot.skeleton.Puppet.LoopAfter("wupin_start", "wupin_loop");
    }

    public void ShowPvpSettlement(Network.RequestEndFightResponse serverData)
    {
        List<Article> rewards = [];
        (trophyNumber, goldNumber) = (serverData.UpdateTrophy?.AttackerUpdateTrophy ?? 0, 0);
        // Without reward data the gold stays 0 and the list empty, so the reward block is hidden.
        // A missing key counts as 0 too.
        if (serverData.RewardData?.MaterialMap is { } supplies)
        {
            goldNumber = supplies.GetValueOrDefault((uint)Data.Variable.Money);
            // Each box takes a slot of its own, while tickets share one: two boxes and three
            // tickets make three entries, the last with a count of 3.
            rewards.AddRange(serverData.BoxMap.Values.Select(box => new Article { id = (int)box.Id, count = 1 }));
            if (supplies.GetValueOrDefault((uint)Data.Variable.FightTicket) is > 0 and int tickets)
                rewards.Add(new() { id = (int)Data.Variable.FightTicket, count = tickets });
        }

        RefreshSettlement(rewards);
        // Must follow RefreshSettlement, whose reset switches this text off.
        rewardPlaceDes.Object.Active = serverData.RewardData is not null && serverData.BoxMap.Count > 0;
        PlayAnimation();
    }

    public void ShowSettlement()
    {
        (trophyNumber, goldNumber) = (0, BattleLooks.Score.lootedGold);
        RefreshSettlement([]);
        PlayAnimation();
    }

    void ResetSettlement()
    {
        // Gold and trophies show only when the battle is for real; the animation skips them when
        // this canvas is inactive.
        suppliesDes.Object.Active = suppliesCanvas.Object.Active = BattleSystem.IsForReal;
        rewardPlaceDes.Object.Active = confimButton.Interactable = false;
        foreach (PuppetGraphic star in starSkeleton) star.Object.Active = false;
    }

    void RefreshSettlement(List<Article> rewards)
    {
        ResetSettlement();
        // A single star makes a victory, and only a rating of 0 is a defeat. PlayAnimation later
        // picks its branch by the banner made active here.
        bool won = BattleLooks.Score.StarRating > 0;
        (vectory.Object.Active, defeat.Object.Active) = (won, !won);
        destructionRate_Vectory.Text = destructionRate_Defeat.Text = BattleLooks.Destroyed;
        verdict.Show();
        rewardDes.Object.Active = rewardCanvas.Object.Active = rewards.Count > 0;
        suppliesCanvas.Object.Get<Image>()!.Sprite = rewardCanvas.Object.Get<Image>()!.Sprite =
            SpriteAtlasUtil.LoadSprite(won ? "background_vectory" : "background_defeat", AtlasDef.DefensiveScene);
        for (int i = 0; i < rewardSlots.Count; i++)
        {
            // Slots fill without gaps from the first on, which PlayVectoryAnimation relies on when
            // it stops at an inactive one.
            rewardSlots[i].Object.Active = i < rewards.Count;
            if (i < rewards.Count) rewardSlots[i].RefreshUI(rewards[i]);
        }
    }

    void OnConfirmButtonClick()
    {
        // The notice only informs the player; the scene is left either way.
        if (BattleSystem.IsForReal && PlayerModel.GameData.Gold >= PlayerModel.GameData.GoldCeiling) Toast.Say(TextStoreFull);
        ComUtil.QuitTheFightingScene();
    }
}
