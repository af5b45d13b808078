/*
 * Checks the marks drawn on the ground of the defence base: range rings, coloured areas, marked
 * cells and the zones where landing is barred. The constructor lays a free field of ten by ten
 * cells, and the tests then ask PoolMgr_OutLine or MapMgr for marks and look up what the scenes
 * show. Marks come from a pool and are used again, so the tests also watch that they vanish on
 * recycling and keep nothing of their former use.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>What lies below objects and cells of the defence base.</summary>
public sealed class OutlineTests : PlayTest
{
    const int Bow = 410104, Catapult = 410204, Sentry = 430101, Soldier = 520202, Trap = 420302;

    /// <summary>
    /// Tables and game state are in place before the board is loaded, and binding it to MapMgr
    /// comes last, so that Put works in the tests.
    /// </summary>
    public OutlineTests()
    {
        TableDataMgr.Initialize();
        GameMgr.CurrentState = GameState.DefensiveScene;
        DefensiveSceneLoader camp = NewLoader<DefensiveSceneLoader>();
        Load(camp, Cells([.. Enumerable.Repeat("__________", 10)]));
        camp.BindToMapMgr();
    }

    static List<MapObjectOutline> Outlines => Shown<MapObjectOutline>();
    static List<RangeOutLine> Rings => Shown<RangeOutLine>();

    /// <summary>
    /// Searches the scenes anew at each call, so a mark that has gone back to the pool is no longer
    /// in the list.
    /// </summary>
    static List<T> Shown<T>() where T : Component => Scenes.FindComponents<T>();

    [Fact]
    public void Rings_of_defences_outlast_other_outlines_only_while_they_are_switched_on()
    {
        Put(Bow, 1, 1);
        Put(Catapult, 4, 1);
        Put(Trap, 7, 1);
        MapObject sentry = Put(Sentry, 1, 6);
        Loop.Step();
        MapMgr.ShowOrHideAllAttackRangeOutLine(true);
        // Four defences give three rings, because a sentry tower has none until a monster is
        // mounted on it.
        Assert.Equal(3, Rings.Count);
        sentry.Data.SentryTowerMountMonsterId = Soldier;
        MapMgr.ShowOrHideAllAttackRangeOutLine(true);
        // Switching on a second time adds the missing ring and does not double the other three.
        Assert.Equal(4, Rings.Count);

        PoolMgr_OutLine.GetClickOutline();
        MapObjectOutline hint = PoolMgr_OutLine.GetMergeTipOutLine();
        PoolMgr_OutLine.RecycleAllOutline();
        Assert.Equal(4, Rings.Count);
        // Recycling takes the click outline away but spares the merge hint along with the rings.
        Assert.Equal([hint], Outlines);
        MapMgr.ShowOrHideAllAttackRangeOutLine(false);
        Assert.Empty(Rings);
    }

    [Fact]
    public void Coloured_ground_reaches_as_far_as_the_defence_does()
    {
        MapObjectOutline monster = PoolMgr_OutLine.GetBombOutline();
        monster.InitMonsterBattleRange(0, 3, 1.5f);
        // Widths are twice the radii passed in: 2 * 3 = 6 and 2 * 1.5 = 3.
        Assert.Equal((6, 3), (monster.range1.Bounds.Width, monster.range2.Bounds.Width));
        // The next one to get it sees nothing of that.
        PoolMgr_OutLine.RecycleBombLine();
        MapObjectOutline cell = PoolMgr_OutLine.GetDragOutline();
        Assert.Same(monster, cell);
        cell.Init(MapGridState.Unlocked);
        Assert.False(cell.range2.Object.Active);
        // The picture is back at its own size, so no scale is left over from the monster's range.
        Assert.Equal(cell.range1.Sprite!.Size.X / 100, cell.range1.Bounds.Width, 0.001f);
        PoolMgr_OutLine.RecycleAllOutline();

        MapObject catapult = Put(Catapult, 4, 1);
        PoolMgr_OutLine.GetDefenceOutLine(catapult);
        // Two outlines are expected, the outer reach first and the inner radius second; half the
        // width is the radius.
        Assert.Equal([catapult.Data.TowerTableData!.attackDistance, catapult.Data.TowerTableData.innerRadius],
            Outlines.Select(outline => outline.range1.Bounds.Width / 2.0));
    }

    [Fact]
    public void A_cell_marked_anew_keeps_the_later_mark()
    {
        Point cell = new(2, 2);
        PoolMgr_OutLine.HideEditorOutlineAfterDelay(cell, 1);
        Loop.Advance(0.8f);
        MapObjectOutline second = PoolMgr_OutLine.HideEditorOutlineAfterDelay(cell, 1);
        // 1.6 seconds after the first mark its own second is over, but the later one lasts until
        // 1.8. At 2.0 both are gone.
        Loop.Advance(0.8f);
        Assert.Equal([second], Outlines);
        Loop.Advance(0.4f);
        Assert.Empty(Outlines);
    }

    [Fact]
    public void Cells_where_nobody_may_land_join_into_areas_with_one_border()
    {
        Put(Bow, 1, 1);
        Put(Bow, 4, 1);
        Put(Trap, 7, 7);
        MapMgr.ShowAllTerrain();
        // The zones of the two bows form one block of 7 by 4 cells, and the trap adds nothing to
        // it.
        Assert.Equal(7 * 4, MapMgr.battleIgnoreGridList.Count);
        MapMgr.ShowBattleIgnoreGrid(0);
        List<SpriteRenderer> pictures = [.. Shown<BattleIgnoreOutline>()
            .SelectMany(cell => cell.Object.AllBelow<SpriteRenderer>()).Where(picture => picture.Enabled)];
        // The border has as many pieces as the block has outer edges, 2 * (7 + 4) = 22. A line
        // between the two zones would raise the number.
        Assert.Equal((7 * 4, 2 * (7 + 4)), (pictures.Count(picture => picture.Name == "ground"), pictures.Count(picture => picture.Name != "ground")));
        MapMgr.HideBattleIgnoreGrid();
        Assert.Empty(Shown<BattleIgnoreOutline>());
    }
}
