/*
 * Tells the player that the bag is full; viewBtn hides this window and then shows the bag, while
 * closeBtn only closes it.
 */
namespace Ravok.Game;

/// <summary>The bag of materials is full.</summary>
[Authored]
public sealed class BagNotEnoughUICtrl : UIBase
{
    public Transform outline = null!;
    public Button closeBtn = null!, viewBtn = null!;

    public override void OnCreate()
    {
        closeBtn.Clicked += () => this.Close(outline);
        viewBtn.Clicked += () =>
        {
            UIMgr.HideUI(this);
            UIMgr.ShowUI<BagUICtrl>();
        };
    }

    public override void OnShow() => outline.Appear();
}
