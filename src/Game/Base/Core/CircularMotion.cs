namespace Ravok.Game;

/// <summary>Moves an object on a circle around another one.</summary>
public sealed class CircularMotion : Component
{
    [Authored] public Transform target = null!, center = null!;
    [Authored] public float radius = 30;

    /// <summary>The circle is drawn in the centre's own space, and turns and grows with it.</summary>
    [Authored] public bool localOrWorld = true;

    /// <summary>Degrees a second.</summary>
    [Authored] public float speed = 300;
    [Authored] public float angle;

    public void UpdatePosition(float angle)
    {
        // Kept small: a float that grows for an hour has no room left for a frame's step.
        this.angle = angle % 360;
        (float sin, float cos) = MathF.SinCos(this.angle * MathF.PI / 180);
        Vector3 offset = new(radius * cos, radius * sin, 0);
        target.Position = localOrWorld ? center.ToWorld(offset) with { Z = target.Position.Z } : center.Position + offset;
    }

    protected override void OnStarted() => UpdatePosition(angle);

    protected override void Update() => UpdatePosition(angle + Clock.Delta * speed);
}
