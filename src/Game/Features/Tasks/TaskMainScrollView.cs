namespace Ravok.Game;

/// <summary>The main tasks on the main screen.</summary>
public sealed partial class TaskMainScrollView : BindableComponent
{
    /// <summary>Shows the open tasks.</summary>
    public void RefreshScrollView() { }
}
