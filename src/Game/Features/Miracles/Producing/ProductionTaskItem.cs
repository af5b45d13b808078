/*
 * Draws one queue place in one of four states, chosen by which Refresh method the owner calls. All
 * four go through ShowPlace, which cuts running clips short, stores the order (or null) and
 * switches the main panels. While an order runs, Update moves the green bar. A click on receive
 * collects through BranchMiracleModle and keeps the placed pieces in outputMapObjects until
 * ReleaseOutputs sends them flying. The animation flags live on the order, not here, so they
 * outlast a redraw of this item.
 */
namespace Ravok.Game;

/// <summary>One place of a production queue: empty, with an order, waiting for a star, or for sale.</summary>
public sealed class ProductionTaskItem : BindableComponent
{
    const int TextNoRoom = 201000021;

    [Authored] public SceneObject unlocked = null!, notEmpty = null!, inProduction = null!;
    [Authored] public SceneObject unReceiveIcon = null!, locked = null!, purchase = null!, starLocked = null!;
    [Authored] public Label emptyText = null!, waitingText = null!, countText = null!, timeText = null!, purchaseText = null!;
    [Authored] public Button receiveBtn = null!, skipBtn = null!, purchaseItemBtn = null!;
    [Authored] public Image greenImage = null!, taskIcon = null!;
    [Authored] public PuppetGraphic unlockSkeleton = null!, taskStatusSkeleton = null!, finishTaskSkeleton = null!;
    [Authored] public List<Image> stars = [];

    /// <summary>Where a lesson's hand points.</summary>
    [Authored] public Transform guidePos = null!;

    /// <summary>Supplies have been collected: the orders, by their places.</summary>
    public Action<Dictionary<int, ProductionTaskGameData>>? Event_ReceiveOutoutHandler;

    /// <summary>
    /// Pieces gathered by one or more receive clicks, held back until ReleaseOutputs plays their
    /// flight and empties the list.
    /// </summary>
    readonly List<MapObject> outputMapObjects = [];
    ProductionTaskGameData? taskData;
    MapObject miracleObject = null!;
    /// <summary>
    /// Set by RefreshPurchaseTaskItem and handed to the purchase window on click, so both show the
    /// same price.
    /// </summary>
    int costDiamond;

    public void RefreshUnlockedTask(MapObject miracle, ProductionTaskGameData task, Action<Dictionary<int, ProductionTaskGameData>> onReceive)
    {
        (miracleObject, Event_ReceiveOutoutHandler) = (miracle, onReceive);
        // A redraw of the same order in the middle of its finish clip stops here, because
        // ShowPlace would cut the clip short. The miracle and the callback above are still
        // renewed.
        if (task == taskData && task.IsPlayingFinishAnim) return;
        ShowPlace(task, true);
        taskIcon.Sprite = SpriteAtlasUtil.LoadSprite(task.TableData.productListIcon ?? "", AtlasDef.BaseCamp);
        countText.ShowCount(task.TableData.output.count);
        bool done = task.Status == ProductionStatus.UnReceive, running = task.Status == ProductionStatus.InProduction;
        receiveBtn.Interactable = done;
        inProduction.Active = running;
        (greenImage.Object.Active, waitingText.Object.Active) = (done || running, !done && !running);
        // An order whose finish clip has yet to play is not shown as done; the clip's end does
        // that. For a running order this empties the bar, and Update fills it again from Progress.
        ShowDone(done && !task.IsPlayFinishTaskAnim);
        if (running) MiracleLooks.CountDown(timeText, task.EndTime);

        // One clip per draw, and the adding clip goes first. An order that carries both flags
        // keeps its finish flag for a later refresh.
        if (task.IsPlayAddTaskAnim)
        {
            // Cleared before the clip starts, so that the next refresh doesn't play it again.
            task.IsPlayAddTaskAnim = false;
            taskStatusSkeleton.PlayOnce("wupin", () => taskStatusSkeleton.Object.Active = false);
        }
        else if (task.IsPlayFinishTaskAnim)
        {
            // Guards the clip against the early return's opposite case, a redraw of this order;
            // EndAnimations takes the mark away together with IsPlayFinishTaskAnim.
            task.IsPlayingFinishAnim = true;
            taskStatusSkeleton.PlayOnce("finish2");
            finishTaskSkeleton.PlayOnce("finish", () =>
            {
                // Must come before ShowDone: it clears both finish flags, so later refreshes draw
                // the order as simply done.
                EndAnimations();
                ShowDone(true);
            });
        }
    }

    public void RefreshEmptyTaskItem(bool isLast)
    {
        ShowPlace(null, true);
        // Only the last empty place celebrates a newly opened slot, and only while the model's
        // flag is up. PlayUnlockQueueAnimComplete reports the end of the clip to the model.
        if (!isLast || !BranchMiracleModle.IsPlayUnlockQueueAnim) return;
        unlockSkeleton.PlayOnce("unlock", () =>
        {
            unlockSkeleton.Object.Active = false;
            BranchMiracleModle.PlayUnlockQueueAnimComplete();
        });
    }

    public void RefreshLockedTaskItem(int star)
    {
        ShowPlace(null, false);
        (starLocked.Active, purchase.Active) = (true, false);
        Slots.Fill(stars, star);
    }

    public void RefreshPurchaseTaskItem(MapObject miracle)
    {
        ShowPlace(null, false);
        (miracleObject, starLocked.Active, purchase.Active) = (miracle, false, true);
        // The price depends on how many places were bought for this miracle's type before.
        int bought = BranchMiracleModle.BranchMiracleDic[miracle.Data.ObjectType].ExpandQueueCount;
        costDiamond = Prices.ProductionSlot(TableDataMgr.Tables, bought);
        purchaseText.Text = $"{MixedTextUtil.GetMixTextString_Supplies(Data.Variable.Diamond)} {costDiamond}";
    }

    /// <summary>The window has closed: now the player can see what was collected onto the board fly there.</summary>
    public void ReleaseOutputs()
    {
        EndAnimations();
        foreach (MapObject output in outputMapObjects)
        {
            // A piece without data is left out, and without the miracle's data there is no
            // starting point, so nothing flies.
            if (output.Data is not null && miracleObject.Data is not null)
                AnimMgr.PlayTipFlyAnimation(output, MapMgr.GetGridPostion_Center(miracleObject.StaticPos), MapMgr.GetWorld(output.StaticPos));
        }

        outputMapObjects.Clear();
    }

    protected override void OnCreated()
    {
        receiveBtn.Clicked += OnReceiveBtnClick;
        // The handlers read the fields at the moment of the click, so one subscription serves
        // whatever order or miracle the item shows later.
        skipBtn.Clicked += () => UIMgr.ShowUI<BranchSkipTaskUICtrl>([taskData, miracleObject.Data.Id]);
        purchaseItemBtn.Clicked += () => UIMgr.ShowUI<BranchExpandQueueUICtrl>([miracleObject.Data, costDiamond]);
    }

    protected override void Update()
    {
        if (taskData?.Status == ProductionStatus.InProduction) greenImage.FillAmount = taskData.Progress;
    }

    /// <summary>Collects every finished order of the miracle, not only this one.</summary>
    void OnReceiveBtnClick()
    {
        if (taskData is null) return;
        // The clicked order's output alone decides which message a failed collection gives and
        // whether the supply event is raised, though the collection covers the whole family.
        bool isSupply = ComUtil.IsSupplies(taskData.TableData.output.id);
        BranchMiracleGameData family = BranchMiracleModle.BranchMiracleDic[taskData.MiracleType];
        (Dictionary<int, ProductionTaskGameData> tasks, List<MapObject> placed) =
            BranchMiracleModle.GetCouldReceiveOutput(family, miracleObject.Transform.Position);
        // Nothing could be collected: a supply opens the bag window, anything else shows the
        // toast. No request is made.
        if (tasks.Count == 0)
        {
            if (isSupply) UIMgr.ShowUI<BagNotEnoughUICtrl>();
            else Toast.Say(TextNoRoom);
            return;
        }

        if (isSupply) Event_ReceiveOutoutHandler?.Invoke(tasks);
        outputMapObjects.AddRange(placed);
        BranchMiracleModle.ReceiveProductionOutput(miracleObject, tasks, placed);
    }

    void ShowPlace(ProductionTaskGameData? task, bool usable)
    {
        // Has to run before taskData changes, since it clears the playing marks on the order that
        // is leaving this place.
        EndAnimations();
        taskData = task;
        (unlocked.Active, locked.Active) = (usable, !usable);
        (notEmpty.Active, emptyText.Object.Active) = (task is not null, task is null);
    }

    void ShowDone(bool done) => (unReceiveIcon.Active, greenImage.FillAmount) = (done, done ? 1 : 0);

    /// <summary>Also those that are cut short: an order that stayed marked as playing would never be drawn again.</summary>
    void EndAnimations()
    {
        // A finish clip that was flagged but not started keeps its flag and can still play at the
        // next refresh.
        if (taskData is { IsPlayingFinishAnim: true }) taskData.IsPlayingFinishAnim = taskData.IsPlayFinishTaskAnim = false;
        unlockSkeleton.Object.Active = taskStatusSkeleton.Object.Active = finishTaskSkeleton.Object.Active = false;
    }
}
