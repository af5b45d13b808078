/*
 * Shows a tower's creature id for editing and passes a checked new id, with the tower, to the
 * callbacks that its holder has set. Init must run for each tower, since the answer carries the
 * object given there. The window neither changes the tower nor closes itself; the holder does
 * both.
 */
namespace Ravok.Game;

/// <summary>Stands over a sentry tower in the editor and asks which creature is to man it.</summary>
public sealed class SentryTowerEditorUICtrl : Component
{
    [Authored] public InputField inputField = null!;
    [Authored] public Button changeButton = null!, closeButton = null!;

    /// <summary>The creature, or 0 for none, and the tower.</summary>
    public Action<int, MapObject>? Event_OnChangeButtonClick;
    public Action<SentryTowerEditorUICtrl>? Event_OnCloseButtonClick;

    public Point point;
    MapObject objectData = null!;

    public void Init(Point point, MapObject objectData)
    {
        (this.point, this.objectData) = (point, objectData);
        inputField.Text = $"{objectData.Data.towerMonsterId}";
    }

    protected override void OnCreated()
    {
        Get<Canvas>()!.Camera = ScreenGestureTool.Instance.MapCamera;
        changeButton.Clicked += OnChangeButtonClick;
        closeButton.Clicked += () => Event_OnCloseButtonClick?.Invoke(this);
    }

    void OnChangeButtonClick()
    {
        // The order matters: text that is no number is refused, then a known id that is no
        // creature, then an unknown id. An id of 0 without a table row passes and empties the
        // tower.
        if (!int.TryParse(inputField.Text, out int id)) Refuse(Literal.Of("请输入正确的生物编号"));
        else if (TableDataMgr.TryGetSingleMapObjectTableData(id, out MapObjectTableData? row) && !MapEditorMapDataModel.IsCreature(row))
            Refuse(Literal.Of("不能设置非生物物体"));
        else if (row is null && id != 0) Refuse(Literal.Of("物品属性表中不存在该ID"));
        else Event_OnChangeButtonClick?.Invoke(id, objectData);
    }

    static void Refuse(string why)
    {
        Log.Info(why);
        TerrainEditor.Instance.SetTipText(why);
    }
}
