namespace Ravok.Game;

/// <summary>The page of one kind of activity. It is made once and shows whichever record of its kind is selected.</summary>
public abstract class CustomizeActivityPanel : BindableComponent
{
    public CustomizeActivityLabelItemData? BaseData { get; private set; }

    /// <summary>Called when the tab is selected, and at every change of any activity while it is.</summary>
    public virtual void Refresh(CustomizeActivityLabelItemData labelData) => BaseData = labelData;
}
