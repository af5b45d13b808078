namespace Ravok.Game;

/// <summary>The frame of every guild window: a panel that comes and goes, a cross, and an ear on the guild's events while it is shown.</summary>
public abstract class UnionCommonFrameUIBase : UIBase
{
    Transform m_Outline = null!;

    public override void OnCreate() => BindUI();

    public override void OnShow() => ShowContent();

    public override void OnHide() => UnionModel.EventSys -= OnReciveNotify;

    protected virtual void BindUI()
    {
        m_Outline = Object.Part("Outline").Transform;
        Object.OnClick("CloseBtn", OnCloseBtnClick);
    }

    protected virtual void ShowContent()
    {
        // An open window may be shown again.
        UnionModel.EventSys -= OnReciveNotify;
        UnionModel.EventSys += OnReciveNotify;
        m_Outline.Appear();
    }

    protected virtual void OnCloseBtnClick() => this.Close(m_Outline);

    protected virtual void OnReciveNotify(EUnionCode code, object? payload) { }
}
