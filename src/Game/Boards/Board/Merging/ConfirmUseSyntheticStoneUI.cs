using System.Globalization;

namespace Ravok.Game;

/// <summary>Asks before a merge stone is used up: what goes in, and what comes out.</summary>
public sealed class ConfirmUseSyntheticStoneUI : UIBase
{
    const int TextTitle = 234000001, TextQuestion = 234000002, TextUse = 234000003, TextKeep = 234000004, TextNote = 234000005;

    /// <summary>The answer, the window and the group. Each showing forgets who asked before.</summary>
    public static Action<bool, ConfirmUseSyntheticStoneUI, List<MapObject>>? Event_OnClickCallBack;

    [Authored] public Transform panel = null!;
    [Authored] public Label titleText = null!, desText = null!, tipText = null!, okButtonText = null!, cancelButtonText = null!;
    [Authored] public Button closeButton = null!, okButton = null!, cancelButton = null!;

    /// <summary>What merges, and the stone.</summary>
    [Authored] public CommonRewardItem mergeItem = null!, stoneItem = null!;

    /// <summary>What comes out, and what is left over: the stone, members of the group.</summary>
    [Authored] public CommonRewardItem targetItem = null!, stoneItem2 = null!, noMergeItem3 = null!;

    /// <summary>The result is larger than its parts.</summary>
    public bool isMergeMiracl;

    /// <summary>The stone, the cell below it, and where it goes if the player keeps it.</summary>
    public MapObject dragObject = null!;

    /// <inheritdoc cref="dragObject"/>
    public MapGrid targetGrid = null!, lastCanPlaceGrid = null!;

    readonly List<MapObject> judgeMergeList = [];
    bool answered;

    static ConfirmUseSyntheticStoneUI() => StaticState.OnReset(() => Event_OnClickCallBack = null);

    public override void OnCreate()
    {
        titleText.SetText(TextTitle);
        desText.SetText(TextQuestion);
        tipText.SetText(TextNote);
        okButtonText.SetText(TextUse);
        cancelButtonText.SetText(TextKeep);
        okButton.Clicked += () => Answer(true);
        cancelButton.Clicked += () => Answer(false);
        closeButton.Clicked += () => Answer(false);
    }

    /// <param name="param">The stone, the cell below it, the last cell where it fits, the group, and whether the result is larger.</param>
    public override void OnShow(object?[] param)
    {
        Event_OnClickCallBack = null;
        answered = false;
        dragObject = (MapObject)param[0]!;
        targetGrid = (MapGrid)param[1]!;
        lastCanPlaceGrid = (MapGrid)param[2]!;
        judgeMergeList.Clear();
        judgeMergeList.AddRange((List<MapObject>)param[3]!);
        isMergeMiracl = (bool)param[4]!;
        Show(mergeItem, judgeMergeList[1].Data.Id, judgeMergeList.Count - 1);
        Show(stoneItem, MapObjectGameData.ObjectID_MS_SyntheticStone, 1);
        JudgeIsUseSyntheticStone(judgeMergeList[1].Data, judgeMergeList.Count);
        panel.PlayUIAnimation(UIAnimationEnum.Appear);
    }

    /// <summary>Closed by somebody else, it counts as a no: the stone still hangs over the board.</summary>
    public override void OnHide()
    {
        if (!answered) Tell(false);
    }

    void Answer(bool confirmed)
    {
        Tell(confirmed);
        UIMgr.HideUI(this);
    }

    void Tell(bool confirmed)
    {
        answered = true;
        Event_OnClickCallBack?.Invoke(confirmed, this, judgeMergeList);
    }

    /// <summary>Shows what comes out, and what the merge leaves over.</summary>
    void JudgeIsUseSyntheticStone(MapObjectGameData kind, int group)
    {
        bool isSecondary = kind.IsSecondaryMiracle || kind.IsSecondaryGreatRuins;
        int results = isSecondary ? 1 : MergeRules.Outputs(group), kept = isSecondary ? group - MergeRules.NeedCount : MergeRules.Kept(group);
        Show(targetItem, TableDataMgr.GetSingleMergeEventTableData(kind.Id)!.targetId, results);
        // Of those who stay the stone is the first.
        Show(stoneItem2, MapObjectGameData.ObjectID_MS_SyntheticStone, Math.Min(kept, 1));
        Show(noMergeItem3, kind.Id, kept - 1);
        if (kind.ObjectType == MapObjectGameData.ObjectType_MysteryEgg)
            targetItem.icon.Sprite = CanvasSpriteAtlasMgr.LoadSprite("random_creatures", "BaseCamp");
    }

    static void Show(CommonRewardItem item, int id, int count)
    {
        item.Object.Active = count > 0;
        if (count <= 0) return;
        item.RefreshRewardItem(id, count);
        item.countText.Text = string.Create(CultureInfo.InvariantCulture, $"x{count}");
    }
}
