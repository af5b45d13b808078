/*
 * Draws one card from its data and the model's current stake, and animates the creature on it.
 * Setting Data calls RefreshUI, which looks up the creature for kind and stake and greys a card
 * already won. Both animations go through Pop, which keeps a single sequence in pop; StopPop ends
 * it and restores the scale before a redraw, a new animation or disabling.
 */
using static Ravok.Game.ComUtil;

namespace Ravok.Game;

/// <summary>One card of the recruitment, with its creature at the level of the stake.</summary>
public sealed class RecruitmentUI_Item : Component
{
    static readonly Color taken = new(0.5f, 0.5f, 0.5f);

    [Authored] public Image card = null!;
    [Authored] public PuppetGraphic skeletonAnimation = null!, quality = null!;
    [Authored] public Label nameText = null!, levelText = null!, scoreRewardText = null!, alreayDrawText = null!;

    /// <summary>One for each stake.</summary>
    [Authored] public List<SceneObject> countMark = [];

    MapObjectTableData tableData = null!;
    Sequence? pop;

    /// <summary>
    /// Only assignment redraws: Reveal sets alreayDraw on the object itself, and the card turns
    /// grey with the RefreshUI that follows the animation.
    /// </summary>
    public RecuitmentItem Data
    {
        get;
        set
        {
            field = value;
            RefreshUI();
        }
    } = null!;

    public void RefreshUI()
    {
        int rate = RecruitmentSystemModel.curSelectRate;
        bool drawn = Data.alreayDraw;
        tableData = TableDataMgr.Tables.Need<MapObjectTableData>(RecruitRules.MonsterId(Data.type, rate));
        StopPop();
        skeletonAnimation.ShowMonster(tableData.id);
        skeletonAnimation.Color = card.Color = drawn ? taken : Color.White;
        card.Sprite = SpriteAtlasUtil.LoadSprite($"gain_new_object_bg_{tableData.rarity}", AtlasDef.Share);
        nameText.SetText(tableData.name);
        levelText.SetText(MonsterCard.TextLevel, tableData.level);
        scoreRewardText.Text = $"+{RecruitmentSystemModel.CurRateGetScoreValue}";
        alreayDrawText.Object.Active = drawn;
        nameText.Object.Active = quality.Object.Active = !drawn;
        quality.Puppet.Play(0, $"{tableData.rarity}", true);
        // Stakes count from 1 and marks from 0: stake 2 lights countMark[1]. A card already won
        // shows none.
        foreach ((int i, SceneObject mark) in countMark.Index()) mark.Active = !drawn && i == rate - 1;
    }

    /// <summary>The creature is new on this card.</summary>
    public void PlayRefreshAnimation() => Pop(4 * FT, (0.1f, 5), (1, 5));

    /// <summary>
    /// The callback carries the draw on: Reveal uses it to show the creature and unlock the
    /// buttons.
    /// </summary>
    public void PlayGetRewardAnimation(Action callback) => Pop(0.5f, (0.7f, 3), (1.2f, 5), (0.95f, 7), (1, 10)).OnComplete(callback);

    protected override void OnDisabled() => StopPop();

    /// <summary>
    /// The steps run one after the other once the delay is over, and scale the creature, not the
    /// card. Both callers end at 1, its normal size.
    /// </summary>
    Sequence Pop(float delay, params (float Scale, int Frames)[] steps)
    {
        StopPop();
        pop = Tweens.Sequence().AppendInterval(delay);
        foreach ((float scale, int frames) in steps) pop.Append(skeletonAnimation.Transform.ScaleTo(scale, frames * FT));
        return pop;
    }

    void StopPop()
    {
        // A killed sequence can leave the creature at any size between two steps, so the scale is
        // reset.
        pop?.Kill();
        skeletonAnimation.Transform.LocalScale = Vector3.One;
    }
}
