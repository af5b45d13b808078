namespace Ravok.Game;

/// <summary>Small waves roll in along every coast. Their pictures share a few materials, which come and go one after the other.</summary>
public sealed class Surf : Component
{
    /// <summary>Seconds from one wave to the next, and the share of them for which a line of foam is seen.</summary>
    const float Period = 5, Seen = 0.6f;

    [Authored] public Material[] lines = [];

    protected override void Update()
    {
        for (int i = 0; i < lines.Length; i++)
        {
            float moment = Clock.Time / Period - (float)i / lines.Length;
            float share = (moment - MathF.Floor(moment)) / Seen;
            lines[i].Set(Material.ColorName, new(1, 1, 1, share < 1 ? MathF.Sin(share * MathF.PI) : 0));
        }
    }
}
