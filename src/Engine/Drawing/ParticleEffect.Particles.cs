/*
 * Runs the living particles of an effect: a step moves them, emits new ones and then measures the
 * rectangle they cover, and drawing makes a quad of each. The first count entries of the array are
 * the living ones, in no lasting order. Places and speeds are in the object's own space, or in the
 * world's when InWorld is set; Add, Bounds and Draw must agree on that. Play and Stop set the
 * state that Emit uses up.
 */
using System.Numerics;

namespace Ravok.Engine;

public sealed partial class ParticleEffect
{
    struct Particle
    {
        public Vector2 Place, Speed;
        public float Age, Life, Size, Turn, Spin;
        public Color Color;
        public int Sprite;
    }

    const float UnseenBeforeRest = 3;

    // Not the game's source of chance: what is only looked at must not change what the player gets.
    static readonly Random random = new(1);

    Particle[] particles = [];
    int count;
    bool emitting, burstDue;
    /// <summary>
    /// Below 0, elapsed is the start delay still to wait; owed carries the fraction of a particle
    /// from one step to the next.
    /// </summary>
    float elapsed, owed, unseen;
    Rect covered;

    /// <summary>
    /// Without particles Cover leaves a meaningless rectangle, so the count is asked first.
    /// </summary>
    public override Rect Bounds => count == 0 ? default : InWorld ? covered : Flat.Around(Transform.LocalToWorld, covered);

    void IAnimated.Advance(float seconds)
    {
        if (!emitting && count == 0) return;
        unseen = Slot >= 0 && DrawList.SeenBy[Slot] == 0 ? unseen + seconds : 0;
        // Smoke and sparks that go on for ever look the same at any moment: out of sight they stand still.
        if (unseen > UnseenBeforeRest && Looping && emitting && count > 0 && !InWorld) return;
        // Moving comes before emitting, so new particles are not aged in the step that makes them;
        // Cover needs the outcome of both.
        MoveAll(seconds);
        if (emitting) Emit(seconds);
        Cover();
        MarkBounds();
    }

    protected internal override void Draw(DrawBatch batch)
    {
        // Particles in the world keep the transform that Picture sets before each renderer, which
        // only shifts by the camera's position.
        if (!InWorld) batch.Transform = Flat.Matrix(Transform.LocalToWorld, batch.Origin);
        Material? material = Material ?? (Additive ? glow : null);
        Span<Vector2> corners = stackalloc Vector2[4];
        foreach (ref readonly Particle p in particles.AsSpan(0, count))
        {
            float age = p.Age / p.Life;
            Color color = Color.Of(p.Color.Parts * TintOverride.Parts * (ColorOverLife?.PartsAt(age) ?? Vector4.One));
            Sprite? sprite = Sprites.Length > 0 ? Sprites[p.Sprite].OrNull() : null;
            // The longer side becomes 1, so Size measures that side: a sprite of 2 by 1 gives 1 by
            // 0.5.
            Vector2 shape = sprite is null ? Vector2.One : sprite.Size / float.MaxNative(sprite.Size.X, sprite.Size.Y);
            Vector2 half = shape * (p.Size * (SizeOverLife?.At(age) ?? 1) / 2);
            float turn = p.Turn;
            if (Stretch > 0 && p.Speed != Vector2.Zero)
            {
                turn = MathF.Atan2(p.Speed.Y, p.Speed.X) * (180 / MathF.PI);
                half.X *= 1 + Stretch * p.Speed.Length();
            }
            (float sin, float cos) = turn == 0 ? (0, 1) : MathF.SinCos(turn * (MathF.PI / 180));
            Vector2 x = new Vector2(cos, sin) * half.X, y = new Vector2(-sin, cos) * half.Y;
            corners[0] = p.Place - x - y;
            corners[1] = p.Place + x - y;
            corners[2] = p.Place + x + y;
            corners[3] = p.Place - x + y;
            batch.Quad(sprite?.Texture ?? SoftDot.Texture, corners, sprite?.TextureRect ?? SoftDot.Area, color, AddOverride, material);
        }
    }

    void MoveAll(float seconds)
    {
        // With Drag 0.5 a step of 0.1 seconds keeps 0.95 of the speed; the floor of 0 stops a long
        // step from turning particles back.
        float kept = MathF.Max(0, 1 - Drag * seconds);
        for (int i = 0; i < count; i++)
        {
            ref Particle p = ref particles[i];
            p.Age += seconds;
            if (p.Age >= p.Life)
            {
                // The last living particle fills the gap, and stepping i back makes the loop look
                // at it too.
                particles[i--] = particles[--count];
                continue;
            }
            p.Speed = new Vector2(p.Speed.X, p.Speed.Y - Gravity * seconds) * kept;
            p.Place += p.Speed * seconds;
            p.Turn += p.Spin * seconds;
        }
    }

    void Emit(float seconds)
    {
        elapsed += seconds;
        if (elapsed <= 0) return;
        if (burstDue)
        {
            burstDue = false;
            for (int i = 0; i < Burst; i++) Add(0);
        }
        float share = Duration > 0 ? Math.Min(1, elapsed / Duration) : 1;
        // Only time after the delay counts. Rate 25 over 0.1 seconds owes 2.5: two particles come
        // now and 0.5 stays owed.
        owed += Rate * Math.Min(seconds, elapsed);
        for (; owed >= 1; owed--) Add(share);
        if (elapsed < Duration) return;
        if (Looping && Duration > 0)
        {
            // The remainder keeps the rhythm: with Duration 1, 1.05 goes on at 0.05. The next
            // burst comes with the next step.
            elapsed %= Duration;
            burstDue = true;
        }
        else
        {
            emitting = false;
        }
    }

    void Add(float share)
    {
        float life = StartLifetime.At(share, Chance());
        // A life of 0 is turned away here, as Draw divides by it.
        if (count == MostParticles || life <= 0) return;
        if (count == particles.Length) Array.Resize(ref particles, Math.Max(16, count * 2));
        // Spread lies half on each side: Direction 90 and Spread 60 give 60 to 120 degrees.
        float direction = (Direction + (Chance() - 0.5f) * Spread) * (MathF.PI / 180);
        Particle p = new()
        {
            Place = StartPlace(),
            Speed = new Vector2(MathF.Cos(direction), MathF.Sin(direction)) * StartSpeed.At(share, Chance()),
            Life = life,
            Size = StartSize.At(share, Chance()),
            Turn = StartTurn.At(share, Chance()),
            Spin = Spin.At(share, Chance()),
            Color = Color.Lerp(Color, OtherColor, Chance()),
            Sprite = Sprites.Length > 1 ? random.Next(Sprites.Length) : 0,
        };
        if (InWorld)
        {
            Matrix4x4 world = Transform.LocalToWorld;
            float scale = new Vector2(world.M21, world.M22).Length();
            p.Place = Flat.Point(world, p.Place.X, p.Place.Y);
            // A speed is turned and scaled but not shifted, so the object's position stays out of
            // it.
            p.Speed = new(p.Speed.X * world.M11 + p.Speed.Y * world.M21, p.Speed.X * world.M12 + p.Speed.Y * world.M22);
            p.Size *= scale;
        }
        particles[count++] = p;
    }

    Vector2 StartPlace()
    {
        if (ShapeSize == Vector2.Zero) return default;
        if (Shape == ParticleShape.Box) return new Vector2(2 * Chance() - 1, 2 * Chance() - 1) * ShapeSize;
        (float sin, float cos) = MathF.SinCos(Chance() * 2 * MathF.PI);
        // The root spreads places evenly over the area: a chance of 0.25 gives half the radius,
        // within which a quarter of the circle lies.
        return new Vector2(cos, sin) * ShapeSize * (Shape == ParticleShape.Ring ? 1 : MathF.Sqrt(Chance()));
    }

    void Cover()
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        float largest = 0;
        foreach (ref readonly Particle p in particles.AsSpan(0, count))
        {
            min = Vector2.MinNative(min, p.Place);
            max = Vector2.MaxNative(max, p.Place);
            // The margin is a whole size, not half: a square of size 1 reaches 0.71 from its
            // centre when turned.
            largest = float.MaxNative(largest, Stretch == 0 ? p.Size : p.Size * (1 + Stretch * p.Speed.Length()));
        }
        covered = new(min.X - largest, min.Y - largest, max.X - min.X + 2 * largest, max.Y - min.Y + 2 * largest);
    }

    static float Chance() => random.NextSingle();
}
