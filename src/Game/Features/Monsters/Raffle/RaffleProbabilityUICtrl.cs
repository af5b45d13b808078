/*
 * Lists the creatures of the chosen raffle with their chances, highest id first, built anew at
 * each showing; the close button plays the hiding animation, whose end hides the window.
 */
namespace Ravok.Game;

/// <summary>The odds of the chosen raffle.</summary>
public sealed class RaffleProbabilityUICtrl : UIBase
{
    [Authored] public Transform panel = null!, odds = null!;
    [Authored] public Button closeButton = null!;

    public override void OnCreate() => closeButton.Clicked += () =>
        panel.PlayUIAnimation(UIAnimationEnum.Hide, UIAnimationDirEnum.Center, 0.1f, true).OnUIComplete(UIMgr.HideUI<RaffleProbabilityUICtrl>);

    public override void OnShow()
    {
        panel.PlayUIAnimation(UIAnimationEnum.Appear);
        // Without this, the rows of an earlier showing would stay beside the new ones.
        odds.ClearChildren();
        SceneObject template = ResMgr.Load<SceneObject>(nameof(RaffleProbabilityItem))!;
        foreach ((MonsterTableData monster, float chance) in RaffleModel.GetHeroDrawProbability().OrderByDescending(entry => entry.Monster.id))
            Scenes.Clone(template, odds).Get<RaffleProbabilityItem>()!.Init(monster.id, chance);
    }
}
