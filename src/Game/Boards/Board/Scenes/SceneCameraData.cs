namespace Ravok.Game;

/// <summary>Where the player's view of a scene was when he left it. Its id is the scene's <see cref="GameState"/>.</summary>
public sealed class SceneCameraData : LocalDBBase
{
    const float CameraDepth = -10;

    public Vector3 cameraPos;
    public float cameraPosX, cameraPosY, cameraSize;

    public override void SaveUnsuppoertedTypesField()
    {
        cameraPosX = cameraPos.X;
        cameraPosY = cameraPos.Y;
    }

    public override void LoadUnsuppoertedTypesField() => cameraPos = new(cameraPosX, cameraPosY, CameraDepth);
}
