using System.Numerics;
using System.Runtime.InteropServices;

namespace Ravok.Engine;

/// <summary>A text broken into glyphs and lines. Reading and breaking are separate, so that a change of width costs little.</summary>
sealed class TextLayout
{
    /// <summary>One character, or a picture among them.</summary>
    public struct Item
    {
        public GlyphShape Shape;
        public Sprite? Sprite;
        public Color? Color;
        public int Character, Link;
        public float Size, Rise, Advance;

        /// <summary>Left edge in its line.</summary>
        public float X;
    }

    public struct Line
    {
        public int First, End;
        public float Width, Ascent, Descent;

        /// <summary>Distance of the baseline below the top of the text.</summary>
        public float Baseline;
    }

    const float OutlineRoom = 0.5f;

    // No line begins with these, none ends with those.
    const string Closing = "，。、；：？！）】》」』〉〕”’…—～％·,.;:?!)]}%", Opening = "（【《「『〈〔“‘([{";

    /// <summary>Where the pictures among the letters come from when they are named without their atlas.</summary>
    const string IconAtlas = "Share";

    readonly List<Item> items = [];
    readonly List<Line> lines = [];

    public ReadOnlySpan<Item> Items => CollectionsMarshal.AsSpan(items);
    public ReadOnlySpan<Line> Lines => CollectionsMarshal.AsSpan(lines);

    /// <summary>Ids of the links, by <see cref="Item.Link"/> less one.</summary>
    public List<string> Links { get; } = [];

    public Vector2 Size { get; private set; }

    /// <summary>A word was longer than the line.</summary>
    public bool CutsWords { get; private set; }

    public void Read(string text, TextStyle style)
    {
        items.Clear();
        Links.Clear();
        string link = "";
        MarkupReader reader = new(text, style.Markup, style.Size);
        while (reader.Read())
        {
            if (reader.Link != link && reader.Link.Length > 0) Links.Add(reader.Link);
            link = reader.Link;
            Item item = new() { Character = reader.Character, Size = reader.Size, Rise = reader.Rise, Color = reader.Tint, Link = link.Length > 0 ? Links.Count : 0 };
            item.Shape = Font.Find(style.Font, style.Bold || reader.Bold).GlyphOf(reader.Sprite.Length > 0 || reader.Character == '\n' ? ' ' : reader.Character);
            // Outlines need room of their own, or they close the gaps between letters and words.
            item.Advance = item.Character == '\n' ? 0 : item.Shape.Advance * item.Size + style.OutlineWidth * OutlineRoom;
            if (reader.Sprite.Length > 0 && (Assets.TryLoad($"{IconAtlas}/{reader.Sprite}", out Sprite? sprite) || Assets.TryLoad(reader.Sprite, out sprite)))
            {
                item.Sprite = sprite;
                item.Advance = PictureSize(sprite, item.Size).X;
            }
            // Pulled over a space, two words would read as one.
            if (items.Count > 0 && items[^1] is { Sprite: null, Character: not ' ' } before && item.Character != ' ' && before.Size == item.Size)
                CollectionsMarshal.AsSpan(items)[^1].Advance += item.Shape.Font.Between(before.Shape, item.Shape) * item.Size;
            items.Add(item);
        }
    }

    /// <summary>A picture stands as high as a line of its size, whatever its pixels.</summary>
    public static Vector2 PictureSize(Sprite sprite, float size) => sprite.Size.Y > 0 ? sprite.Size * (size * 1.15f / sprite.Size.Y) : default;

    /// <summary>Breaks the text into lines not wider than this, where words and punctuation allow it.</summary>
    public void Break(float width, TextStyle style)
    {
        lines.Clear();
        CutsWords = false;
        Span<Item> all = CollectionsMarshal.AsSpan(items);
        int first = 0, allowed = -1;
        float x = 0;
        for (int i = 0; i < all.Length; i++)
        {
            if (all[i].Character == '\n')
            {
                EndLine(first, i, style);
                first = i + 1;
                allowed = -1;
                x = 0;
                continue;
            }
            if (i > first && CanBreak(all[i - 1].Character, all[i].Character)) allowed = i;
            if (x + all[i].Advance > width + 0.01f && all[i].Character != ' ' && i > first)
            {
                // A word longer than the line is cut where the line ends.
                int at = allowed > first ? allowed : i;
                CutsWords |= allowed <= first;
                EndLine(first, at, style);
                first = at;
                allowed = -1;
                x = 0;
                for (int k = at; k < i; k++) x += all[k].Advance;
            }
            x += all[i].Advance;
        }
        EndLine(first, all.Length, style);

        float widest = 0, top = 0;
        Span<Line> made = CollectionsMarshal.AsSpan(lines);
        for (int i = 0; i < made.Length; i++)
        {
            if (i > 0) top += style.LineSpacing * style.Size;
            made[i].Baseline = top + made[i].Ascent;
            top += made[i].Ascent + made[i].Descent;
            widest = Math.Max(widest, made[i].Width);
        }
        Size = new(widest, items.Count == 0 ? 0 : Math.Max(0, top));
    }

    void EndLine(int first, int end, TextStyle style)
    {
        Line line = new() { First = first, End = end };
        Font font = Font.Find(style.Font, style.Bold);
        Span<Item> all = CollectionsMarshal.AsSpan(items);
        float x = 0, largest = 0;
        for (int i = first; i < end; i++)
        {
            all[i].X = x;
            x += all[i].Advance;
            largest = Math.Max(largest, all[i].Size);
            if (all[i].Character != ' ') line.Width = x;
        }
        if (first == end) largest = style.Size;
        line.Ascent = font.Ascent * largest;
        line.Descent = font.Descent * largest;
        lines.Add(line);
    }

    static bool CanBreak(int before, int after)
    {
        if (after == ' ' || after == 0xA0 || before == 0xA0) return false;
        if (before is ' ' or '\t' or 0x200B) return true;
        if (after < char.MaxValue && Closing.Contains((char)after) || before < char.MaxValue && Opening.Contains((char)before)) return false;
        return before == '-' && char.IsLetter((char)Math.Min(after, char.MaxValue)) || IsWide(before) || IsWide(after);
    }

    /// <summary>Chinese, Japanese and Korean characters, full-width forms and pictures: a line may end beside any of them.</summary>
    static bool IsWide(int c) => c is >= 0x2E80 and < 0xE000 or >= 0xF900 and < 0xFB00 or >= 0xFE30 and < 0xFE50 or >= 0xFF00 and < 0xFFEF or 0xFFFC or >= 0x1F000;
}
