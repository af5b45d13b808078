namespace Ravok.Game;

/// <summary>A cheer over the result of a merge of five.</summary>
public sealed class FiveMergeTip : BindableComponent
{
    const float FadeTime = 0.8f, Start = -0.5f, Scale = 0.02f;

    [Authored] public WidgetGroup group = null!;
    [Authored] public Label textLabel = null!;

    public void RefreshFiveMergeTip(MapObject mapObject)
    {
        bool floats = mapObject.Data.BasicTableData!.idleAnimation != 0;
        Transform anchor = (floats ? mapObject.topTransform : null) ?? mapObject.EntityTransform;
        Transform.SetParent(anchor, keepWorld: false);
        Transform.Position = (mapObject.topTransform ?? anchor).Position;
        Transform.LocalScale = new(Scale);
        textLabel.Text = Literal.Of("超级五合！");
        group.Alpha = 0;
        float from = Transform.LocalPosition.Y + (floats ? Start : 0);
        Transform.LocalPosition = Transform.LocalPosition with { Y = from };
        // Also when a lost connection cuts it short: whoever waits for its end would wait for ever.
        Tweens.Sequence()
            .Append(group.FadeTo(1, FadeTime)).Join(Transform.LocalMoveYTo(from + (floats ? 1 : 1.5f), FadeTime))
            .AppendInterval(FadeTime)
            .OnKill(() => PoolMgr_FiveMergeTip.RecycleOneFiveMergeTip(this));
    }
}
