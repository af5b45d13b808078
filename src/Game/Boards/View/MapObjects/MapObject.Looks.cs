namespace Ravok.Game;

// Layers, colours and facing of the body.
public sealed partial class MapObject
{
    const float RecolourTime = 0.2f;

    /// <summary>What is drawn of the body; none for land and other patchworks.</summary>
    Renderer? Body => (Renderer?)spriteRenderer ?? skeletonAnimation;

    public (string Layer, int Order) GetSortingLayer() => Body is { } body ? (body.SortingLayerName, body.SortingOrder) : ("UnlockedEntity", 0);

    public void SetMapObjectSortingLayer(string layerName, int sortingOrder)
    {
        if (spriteRenderer is not null) (spriteRenderer.SortingLayerName, spriteRenderer.SortingOrder) = (layerName, sortingOrder);
        if (skeletonAnimation is not null) (skeletonAnimation.SortingLayerName, skeletonAnimation.SortingOrder) = (layerName, sortingOrder);
    }

    /// <summary>Of each picture that the object consists of, by its name. A puppet is one picture and has no names.</summary>
    public (List<string> Layers, List<int> Orders, List<string> Names) GetSortingLayers()
    {
        List<SpriteRenderer> sprites = Object.AllBelow<SpriteRenderer>(includeInactive: false);
        if (sprites.Count > 0)
            return (sprites.ConvertAll(s => s.SortingLayerName), sprites.ConvertAll(s => s.SortingOrder), sprites.ConvertAll(s => s.Object.Name));
        List<PuppetRenderer> puppets = Object.AllBelow<PuppetRenderer>(includeInactive: false);
        return (puppets.ConvertAll(p => p.SortingLayerName), puppets.ConvertAll(p => p.SortingOrder), []);
    }

    public void SetMapObjectSortingLayers(List<string> layerNames, List<int> sortingOrders, List<string> nameList)
    {
        foreach (SpriteRenderer sprite in Object.AllBelow<SpriteRenderer>(includeInactive: false))
            for (int i = 0; i < nameList.Count; i++)
                if (sprite.Object.Name == nameList[i]) (sprite.SortingLayerName, sprite.SortingOrder) = (layerNames[i], sortingOrders[i]);
    }

    public void SetMapObjectColor(Color color, bool isAnimation, Action? callback)
    {
        foreach (SpriteRenderer sprite in Object.AllBelow<SpriteRenderer>(includeInactive: false))
        {
            if (isAnimation) sprite.ColorTo(color, RecolourTime);
            else sprite.Color = color;
        }

        if (callback is null) return;
        if (isAnimation) TimerMgr.StartTimerWithTimeInterval(RecolourTime, _ => callback(), compensation: true);
        else callback();
    }

    public void SetMapObjectColorAlpa(float alpa)
    {
        foreach (SpriteRenderer sprite in Object.AllBelow<SpriteRenderer>(includeInactive: false)) sprite.Color = sprite.Color with { A = alpa };
    }

    /// <summary>Takes flashes and tints off the body.</summary>
    public void ResetMeshRenderer()
    {
        if (Body is not { } body) return;
        body.TintOverride = Color.White;
        body.AddOverride = Color.Clear;
    }

    /// <summary>Monsters look where they go; they are drawn looking left.</summary>
    public void UpdateDirection(Vector3 targetPos)
    {
        if (Data is not { IsMonster: true }) return;
        float way = targetPos.X - LogicPosition.X;
        if (way == 0) return;
        Vector3 scale = EntityTransform.LocalScale;
        EntityTransform.LocalScale = scale with { X = way > 0 ? -MathF.Abs(scale.X) : MathF.Abs(scale.X) };
    }

    /// <summary>As <see cref="UpdateDirection"/>, but the whole object turns, with all that hangs on it, and whatever it is.</summary>
    public void UpdateFaceDirection(Vector3 targetPos)
    {
        float way = targetPos.X - Transform.Position.X;
        if (way != 0) Transform.LocalScale = Transform.LocalScale with { X = way > 0 ? -1 : 1 };
    }
}
