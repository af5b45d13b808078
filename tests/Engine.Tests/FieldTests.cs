/*
 * Types far more letters than an input field can show and counts the quads drawn beyond those of
 * the empty field. The count must stay nearly constant while text is deleted and the caret jumps,
 * so the view has to scroll to stay filled.
 */
using Ravok.Engine;

namespace Ravok.EngineTests;

public sealed class FieldTests : Stage
{
    [Theory]
    [InlineData(Align.MiddleLeft, false)]
    [InlineData(Align.MiddleCenter, false)]
    [InlineData(Align.MiddleRight, false)]
    [InlineData(Align.UpperLeft, true)]
    public void A_text_longer_than_its_field_fills_it_wherever_somebody_writes(Align align, bool multiLine)
    {
        const int Letters = 120;
        TakeFonts();
        InputField field = Add<InputField>("field", Screen, 0, 0, 300, 120);
        (field.MultiLine, field.TextLabel!.Style.Wrap, field.TextLabel.Style.Align) = (multiLine, multiLine, align);
        field.Focus();
        Loop.Advance(0.1f);
        int empty = Paper.Quads.Count;
        int lettersInView() => Paper.Quads.Count - empty;

        Type(string.Concat(Enumerable.Repeat(multiLine ? "m\n" : "m", Letters)));
        Loop.Advance(0.1f);
        int full = lettersInView();
        Assert.InRange(full, multiLine ? 2 : 8, Letters / 4);
        // Sixty deletions still leave more text than fits, so no key here may open a gap.
        foreach (Key key in (Key[])[.. Enumerable.Repeat(Key.Backspace, Letters / 2), Key.Home, Key.End])
        {
            Hit(key);
            Assert.InRange(lettersInView(), full - 1, full + 1);
        }
    }
}
