namespace Ravok.Game;

/// <summary>Gives neighbouring cells different pictures of the same thing: no forest of one tree. A cell keeps its look for ever.</summary>
public sealed class CellVariety : Component
{
    [Authored] public SpriteRenderer view = null!;
    [Authored] public Sprite[] looks = [];

    /// <summary>Pictures that light from the left still suits.</summary>
    [Authored] public bool mirrored;

    /// <summary>How far a picture may stand from the middle of its cell, and how much larger or smaller it may be.</summary>
    [Authored] public Vector2 scatter;

    /// <inheritdoc cref="scatter"/>
    [Authored] public float growth;

    Vector3 middle;

    protected override void OnCreated() => middle = view.Transform.LocalPosition;

    public void Choose(int x, int y)
    {
        uint chance = Mix((uint)(x * 73856093 ^ y * 19349663));
        if (looks.Length > 0) view.Sprite = looks[chance % looks.Length];
        view.FlipX = mirrored && (chance & 0x100) != 0;
        view.Transform.LocalPosition = middle + new Vector3(scatter.X * Part(chance, 9), scatter.Y * Part(chance, 16), 0);
        view.Transform.LocalScale = new(1 + growth * Part(chance, 23));
    }

    /// <summary>-1 to 1, from seven of the bits.</summary>
    static float Part(uint chance, int from) => (chance >> from & 127) / 63.5f - 1;

    static uint Mix(uint number)
    {
        number = (number ^ number >> 15) * 0x2c1b3c6d;
        number = (number ^ number >> 12) * 0x297a2d39;
        return number ^ number >> 15;
    }
}
