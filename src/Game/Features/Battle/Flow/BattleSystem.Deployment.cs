/*
 * Turns gestures into deployed cards. The handlers for taps and held fingers only note places, and
 * UpdateGesture works through them once a frame while the player scouts or fights; a dragged card
 * is put down directly when the drag ends. Both ways meet in GoIntoBattleCombatUnit, which checks
 * card and place before Deploy starts the battle if necessary, tells simulation and server, and
 * moves the choice to the next card. DropHand has to run when a battle ends, so that nothing held
 * or queued outlives it.
 */
using System.Numerics;

namespace Ravok.Game;

// Cards are put down by a tap, one after the other by a held finger, or dragged from the bar.
public sealed partial class BattleSystem
{
    /// <summary>Seconds of real time.</summary>
    const float longPress_Intrval = 0.12f, LongestTap = 0.25f;
    const int TextUsed = 213000030, TextNotHere = 213000031, TextChooseFirst = 213000061, TextEverybodyIn = 213000068;
    const int CardPlayed = 12304, LessonCardPlayed = 20079;

    /// <summary>The player puts cards down or carries one: the map stands still meanwhile.</summary>
    public static bool longPress, dragging;

    /// <summary>
    /// Places of the scene, not of the screen, so they stay right if the camera moves before they
    /// are handled.
    /// </summary>
    static readonly Queue<Vector3> positionQueue = [];
    static readonly TemplatePool<DraggingCombatUnit> figures = new(() => PoolMgr.PoolRoot);
    static DraggingCombatUnit? draggingCombatUnit;
    static CombatUnitItemData? draggingCombatUnitData;
    static float longPressTimer;
    static Vector3 longPressPosition;
    static Vector2 fingerDownPosition;

    public static bool CanGesture() =>
        IsInView && CurrentProgress is BattleProgress.Reconnoiter or BattleProgress.Battle
        && !IsReplay && CurrentType != BattleType.Display && !IsHeld;

    /// <summary>Tells the player why not.</summary>
    public static bool CheckCanGoIntoBattleCombatUnit(CombatUnitItemData? data, Vector3 position)
    {
        // The order decides which single reason the player reads: the state of the battle comes
        // first, then the choice of a card, then the place, and a used card only at a place that
        // would do.
        LogicBattleSystem logic = logicBattleSystem;
        if (logic.IsTheOffensiveTeamDied() || logic.IsTheDefensiveTeamDied()) return Refuse(Literal.Of("战斗已结束"));
        if (logic.AllCombatUnitHaveBeenDispatched()) return Refuse(L10Mgr.GetText(TextEverybodyIn));
        if (data is not { selected: true }) return Refuse(L10Mgr.GetText(TextChooseFirst));
        Vector2 place = LogicBattleSystem.ConvertActualPositionToCalculatePosition(new(position.X, position.Y));
        if (FightingSceneModel.Base.CanDeploy(place)) return !data.used || Refuse(L10Mgr.GetText(TextUsed));
        // The grid lights up only for cells that are closed to deployment; other bad places get
        // the text alone.
        if (FightingSceneModel.Base.NoDeployCells.Contains(LogicBattleSystem.GetThePointByCalculatePosition(place))) MapMgr.PlayBattleIgnoreGridAnimation();
        return Refuse(L10Mgr.GetText(TextNotHere));

        static bool Refuse(string why)
        {
            AnimMgr.ShowThirdLevelTip(why);
            return false;
        }
    }

    /// <summary>Puts the chosen card down at a place of the scene, if it may go there.</summary>
    public static void GoIntoBattleCombatUnit(Vector3 position)
    {
        // Tested for each card, since one frame can work through several queued places and the
        // state may change between them.
        if (!CanGesture()) return;
        CombatUnitItemData? card = BattleModel.CurrentCombatUnit;
        if (CheckCanGoIntoBattleCombatUnit(card, position)) Deploy(card!, position with { Z = 0 });
        battleUI?.OnMonsterLineup();
        // From here on the last card is down: a held finger must stop, and the marks of closed
        // cells have no more use.
        if (!logicBattleSystem.AllCombatUnitHaveBeenDispatched()) return;
        longPress = false;
        Toast.Say(TextEverybodyIn);
        BattleLesson.ForwardFrom(BattleLesson.AllDeployed);
        MapMgr.HideBattleIgnoreGrid();
    }

    static void Deploy(CombatUnitItemData card, Vector3 position)
    {
        // Asked before the next line can move the lesson on, so the card is judged by the step
        // that held when it was put down.
        if (BattleLesson.IsAt(BattleLesson.AllDeployed)) GameAnalysisMgr.GameAnalysisMethod(LessonCardPlayed);
        BattleLesson.ForwardFrom(BattleLesson.FirstDeployment);
        // Does something only for the first card. It hands the army to the simulation, which must
        // happen before Deploy refers to a card by its index in that army.
        StartBattle();
        Report(logicBattleSystem.Deploy(BattleModel.CurrentCombatArmy.IndexOf(card), position, BattleModel.CurrentCombatArmyIndex));
        if (IsForReal) GameAnalysisMgr.GameAnalysisMethod(CardPlayed, card.monsterId);
        // Changes CurrentCombatUnit, so the code after it goes on with the parameter card.
        BattleModel.LineupOneMonster();
        FightingSystem.PlayLineupSoundEffect(card.monsterId);
        GetOneBattleFeedbook().Initialize(position);
        if (card.unitType != CombatUnitType.Reinforce) return;
        GetOneBattleFlag().Show(card, position);
        UnionModel.TryConsumeDonateHero();
    }

    static void ListenToGestures()
    {
        if (GestureBaseMgr.Instance is not { } gestures) return;
        gestures.Event_FingerUp += FingerUpHandler;
        gestures.Event_LongPress += LongPressHandler;
        gestures.Event_Tap += TapHandler;
        gestures.Event_Drag += DragHandler;
        gestures.Event_FingerDown += FingerDownHandler;
    }

    static bool TouchUI(Vector2 position) => GestureMgr.HidesObjects(position);

    static Vector3 PlaceOf(GestureEvent e) => ScreenGestureTool.Instance.MapCamera.ScreenToWorld(new(e.Position, 0)) with { Z = 0 };

    /// <summary>
    /// Keeps the pointer one pixel inside the window: at a width of 1920, an x of 2000 becomes 1919
    /// and an x of -5 becomes 1.
    /// </summary>
    static Vector2 InWindow(Vector2 pointer)
    {
        Camera camera = ScreenGestureTool.Instance.MapCamera;
        return Vector2.Clamp(pointer, Vector2.One, new Vector2(camera.PixelWidth, camera.PixelHeight) - Vector2.One);
    }

    /// <summary>
    /// By the time a drag is recognised the finger may have left the card, so TakeFromBar looks at
    /// this place instead.
    /// </summary>
    static void FingerDownHandler(GestureEvent e) => fingerDownPosition = e.Position;

    static void FingerUpHandler(GestureEvent e) => longPress = dragging = false;

    static void TapHandler(GestureEvent e)
    {
        // The limit grows with the battle speed, as the time scale of the clock does: 0.25 at
        // speed 1 is 1 at speed 4.
        if (CanGesture() && !TouchUI(e.Position) && e.Elapsed < LongestTap * Speed) positionQueue.Enqueue(PlaceOf(e));
    }

    static void LongPressHandler(GestureEvent e)
    {
        if (!CanGesture() || TouchUI(e.Position)) return;
        (longPressPosition, longPressTimer) = (PlaceOf(e), 0);
        // Remains off if the first check fails, so the finger must be lifted and held again after
        // a refusal.
        longPress = CheckCanGoIntoBattleCombatUnit(BattleModel.CurrentCombatUnit, longPressPosition);
    }

    static void DragHandler(GestureEvent e)
    {
        if (!CanGesture()) return;
        // Nobody would see who lands beyond the window.
        e = e with { Position = InWindow(e.Position) };
        if (e.Phase == GesturePhase.Started)
        {
            TakeFromBar();
        }
        else if (longPress)
        {
            (longPressPosition, dragging) = (PlaceOf(e), true);
        }
        else if (draggingCombatUnitData is { } card && draggingCombatUnit is { } figure)
        {
            bool overBoard = !TouchUI(e.Position), ended = e.Phase == GesturePhase.Ended;
            figure.RefreshPosition(PlaceOf(e));
            // The figure shows only over the board; above the bar or other windows it hides, and
            // the map may move again.
            figure.Object.Active = dragging = overBoard && !ended;
            if (!ended) return;
            // Let go before the early returns, so a card dropped on a window or a drag that breaks
            // off leaves nothing in the hand.
            draggingCombatUnitData = null;
            if (!overBoard || e.IsBrokenOff) return;
            // The deployment check accepts only a selected card, and GoIntoBattleCombatUnit takes
            // the chosen one rather than the dragged one.
            if (!card.selected) BattleModel.ClickOneMonster(card);
            GoIntoBattleCombatUnit(figure.creatureBottom.Position);
        }
    }

    static void TakeFromBar()
    {
        CombatUnitItem? touched = battleUI?.GetArmyFormation().FirstOrDefault(
            item => item.Object.ActiveInHierarchy && item.masterButton.Object.Rect.ContainsScreenPoint(fingerDownPosition, UIMgr.UICamera));
        // A used card, or a touch beside the bar, gives null, and the rest of the drag then moves
        // no figure.
        draggingCombatUnitData = touched is { data: { used: false } card } ? card : null;
        if (draggingCombatUnitData is not null) draggingCombatUnit?.RefreshDisplay(draggingCombatUnitData);
    }

    static void UpdateGesture()
    {
        // Gives one card per interval, at most one a frame; at speed 4 the timer has to reach
        // 0.48.
        if (longPress && (longPressTimer += Clock.Delta) >= longPress_Intrval * Speed)
        {
            longPressTimer = 0;
            // A refusal ends the long press, so its tip appears once and not at each interval.
            longPress = CheckCanGoIntoBattleCombatUnit(BattleModel.CurrentCombatUnit, longPressPosition);
            if (longPress) positionQueue.Enqueue(longPressPosition);
        }

        while (positionQueue.TryDequeue(out Vector3 position)) GoIntoBattleCombatUnit(position);
        if (!canLocking && (lockingTiemr += Clock.Delta) >= LockPause) (lockingTiemr, canLocking) = (0, true);
    }

    /// <summary>
    /// The first battle fetches the figure from the pool; later ones use it again.
    /// </summary>
    static void RefreshGesture() => (draggingCombatUnit ??= figures.Get()).Object.Active = false;

    static void DropHand()
    {
        (longPress, dragging, longPressTimer, draggingCombatUnitData) = (false, false, 0, null);
        draggingCombatUnit?.Object.Active = false;
        positionQueue.Clear();
    }

    static void ClearGestture()
    {
        DropHand();
        canLocking = true;
    }

    /// <summary>
    /// Forgets the figure first, so the next RefreshGesture fetches another one.
    /// </summary>
    static void ResetGestures()
    {
        draggingCombatUnit = null;
        ClearGestture();
    }
}
