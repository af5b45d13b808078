using System.Numerics;
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;

namespace Ravok.Drive;

// Brings three or five of a kind together and drops the last one on them.
sealed partial class Villager
{
    const string NothingHappened = "dropped on the others, and nothing happened";

    const int StepsOfDrag = 3;

    /// <summary>Until then he merges nothing into a building for which he found no site.</summary>
    float crampedUntil;

    string? Merge()
    {
        IEnumerable<List<MapObject>> kinds = Things
            .Where(thing => thing is { CanDrag: true, CanMerge: true, Data: { IsHaveMergeEvent: true, IsMSSyntheticStone: false } }
                && !MapMgr.IsBought(thing))
            .GroupBy(thing => thing.Data.Id).Where(kind => kind.Count() >= EnoughOf(kind.First().Data)).OrderByDescending(kind => kind.Count())
            .Where(kind => Diary.Now >= crampedUntil || !MapMgr.CheckTheSizeChangedAfterMerge(kind.Key))
            .Select(kind => kind.Where(thing => thing.Data?.Id == kind.Key && PartInView(thing) is not null).ToList())
            .Where(kind => kind.Count >= MapMgr.MERGE_NEED_COUNT);
        foreach (List<MapObject> kind in kinds)
        {
            (int id, int size) = (kind[0].Data.Id, kind.Count >= 5 ? 5 : 3);
            if (Try($"merge {size} × {NameOf(kind[0].Data)}", () => Merge(kind, size)) is { } merged) return merged;
            if (UIMgr.CurrentUI is MergeMiracleDisPlayUI) return ClearSite(TableDataMgr.GetSingleMapObjectTableData(id + 1)!);
        }

        return null;
    }

    /// <summary>Five are the better bargain. He settles for three when room is short, for eggs, and for what he has never had.</summary>
    static int EnoughOf(MapObjectGameData kind) =>
        kind is { IsSecondaryMiracle: true } or { IsSecondaryGreatRuins: true } && MapMgr.IsExitUpgradeMapObject(kind.Id) ? int.MaxValue
        : !isVisiting || Room < Roomy || MapMgr.IsMonsterEgg(kind.Id) || !MuseumModel.IsUnlocked(kind.Id + 1) ? MapMgr.MERGE_NEED_COUNT : 5;

    /// <summary>Something may come between him and the first drop, such as a window that opens; then he tries once more.</summary>
    bool Merge(List<MapObject> kind, int size) => MergeOnce(kind, size) || (reason == NothingHappened && MergeOnce(kind, size));

    bool MergeOnce(List<MapObject> kind, int size)
    {
        MapObjectGameData[] before = [.. kind.Select(thing => thing.Data)];
        MapObject heart = kind.MinBy(thing => kind.Select(other => Distance(thing.StaticPos, other.StaticPos)).Order().Take(size).Sum())!;
        for (int tries = size + 2; tries > 0; tries--)
        {
            // Carried past its kin, one may merge on the way.
            if (HasMerged()) return true;
            List<MapObject> group = Group(heart, kind);
            List<MapObject> strangers = [.. kind.Except(group).OrderBy(thing => Distance(thing.StaticPos, heart.StaticPos))];
            if (group.Count >= size)
            {
                // They touch already: one goes on a neighbour that touches others. Without one from the middle the rest might fall apart.
                foreach (MapObject end in group.OrderBy(one => group.Count(other => Touches(one, other))))
                    foreach (MapObject neighbour in group)
                        if (end != neighbour && MapMgr.CheckCanMergeNoShowTip(end, MapMgr.GetMapGrid(neighbour.StaticPos)!) && Drag(end, neighbour.StaticPos))
                            return IsGone();
                return false;
            }

            if (strangers.Count == 0) return Fail("they don't hang together");
            if (group.Count == size - 1) return Drag(strangers[0], heart.StaticPos) && IsGone();

            if (PlaceBeside(group, strangers[0]) is not { } place) return Fail("no place beside the others");
            if (!Drag(strangers[0], place)) return false;
        }

        return Fail("they never came together");

        bool IsGone()
        {
            Pass(1);
            return HasMerged() || Fail(NothingHappened);
        }

        // Kin out of sight may have taken part in place of one of these.
        bool HasMerged() => kind.Where((thing, i) => thing.Data != before[i]).Any();
    }

    /// <summary>The game has said that a building finds no room: he carries small things off the square that has fewest.</summary>
    string? ClearSite(MapObjectTableData building)
    {
        GoHome();
        List<MapGrid>? site = MapMgr.MapGrids.Cast<MapGrid>().Select(corner => corner.Data.Point)
            .Where(corner => MapMgr.CheckAreaIntheBoundary(corner, new(building.area[0], building.area[1])))
            .Select(corner => MapMgr.GetMapGridsByPointAndArea(corner, new(building.area[0], building.area[1])).ToList())
            .Where(cells => cells.TrueForAll(cell => cell is { Land: not null, Data.state: MapGridState.Unlocked }
                && cell.Entity is null or { CanDrag: true, Data.Area: { x: 1, y: 1 } }))
            .MinBy(cells => cells.Count(cell => cell.Entity is not null));
        List<MapObject> inTheWay = [.. site?.Select(cell => cell.Entity).OfType<MapObject>() ?? []];
        foreach (MapObject thing in inTheWay)
            if (MapMgr.currentSceneMapLoad.emptyGridList.Except(site!).MinBy(cell => Distance(cell.Data.Point, thing.StaticPos)) is { } free)
                Drag(thing, free.Data.Point);
        if (inTheWay.Count > 0 && site!.TrueForAll(cell => cell.Entity is null)) return "clear a site";
        diary.Failed($"clear a site for {building.standbyName}");
        crampedUntil = Diary.Now + Round / 4;
        return null;
    }

    /// <summary>All of the kind that hang together with one of them.</summary>
    static List<MapObject> Group(MapObject heart, List<MapObject> kind)
    {
        List<MapObject> group = [heart];
        for (int i = 0; i < group.Count; i++) group.AddRange(kind.Where(other => !group.Contains(other) && Touches(group[i], other)));
        return group;
    }

    static bool Touches(MapObject one, MapObject other) =>
        one.StaticMapGridList.Exists(
            cell => cell.Data.Point.Surrounded4List.Exists(beside => other.StaticMapGridList.Exists(grid => grid.Data.Point == beside)));

    /// <summary>A free cell beside the group; else one whose owner will step aside.</summary>
    static Point? PlaceBeside(List<MapObject> group, MapObject comer)
    {
        Point area = comer.Data.Area;
        IEnumerable<Point> around = group.SelectMany(member => member.StaticMapGridList).SelectMany(cell => cell.Data.Point.Surrounded4List)
            .Select(cell => new Point(cell.x < group[0].StaticPos.x ? cell.x - area.x + 1 : cell.x,
                cell.y < group[0].StaticPos.y ? cell.y - area.y + 1 : cell.y)).Distinct();
        List<(Point Cell, int Cost)> places = [];
        foreach (Point cell in around)
        {
            int cost = Distance(cell, comer.StaticPos);
            bool fits = true;
            for (int x = 0; x < area.x; x++)
            {
                for (int y = 0; y < area.y; y++)
                {
                    if (MapMgr.GetMapGrid(cell.x + x, cell.y + y) is not { Land: not null, Data.state: MapGridState.Unlocked } grid) fits = false;
                    else if (grid.Entity is { } there && there != comer)
                    {
                        fits &= there is { CanDrag: true, IsCanBeSelected: true, Data.Area: { x: 1, y: 1 } } && !group.Contains(there);
                        cost += 10;
                    }
                }
            }

            if (fits) places.Add((cell, cost));
        }

        return places.Count > 0 ? places.MinBy(place => place.Cost).Cell : null;
    }

    /// <summary>A way longer than the screen goes by free cells in between.</summary>
    bool Drag(MapObject held, Point to)
    {
        MapObjectGameData data = held.Data;
        for (int legs = 6; legs > 0 && held.Data == data && held.CanOperation; legs--)
        {
            Point home = held.StaticPos;
            if (Carry(held, to)) return true;
            MapObjectTableData row = data.BasicTableData!;
            List<MapGrid> room = [];
            bool isNearer = false;
            for (int part = 2; part <= 4 && !isNearer; part++)
            {
                Point middle = new(home.x + (to.x - home.x) / part, home.y + (to.y - home.y) / part);
                isNearer = MapMgr.GetCanBePlaceGrids(middle, row, room)
                    && Distance(room[0].Data.Point, to) < Distance(home, to) && Carry(held, room[0].Data.Point);
            }

            if (!isNearer || held.StaticPos == home) return false;
        }

        return Fail("the way is too long");
    }

    /// <summary>False when the screen can't show both ends of the way.</summary>
    bool Carry(MapObject held, Point to)
    {
        Vector3 target = MapMgr.GetGridPostion_Center(to);
        LookAt(held.LogicPosition, target);
        if (PartInView(held) is not { } grip) return Fail("it is hidden behind others");
        // A large object is led by the place where it was taken, a small one hangs below the finger.
        if (held.Data.Area != Point.one) target += grip - MapMgr.GetGridPostion_Center(held.StaticPos);
        if (!IsInView(grip) || !IsInView(target)) return Fail("the way is off the screen or under a window");
        Play(hands.Carry(GameDoor.PointOf(grip), GameDoor.PointOf(target), StepsOfDrag), WaitingRate);
        Play(hands.LetGo());
        Pass(0.4f);
        return true;
    }

    /// <summary>Not at the very edge, and not under a button.</summary>
    static bool IsInView(Vector3 place)
    {
        Camera camera = ScreenGestureTool.Instance.MapCamera;
        Vector2 point = GameDoor.PointOf(place);
        return point / new Vector2(camera.PixelWidth, camera.PixelHeight) is { X: > 0.05f and < 0.95f, Y: > 0.08f and < 0.92f }
            && !PointerRouter.IsOver(point, ~0);
    }

    static int Distance(Point a, Point b) => Math.Abs(a.x - b.x) + Math.Abs(a.y - b.y);
}
