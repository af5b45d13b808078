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

        /// <summary>A line may begin with it.</summary>
        public bool CanLead;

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
    const string Pauses = "，。；：！？,.;:!?";

    /// <summary>Where the pictures among the letters come from when they are named without their atlas.</summary>
    const string IconAtlas = "Share";

    readonly List<Item> items = [];
    readonly List<Line> lines = [];

    public ReadOnlySpan<Item> Items => CollectionsMarshal.AsSpan(items);
    public ReadOnlySpan<Line> Lines => CollectionsMarshal.AsSpan(lines);

    /// <summary>Ids of the links, by <see cref="Item.Link"/> less one.</summary>
    public List<string> Links { get; } = [];

    public Vector2 Size { get; private set; }

    /// <summary>Of all lines. An empty text has one too, on which a caret may stand, but no size.</summary>
    public float Height { get; private set; }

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
            Item item = new()
            {
                Character = reader.Character,
                Size = reader.Size,
                Rise = reader.Rise,
                Color = reader.Tint,
                Link = link.Length > 0 ? Links.Count : 0
            };
            item.Shape = Font.Find(style.Font, style.Bold || reader.Bold)
                .GlyphOf(reader.Sprite.Length > 0 || reader.Character == '\n' ? ' ' : reader.Character);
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
            item.CanLead = items.Count > 0 && CanBreak(items[^1].Character, item.Character);
            items.Add(item);
        }
    }

    /// <summary>A picture stands as high as a line of its size, whatever its pixels.</summary>
    public static Vector2 PictureSize(Sprite sprite, float size) => sprite.Size.Y > 0 ? sprite.Size * (size * 1.15f / sprite.Size.Y) : default;

    /// <summary>Breaks the text into lines not wider than this, where words and punctuation allow it.</summary>
    /// <param name="balanced">Centred lines come out equally long. It takes several times as long, and changes neither their number nor their height.</param>
    public void Break(float width, TextStyle style, bool balanced = true)
    {
        lines.Clear();
        CutsWords = false;
        bool centred = balanced && (int)style.Align % 3 == 1;
        for (int first = 0, end; first <= items.Count; first = end + 1)
        {
            end = first;
            while (end < items.Count && items[end].Character != '\n') end++;
            (int count, bool cuts) = CountLines(first, end, width);
            CutsWords |= cuts;
            bool balances = centred && count > 1 && !cuts;
            if (balances && count == 2 && FindPause(first, end, width) is > 0 and var pause)
            {
                EndLine(first, pause, style);
                EndLine(pause, end, style);
                continue;
            }
            float room = balances ? Balance(first, end, width, count) : width;
            for (int at = first; count > 0; count--)
            {
                int next = LineEnd(at, end, room, out _);
                EndLine(at, next, style);
                at = next;
            }
        }

        float widest = 0, top = 0;
        Span<Line> made = CollectionsMarshal.AsSpan(lines);
        for (int i = 0; i < made.Length; i++)
        {
            if (i > 0) top += style.LineSpacing * style.Size;
            made[i].Baseline = top + made[i].Ascent;
            top += made[i].Ascent + made[i].Descent;
            widest = Math.Max(widest, made[i].Width);
        }
        Height = Math.Max(0, top);
        Size = new(widest, items.Count == 0 ? 0 : Height);
    }

    /// <summary>The narrowest room in which a paragraph needs no further line: no last word is left alone.</summary>
    float Balance(int first, int end, float width, int count)
    {
        float narrow = 0, wide = width;
        for (int step = 0; step < 8; step++)
        {
            float middle = (narrow + wide) / 2;
            if (CountLines(first, end, middle) is (var needed, false) && needed <= count) wide = middle;
            else narrow = middle;
        }
        return wide;
    }

    /// <summary>
    /// The best place for a second line is after a pause, if that leaves both about as long: Chinese shows no other ends of words. 0 for none.
    /// </summary>
    int FindPause(int first, int end, float width)
    {
        Span<Item> all = CollectionsMarshal.AsSpan(items);
        float right = 0, left = 0, shortest = 0;
        for (int i = first; i < end; i++) right += all[i].Advance;
        int best = 0;
        for (int i = first + 1; i < end; i++)
        {
            left += all[i - 1].Advance;
            right -= all[i - 1].Advance;
            if (!all[i].CanLead) continue;
            int last = all[i - 1].Character == ' ' && i - 1 > first ? i - 2 : i - 1;
            if (all[last].Character >= char.MaxValue || !Pauses.Contains((char)all[last].Character)) continue;
            float shorter = MathF.Min(left, right), longer = MathF.Max(left, right);
            if (longer > width || shorter < longer / 2 || shorter <= shortest) continue;
            shortest = shorter;
            best = i;
        }
        return best;
    }

    (int Count, bool Cuts) CountLines(int first, int end, float width)
    {
        int count = 0;
        bool cuts = false;
        do
        {
            first = LineEnd(first, end, width, out bool cut);
            cuts |= cut;
            count++;
        }
        while (first < end);
        return (count, cuts);
    }

    /// <summary>Where the line that begins here has to end. A word longer than the line is cut there.</summary>
    int LineEnd(int first, int end, float width, out bool cuts)
    {
        Span<Item> all = CollectionsMarshal.AsSpan(items);
        int allowed = first;
        float x = 0;
        cuts = false;
        for (int i = first; i < end; i++)
        {
            if (i > first && all[i].CanLead) allowed = i;
            if (x + all[i].Advance > width + 0.01f && all[i].Character != ' ' && i > first)
            {
                cuts = allowed == first;
                return cuts ? i : allowed;
            }
            x += all[i].Advance;
        }
        return end;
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
    static bool IsWide(int c) =>
        c is >= 0x2E80 and < 0xE000 or >= 0xF900 and < 0xFB00 or >= 0xFE30 and < 0xFE50 or >= 0xFF00 and < 0xFFEF or 0xFFFC or >= 0x1F000;
}
