/*
 * Moves tasks of a chosen type on by one step, unlocks a main task by id and clears tickets. The
 * dropdown's position is itself the task type, so typeNames must follow the numeric order of the
 * enum; its blank first entry keeps the rest in place.
 */
namespace Ravok.Game;

/// <summary>The console's page that moves tasks on.</summary>
public sealed class DebugUI_TaskSubInterface : Component
{
    /// <summary>By <see cref="Config.TaskType"/>.</summary>
    static readonly string[] typeNames =
    [
        "", "合成", "五合", "采集", "点击", "投喂奇迹", "使用万能石", "拥有", "获得", "收集资源", "解锁地块区域", "登录游戏", "累计登陆", "绑定账号", "商店领取免费礼盒",
        "商店购买物品", "领取每日任务最终奖励", "完成当前页签所有其他任务", "玩家等级", "招募", "修复废墟", "进攻次数", "赢得战斗", "加入公会", "获得三星胜利",
        "领取五星奖励", "开启战利品箱子",
    ];

    [Authored] public Dropdown taskTypeDropdown = null!;
    [Authored] public InputField unlockInput = null!;
    [Authored] public Button taskUpdateButton = null!, unlockMainTaskButton = null!, clearOrderButton = null!;

    protected override void OnCreated()
    {
        taskTypeDropdown.SetOptions(typeNames.Select(name => Literal.Of(name)));
        // The fourth option, for example, has index 3 and becomes task type 3.
        taskUpdateButton.Clicked += () => TaskMgr.UpdateTask_Debug((Config.TaskType)taskTypeDropdown.Value, 1);
        unlockMainTaskButton.Clicked += OnUnlockMainTaskButtonClick;
        clearOrderButton.Clicked += QZEngineCallNative.ClearTickets;
    }

    void OnUnlockMainTaskButtonClick()
    {
        // Empty text fails to parse as well and gets the same tip. The table is asked before
        // unlocking, so an unknown id does not reach TaskModel.
        if (!int.TryParse(unlockInput.Text, out int id)) AnimMgr.ShowThirdLevelTip(Literal.Of("需要输入正确的主线任务Id"));
        else if (TableDataMgr.Tables.Get<MainTaskTableData>(id) is null) AnimMgr.ShowThirdLevelTip(Literal.Of("主线任务数据表里面没有Id为{0}的任务", id));
        else TaskModel.UnlockMainTask_Debug(id);
    }
}
