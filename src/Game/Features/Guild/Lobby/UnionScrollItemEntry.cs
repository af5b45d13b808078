/*
 * Shows one guild and the button that fits the player's chances of joining it. OnCreateItem binds
 * the clicks, which read m_Data when they happen and so act on the guild that OnRefreshItem put
 * there last. OnRefreshItem must therefore have run before a click.
 */
namespace Ravok.Game;

/// <summary>A guild in a list of the lobby.</summary>
public sealed class UnionScrollItemEntry : APScrollViewItem
{
    UnionData m_Data = null!;

    /// <summary>What a row offers.</summary>
    public enum Offer
    {
        Nothing,
        Join,
        Apply,
        CannotApply,
    }

    public static Offer OfferOf(UnionData guild, int playerLevel)
    {
        // Refusal outweighs the rest. After that a guild is open if the player has not applied, a
        // place is free and the level fits. A full guild that takes applications gives
        // CannotApply, while a full one that admits directly gives Nothing.
        UnionJoinCondition condition = guild.BaseData.Condition;
        if (condition.Refuse) return Offer.Nothing;
        bool open = !guild.IsApplyed && guild.PlayerList.Count < UnionModel.MaxMembers && condition.SourceData.IsMetBy(playerLevel);
        if (condition.Apply) return open ? Offer.Apply : Offer.CannotApply;
        return open ? Offer.Join : Offer.Nothing;
    }

    public void OnCreateItem()
    {
        Object.OnClick("IconBtn", () => UIMgr.ShowUI<UnionInfoPreviewCtrl>(m_Data));
        Object.OnClick("AttackIconRed", ShowAttackTip);
        Object.OnClick("AttackIconGreen", ShowAttackTip);
        Object.OnClick("ActiveInfoBtn", () => UnionModel.ReqApplyUnion(m_Data.Id));
        Object.OnClick("JoinBtn", () => UnionModel.ReqDirectJoin(m_Data.Id));
    }

    public void OnRefreshItem(UnionData data)
    {
        m_Data = data;
        UnionBaseData guild = data.BaseData;
        Object.Part<Image>("IconBtn", "Content").Sprite = SpriteAtlasUtil.GetGuildIcon((int)guild.Icon);
        Object.Part<Label>("Name").Text = guild.Name;
        Object.Caption("MemberInfo").Text = GuildTexts.Members(data);
        Object.Caption("LanguageInfo").SetText(GuildTexts.Language(guild.Language).nameID);
        Object.Part<Label>("JoinCondition").Text = GuildTexts.WhoMayJoin(guild.Condition.SourceData);
        Object.Part("AttackIconRed").Active = !guild.JoinMatch;
        Object.Part("AttackIconGreen").Active = guild.JoinMatch;
        // The row may have shown another guild before, and a tip opened for that one must not
        // stay.
        Object.Part("AttackTip").Active = false;
        Offer offer = OfferOf(data, PlayerModel.GameData.Level);
        // Offer has one value at a time, so at most one of these three buttons is visible; Nothing
        // hides them all.
        Object.Part("JoinBtn").Active = offer == Offer.Join;
        Object.Part("ActiveInfoBtn").Active = offer == Offer.Apply;
        Object.Part("DisactiveInfoBtn").Active = offer == Offer.CannotApply;
    }

    void ShowAttackTip() => Object.Part<CommonDialog_Text>("AttackTip").Flash(GuildTexts.Matches(m_Data.BaseData.JoinMatch));
}
