/*
 * Checks two pages of the debug console against a running board: the green screen and the battle
 * replay. The constructor clones the console and switches on its panel and pages before it opens a
 * small board, and Page then finds the one component of a given kind below the console.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>The developers' console over a board.</summary>
public sealed class ConsoleTests : PlayTest
{
    readonly SceneObject console;

    public ConsoleTests()
    {
        console = Scenes.Clone(Assets.Load<SceneObject>("DebugUIEngine")!);
        DebugUI.Instance!.panel.Active = true;
        foreach (Transform page in DebugUI.Instance.content.Transform.Children) page.Object.Active = true;
        Open("__", "__");
    }

    [Fact]
    public void Green_stays_free_of_water_on_every_board()
    {
        Toggle green = Page<DebugUI_VisualBranchInterface>().greenScreenToggle;
        green.IsOn = true;
        Assert.False(Loader.background.Active);

        VisitMergeSceneLoader visited = NewLoader<VisitMergeSceneLoader>();
        Load(visited, Cells("__"));
        Loader.UnbindFromMapMgr();
        // The switch was set before this loader was bound, so binding must apply it too, not only
        // the click.
        visited.BindToMapMgr();
        Assert.False(visited.background.Active);
        green.IsOn = false;
        Assert.True(visited.background.Active);
    }

    [Fact]
    public void A_battle_that_comes_late_leaves_the_player_where_he_has_gone()
    {
        using Peer server = new(request =>
            Peer.Reply(request, new Network.GetFightHistoryResponse { History = new() { Defender = new(), DefensiveData = new() } }));
        Join(server);
        DebugUI_CombatSubInterface page = Page<DebugUI_CombatSubInterface>();
        page.battleReplayInput.Text = "7";
        page.battleReplayButton.Clicked!();
        // The player leaves before the answer is handled; that order is the case under test.
        GameMgr.CurrentState = GameState.DefensiveScene;
        Until(() => !server.Requests.IsEmpty && GameNetMgr.Unhandled == 0, "answered");
        // One more step gives anything that the answer set off a chance to run before the state is
        // read.
        Loop.Step();
        Assert.Equal(GameState.DefensiveScene, GameMgr.CurrentState);
    }

    T Page<T>() where T : Component => console.AllBelow<T>().Single();
}
