/*
 * Reads and sets the draw order of the body, fades its sprites and starts its looping clips. The
 * body is the sprite if there is one, else the puppet. The clip methods only choose a name and
 * hand it to PlayLoop, which works on the puppet alone, so an object drawn by a sprite ignores
 * them.
 */
namespace Ravok.Game;

// Layers, colours and clips of the body, and what each state shows.
public sealed partial class MapObject
{
    /// <summary>
    /// Without a body the answer is the layer "UnlockedEntity" at order 0, not null.
    /// </summary>
    public (string Layer, int Order) GetSortingLayer() =>
        ((Renderer?)spriteRenderer ?? skeletonAnimation) is { } body ? (body.SortingLayerName, body.SortingOrder) : ("UnlockedEntity", 0);

    public void SetMapObjectSortingLayer(string layerName, int sortingOrder)
    {
        if (((Renderer?)spriteRenderer ?? skeletonAnimation) is not { } body) return;
        body.SortingLayerName = layerName;
        body.SortingOrder = sortingOrder;
    }

    public (List<string> Layers, List<int> Orders, List<string> Names) GetSortingLayers() => ([], [], []);

    public void SetMapObjectSortingLayers(List<string> layerNames, List<int> sortingOrders, List<string> nameList) { }

    public void SetMapObjectColorAlpa(float alpa)
    {
        // Reaches sprites on active objects only, and keeps their red, green and blue.
        foreach (SpriteRenderer sprite in Object.AllBelow<SpriteRenderer>(includeInactive: false)) sprite.Color = sprite.Color with { A = alpa };
    }

    /// <summary>Monsters look where they go.</summary>
    public void UpdateDirection(Vector3 targetPos) { }

    public void PlayIdleAnimation() => PlayLoop("idle");

    public void PlayIdle2Animation() => PlayLoop("idle2");

    public void PlayIdleAnimation_Fighting(bool showIdle2, bool random) => PlayLoop(showIdle2 ? "idle2" : "idle");

    public void PlayMoveAnimation() => PlayLoop("move");

    public void PlayAttackAnimation(float scale, bool loop, bool showAttack2) { }

    public void PlayTrapTriggerAnimation() => PlayLoop("trigger");

    public void IdleStatusEnter(bool showIdle2, bool random) { }

    public void DragStatusEnter() { }

    public void DragStatusEnd() { }

    public void LockStatusEnter() { }

    public void LockStatusQuit() { }

    public void MergeAnimationStatusEnter() { }

    public void MergeAnimationStatusQuit() { }

    public void MoveToTarget(Vector2 targetPos, float moveSpeed) { }

    public void CancelMergeMoveAnimation() { }

    void PlayLoop(string clip)
    {
        // Checked before the tracks are emptied, so asking for "idle2" from a puppet that lacks it
        // leaves the running clip alone.
        if (skeletonAnimation is not { Data: { } data } body || !data.HasClip(clip)) return;
        // Clips on higher tracks would otherwise play on over the new one on track 0.
        body.Puppet.ClearTracks();
        body.Puppet.Play(0, clip, loop: true);
    }
}
