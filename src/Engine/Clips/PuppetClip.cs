namespace Ravok.Engine;

/// <summary>What a track of a clip moves. Positions and turns are added to the part's own, scales and alpha multiply them.</summary>
enum PuppetChannel { X, Y, Turn, ScaleX, ScaleY, Alpha, Sprite }

/// <summary>How a value goes on from a key to the next one.</summary>
enum KeyEase { Smooth, Linear, In, Out, Hold }

readonly record struct PuppetKey(float Time, float Value, KeyEase Ease = KeyEase.Smooth, string Sprite = "");

/// <summary>One moving value of one part. Positions of moves are shares of the puppet's height, so that creatures of all sizes can share them.</summary>
sealed record PuppetTrack(string Part, PuppetChannel Channel, PuppetKey[] Keys, bool IsShare = false)
{
    public float At(float time)
    {
        if (time <= Keys[0].Time) return Keys[0].Value;
        for (int i = 1; i < Keys.Length; i++)
        {
            if (time > Keys[i].Time) continue;
            PuppetKey a = Keys[i - 1], b = Keys[i];
            float t = b.Time > a.Time ? (time - a.Time) / (b.Time - a.Time) : 1;
            t = a.Ease switch
            {
                KeyEase.Smooth => t * t * (3 - 2 * t),
                KeyEase.In => t * t,
                KeyEase.Out => t * (2 - t),
                KeyEase.Hold => t < 1 ? 0 : 1,
                _ => t,
            };
            return a.Value + (b.Value - a.Value) * t;
        }
        return Keys[^1].Value;
    }

    public string SpriteAt(float time)
    {
        int i = Keys.Length - 1;
        while (i > 0 && Keys[i].Time > time) i--;
        return Keys[i].Sprite;
    }
}

sealed record PuppetClip(string Name, float Length, PuppetEvent[] Events, PuppetTrack[] Tracks);
