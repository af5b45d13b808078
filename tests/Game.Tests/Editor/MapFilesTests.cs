/*
 * Checks the tools that write maps and effects to files. One small map is exported in four forms,
 * and each is read back or compared with the same two cells. The other tests cover replacing
 * several files as one step and cutting an effect out of a picture of it. The map is shared and
 * must not be changed; the temporary folder belongs to one test and is deleted after it.
 */
using System.Text;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class MapFilesTests : IDisposable
{
    /// <summary>
    /// One cell with bare land and one with all fields set, so that both defaults and values are
    /// seen in the exports.
    /// </summary>
    static readonly MapRawData map = new()
    {
        width = 4,
        height = 8,
        dataList = [new() { x = 3, y = 6, land = 620502 }, new() { x = 3, y = 7, land = 620502, entity = 430101, od = 1307, forest = 620401, lockId = 101 }],
        stList = [new() { x = 3, y = 7, monsterId = 520102 }],
    };

    readonly string folder = Directory.CreateTempSubdirectory("ravok-maps-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Every_form_tells_of_the_same_cells()
    {
        MapRawData read = MapRawData.Read(Encoding.UTF8.GetString(MapFiles.Layout(map)));
        Assert.Equivalent((map.dataList, map.stList), (read.dataList, read.stList), strict: true);
        Assert.EndsWith(
            """{"x":3,"y":7,"land":620502,"entity":430101,"forest":620401,"clound":0,"od":1307,"lockId":101}""" + Environment.NewLine,
            Encoding.UTF8.GetString(MapFiles.CellLines(map)));

        Data.CampData camp = Data.CampData.Parser.ParseFrom(MapFiles.CampData(map));
        // Grid keys are x * 1000 + y, so 3006 is the bare cell, whose entity id must be 0.
        Assert.Equal((8u, 0u, 430101u, 1307u),
            (camp.MapSize.Height, camp.GridData.Grid[3006].Entity.Id, camp.GridData.Grid[3007].Entity.Id, camp.GridData.Grid[3007].Entity.OnlyId));
        Data.DefensiveGridData defence = Data.DefensiveData.Parser.ParseFrom(MapFiles.FightData(map)).GridData;
        // The map's only lock is 101, and 100 comes out as the area already unlocked.
        Assert.Equal((100u, 0u, 1307u), (defence.UnlockFoggyId, defence.GridMap[3006].Id, defence.GridMap[3007].OnlyId));
    }

    [Fact]
    public void A_file_that_cannot_be_written_leaves_all_as_they_were()
    {
        string first = Path.Combine(folder, "first");
        File.WriteAllText(first, "old");
        // The second path lies below an existing file, so it cannot be created. The first, though
        // writable, must keep its old text.
        Assert.ThrowsAny<IOException>(() => MapFiles.Replace((first, [1]), (Path.Combine(first, "below a file"), [2])));
        Assert.Equal("old", File.ReadAllText(first));
    }

    [Fact]
    public void An_exported_effect_is_as_opaque_as_it_hides_its_backgrounds()
    {
        // Nothing, a solid pixel and a faint one over black; the same over white; the column that an odd screen has too many.
        byte[] frame = [0, 0, 0, 255, 9, 8, 7, 255, 50, 0, 0, 255, 255, 255, 255, 255, 9, 8, 7, 255, 205, 155, 155, 255, 1, 1, 1, 1];
        // Opacity is 255 less the difference between the two backgrounds. The faint pixel has 155
        // over white and 0 over black, hence 100; its colour is taken from the black side.
        Assert.Equal([0, 0, 0, 0, 9, 8, 7, 255, 50, 0, 0, 100], ParticleExporter.Cut(frame, 7, 1));
    }
}
