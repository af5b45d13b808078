namespace Ravok.Game;

/// <summary>Trimmings around a miracle's picture: a child "decoration_TYPE" for each family that has some.</summary>
public sealed class MiracleDecorationPanel : BindableComponent
{
    public void RefreshMiracleDecoration(int miracleType)
    {
        foreach (Transform decoration in Transform.Children) decoration.Object.Active = decoration.Name == $"decoration_{miracleType}";
    }
}
