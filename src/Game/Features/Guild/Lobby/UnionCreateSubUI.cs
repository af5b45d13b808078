/*
 * Founds a guild from what the player entered in a UnionSettingsForm. The request is sent from the
 * callback given to form.BuyName, and CreateOk then brings a dialog with the name taken from
 * UnionModel.
 */
namespace Ravok.Game;

/// <summary>The page on which a guild is founded.</summary>
public sealed class UnionCreateSubUI : UnionSubBaseUI
{
    const int TextFoundedTitle = 214000002, TextFounded = 214000008;

    UnionSettingsForm form = null!;

    static int CreatePrice => TableDataMgr.GetConstById(Config.Define.Guild1402);

    public override void BindUI()
    {
        form = new(Object);
        Object.OnClick("CreateBtn", TryCreateUnion);
    }

    public override void OnShow()
    {
        form.SetLanguage(PreferredLanguage);
        Object.Caption("CreateBtn").Text = $"{CreatePrice}";
    }

    public override void OnReciveNotify(EUnionCode code, object? payload)
    {
        if (code == EUnionCode.CreateOk)
            UnionCommonDialogCtrl.ShowOverGuild(TextFoundedTitle, GuildTexts.Format(TextFounded, UnionModel.UnionData!.BaseData.Name));
    }

    void TryCreateUnion()
    {
        // Read once, before BuyName, so the request carries the form as it was at the click.
        Data.GuildBaseData guild = form.Read();
        form.BuyName(CreatePrice, () => UnionModel.ReqCreateUnion(guild), guild.Announcement);
    }
}
