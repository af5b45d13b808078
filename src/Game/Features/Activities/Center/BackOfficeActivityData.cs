/*
 * Keeps the server's base record and picks the wording of the tab from it: the player's language,
 * else the first entry, else empty strings.
 */
namespace Ravok.Game;

/// <summary>An activity that brings its own title, description and end from the server.</summary>
public abstract class BackOfficeActivityData : CustomizeActivityLabelItemData
{
    protected BackOfficeActivityData(uint onlyId, Data.BackstageCustomActivityBaseData? baseData)
    {
        Id = (int)onlyId;
        // With an empty record in place of null, the lookups below need no null check.
        BaseData = baseData ?? new();
        EndTimestamp = BaseData.EndTime;
    }

    public Data.BackstageCustomActivityBaseData BaseData { get; }

    protected Data.LanguageData? InPlayersLanguage => BaseData.Describe.FirstOrDefault(words => words.LanguageId == SettingModel.CurrentLanguage.id);

    protected virtual Data.LanguageData? Words => InPlayersLanguage ?? BaseData.Describe.FirstOrDefault();

    public override string GetTitle() => Words?.Title ?? "";

    public override string GetDescription() => Words?.Content ?? "";
}
