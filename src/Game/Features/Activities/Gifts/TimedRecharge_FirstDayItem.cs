/*
 * Draws one creature of day 1 from the offer, with a tick on the one that was taken.
 */
namespace Ravok.Game;

/// <summary>A choice of the first day; all turn grey once one is taken.</summary>
public sealed class TimedRecharge_FirstDayItem : CreatureChoiceItem
{
    [Authored] public SceneObject tick = null!;

    public void Refresh(TimedRechargeActivityData offer, int index, bool selected)
    {
        bool received = offer.Received(1);
        Show(index, offer.RewardList[0][index].id, selected && !received);
        // Set after Show so that the taken frame has the last word.
        if (received) itembg.Sprite = ActivityUtil.Frame("timed_recharge_item_bg_3");
        tick.Active = received && index == offer.FirstDayReceivedIndex;
        // Null puts the normal material back when the item is reused.
        rarity.Material = monster.Material = classfication.Material = magnifierButton.Get<Image>()!.Material = received ? ComUtil.GreyMaterial : null;
    }
}
