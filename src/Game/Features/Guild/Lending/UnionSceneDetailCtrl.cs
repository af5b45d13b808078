/*
 * Draws the guild and the state of the borrowed creature from UnionModel, and sends the orders to
 * station it or call it back. The order buttons change nothing on the screen themselves: the
 * server's answer arrives in OnReciveNotify, and Draw then reads everything anew. Removing goes
 * through UnionDonateRemoveCtrl, whose success is heard here as DeleteDonateOk.
 */
namespace Ravok.Game;

/// <summary>The guild post of the base: the guild in a few words, and the borrowed creature with its orders.</summary>
public sealed class UnionSceneDetailCtrl : UnionCommonFrameUIBase
{
    const int TextPost = 214000143, TextOnGuard = 214000273, TextReady = 214000274, TextAboutGuarding = 214000277, TextAboutFighting = 214000278;

    protected override void BindUI()
    {
        base.BindUI();
        Object.OnClick("OkBtn", OnCloseBtnClick);
        Object.OnClick("StationBtn", UnionModel.ReqDonateHeroUnionDefend);
        Object.OnClick("CancleStationBtn", UnionModel.ReqDonateHeroCancleDefend);
        Object.OnClick("RemoveBtn", () => UIMgr.ShowUI<UnionDonateRemoveCtrl>());
        Object.OnClick("TipInfoBtn", () =>
            Object.Part<CommonDialog_Text>("TipBorder").Flash(UnionModel.IsDonateHeroStationed ? TextAboutGuarding : TextAboutFighting));
    }

    protected override void ShowContent()
    {
        Draw();
        base.ShowContent();
    }

    protected override void OnReciveNotify(EUnionCode code, object? payload)
    {
        if (code is EUnionCode.DeleteDonateOk or EUnionCode.DonateHeroUnionDefendOK or EUnionCode.DonateHeroUnionCancleDefendOK) Draw();
    }

    void Draw()
    {
        int post = UnionModel.PostId;
        UnionData? guild = UnionModel.UnionData;
        Object.Part<Image>("BuildingImage").Sprite = SpriteAtlasUtil.GetObjectIcon(post, false);
        // A post without a row in the tower table shows 0.
        Object.Part<Label>("LifeValueHText").Text = $"{TableDataMgr.Tables.Get<TowerTableData>(post)?.bloodVolume ?? 0}";
        Object.Part<Label>("Title").Text = guild?.BaseData.Name ?? L10Mgr.GetText(TextPost);
        // The table row is looked up when there is no announcement to show, as for a player
        // without a guild.
        Object.Part<Label>("BuildDes").Text = guild?.BaseData.Announcement ?? L10Mgr.GetText(TableDataMgr.Tables.Need<MapObjectTableData>(post).describe);
        Object.Part("HasUnionPanel").Active = guild is not null;
        Object.Part("NotJoinDes").Active = guild is null;
        // Without a guild the count is null, which is written as an empty text.
        Object.Part<Label>("MemberCountText").Text = $"{guild?.PlayerList.Count}";
        Object.Part<Label>("PositionText").SetText(UnionModel.GetPositionTextId(UnionModel.SelfPositoin));
        ShowOptBtn(UnionModel.HasUnUsedDonateHero, UnionModel.IsDonateHeroStationed);
    }

    /// <summary>
    /// With nothing held, the close button and the empty tip are shown. A held creature brings the
    /// station button, or the cancel button once it is stationed.
    /// </summary>
    void ShowOptBtn(bool held, bool stationed)
    {
        Object.Part("HeroInfoBorder").Active = Object.Part("StationStateText").Active = Object.Part("RemoveBtn").Active = held;
        Object.Part("OkBtn").Active = Object.Part("DonateTitleText").Active = Object.Part("DonationEmptyTipText").Active = !held;
        Object.Part("StationBtn").Active = held && !stationed;
        Object.Part("CancleStationBtn").Active = stationed;
        // The tip's text depends on whether the creature is stationed, so one opened before the
        // order would now describe the former state.
        Object.Part("TipBorder").Active = false;
        Object.Part<Label>("StationStateText").SetText(stationed ? TextOnGuard : TextReady);
        if (held) Object.Part<HeroInfoBorderCom>("HeroInfoBorder").InitCom(UnionModel.DonateHeroId);
    }
}
