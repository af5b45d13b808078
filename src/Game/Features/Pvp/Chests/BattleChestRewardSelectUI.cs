/*
 * Lets the player pick one of the offers in a battle chest. ShowRewardCard builds a card for each
 * offer and selects the first, a click moves the selection, and both buttons end in Close, which
 * hands the choice or null to the callback.
 */
namespace Ravok.Game;

/// <summary>The player chooses what a battle chest is to hold.</summary>
public sealed class BattleChestRewardSelectUI : UIBase
{
    /// <summary>Of all windows about chests.</summary>
    public const float CloseSeconds = 0.1f;

    const int TextChoose = 231000010;

    [Authored] public Transform panel = null!, selectGroup = null!;
    [Authored] public Button btnOk = null!, btnCancel = null!;
    [Authored] public Image chestIcon = null!;

    readonly List<BattleChestRewardCard> rewardCards = [];
    Action<Article?, BattleChest>? onCloseCallback;
    Article? selectedArticle;
    /// <summary>
    /// An empty chest until ShowRewardCard sets the real one, so the field is never null.
    /// </summary>
    BattleChest battleChest = new();

    public override void OnCreate()
    {
        btnOk.Clicked += Confirm;
        btnCancel.Clicked += () => Close(null);
    }

    public override void OnShow() => panel.Appear();

    /// <param name="callback">Gets the choice, or null.</param>
    public void ShowRewardCard(BattleChest chest, Action<Article?, BattleChest> callback)
    {
        (battleChest, selectedArticle, onCloseCallback) = (chest, null, callback);
        chestIcon.Sprite = SpriteAtlasUtil.GetMapObjectSprite(chest.boxId);
        // The window can be filled again, so list and children are both emptied of the previous
        // chest's cards.
        rewardCards.Clear();
        selectGroup.ClearChildren();
        foreach (Article offer in chest.waitingSelectedReward)
        {
            BattleChestRewardCard card = Scenes.Clone(ResMgr.Load<BattleChestRewardCard>(nameof(BattleChestRewardCard))!, selectGroup);
            card.Object.Name = $"card{rewardCards.Count}";
            card.Init(offer);
            card.btnCard.Clicked += () => SelectRewardCard(card);
            rewardCards.Add(card);
        }

        // A chest without offers leaves selectedArticle null, and Confirm then asks for a choice
        // instead of closing.
        if (rewardCards is [var first, ..]) SelectRewardCard(first);
    }

    public void SelectRewardCard(BattleChestRewardCard card)
    {
        foreach (BattleChestRewardCard each in rewardCards) each.SetSelected(each == card);
        selectedArticle = card.article;
    }

    void Confirm()
    {
        Debug.Log("确定选择");
        if (selectedArticle is null)
        {
            Debug.Log("请选择一种奖励");
            Toast.Say(TextChoose);
            return;
        }

        // The choice is written to the chest before the callback runs, because ClaimBattleChest
        // reads it from there.
        Close(battleChest.selectedReward = selectedArticle);
    }

    void Close(Article? choice)
    {
        this.Close(panel, CloseSeconds);
        onCloseCallback?.Invoke(choice, battleChest);
    }
}
