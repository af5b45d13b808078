/*
 * Holds a guild's settings while they are edited, for founding and for changing one. Icon,
 * language, condition and match choice live in the chosen record, and every change to it ends in
 * Draw. Name and announcement live in their input fields and are joined to the rest in Read.
 * Option windows get callbacks that write into the record that is current when they answer.
 */
namespace Ravok.Game;

/// <summary>The fields with which a guild is founded and edited. It always shows what it would send.</summary>
sealed class UnionSettingsForm
{
    const int TextDefaultAnnouncement = 214000142;

    readonly SceneObject panel;
    readonly InputField m_AnnouncementInput;
    Data.GuildBaseData chosen = new() { Icon = 1, JoinMatch = true, Condition = new() { Apply = true } };

    public UnionSettingsForm(SceneObject panel)
    {
        this.panel = panel;
        Name = panel.Part<InputField>("NameInputField");
        m_AnnouncementInput = panel.Part<InputField>("AnnouncementField");
        (Name.CharacterLimit, m_AnnouncementInput.CharacterLimit) = (GuildRules.LongestName, GuildRules.LongestAnnouncement);
        m_AnnouncementInput.EditEnded += text => m_AnnouncementInput.Text = text.Trim();
        // Stepping past either end is allowed here; LoadUnionIcon wraps the number.
        panel.OnClick("IconLeftBtn", () => LoadUnionIcon((int)chosen.Icon - 1));
        panel.OnClick("IconRightBtn", () => LoadUnionIcon((int)chosen.Icon + 1));
        panel.Part("IconPanel").OnClick("Button", () => UIMgr.ShowUI<UnionIconSelectCtrl>(((int)chosen.Icon, (Action<int>)LoadUnionIcon)));
        panel.OnClick("LaunguageOption", () =>
            UIMgr.ShowUI<UnionLanguageCtrl>((GuildTexts.Language(chosen.Language), (Action<LanguageTableData>)SetLanguage)));
        // The window writes into this very Condition object, so the callback has nothing to take
        // and only redraws.
        panel.OnClick("JoinConditionOption", () => UIMgr.ShowUI<UnionJoinConditionCtrl>((chosen.Condition, Then<string>(_ => { }))));
        panel.OnClick("GameOption", () =>
            UIMgr.ShowUI<UnionJoinGameConditionCtrl>(Then<EUnionJoinGame>(game => chosen.JoinMatch = game == EUnionJoinGame.Join)));
        panel.OnClick("RequestOption", () => UIMgr.ShowUI<UnionStatusCtrl>(Then<bool>(needed => chosen.Condition.Apply = needed)));
    }

    public InputField Name { get; }

    public void Load(UnionBaseData guild)
    {
        // SourceData builds a new condition, so edits in the form do not reach the loaded guild.
        chosen = new() { Icon = guild.Icon, Language = guild.Language, JoinMatch = guild.JoinMatch, Condition = guild.Condition.SourceData };
        (Name.Text, m_AnnouncementInput.Text) = (guild.Name, guild.Announcement);
        Draw();
    }

    public void SetLanguage(LanguageTableData language)
    {
        chosen.Language = (uint)language.id;
        Draw();
    }

    /// <summary>A record of its own, which later edits leave alone.</summary>
    public Data.GuildBaseData Read()
    {
        Data.GuildBaseData record = chosen.Clone();
        record.Name = Name.Text;
        // A blank announcement is replaced by the default text in the player's language.
        record.Announcement = m_AnnouncementInput.Text.Trim() is { Length: > 0 } text ? text : L10Mgr.GetText(TextDefaultAnnouncement);
        // The building and the recruiting time come from UnionModel at the moment of reading, not
        // from the guild that was loaded.
        record.BuildingId = (uint)UnionModel.GetUnionBuildingId();
        record.RecruitEndTime = UnionModel.GuildNextRecruitTime;
        return record;
    }

    /// <summary>Goes on when there is a name, it and the other texts will do, and the player agrees to the price.</summary>
    public void BuyName(int price, Action buy, params string[] otherTexts)
    {
        // The first check that fails ends the purchase. AreDecent shows its own message, so its
        // branch only returns, and a player short of diamonds is led to the shop instead of being
        // asked.
        if (string.IsNullOrWhiteSpace(Name.Text)) Toast.Say(GuildTexts.NothingWritten);
        else if (!GuildTexts.AreDecent([Name.Text, .. otherTexts])) return;
        else if (!Till.Has(Till.Diamonds(price))) UIMgr.ShowUI<GoShopUICtrl>();
        else Till.Ask(Till.Diamonds(price), _ => buy());
    }

    /// <summary>
    /// Wraps a setter so that the form is redrawn after it; a callback passed without this would
    /// leave old captions standing.
    /// </summary>
    Action<T> Then<T>(Action<T> take) => value =>
    {
        take(value);
        Draw();
    };

    void LoadUnionIcon(int emblem)
    {
        // Emblems count from 1, so the sum is done from 0 and shifted back. With 10 emblems, 0
        // becomes (0 - 1 + 10) % 10 + 1 = 10, and 11 becomes 1.
        chosen.Icon = (uint)((emblem - 1 + GuildRules.Emblems) % GuildRules.Emblems + 1);
        Draw();
    }

    void Draw()
    {
        panel.Part<Image>("IconPanel", "Content").Sprite = SpriteAtlasUtil.GetGuildIcon((int)chosen.Icon);
        panel.Caption("LaunguageOption").SetText(GuildTexts.Language(chosen.Language).nameID);
        panel.Caption("JoinConditionOption").Text = GuildTexts.WhoMayJoin(chosen.Condition);
        panel.Caption("GameOption").SetText(GuildTexts.Matches(chosen.JoinMatch));
        panel.Caption("RequestOption").SetText(GuildTexts.Approval(chosen.Condition.Apply));
    }
}
