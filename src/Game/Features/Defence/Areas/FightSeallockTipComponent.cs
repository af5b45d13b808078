/*
 * Compares the player's creature power with what the next area needs and shows either the locked
 * or the unlock button. Initialize must come first, since it loads the row the other methods read.
 * After that the model's event keeps the sign current, and a click on the unlock button opens the
 * area and hides the sign. The panel of missing power opens from the locked button and closes on a
 * press elsewhere.
 */
namespace Ravok.Game;

/// <summary>The sign over the next area of the base: how much creature power it asks for, and the button that opens it.</summary>
public sealed class FightSeallockTipComponent : BindableComponent
{
    const float TurnTime = 3, PulseTime = 1, PulseSize = 0.85f;

    [Authored] public Button lockStateButton = null!, unLockStateButton = null!, tipButton = null!;
    [Authored] public Image lockSlider = null!;
    [Authored] public SceneObject unLockStateSceneObject = null!;

    /// <summary>The panel that tells what is missing.</summary>
    [Authored] public WidgetRect montserSceneObject = null!;

    [Authored] public APSlider aPSlider = null!;
    [Authored] public Label powerText = null!;
    [Authored] public Transform lightTrans = null!;

    /// <summary>
    /// Null until Initialize has run, despite its declared type.
    /// </summary>
    public DefensiveUnlockTableData data = null!;

    /// <summary>
    /// Power 300 of 1200 gives 0.25, and 1500 is clamped to 1. A requirement of zero counts as met,
    /// which also avoids dividing by it.
    /// </summary>
    float Progress => data.monsterPower > 0 ? Math.Clamp((float)MyMonsterModel.monsterPower / data.monsterPower, 0, 1) : 1;

    public void Initialize(int id)
    {
        data = TableDataMgr.GetSingleDefensiveUnlockTableData(id)!;
        Transform.Position = MapMgr.GetGridPosition_Bottom(data.barPos[0], data.barPos[1]) with { Z = 0 };
        // Update tests presses with this same camera, so the two must stay in step.
        lockStateButton.Object.GetAbove<Canvas>()!.Camera = ScreenGestureTool.Instance.MapCamera;
        RefreshState();
        RefreshCondition();
        PlayeUnlockButtonBreathAnime();
    }

    public void RefreshState()
    {
        // Power equal to the requirement is enough.
        bool ready = MyMonsterModel.monsterPower >= data.monsterPower;
        unLockStateButton.Object.Active = lightTrans.Object.Active = ready;
        lockStateButton.Object.Active = !ready;
        // Any refresh closes the panel, so a change in creature power shuts it while the player
        // reads.
        montserSceneObject.Object.Active = false;
        lockSlider.FillAmount = Progress;
    }

    public void RefreshCondition()
    {
        aPSlider.SetValueWithOutAnimation(Progress);
        powerText.Text = $"{ComUtil.ConvertIntToString_K(MyMonsterModel.monsterPower)}/{ComUtil.ConvertIntToString_K(data.monsterPower)}";
    }

    public void PlayeUnlockButtonBreathAnime()
    {
        // Clears earlier tweens, so repeated calls do not stack and the pulse starts from full
        // size. It then swings between 1 and 0.85, two seconds for the round trip, while the light
        // turns once in three.
        StopBreathing();
        lightTrans.LocalRotateTo(new(0, 0, 360), TurnTime).SetEase(Ease.Linear).SetLoops(-1);
        unLockStateSceneObject.Transform.ScaleTo(PulseSize, PulseTime).SetLoops(-1, LoopKind.Yoyo);
    }

    public void StopBreathing()
    {
        Tweens.Kill(lightTrans);
        Tweens.Kill(unLockStateSceneObject.Transform);
        // Killed tweens would leave the light and the button halfway, so both are put back to
        // rest.
        lightTrans.LocalEuler = default;
        unLockStateSceneObject.Transform.LocalScale = Vector3.One;
    }

    public void OnUnLockStateButtonClick()
    {
        // A click counts when no finger operation is under way or the map is being moved; during
        // any other operation it is ignored. A missing manager counts as none.
        if (GestureMgr.Instance?.fingerMgrOperation is not (null or FingerMgrOperation.None or FingerMgrOperation.OperationMap)) return;
        MapMgr.UnlockTheDefendForest(data);
        Object.Active = false;
        GoldMineLesson.Done(NoviceGuideMgr.RepairGold_250070);
    }

    /// <returns>Whether the panel was open.</returns>
    public bool HideCondition()
    {
        // Read before the closing animation starts, so the result tells the state at the time of
        // the call.
        bool open = montserSceneObject.Object.ActiveInHierarchy;
        if (open) AnimMgr.PlayDialogAnimation_Hide(montserSceneObject);
        return open;
    }

    protected override void OnCreated()
    {
        CameraChangeIconScaleMgr.AddTransform(Transform);
        MyMonsterModel.Event_MonsterCountChange += MonsterPowerChangedHandler;
        lockStateButton.Clicked += OnLockStateButtonClick;
        unLockStateButton.Clicked += OnUnLockStateButtonClick;
        tipButton.Clicked += () => UIMgr.ShowUI<MonsterPowerDiaplayUICtrl>();
    }

    protected override void OnDestroyed()
    {
        CameraChangeIconScaleMgr.RemoveTransform(Transform);
        // The model's event outlives this sign and would go on calling it after its destruction.
        MyMonsterModel.Event_MonsterCountChange -= MonsterPowerChangedHandler;
    }

    /// <summary>The panel closes as soon as the player touches anything else.</summary>
    protected override void Update()
    {
        // The tip button is exempt, so pressing it does not close the panel under the player's
        // finger.
        if (Input.PointerPressed && !((WidgetRect)tipButton.Transform).ContainsScreenPoint(Input.PointerPosition, ScreenGestureTool.Instance.MapCamera))
            HideCondition();
    }

    void OnLockStateButtonClick()
    {
        montserSceneObject.Object.Active = true;
        AnimMgr.PlayDialogAnimation_Show(montserSceneObject);
    }

    void MonsterPowerChangedHandler()
    {
        // The subscription begins at creation, so the event can arrive before Initialize has set
        // the row.
        if (data is null) return;
        RefreshState();
        RefreshCondition();
    }
}
