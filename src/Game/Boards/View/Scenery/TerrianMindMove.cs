namespace Ravok.Game;

/// <summary>Things far out at sea come along with the camera a little, and clouds less: so they seem far away.</summary>
public sealed class TerrianMindMove : Component
{
    const float LandShare = 1 / 3f, CloudShare = 0.1f, LatestStart = 4;

    [Authored] public List<Transform> allList = [];
    [Authored] public List<Transform> cloudMoveList = [];

    /// <summary>Each plays the clip that is named like its object.</summary>
    [Authored] public List<PuppetRenderer> allSkeleton = [];

    /// <summary>Where everything stands as it was placed.</summary>
    [Authored] public Vector3 centerPostion = new(0, 40, -10);

    Vector3[] defaultPostionList = [], cloudDefaultPosintList = [];
    Vector3 seenFrom = new(float.NaN);

    protected override void OnStarted()
    {
        defaultPostionList = [.. allList.Select(static piece => piece.LocalPosition)];
        cloudDefaultPosintList = [.. cloudMoveList.Select(static piece => piece.LocalPosition)];
        foreach (PuppetRenderer piece in allSkeleton)
            TimerMgr.StartTimerWithTimeInterval(Chance.Range(0.01f, LatestStart), _ => piece.Puppet.Play(0, piece.Object.Name, loop: true));
    }

    protected override void Update()
    {
        Vector3 camera = ScreenGestureTool.Instance.MapCamera.Transform.Position;
        if (camera == seenFrom) return;
        seenFrom = camera;
        Vector3 way = (camera - centerPostion) with { Z = 0 };
        Shift(allList, defaultPostionList, way * LandShare);
        Shift(cloudMoveList, cloudDefaultPosintList, way * CloudShare);
    }

    static void Shift(List<Transform> pieces, Vector3[] places, Vector3 way)
    {
        for (int i = 0; i < places.Length; i++) pieces[i].LocalPosition = places[i] + way;
    }
}
