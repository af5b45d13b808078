using System.Globalization;

namespace Ravok.Game;

/// <summary>What a nest of one level gives: how many things each time, and the chance of each.</summary>
public sealed class NestRewards : Component
{
    const int TextEachTime = 202000031;
    const float AllWeights = 10000, ItemScale = 0.95f, Cell = 92;
    const int MostInOneRow = 4;

    [Authored] public Label rewardListTextField = null!;
    [Authored] public WidgetRect rewardParent = null!;

    readonly List<CommonRewardItem> rewardItemList = [];

    /// <param name="mark">Sets the number off from the words around it.</param>
    public void Show(TapEventTableData row, Func<string, string> mark)
    {
        (float least, float most) = (row.outputCountA?.min ?? 0, row.outputCountA?.max ?? 0);
        rewardListTextField.SetText(TextEachTime, least == most ? StatBar.Number(most) : mark($"{StatBar.Number(least)}-{StatBar.Number(most)}"));

        ItemRate[] rewards = row.outputA ?? [];
        while (rewardItemList.Count < rewards.Length) rewardItemList.Add(NewItem());
        for (int i = 0; i < rewardItemList.Count; i++)
        {
            rewardItemList[i].Object.Active = i < rewards.Length;
            if (i < rewards.Length) Fill(rewardItemList[i], rewards[i]);
        }

        // A high nest has a dozen kinds of eggs: they stand in two rows, as large as there is room for.
        int rows = rewards.Length > MostInOneRow ? 2 : 1;
        Vector2 size = new Vector2(Math.Max(1, (rewards.Length + rows - 1) / rows), rows) * Cell, room = ((WidgetRect)rewardParent.Parent!).Size / size;
        rewardParent.SetSize(size);
        rewardParent.LocalScale = new(Math.Min(1, Math.Min(room.X, room.Y)));
    }

    public static string RestTime(TapEventTableData row) => ComUtil.ConverTimestampToCountdown3((int)(row.cooldown?.max ?? 0));

    static void Fill(CommonRewardItem item, ItemRate reward)
    {
        item.RefreshRewardItem(reward.id, 0);
        // A row of loot has no picture of its own; those of nests hold eggs.
        if (!ComUtil.IsSupplies(reward.id) && !TableDataMgr.TryGetSingleMapObjectTableData(reward.id, out _))
            item.icon.SetSpriteWithSize(SpriteAtlasUtil.LoadSprite("icon_egg", AtlasDef.BaseCamp), item.safeFrame.Size);
        item.countText.Object.Active = true;
        item.countText.Text = (reward.weights / AllWeights).ToString("0%", CultureInfo.InvariantCulture);
    }

    CommonRewardItem NewItem()
    {
        SceneObject item = Scenes.Clone(ResMgr.Load<SceneObject>(CommonRewardItem.GetCommonRewardItemTemplateName(QualityBoxSize.QualityBox_55))!);
        item.Transform.SetParent(rewardParent, keepWorld: false);
        item.Transform.LocalScale = new(ItemScale);
        return item.Get<CommonRewardItem>()!;
    }
}
