/*
 * Shows a count on a badge and hides the badge at zero. Counts come in through ShowRedDotText, or
 * through MultiEventHandler for a badge that adds up named events, and both end in Show. Masters
 * and slaves meet by name in two static dictionaries, so a master has to be registered before its
 * slaves. A slave that has shown its count raises Event_SlaveCountChange, on which its master adds
 * up anew.
 */
using System.Globalization;

namespace Ravok.Game;

public enum RedDotRelationType
{
    Null = 0,
    Master = 1,
    Slave = 2,
}

public enum RedDotType
{
    Null = 0,
    Component = 1,
    Master_Slave = 2,
    MultiEvent = 3,
}

/// <summary>A badge that shows the number an event carries and pops in when it comes.</summary>
/// <remarks>A master adds up what its slaves show; a multi-event badge adds up the counts of several events.</remarks>
public sealed class RedDotComponent : BindableComponent
{
    const string Unregistered = "default";

    static readonly Dictionary<string, List<RedDotComponent>> slaveDict = [];
    static readonly Dictionary<string, RedDotComponent> masterDict = [];

    [Authored] public Label tipCountText = null!;
    [Authored] public Image tipBgImage = null!;

    /// <summary>The number of a slave has changed.</summary>
    public Action? Event_SlaveCountChange;

    readonly Dictionary<string, int> multiEventDict = [];
    string masterName = Unregistered;
    Sequence? popIn;
    int eventCount;

    static RedDotComponent() => StaticState.OnReset(() =>
    {
        slaveDict.Clear();
        masterDict.Clear();
    });

    public RedDotRelationType relationType { get; private set; }
    public RedDotType type { get; private set; }
    public int showCount { get; private set; }

    /// <summary>Shows the count now and whatever the event carries later; pass the event by reference.</summary>
    public void RegisterEvent(int count, ref Action<int>? countChanged)
    {
        countChanged += ShowRedDotText;
        if (type == RedDotType.Null) type = RedDotType.Component;
        // Hidden first, so that a count other than 0 finds the badge inactive in Show and can pop
        // in, even if it was visible before.
        Object.Active = false;
        ShowRedDotText(count);
    }

    /// <summary>Other than 0 shows the badge.</summary>
    public void ShowRedDotText(int count)
    {
        if (relationType == RedDotRelationType.Master)
        {
            // A master keeps its own count apart from the sum. With 2 of its own and active slaves
            // showing 3 and 1 it shows 6; when a slave changes, the 2 is passed in again, not the
            // 6, so no slave is counted twice.
            eventCount = count;
            count = Sum();
        }

        Show(count);
        // Raised after Show, because the master reads this badge's active state and showCount.
        if (relationType == RedDotRelationType.Slave) Event_SlaveCountChange?.Invoke();
    }

    /// <summary>From now on it also counts what its slaves show.</summary>
    public void RegisterMaster(string masterName)
    {
        if (!masterDict.TryAdd(masterName, this))
        {
            Log.Error($"{this}已经是 master 不需要再次注册");
            return;
        }

        // Sum looks this list up by masterName, so list, name and relation must all be set before
        // the ShowRedDotText call below.
        slaveDict[masterName] = [];
        this.masterName = masterName;
        relationType = RedDotRelationType.Master;
        type = RedDotType.Master_Slave;
        ShowRedDotText(0);
    }

    public void RegisterMaster(string masterName, int count, ref Action<int>? countChanged)
    {
        RegisterMaster(masterName);
        RegisterEvent(count, ref countChanged);
    }

    public void RegisterSlave(string masterName, int count, ref Action<int>? countChanged)
    {
        if (masterDict.TryGetValue(masterName, out RedDotComponent? master))
        {
            slaveDict[masterName].Add(this);
            relationType = RedDotRelationType.Slave;
            type = RedDotType.Master_Slave;
            // List entry and subscription come before RegisterEvent, whose first ShowRedDotText
            // then brings this count into the master's sum.
            Event_SlaveCountChange += () => master.ShowRedDotText(master.eventCount);
        }
        else
        {
            // Without a master the badge still gets its event below and shows its count by itself.
            Log.Error($"master {masterName} 不存在 , 请确认代码!");
        }

        RegisterEvent(count, ref countChanged);
    }

    /// <summary>Names of events with their first counts.</summary>
    public void RegisterMultiEvent(IReadOnlyDictionary<string, int> events)
    {
        type = RedDotType.MultiEvent;
        // A name that is there already has its count replaced. With a at 2 and b at 3 the badge
        // shows 5; a later 0 for a leaves 3.
        foreach ((string name, int count) in events) multiEventDict[name] = count;
        Show(multiEventDict.Values.Sum());
    }

    public void MultiEventHandler(string name, int count)
    {
        if (!multiEventDict.ContainsKey(name))
        {
            Log.Error("致命错误：RedDotComponent 被添加了一个未知事件");
            return;
        }

        multiEventDict[name] = count;
        Show(multiEventDict.Values.Sum());
    }

    protected override void OnEnabled()
    {
        tipBgImage.Transform.LocalScale = Vector3.One;
        tipBgImage.Color = tipCountText.Color = Color.White;
    }

    /// <summary>
    /// Show returns at zero before it sets showCount, so a slave that went from 3 to 0 still holds
    /// 3. Leaving out inactive slaves keeps that old number from the sum.
    /// </summary>
    int Sum() => eventCount + slaveDict[masterName].Where(slave => slave.Object.Active).Sum(slave => slave.showCount);

    void Show(int count)
    {
        if (count == 0)
        {
            Object.Active = false;
            return;
        }

        if (!Object.Active)
        {
            Object.Active = true;
            // While an earlier pop-in is alive no second one starts, as both would drive the same
            // scale and colours.
            if (popIn is not { IsAlive: true }) PopIn();
        }

        showCount = count;
        tipCountText.Text = count.ToString(CultureInfo.InvariantCulture);
    }

    void PopIn()
    {
        Transform back = tipBgImage.Transform;
        back.LocalScale = Vector3.Zero;
        tipBgImage.Color = tipCountText.Color = Color.White.WithAlpha(0);
        popIn = Tweens.Sequence()
            .Append(back.LocalRotateTo(new(0, 0, -30), 0.1f)).Join(back.ScaleTo(1.2f, 0.16f))
            .Join(tipBgImage.FadeTo(1, 0.16f)).Join(tipCountText.FadeTo(1, 0.16f))
            .Append(back.LocalRotateTo(Vector3.One, 0.1f)).Append(back.ScaleTo(0.8f, 0.12f))
            .Append(back.ScaleTo(1, 0.1f));
    }
}
