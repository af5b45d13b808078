/*
 * Loads the guild into a form and sends the edited version by one of two buttons: the priced one
 * if the name differs, the plain one otherwise. OnInputNameComChange picks the button while the
 * player types and after each load. ModifyUnionInfoOK closes the window, whereas a broadcast
 * change loads the form again over edits not yet sent.
 */
namespace Ravok.Game;

/// <summary>Edits the player's guild. Another name costs diamonds.</summary>
public sealed class UnionInfoModifyCtrl : UnionCommonFrameUIBase
{
    UnionSettingsForm form = null!;

    static int ModifyNamePrice => TableDataMgr.GetConstById(Config.Define.Guild1440);

    protected override void BindUI()
    {
        base.BindUI();
        form = new(Object.Part("CreatePanel"));
        form.Name.Changed += OnInputNameComChange;
        Object.OnClick("WithNameBtn", () =>
        {
            // Read before the question: another officer's change would fill the form anew.
            Data.GuildBaseData edited = form.Read();
            form.BuyName(ModifyNamePrice, () => UnionModel.ReqModifyUnionName(edited, (uint)ModifyNamePrice), edited.Announcement);
        });
        Object.OnClick("WithoutNameBtn", ModifyUnionInfo);
    }

    protected override void ShowContent()
    {
        Object.Caption("WithNameBtn").Text = $"{ModifyNamePrice}";
        ShowUnionInfo();
        base.ShowContent();
    }

    protected override void OnReciveNotify(EUnionCode code, object? payload)
    {
        if (code == EUnionCode.ModifyUnionInfoOK) OnCloseBtnClick();
        else if (code == EUnionCode.BroadcastUnionInfoChange) ShowUnionInfo();
    }

    void ShowUnionInfo()
    {
        if (UnionModel.UnionData is { } guild) form.Load(guild.BaseData);
        // Called here as well, because the guild's name can change while the text in the field
        // stays the same.
        OnInputNameComChange(form.Name.Text);
    }

    void OnInputNameComChange(string newName)
    {
        bool renamed = newName != UnionModel.UnionData?.BaseData.Name;
        (Object.Part("WithNameBtn").Active, Object.Part("WithoutNameBtn").Active) = (renamed, !renamed);
    }

    void ModifyUnionInfo()
    {
        // BuyName receives the announcement on the other path; this one does not pass through it
        // and so checks the text itself.
        Data.GuildBaseData edited = form.Read();
        if (GuildTexts.AreDecent(edited.Announcement)) UnionModel.ReqModifyUnionInfo(edited);
    }
}
