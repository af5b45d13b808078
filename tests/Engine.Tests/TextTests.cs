/*
 * Checks text from markup to pixels: TextLayout reads tags and breaks lines, TextBlock measures,
 * draws and finds carets and links, and GlyphPages makes the letters over several frames. The
 * tests share one style, which the block keeps using, so a change to it shows in the block's next
 * answer. Tests about glyphs call GlyphPages.BeginFrame themselves where the work done in each
 * frame matters. Where the pixels matter, a Sheet catches the upload of each glyph.
 */
using System.Numerics;
using Ravok.Engine;

namespace Ravok.EngineTests;

public class TextTests : Headless
{
    readonly TextStyle style = new() { Size = 20 };
    readonly TextBlock block;

    public TextTests()
    {
        TakeFonts();
        block = new(style);
    }

    /// <summary>The lines as they break, without the spaces at their ends.</summary>
    string Lines(string text, float width)
    {
        // Read must come before Break, which sorts the items it has read into lines. A line is the
        // range from First up to, but not including, End; a sprite is written as "@".
        TextLayout layout = new();
        layout.Read(text, style);
        layout.Break(width, style);
        List<string> lines = [];
        foreach (TextLayout.Line line in layout.Lines)
            lines.Add(
                string.Concat(layout.Items[line.First..line.End].ToArray().Select(i => i.Sprite is null ? char.ConvertFromUtf32(i.Character) : "@")).Trim());
        return string.Join("|", lines);
    }

    /// <summary>
    /// At size 20 a Chinese character is 20 wide, so 100 holds five. The sixth in the second case
    /// is a comma, which may not begin a line, so 五 moves down with it. In the third an opening
    /// bracket may not end a line. A word wider than the line is cut, and a newline at the end
    /// leaves an empty last line.
    /// </summary>
    [Theory]
    [InlineData("one two three", 75, "one two|three")]
    [InlineData("一二三四五，六七", 100, "一二三四|五，六七")]
    [InlineData("一二三（四五）", 80, "一二三|（四五）")]
    [InlineData("一二 word三四", 70, "一二|word三|四")]
    [InlineData("unbreakable", 50, "unbr|eaka|ble")]
    [InlineData("a\nb\n", 100, "a|b|")]
    [InlineData("", 100, "")]
    public void Chinese_breaks_anywhere_but_before_closing_marks_and_English_at_spaces(string text, float width, string expected)
    {
        // The alignment matters for the breaks too, since centred text is balanced instead of
        // filled line by line.
        style.Align = Align.UpperLeft;
        Assert.Equal(expected, Lines(text, width));
    }

    /// <summary>
    /// At 140 seven characters fit. Filling each line would leave a short rest of the eight in the
    /// second case, but they break into four and four. In the third, six and four are preferred to
    /// an even split, as the first line then ends with the comma. Each paragraph is balanced for
    /// itself.
    /// </summary>
    [Theory]
    [InlineData("one two three four", 130, "one two|three four")]
    [InlineData("一二三四五六七。", 140, "一二三四|五六七。")]
    [InlineData("一二三四五，六七八。", 140, "一二三四五，|六七八。")]
    [InlineData("one two\none two three", 100, "one two|one two|three")]
    public void Centred_lines_are_about_equally_long_and_end_with_a_pause_if_they_can(string text, float width, string expected)
    {
        style.Align = Align.MiddleCenter;
        Assert.Equal(expected, Lines(text, width));
    }

    /// <summary>
    /// A known tag vanishes even if its colour cannot be read or it closes something that was never
    /// opened.
    /// </summary>
    [Theory]
    [InlineData("<color=#139959>a</color>b", "ab")]
    [InlineData("</color></size><color=red><size=30>a", "a")]
    [InlineData("a < b > c <unknown> <>", "a < b > c <unknown> <>")]
    [InlineData("<color=#FRFF00>x</color>", "x")]
    [InlineData("<b>a</b><link=\"id\">b</link><voffset=-4>c</voffset>", "abc")]
    [InlineData("a<br>b", "a|b")]
    public void Known_tags_vanish_and_others_are_text(string text, string expected)
    {
        Assert.Equal(expected, Lines(text, float.PositiveInfinity));
        // With markup off, the same texts must come back letter for letter. None holds a newline
        // and the width is endless, so they stay on one line.
        style.Markup = false;
        Assert.Equal(text, Lines(text, float.PositiveInfinity));
    }

    [Fact]
    public void Tags_change_what_they_enclose()
    {
        TextLayout layout = new();
        layout.Read("a<color=#f00><size=40>b<size=50%>c</size>d</size></color>e<size=+5>f", style);
        // The 50% is taken of the style's 20, not of the enclosing 40, and so gives 10. Each
        // closing tag returns to the size before it: 40, then 20, to which +5 is added.
        Assert.Equal([20, 40, 10, 40, 20, 25], layout.Items.ToArray().Select(i => i.Size));
        // Null means that no tag has set a colour there.
        Assert.Equal([null, Color.Red, Color.Red, Color.Red, null, null], layout.Items.ToArray().Select(i => i.Color));
    }

    [Fact]
    public void Sizes_are_right_in_the_call_that_changed_the_text()
    {
        block.Text = "村庄";
        Assert.Equal(40, block.PreferredWidth, 1);
        float line = block.HeightAt(40);
        // Two characters of 20 fit into 40 but not into 30, so the second goes to a new line.
        Assert.Equal((1, 2), (block.LineCountAt(40), block.LineCountAt(30)));
        Assert.Equal(2 * line, block.HeightAt(30), 2);
        style.LineSpacing = -0.25f;
        // Line spacing is a share of the size: -0.25 of 20 takes 5 away, once for the one gap
        // between two lines.
        Assert.Equal(2 * line - 5, block.HeightAt(30), 2);
        style.Size = 40;
        // Nothing sets the text again here: the block has to notice by itself that its style has
        // changed.
        Assert.Equal(80, block.PreferredWidth, 1);
        Assert.Equal(0, new TextBlock(new()).HeightAt(100));
    }

    [Theory]
    [InlineData("a")]
    [InlineData("村")]
    public void The_first_letter_moves_no_caret_to_another_height(string letter)
    {
        // The caret's X is left out of the comparison, as it moves with the letter. The alignment
        // is part of both tuples so that a failure names it.
        foreach (Align align in Enum.GetValues<Align>())
        {
            (style.Align, block.Text) = (align, "");
            (Vector2 place, float height) = block.CaretAt(0, new(0, 0, 200, 80));
            block.Text = letter;
            (Vector2 then, float heightThen) = block.CaretAt(0, new(0, 0, 200, 80));
            Assert.Equal((align, then.Y, heightThen), (align, place.Y, height));
        }
    }

    [Fact]
    public void Drawn_text_stays_in_an_area_into_which_it_may_shrink()
    {
        // The size may fall from 20 to as little as 5.
        style.AutoSizeMin = 5;
        style.Align = Align.LowerRight;
        block.Text = "A text much too long for its little button 很长的文字";
        DrawBatch batch = new();
        block.Draw(batch, new(10, 10, 150, 40), Color.White, 1);
        // Guards against passing with next to nothing drawn, since the loop below checks only the
        // corners that exist.
        Assert.True(batch.QuadCount > 30);
        // The area spans 10 to 160 and 10 to 50, with 2 units to spare on each side.
        foreach (BatchVertex v in batch.Vertices) Assert.True(v.Position is { X: > 8 and < 162, Y: > 8 and < 52 }, $"{v.Position}");
    }

    [Fact]
    public void Glyphs_are_made_for_the_size_on_the_screen_once_it_rests()
    {
        block.Text = "A";
        DrawBatch batch = new();
        // Tells how wide the first letter is in its texture. The results are only compared with
        // each other, so the factor 1024 does not matter. The growth is what the scale will still
        // be multiplied by: 0.4 with a growth of 2.5 comes to rest at 1.
        float texels(float scale, float growth = 1)
        {
            batch.Clear();
            block.Draw(batch, new(0, 0, 100, 40), Color.White, scale, growth);
            return (batch.Vertices[1].U - batch.Vertices[0].U) * 1024;
        }
        float plain = texels(1);
        // The first draw at a new scale still uses the old glyph and leaves the block unfinished.
        // The second draw at that scale finds it at rest and makes the larger glyph.
        Assert.Equal(plain, texels(1.3f));
        Assert.True(block.IsUnfinished);
        Assert.InRange(texels(1.3f), plain * 1.1f, plain * 1.5f);
        Assert.False(block.IsUnfinished);

        // Where it will rest is known: no other size is made on the way, not even in a pause.
        foreach (float scale in (float[])[0.1f, 0.4f, 0.4f, 0.7f, 1.04f]) Assert.Equal(plain, texels(scale, 1 / scale));
        Assert.Equal(plain, texels(1));
    }

    [Fact]
    public void A_text_that_appears_gets_its_letters_over_some_frames_and_never_loses_them_again()
    {
        // All the characters differ, so each needs a glyph of its own and none comes free with
        // another.
        const int All = 300;
        block.Text = string.Concat(Enumerable.Range(0, All).Select(i => (char)('一' + i)));
        // A letter without a glyph yet adds no quad, so the count tells how many are ready.
        int drawn(float scale, float growth)
        {
            DrawBatch batch = new();
            GlyphPages.BeginFrame();
            block.Draw(batch, new(0, 0, 9000, 40), Color.White, scale, growth);
            return batch.QuadCount;
        }
        // Scale 0.5 with growth 2 rests at 1, so these glyphs serve the following draws at scale 1
        // as well.
        int before = drawn(0.5f, 2);
        Assert.InRange(before, 10, All / 2);
        // Every frame must bring at least one more letter. This also ends the loop: a frame
        // without progress fails the range.
        for (int now; block.IsUnfinished; before = now) Assert.InRange(now = drawn(1, 1), before + 1, All);
        // At scale 2 no glyph of the right size is there yet, but the smaller ones are drawn
        // meanwhile and no letter goes missing.
        Assert.Equal((All, All), (before, drawn(2, 1)));
    }

    [Fact]
    public void Letters_come_as_soon_on_a_slow_machine_but_one_long_frame_brings_no_work()
    {
        string text = string.Concat(Enumerable.Range(0, 300).Select(i => (char)('地' + i)));
        // How many frames pass until all letters are there, at a size that no text has had before.
        int frames(params float[] lengths)
        {
            // Raising the shared size on each call gives 21, 22 and 23, so no call finds the
            // glyphs of an earlier one.
            TextBlock fresh = new(new() { Size = ++style.Size }) { Text = text };
            for (int i = 0; ; i++)
            {
                // The last length given holds for all the frames after it.
                Clock.Advance(lengths[Math.Min(i, lengths.Length - 1)]);
                GlyphPages.BeginFrame();
                fresh.Draw(new(), new(0, 0, 9000, 40), Color.White, 1);
                if (!fresh.IsUnfinished) return i + 1;
            }
        }
        int usual = frames(1 / 60f);
        // One frame of half a second must not bring a burst of work, so the count stays the same.
        Assert.Equal(usual, frames(1 / 60f, 0.5f, 1 / 60f));
        // Frames that are steadily longer do more work each and need at most half as many, though
        // still more than one.
        Assert.InRange(frames(0.1f), 2, usual / 2);
    }

    /// <summary>Keeps the glyph that was made last.</summary>
    sealed class Sheet : IGraphics
    {
        public byte[,] Glyph { get; private set; } = new byte[0, 0];

        public uint CreateTexture(int width, int height, bool coverage, ReadOnlySpan<byte> pixels) => 1;

        public void UpdateTexture(uint id, int x, int y, int width, int height, bool coverage, ReadOnlySpan<byte> pixels)
        {
            Glyph = new byte[width, height];
            // The pixels come row by row, one byte each: with a width of 10, index 12 is column 2
            // in row 1.
            for (int i = 0; i < pixels.Length; i++) Glyph[i % width, i / width] = pixels[i];
        }

        public void DeleteTexture(uint id) { }
        public void Clear(Color color) { }
        public byte[] ReadFrame(int width, int height) => [];
        public void Draw(DrawBatch batch, Vector2 scale) { }
    }

    [Theory]
    [InlineData(18, 3)]
    [InlineData(24, 3)]
    [InlineData(34, 5)]
    [InlineData(48, 6)]
    [InlineData(60, 4)]
    public void The_line_around_a_letter_closes_its_eyes_or_leaves_them_open_but_no_pinholes(float size, float outline)
    {
        Sheet sheet = new();
        Devices.Graphics = sheet;
        TextLayout layout = new();
        layout.Read("abdegopq04689&%ABDOPQR国", style);
        foreach (TextLayout.Item item in layout.Items)
        {
            // The result is not needed. The call makes the glyph and uploads it, which leaves its
            // pixels in the sheet.
            GlyphPages.Get(item.Shape, size, outline, 0);
            // Covers the air around the letter, starting at a corner. What is bare after that is
            // enclosed by the letter and its line.
            int air = Fill(sheet.Glyph, 0, 0);
            Assert.True(air > 0);
            for (int x = 0; x < sheet.Glyph.GetLength(0); x++)
                for (int y = 0; y < sheet.Glyph.GetLength(1); y++)
                {
                    int eye = Fill(sheet.Glyph, x, y);
                    // An outline of 3 sets the limit at 6.3, so a hole of 1 to 6 pixels fails,
                    // while 7 or more is an open eye and 0 a covered pixel. Fill covers what it
                    // counts, so each hole is measured once and whole.
                    Assert.False(eye > 0 && eye < 0.7f * outline * outline, $"{char.ConvertFromUtf32(item.Character)} has a hole of {eye} pixels");
                }
        }
    }

    /// <summary>Covers the bare pixels that hang together with this one, and counts them.</summary>
    static int Fill(byte[,] glyph, int x, int y)
    {
        // Coverage above 170 counts as covered, and so do pixels already visited, which are set to
        // 255. That ends the recursion.
        if (x < 0 || y < 0 || x >= glyph.GetLength(0) || y >= glyph.GetLength(1) || glyph[x, y] > 170) return 0;
        glyph[x, y] = 255;
        return 1 + Fill(glyph, x - 1, y) + Fill(glyph, x + 1, y) + Fill(glyph, x, y - 1) + Fill(glyph, x, y + 1);
    }

    [Fact]
    public void Links_are_found_under_a_point()
    {
        block.Text = "go <link=shop>here <b>now</b></link>!";
        Rect area = new(0, 0, 200, 30);
        style.Align = Align.MiddleLeft;
        // The link begins where "go " ends, at the full width less that of "here now".
        float all = Width("go here now"), go = all - Width("here now");
        int at(float x) => block.LinkAt(new(x, 15), area);
        // Points 2 units to either side of both ends give the link's index inside and -1 outside.
        // The bold part does not split the link.
        Assert.Equal((-1, 0, 0, -1), (at(go - 2), at(go + 2), at(all - 2), at(all + 2)));
        Assert.Equal(("shop", "here now"), block.Link(0));
    }

    [Fact]
    public void Letters_stand_as_the_font_pairs_them()
    {
        // The pair stands closer by 0.15 of the size, which is 3 at 20.
        Assert.Equal(Width("A") + Width("V") - 0.15f * 20, Width("AV"), 0.2f);
        // A tag between the two letters must not part them.
        Assert.Equal(Width("AV"), Width("A<color=red>V</color>"), 0.01f);
    }

    /// <summary>
    /// Uses a style of its own, so changes to the shared one do not reach it.
    /// </summary>
    float Width(string text) => new TextBlock(new() { Size = 20 }) { Text = text }.PreferredWidth;
}
