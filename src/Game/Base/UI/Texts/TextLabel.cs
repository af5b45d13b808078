namespace Ravok.Game;

/// <summary>Brings the texts on its object up to date whenever the object comes on screen.</summary>
public sealed class TextLabel : Component
{
    protected override void OnEnabled()
    {
        foreach (Component component in Object.Components)
            if (component is Label or WorldLabel or InputField) component.CheckAndRefresh();
    }
}
