/*
 * Lists up to five object ids from a map object's showList and marks one of them as chosen.
 * OnCreate clones the slots once; each OnShow refills them and then calls the choice handler for
 * the first id, the same handler that a click on a slot reaches. The choice only moves the marker
 * and the name label.
 */
using System.Numerics;

namespace Ravok.Game;

/// <summary>Shows what a chest on the board may hold; opened with that object.</summary>
public sealed class PlunderChestSelectUICtrl : UIBase
{
    const int Slots = 5;

    [Authored] public Transform panel = null!, mountParent = null!, choiceSkeleton = null!;
    [Authored] public Button okButton = null!, cancelButton = null!;
    [Authored] public Label selectItemNameText = null!;

    public int tagertId;

    readonly List<PlunderChestSelectItem> selectList = [];

    public override void OnCreate()
    {
        okButton.Clicked += () => UIMgr.HideUI(this);
        cancelButton.Clicked += () => UIMgr.HideUI(this);
        while (selectList.Count < Slots)
        {
            PlunderChestSelectItem slot = Scenes.Clone(ResMgr.Load<PlunderChestSelectItem>(nameof(PlunderChestSelectItem))!, mountParent);
            slot.Object.Name = $"slot{selectList.Count}";
            slot.Event_ChoiceOneBilndBox += Event_ChoiceOneBilndBoxHandler;
            selectList.Add(slot);
        }
    }

    public override void OnShow(object? param1)
    {
        List<int> ids = (param1 as MapObject)?.Data.showList ?? [];
        foreach ((int index, PlunderChestSelectItem slot) in selectList.Index())
        {
            // With 3 ids, slots 0 to 2 are filled and slots 3 and 4 hidden; a sixth id would have
            // no slot.
            slot.Object.Active = index < ids.Count;
            if (index < ids.Count) slot.Init(ids[index]);
        }

        // Without ids this passes 0, finds no active slot, and so hides the marker and empties the
        // name.
        Event_ChoiceOneBilndBoxHandler(ids.FirstOrDefault());
        panel.Appear();
    }

    void Event_ChoiceOneBilndBoxHandler(int id)
    {
        tagertId = id;
        // A hidden slot keeps the id of an earlier opening, hence the test for Active.
        PlunderChestSelectItem? marked = selectList.FindLast(slot => slot.Object.Active && slot.tagertId == id);
        choiceSkeleton.Object.Active = marked is not null;
        selectItemNameText.Text = marked?.nameText.Text ?? "";
        if (marked is null) return;
        choiceSkeleton.SetParent(marked.Transform, false);
        choiceSkeleton.SetAsFirstSibling();
        choiceSkeleton.LocalPosition = Vector3.Zero;
    }
}
