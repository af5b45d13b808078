/*
 * Puts a text at a place on the board, where it either stands still or rises and fades until the
 * timer in RisingText hands it back to its pool.
 */
namespace Ravok.Game;

/// <summary>Words that rise from an object of the board and fade.</summary>
public sealed class MeshTextGameLabel : Component
{
    const float From = -8, To = -2;

    [Authored] public WorldLabel meshText = null!;

    readonly RisingText rising = new();

    public void Init(string text, Vector3 position)
    {
        InitNoAnimation(text, position);
        meshText.Color = RisingText.Green;
        meshText.Transform.LocalPosition = new(0, From, 0);
        rising.Start(meshText.Transform.LocalMoveYTo(To, RisingText.RiseTime), meshText.FadeTo(0, RisingText.FadeTime),
            () => PoolMgr_MeshTextGameLabel.RecycleOneMeshTextGameLabel(this));
    }

    /// <summary>Stays until it is given back.</summary>
    public void InitNoAnimation(string text, Vector3 position)
    {
        // Init on a label still in motion has to end the earlier timer, which would otherwise
        // recycle it too early.
        Clear();
        meshText.Text = text;
        meshText.Color = meshText.Color with { A = 1 };
        Transform.Position = position;
    }

    public void Clear() => rising.Stop();
}
