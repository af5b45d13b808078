/*
 * Turns the times of the playing clips into a place, picture and alpha for each part, and draws
 * the result. Changes only raise a flag through MarkPose; drawing and bone reads go through
 * Settle, which resets the parts to rest, lays the tracks over them and lets Spread carry the
 * result down from parents to children. The pose array is shared by these steps and runs parallel
 * to the data's parts, so an index means the same part in both. Bones are thin handles onto that
 * array.
 */
using System.Numerics;

namespace Ravok.Engine;

// The pose is worked out when somebody looks: out of sight only the clips' time goes on.
public sealed partial class Puppet
{
    struct PartPose
    {
        public Vector2 Place, Scale;
        public float Turn, Alpha;
        /// <summary>
        /// Null unless a clip sets a picture; drawing then takes the skin's.
        /// </summary>
        public string? Sprite;

        /// <summary>From the part's own space to the puppet's.</summary>
        public Matrix3x2 World;
        public float WorldAlpha;
    }

    PartPose[] pose = [];
    readonly Dictionary<string, PuppetBone> bones = [];
    bool poseDue;

    /// <summary>Back to the pose and the pictures that the data gives.</summary>
    public void SetupPose()
    {
        int count = data.OrNull()?.Parts.Count ?? 0;
        if (pose.Length != count)
        {
            pose = new PartPose[count];
            // Bones hold an index into the parts, which a different count makes stale.
            bones.Clear();
        }
        Rest();
        Spread();
        // The pose is at rest already, but tracks that still play are laid over it at the next
        // Settle.
        MarkPose();
    }

    /// <summary>The bone of this name, or null.</summary>
    public PuppetBone? Bone(string name)
    {
        // Has to precede the lookup, since a first initialization may clear the bones.
        Initialize();
        if (bones.TryGetValue(name, out PuppetBone? bone)) return bone;
        int index = data.OrNull()?.IndexOf(name) ?? -1;
        return index < 0 ? null : bones[name] = new(this, index) { Name = name };
    }

    /// <summary>Area that the puppet may cover, in its own pixels: clips lean and jump beyond its size.</summary>
    internal Rect Area
    {
        get
        {
            if (data.OrNull() is not { } puppet) return default;
            Vector2 size = puppet.SizeOf(skin);
            float margin = Math.Max(size.X, size.Y) * 0.5f;
            // The origin is the middle of the lower edge. A size of 100 by 200 gives a margin of
            // 100, so the area starts at (-150, -100) and measures 300 by 400.
            return new(-size.X / 2 - margin, -margin, size.X + 2 * margin, size.Y + 2 * margin);
        }
    }

    internal Vector2 LocalPositionOf(int part)
    {
        Settle();
        return part < pose.Length ? pose[part].Place : default;
    }

    /// <summary>Holds until the next clip or time moves the bone.</summary>
    internal void MoveBone(int part, Vector2 place)
    {
        // A pose still due would otherwise be worked out later and overwrite the new place.
        Settle();
        if (part >= pose.Length) return;
        pose[part].Place = place;
        Spread();
        // Only asks for a redraw: MarkPose would let the clips overwrite the move at once.
        host.PuppetChanged();
    }

    internal Vector3 WorldPositionOf(int part)
    {
        Settle();
        if (part >= pose.Length) return host.Transform.Position;
        Vector2 place = pose[part].World.Translation * host.PuppetUnit;
        return host.Transform.ToWorld(new(place, 0));
    }

    /// <summary>Adds the parts back to front; the batch's transform leads from the host's own space.</summary>
    internal void Draw(DrawBatch batch, Color tint, Color add, Material? material)
    {
        Settle();
        if (data.OrNull() is not { } puppet) return;
        // Taken before the loop, which overwrites the batch's transform for each part.
        Matrix3x2 outer = Matrix3x2.CreateScale(host.PuppetUnit) * batch.Transform;
        tint *= Tint;
        foreach (int index in puppet.DrawOrder)
        {
            ref readonly PartPose part = ref pose[index];
            PuppetData.Part setup = puppet.Parts[index];
            if (part.WorldAlpha <= 0 || puppet.SpriteOf(part.Sprite ?? puppet.SkinSprite(skin, setup)) is not { } sprite) continue;
            batch.Transform = part.World * outer;
            Vector2 size = sprite.Size, pivot = setup.Pivot ?? sprite.Pivot;
            // The pivot is a fraction of the size and lands on the part's origin: 40 by 60 pixels
            // with pivot (0.5, 0) start at (-20, 0).
            batch.Quad(sprite.Texture, new Rect(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y),
                sprite.TextureRect, tint.WithAlpha(tint.A * part.WorldAlpha), add, material);
        }
    }

    void MarkPose()
    {
        poseDue = true;
        host.PuppetChanged();
    }

    void Settle()
    {
        if (!poseDue) return;
        poseDue = false;
        if (data.OrNull() is not { } puppet || pose.Length == 0) return;
        bool moves = false;
        // Each clip's values are built on the rest pose, not on the track before, so on a shared
        // channel the higher track wins.
        foreach (PuppetEntry? entry in tracks)
        {
            if (entry is not { Clip.Length: > 0 } || puppet.Bind(entry.Clip) is not { } clip) continue;
            // Without any clip the last pose stays; with one, what it leaves alone is at rest.
            if (!moves) Rest();
            moves = true;
            Apply(clip, entry.Start + entry.Time);
        }
        Spread();
    }

    void Rest()
    {
        for (int i = 0; i < pose.Length; i++)
        {
            PuppetData.Part part = data!.Parts[i];
            pose[i].Place = part.Place;
            pose[i].Scale = part.Scale;
            pose[i].Turn = part.Turn;
            pose[i].Alpha = part.Alpha;
            pose[i].Sprite = null;
        }
    }

    void Apply(BoundClip clip, float time)
    {
        BoundClip.Step[] steps = clip.Steps;
        // The inner loop moves i on. Steps of one part and channel must be adjacent, or the later
        // group would replace the earlier instead of combining with it.
        for (int i = 0; i < steps.Length;)
        {
            (int part, PuppetChannel channel, _, _) = steps[i];
            // Depends on the order of the enum: channels before ScaleX add up from 0, the scales
            // and alpha multiply from 1.
            bool multiplies = channel >= PuppetChannel.ScaleX;
            float value = multiplies ? 1 : 0;
            PuppetTrack track = steps[i].Track;
            for (; i < steps.Length && steps[i].Part == part && steps[i].Channel == channel; i++)
            {
                track = steps[i].Track;
                if (channel == PuppetChannel.Sprite) continue;
                if (multiplies) value *= track.At(time);
                else value += track.At(time) * steps[i].Factor;
            }
            PuppetData.Part rest = data!.Parts[part];
            ref PartPose now = ref pose[part];
            switch (channel)
            {
                case PuppetChannel.X: now.Place.X = rest.Place.X + value; break;
                case PuppetChannel.Y: now.Place.Y = rest.Place.Y + value; break;
                case PuppetChannel.Turn: now.Turn = rest.Turn + value; break;
                case PuppetChannel.ScaleX: now.Scale.X = rest.Scale.X * value; break;
                case PuppetChannel.ScaleY: now.Scale.Y = rest.Scale.Y * value; break;
                // A part hidden at rest takes the clip's value itself, as a product would stay 0:
                // rest 0.5 times 1.5 gives 0.75, rest 0 with 0.8 gives 0.8.
                case PuppetChannel.Alpha: now.Alpha = Math.Clamp(rest.Alpha > 0 ? rest.Alpha * value : value, 0, 1); break;
                case PuppetChannel.Sprite: now.Sprite = track.SpriteAt(time); break;
            }
        }
    }

    /// <summary>From the parts' own places to those in the puppet; parents and aims stand before those that need them.</summary>
    void Spread()
    {
        for (int i = 0; i < pose.Length; i++)
        {
            ref PartPose part = ref pose[i];
            PuppetData.Part setup = data!.Parts[i];
            // Parts without a parent take the puppet's own scale, which reaches the others through
            // them.
            Matrix3x2 above = setup.Parent >= 0 ? pose[setup.Parent].World : Matrix3x2.CreateScale(ScaleX, ScaleY);
            float turn = part.Turn;
            // Only the deviation from the resting aim turns the part: an angle of 50 with RestAim
            // 30 adds 20.
            if (setup.Aim >= 0) turn += PuppetData.Part.AngleTo(pose[setup.Aim].World.Translation, part.Place, above) - setup.RestAim;
            bool mirrored = setup.Faces >= 0 && MathF.Abs(PuppetData.Part.AngleTo(pose[setup.Faces].World.Translation, part.Place, above)) < 90;
            // The flip goes into the matrix alone; the stored scale keeps its sign, so repeated
            // spreading does not flip it back.
            part.World = PuppetData.Part.Matrix(part.Place, mirrored ? part.Scale with { X = -part.Scale.X } : part.Scale, turn) * above;
            part.WorldAlpha = part.Alpha * (setup.Parent >= 0 ? pose[setup.Parent].WorldAlpha : 1);
        }
    }
}

/// <summary>A bone that code reads or moves.</summary>
public sealed class PuppetBone
{
    readonly Puppet puppet;
    readonly int part;

    internal PuppetBone(Puppet puppet, int part)
    {
        this.puppet = puppet;
        this.part = part;
    }

    public string Name { get; internal init; } = "";

    /// <summary>In pixels, relative to the bone above.</summary>
    public Vector2 LocalPosition { get => puppet.LocalPositionOf(part); set => puppet.MoveBone(part, value); }

    /// <summary>
    /// In world space, unlike LocalPosition; the host's own position if the pose has no such part.
    /// </summary>
    public Vector3 WorldPosition => puppet.WorldPositionOf(part);
}
