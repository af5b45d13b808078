/*
 * Rolls the outputs for the collection's group, builds them at the caller's position since this
 * record has no targetGrid, and only then gives up the members.
 */
namespace Ravok.Game;

// Monsters of the player's collection merge without the board. Their window reports it.
public sealed partial class OnceMergeRecord
{
    public OutputReturnData StartMergeFloating4Monster(Vector3 postion)
    {
        OutputReturnData result = new();
        foreach (Article output in FixedRandomOutput.GetMergeOutput(mergeId, MergeRules.Outputs(willMergeList4GameData.Count), MyMonsterModel.MergeRandom))
        {
            foreach (MapObject built in MapMgr.OutputOneSceneObject(output, postion with { Z = 0 }, false).buildMapObject)
            {
                AdditionalProcessingForMergeOutPuts(built);
                result.buildMapObject.Add(built);
            }
        }

        MapMgr.OnceMergeComplete(mergeId);
        foreach (MapObjectGameData member in willMergeList4GameData) MyMonsterModel.GiveUp(member);
        // No animation follows, so the record ends here, and ClearData will not call Arrive.
        useOver = true;
        return result;
    }
}
