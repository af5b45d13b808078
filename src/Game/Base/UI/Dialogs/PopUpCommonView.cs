namespace Ravok.Game;

/// <summary>The widgets of a plain question, for windows that want no more.</summary>
[Authored]
public sealed class PopUpCommonView : BindableComponent
{
    public Transform outLine = null!;
    public Label titleText = null!, contentText = null!, cancelButtonText = null!, confirmButtonText = null!;
    public Button closeButton = null!, cancelButton = null!, confirmButton = null!;
}
