namespace Ravok.Game;

/// <summary>A page of the lobby.</summary>
public abstract class UnionSubBaseUI : Component
{
    /// <summary>The one in which the player last looked for guilds, else the game's.</summary>
    protected static LanguageTableData PreferredLanguage => GuildTexts.Language(PlayerProfile.LoadGuildRecommendCountry());

    public abstract void BindUI();

    public abstract void OnShow();

    public abstract void OnReciveNotify(EUnionCode code, object? payload);
}
