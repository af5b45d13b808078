namespace Ravok.Game;

/// <summary>Shows for a moment what an item looks like whose name was touched in a text.</summary>
public sealed class UIIconTip : BindableComponent
{
    const float StayTime = 2;

    [Authored] public Image image = null!;

    public void InitIconImage(int id)
    {
        image.Sprite = SpriteAtlasUtil.GetObjectIcon(id, false);
        TimerMgr.StartTimerWithTimeInterval(StayTime, _ => PoolMgr_UIIconTip.RecycleAllUIIconTip(), compensation: true);
    }
}
