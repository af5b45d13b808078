/*
 * Checks which languages are offered and how texts are looked up in them. The constructor clears
 * static state and then feeds three tiny tables through the load events. One test reads the list
 * of languages and the two fallbacks; the other changes CurrentLanguage and expects the next
 * lookup to follow.
 */
using Ravok.Engine;

namespace Ravok.Game.Tests;

public class TextTests
{
    const string languages = """[{"id":101,"name":"Chinese","gamerLevel":["zh"]},{"id":102,"name":"English","gamerLevel":[]},{"id":103,"name":"Test"}]""";

    const string texts = """
        [{"id":201000001,"dataDic":{"English":"Hello","Test":"","Chinese":"你好"}},
         {"id":201000002,"dataDic":{"English":"Only English","Chinese":""}}]
        """;

    const string literals = """[{"id":1,"dataDic":{"Chinese":"还剩{0}个","English":"{0} left"}}]""";

    public TextTests()
    {
        // Comes before the handlers are added, since they hang on static events and the reset
        // would take them away.
        StaticState.ResetAll();
        TableDataMgr.Event_OnLoadOneTableData += _ => languages;
        TextTableMgr.Event_OnLoadOneTableData += name => name == nameof(TextTableData) ? texts : literals;
    }

    [Fact]
    public void LanguagesWithATextInTheFirstRowAreOnOffer()
    {
        L10Mgr.Initialize();
        // Test is missing because the first row has no text for it, though the language table
        // lists it.
        Assert.Equal([102, 101], L10Mgr.effectiveList.Select(row => row.id));
        // An unknown code falls back differently: 101 when asked for the device, 102 when asked
        // for the language.
        Assert.Equal(101, TableDataMgr.GetSingleLanguageTableDataByDeviceLanguage("fr").id);
        Assert.Equal(101, TableDataMgr.GetSingleLanguageTableDataByDeviceLanguage("zh").id);
        Assert.Equal(102, TableDataMgr.GetSingleLanguageTableDataByLanguage("fr").id);
    }

    [Fact]
    public void TextsAndLiteralsFollowTheLanguageAtOnce()
    {
        SettingModel.CurrentLanguage = TableDataMgr.GetSingleLanguageTableData(101);
        Assert.Equal("你好", L10Mgr.GetText(201000001));
        Assert.Equal("", L10Mgr.GetText(201000002));
        Assert.Equal("还剩3个", Literal.Of("还剩{0}个", 3));

        SettingModel.CurrentLanguage = TableDataMgr.GetSingleLanguageTableData(102);
        Assert.Equal("Hello", L10Mgr.GetText(201000001));
        // The Chinese wording is itself the key: it is looked up among the literals, and the
        // number goes into the translation found.
        Assert.Equal("3 left", Literal.Of("还剩{0}个", 3));
        Assert.Equal("文本表中不包含此ID：123", L10Mgr.GetText(123));

        SettingModel.CurrentLanguage = TableDataMgr.GetSingleLanguageTableData(103);
        // This row has no entry for Test at all, so the English one is used.
        Assert.Equal("Only English", L10Mgr.GetText(201000002));
    }
}
