/*
 * Drives the shared displays, while the subclasses supply the remaining time and decide where gold
 * is written. ShowReconnoiter resets the counters for a new battle, Update rewrites the countdown
 * when the second changes, and OnResourcesDropChanged animates the gold.
 */
namespace Ravok.Game;

/// <summary>What own attacks and replays both show while they run: gold, destruction, the time left and the speed.</summary>
public abstract class BattleProcess_Base : BindableComponent
{
    const float CountTime = 0.5f;
    const int LastSeconds = 10;
    static readonly Color hurry = ColorUtil.ParseHexString("FF8A73");

    [Authored] public BattleComponent_DestructionRate destructRate = null!;
    [Authored] public Label countdown = null!;

    Tween? goldTween;
    /// <summary>
    /// shownLoot is the number on screen during the count, countedLoot the total it is heading for.
    /// </summary>
    int shownLoot, countedLoot;
    long shownSeconds;

    /// <summary>Null keeps what is shown.</summary>
    protected abstract long? SecondsLeft { get; }

    protected static string SpeedText => $"x{BattleSystem.Speed}";

    public abstract void Initialize();

    public virtual void ShowReconnoiter()
    {
        goldTween?.Kill();
        // No normal second equals -1, so the Update below redraws even if the last battle stopped
        // at the same time.
        shownSeconds = -1;
        ShowGold(shownLoot = countedLoot = BattleLooks.Score.lootedGold);
        destructRate.ShowReconnoiter();
        Update();
    }

    public virtual void ShowProcess() => destructRate.ShowProcess();

    public abstract void StartSettlement();

    public abstract void OnMonsterLineup();

    /// <summary>The count goes on from the number that is seen.</summary>
    public void OnResourcesDropChanged()
    {
        if (countedLoot == BattleLooks.Score.lootedGold) return;
        countedLoot = BattleLooks.Score.lootedGold;
        goldTween?.Kill();
        // If the screen has reached 40 on its way to 100 and the loot rises to 150, the count runs
        // from 40 to 150 in half a second. OnLootChanged gets 150 at once.
        goldTween = Tweens.To(() => shownLoot, loot => ShowGold(shownLoot = loot), countedLoot, CountTime);
        OnLootChanged(countedLoot);
    }

    protected abstract void ShowGold(int looted);

    protected virtual void OnLootChanged(int looted) { }

    protected override void Update()
    {
        if (BattleSystem.CurrentProgress == BattleProgress.None || SecondsLeft is not { } seconds || seconds == shownSeconds) return;
        shownSeconds = seconds;
        countdown.Text = ComUtil.ConvertSecondsToDateTimeString_DHMS(Math.Max(0, seconds), trimZero: true);
        countdown.Color = seconds <= LastSeconds && !BattleSystem.IsReplay ? hurry : Color.White;
    }
}
