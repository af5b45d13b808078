/*
 * Checks what labels do with the text and colour they are given. Texts set by id follow a change
 * of language, prices follow the player's supplies, and QZRichText turns timestamps into dates.
 * Each test makes bare labels without a window, and the last one reads colours from text directly.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class LabelTests : UITest
{
    const int Level = 201000004, On = 210000087;

    [Fact]
    public void A_switch_of_the_language_reaches_labels_when_they_are_seen()
    {
        Label seen = NewLabel(), hidden = NewLabel();
        seen.SetText(Level, 7);
        hidden.SetText(On, "<", ">");
        hidden.Object.Active = false;
        Assert.Equal(("Lv.7", "<On>"), (seen.Text, hidden.Text));
        InputField field = new SceneObject("field", null, widget: true).Add<InputField>();
        field.SetText(Level, 3);

        SettingModel.CurrentLanguage = TableDataMgr.GetSingleLanguageTableData(TableDataMgr.LanguageID_CN)!;
        // Reaches the active label and the input field at once; the hidden label keeps its old
        // text until it is activated.
        TextExpansion.ChangeTextLanguage();
        Assert.Equal(("7级", "<On>", "3级"), (seen.Text, hidden.Text, field.Text));
        hidden.Object.Active = true;
        Assert.Equal("<开>", hidden.Text);
        // For this id the call returns a notice instead, and the label keeps what it had.
        Assert.Equal("1:更新文本表", seen.SetText(1));
        Assert.Equal("7级", seen.Text);
    }

    [Fact]
    public void Costs_turn_red_while_they_cannot_be_paid()
    {
        ((IModel)new TextColorMgr()).Initialize();
        Label price = NewLabel();
        price.Color = Color.Yellow;
        // The manager remembers the yellow set above, so that it can restore it once the price can
        // be paid.
        TextColorMgr.RefreshTextAddMixText(price, Data.Variable.Diamond, 120);
        Assert.Equal(("<sprite name=\"classfication_6\">120", ComUtil.InsufficientSuppliesColor), (price.Text, price.Color));
        // With 50 more the price of 120 is covered, and the label is repainted without being set
        // again.
        ComUtil.ModifySupplies(Data.Variable.Diamond, 50, false);
        Assert.Equal(Color.Yellow, price.Color);
    }

    /// <summary>
    /// 86400 and 172800 seconds are one and two days after the Unix epoch. An empty tag, or a
    /// number too large for 64 bits, stays in the text as written.
    /// </summary>
    [Theory]
    [InlineData("ends <timestamp>86400</timestamp>, again <timestamp>172800</timestamp>", "ends {0:yyyy-MM-dd HH:mm}, again {1:yyyy-MM-dd HH:mm}")]
    [InlineData("<timestamp></timestamp> <timestamp>99999999999999999999</timestamp>", "<timestamp></timestamp> <timestamp>99999999999999999999</timestamp>")]
    public void Moments_in_a_text_read_as_local_dates(string text, string shown)
    {
        DateTime first = DateTime.UnixEpoch.ToLocalTime().AddDays(1);
        Label label = NewLabel();
        // Must be on the label before the text is set, because it works on the text as it comes
        // in.
        label.Object.Add<QZRichText>();
        label.Text = text;
        Assert.Equal(string.Format(shown, first, first.AddDays(1)), label.Text);
    }

    /// <summary>
    /// The leading # may be missing, six digits mean full opacity, and a text of another length
    /// gives opaque black.
    /// </summary>
    [Theory]
    [InlineData("E3574D", 0xE3, 0x57, 0x4D, 255)]
    [InlineData("#E3574D80", 0xE3, 0x57, 0x4D, 0x80)]
    [InlineData("abc", 0, 0, 0, 255)]
    public void Colours_are_read_from_six_or_eight_digits(string text, int r, int g, int b, int a) =>
        Assert.Equal(new(r / 255f, g / 255f, b / 255f, a / 255f), ColorUtil.ParseHexString(text));

    static Label NewLabel() => new SceneObject("label", null, widget: true).Add<Label>();
}
