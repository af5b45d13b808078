namespace Ravok.Game;

/// <summary>One of two choices; opened with what is called on confirming. It keeps its last choice from showing to showing.</summary>
public abstract class UnionCommonOptionWindow<T> : UnionCommonFrameUIBase
{
    Action<T>? m_ConfirmCb;

    protected abstract T First { get; }

    protected abstract T Second { get; }

    public override void OnShow(object? param1)
    {
        m_ConfirmCb = (Action<T>?)param1;
        ShowContent();
    }

    protected override void BindUI()
    {
        base.BindUI();
        Toggle first = Option("First");
        Option("Second");
        first.IsOn = true;
        Object.OnClick("ConfirmBtn", () =>
        {
            m_ConfirmCb?.Invoke(first.IsOn ? First : Second);
            OnCloseBtnClick();
        });
    }

    Toggle Option(string name)
    {
        var toggle = Object.Part<Toggle>(name);
        toggle.Changed += on => GuildWidgets.PaintChoice(toggle.Object, on);
        GuildWidgets.PaintChoice(toggle.Object, toggle.IsOn);
        return toggle;
    }
}

/// <summary>Whether a guild takes part in matches.</summary>
public enum EUnionJoinGame
{
    Join = 0,
    NotJoin = 1,
}

/// <summary>Asks whether the guild takes part in matches.</summary>
public sealed class UnionJoinGameConditionCtrl : UnionCommonOptionWindow<EUnionJoinGame>
{
    protected override EUnionJoinGame First => EUnionJoinGame.Join;

    protected override EUnionJoinGame Second => EUnionJoinGame.NotJoin;
}

/// <summary>Asks whether newcomers have to apply.</summary>
public sealed class UnionStatusCtrl : UnionCommonOptionWindow<bool>
{
    protected override bool First => true;

    protected override bool Second => false;
}
