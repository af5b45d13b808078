/*
 * Lists the rows of the language table and hands the chosen one to the caller. The choice is
 * reported on confirming, so closing with the cross changes nothing for the caller.
 */
namespace Ravok.Game;

/// <summary>The languages; opened with (the present one, who is told the choice).</summary>
public sealed class UnionLanguageCtrl : UnionListPicker
{
    Action<LanguageTableData>? m_SelectCb;

    protected override int Count => Languages.Count;

    static IReadOnlyList<LanguageTableData> Languages => TableDataMgr.Tables.All<LanguageTableData>();

    public override void OnShow(object? param1)
    {
        (LanguageTableData current, m_SelectCb) = ((LanguageTableData, Action<LanguageTableData>))param1!;
        // Rows are matched by id, not by reference. A language that is not in the table gives -1,
        // which ShowWith turns into the first row.
        ShowWith(Languages.ToList().FindIndex(language => language.id == current.id));
    }

    protected override void BindUI()
    {
        base.BindUI();
        Object.OnClick("ConfirmBtn", () =>
        {
            m_SelectCb?.Invoke(Languages[SelectIndex]);
            OnCloseBtnClick();
        });
    }

    protected override void ShowRow(SceneObject row, int index, bool chosen)
    {
        GuildWidgets.PaintChoice(row, chosen);
        row.Part<Label>("Text").SetText(Languages[index].nameID);
    }
}
