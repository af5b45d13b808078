namespace Ravok.Game;

/// <summary>One step of the chain that leads to a task's target.</summary>
public sealed class TaskMain_HandBookItem : APScrollViewItem
{
    static readonly Color TextColor = ColorUtil.ParseHexString("#7D5526"), TargetTextColor = ColorUtil.ParseHexString("#557A91");

    [Authored] public Image itemBg = null!, icon = null!;
    [Authored] public Label nameText = null!;
    [Authored] public Material? itemShadowMaterial;

    /// <summary>The target is shown in full, even before the player has had it.</summary>
    public void RefreshHandBookItem(MuseumUI_ObjectData entry, int targetId)
    {
        bool isTarget = entry.ItemId == targetId, known = isTarget || entry.IsUnLock;
        itemBg.Sprite = SpriteAtlasUtil.LoadSprite(isTarget ? "task_main_target_item_bg" : "task_main_item_bg", AtlasDef.Task);
        icon.ShowIcon(entry.ItemId);
        icon.Material = known ? null : itemShadowMaterial;
        nameText.Text = known ? L10Mgr.GetText(entry.TableData.name) : "???";
        nameText.Color = isTarget ? TargetTextColor : TextColor;
    }
}
