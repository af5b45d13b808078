/*
 * Walks through marked-up text and stops at each character or picture, with the looks that hold
 * there in its properties. Read takes a tag or a character at the position; Apply changes the
 * state for a tag and signals through Character whether the tag itself is something to show.
 * Colours and sizes nest by means of stacks, while bold, rise and link are plain values that a
 * closing tag resets. Callers loop on Read until it answers false and copy the properties after
 * each step.
 */
using System.Globalization;

namespace Ravok.Engine;

/// <summary>
/// Reads the tags of a text: color, size, voffset, b, sprite, link and br in angle brackets. Stray closing tags and unclosed ones do no harm;
/// unknown tags are text.
/// </summary>
ref struct MarkupReader
{
    /// <summary>
    /// Case is ignored in these names, though not in the names of tags. "green" is the half-bright
    /// one; the full one is "lime".
    /// </summary>
    static readonly Dictionary<string, Color> names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["black"] = Color.Black,
        ["blue"] = new(0, 0, 1),
        ["green"] = new(0, 0.5f, 0),
        ["orange"] = new(1, 0.5f, 0),
        ["purple"] = new(0.63f, 0.13f, 0.94f),
        ["red"] = Color.Red,
        ["white"] = Color.White,
        ["yellow"] = new(1, 0.92f, 0.016f),
        ["cyan"] = new(0, 1, 1),
        ["grey"] = new(0.5f, 0.5f, 0.5f),
        ["gray"] = new(0.5f, 0.5f, 0.5f),
        ["brown"] = new(0.36f, 0.23f, 0.13f),
        ["lime"] = Color.Green,
        ["magenta"] = new(1, 0, 1),
        ["pink"] = new(1, 0.75f, 0.8f),
    };

    /// <summary>
    /// Kept per thread to spare allocations. A new reader empties the stacks, so a second one must
    /// not be started on the same thread while the first is still reading.
    /// </summary>
    [ThreadStatic] static Stack<Color?>? colorStack;
    [ThreadStatic] static Stack<float>? sizeStack;

    readonly ReadOnlySpan<char> text;
    readonly bool enabled;
    readonly float baseSize;
    readonly Stack<Color?> colors = Emptied(ref colorStack);
    readonly Stack<float> sizes = Emptied(ref sizeStack);
    int position;

    public MarkupReader(ReadOnlySpan<char> text, bool enabled, float baseSize)
    {
        this.text = text;
        this.enabled = enabled;
        Size = this.baseSize = baseSize;
    }

    /// <summary>
    /// Null means that the text has no colour of its own here.
    /// </summary>
    public Color? Tint { get; private set; }
    public float Size { get; private set; }
    public float Rise { get; private set; }
    public bool Bold { get; private set; }

    /// <summary>Id of the link that the character belongs to, or empty.</summary>
    public string Link { get; private set; } = "";

    /// <summary>Set while a picture stands in place of a character.</summary>
    public string Sprite { get; private set; } = "";

    /// <summary>The character read last; 0xFFFC for a picture.</summary>
    public int Character { get; private set; }

    public bool Read()
    {
        while (position < text.Length)
        {
            // An index above 1 rules out "<>", so Apply can rely on a first character. When Apply
            // refuses, the '<' is read below as ordinary text.
            if (enabled && text[position] == '<' && text[position..].IndexOf('>') is > 1 and var end && Apply(text.Slice(position + 1, end - 1)))
            {
                position += end + 1;
                // The tag only changed state, so reading goes on to the next thing that shows.
                if (Character == -1) continue;
                return true;
            }
            // A picture lasts for one step only; it has no closing tag.
            Sprite = "";
            System.Text.Rune.DecodeFromUtf16(text[position..], out System.Text.Rune rune, out int used);
            // Half a surrogate pair decodes to the replacement character; at least one step
            // forward keeps the loop from hanging.
            position += Math.Max(1, used);
            // Dropped, so that "\r\n" makes a single line break.
            if (rune.Value == '\r') continue;
            Character = rune.Value;
            return true;
        }
        return false;
    }

    /// <summary>False when it is no tag; <see cref="Character"/> tells whether it stands for something visible.</summary>
    bool Apply(ReadOnlySpan<char> tag)
    {
        // Splits at the first of either sign: "color=red" gives "color" and "red", "sprite
        // name=coin" gives "sprite" and "name=coin".
        int split = tag.IndexOfAny('=', ' ');
        ReadOnlySpan<char> name = split < 0 ? tag : tag[..split], value = split < 0 ? [] : tag[(split + 1)..].Trim();
        // Stays -1 for tags that show nothing; br and sprite overwrite it.
        Character = -1;
        // The short form "<#…>" goes on the same stack as color and is closed by "</color>" too.
        if (tag[0] == '#' && Color.TryParse(tag, out Color plain))
        {
            PushColor(plain);
            return true;
        }
        switch (name)
        {
            case "color":
                value = value.Trim('"');
                // A colour that cannot be read changes nothing; showing the tag to the player would be worse.
                PushColor(
                    Color.TryParse(value, out Color color) || names.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(value, out color) ? color : Tint);
                return true;
            case "/color":
                Tint = colors.TryPop(out Color? before) ? before : null;
                return true;
            case "size":
                // Pushed even if the value turns out unreadable, so that the closing tag still
                // finds its partner.
                sizes.Push(Size);
                // Shares and signed values count from the base size, not from the enclosing tag:
                // at base 20, "150%" gives 30, "+4" gives 24 and "12" gives 12, however deeply
                // nested.
                if (value.EndsWith("%") && Number(value[..^1], out float share)) Size = baseSize * share / 100;
                else if (Number(value, out float size)) Size = value[0] is '+' or '-' ? baseSize + size : size;
                return true;
            case "/size":
                Size = sizes.TryPop(out float last) ? last : baseSize;
                return true;
            case "voffset":
                if (Number(value, out float rise)) Rise = rise;
                return true;
            case "/voffset":
                // Not stacked: closing an inner voffset also ends the outer one.
                Rise = 0;
                return true;
            case "b":
                Bold = true;
                return true;
            case "/b":
                Bold = false;
                return true;
            case "link":
                Link = value.Trim('"').ToString();
                return true;
            case "/link":
                Link = "";
                return true;
            case "br":
                // This path skips the clearing in Read, and a picture just before would otherwise
                // stand in for the line break.
                Sprite = "";
                Character = '\n';
                return true;
            case "sprite" when value.StartsWith("name="):
                Sprite = value[5..].Trim('"').ToString();
                Character = 0xFFFC;
                return true;
            default:
                return false;
        }
    }

    void PushColor(Color? next)
    {
        colors.Push(Tint);
        Tint = next;
    }

    /// <summary>
    /// Accepts "12px" as 12, and reads the point as the decimal sign whatever the player's locale.
    /// </summary>
    static bool Number(ReadOnlySpan<char> text, out float value) =>
        float.TryParse(text.Trim('"').TrimEnd("px"), NumberStyles.Float, CultureInfo.InvariantCulture, out value);

    static Stack<T> Emptied<T>(ref Stack<T>? stack)
    {
        stack ??= [];
        stack.Clear();
        return stack;
    }
}
