namespace Ravok.Game;

/// <summary>A place for a helping creature: filled, empty (0) or locked (-1).</summary>
public sealed class RequestAssistanceItem : Component
{
    const int Locked = -1;

    [Authored] public Button lockButton = null!;
    [Authored] public ObjectBox objectBox = null!;
    [Authored] public Label emptyText = null!;

    public int ID
    {
        get;
        set
        {
            field = value;
            objectBox.Object.Active = value > 0;
            lockButton.Object.Active = value is > 0 or Locked;
            if (value > 0) objectBox.RefreshWithLevel(value, false, false, true);
        }
    }
}

/// <summary>Places for helping creatures. No button leads here.</summary>
public sealed class RequestAssistanceUICtrl : UIBase
{
    [Authored] public Button closeButton = null!;

    public override void OnCreate() => closeButton.Clicked += UIMgr.HideUI<RequestAssistanceUICtrl>;
}
