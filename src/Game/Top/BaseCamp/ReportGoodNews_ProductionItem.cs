/*
 * Fills one cell of the list of full mines with the waiting output, the mine's picture and its
 * level; ReportGoodNews_Item calls Refresh with the mine at the cell's index.
 */
namespace Ravok.Game;

/// <summary>A full mine, in the report on the player's absence.</summary>
public sealed class ReportGoodNews_ProductionItem : APScrollViewItem
{
    [Authored] public Label addText = null!, levelText = null!;
    [Authored] public Image productionIcon = null!;

    public void Refresh(MapObjectGameData mine)
    {
        Article output = mine.WaitingOutPut;
        addText.Text = $"<size=25>{MixedTextUtil.GetMixTextString_Supplies((Data.Variable)output.id)}</size> {output.count}";
        productionIcon.Sprite = SpriteAtlasUtil.GetMapObjectSprite(mine.Id);
        levelText.SetText(RewardLooks.TextLevel, mine.BasicTableData?.level);
    }
}
