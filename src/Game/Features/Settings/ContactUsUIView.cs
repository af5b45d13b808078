/*
 * Gives ContactUsUICtrl its widgets and has no behaviour of its own. The Authored attribute stands
 * on the class here instead of on the single fields. The references start as null!, and the
 * controller uses them from OnCreate on, so they must be set by then.
 */
namespace Ravok.Game;

/// <summary>The widgets of the contact window.</summary>
[Authored]
public sealed class ContactUsUIView : BindableComponent
{
    public Transform panel = null!;
    public Label titleText = null!;
    public Label contactFackeBookDesText = null!, ContactFackeBookButtonText = null!;
    public Button contactFackeBookButton = null!;
    public Label contactTwitterDesText = null!, contactTwitterButtonText = null!;
    public Button contactTwitterButton = null!;
    public Label contactInstagramDesText = null!, contactInstagramDesButtonText = null!;
    public Button contactInstagramDesButton = null!;
    public Label contactEmailDesText = null!, contactEmailButtonText = null!;
    public Button contactEmailButton = null!, closeButton = null!;

    /// <summary>
    /// The letter's form is a panel of its own, shown and hidden apart from the window's main
    /// panel.
    /// </summary>
    public Transform editorEmailPanel = null!;
    public Label sendEmailTitleText = null!, yourEmailDesText = null!, titleDesText = null!, msgDesText = null!, SubMitButtonText = null!;
    public InputField yourEmailInputField = null!, titleInputField = null!, msgInputField = null!;
    public Button subMitButton = null!, closeEditorEmailButton = null!;
}
