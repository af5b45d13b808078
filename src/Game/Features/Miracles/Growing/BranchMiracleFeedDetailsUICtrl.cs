/*
 * Lists an object's food through ShowFood and fills the other two pictures: a nest shows itself in
 * both, anything else what its largest food merges into and the highest level of its type.
 */
namespace Ravok.Game;

/// <summary>How a branch miracle or the creatures' nest grows; opened with it.</summary>
public sealed class BranchMiracleFeedDetailsUICtrl : FeedDetailsDialog
{
    [Authored] public Image highMiracleIcon = null!;

    public override void OnShow(object? param1)
    {
        MapObjectGameData fed = ((MapObject)param1!).Data;
        ShowFood(fed.Id);
        bool isNest = fed.ObjectType == MapObjectGameData.ObjectType_BiologicalNest;
        middleMiracleIcon.Sprite = SpriteAtlasUtil.GetObjectIcon(isNest ? fed.Id : GetMiddleMiracle(fed.Id), false);
        highMiracleIcon.Sprite = SpriteAtlasUtil.GetObjectIcon(isNest ? fed.Id : TableDataMgr.GetMaxLevelObjectByType(fed.ObjectType).id, false);
    }
}
