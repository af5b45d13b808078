namespace Ravok.Game;

/// <summary>The page with the mail.</summary>
public sealed class MailInterface : BindableComponent
{
    public void Initialize() { }

    public void Show() => Object.Active = true;

    public void Hide() => Object.Active = false;
}
