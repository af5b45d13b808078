namespace Ravok.Game;

/// <summary>A reward's picture and number, on whatever its template draws behind them.</summary>
public sealed class RewardSlot : BindableComponent
{
    [Authored] public Image icon = null!;
    [Authored] public Label count = null!;

    public static void Show(RewardSlot[] slots, List<Article>? rewards) => Slots.Fill(slots, rewards ?? [], (slot, reward) => slot.Refresh(reward));

    public void Refresh(Article reward)
    {
        icon.ShowIcon(reward.id);
        count.ShowCount(reward.count);
    }
}
