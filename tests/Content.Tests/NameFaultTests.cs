/*
 * Runs name checks over the project's real content, but with a list of assets that each test makes
 * up, and compares the findings as text. The expected lines therefore depend on the tables and
 * clips as they stand, and may need new examples when those change.
 */
using Ravok.Engine;

namespace Ravok.Content;

public sealed class NameFaultTests
{
    static string[] Find(params AssetEntry[] there) => Find(new NameFaults(), there);

    static string[] Find(ICheck check, params AssetEntry[] there) =>
        [.. check.Run(new(ContentFolder.Find(), new(there), null)).Select(f => f.ToString())];

    [Fact]
    public void Whatever_code_and_tables_ask_for_is_missed_until_it_is_there()
    {
        AssetEntry share = new()
        {
            Name = "Share",
            Kind = AssetKind.Atlas,
            Files = ["Share.png"],
            Sprites = [new("supplies_1", 0, default, default, default), new("ranking_2", 0, default, default, default)]
        };
        string[] missing = Find(share);
        Assert.Contains("content/art/Share: the game asks for the sprite supplies_3", missing);
        Assert.Contains("content/art/Explore: the game asks for the sprite explore_task_quality_2_101", missing);
        Assert.Contains("content/tables/SoundTableData.json:2: row 1, soundName: there is no clip sfx_bgm_battle", missing);
        // Because && binds tighter than ||, supplies_1 is ruled out only for Share, while
        // ranking_2 may not be reported anywhere.
        Assert.DoesNotContain(missing, m => m.EndsWith("sprite supplies_1") && m.StartsWith("content/art/Share:") || m.EndsWith("ranking_2"));
        // Exactly one finding for TowerTableData may name HitDust; a second one fails the test as
        // well.
        Assert.Single(missing, m => m.EndsWith("no effect HitDust") && m.Contains("TowerTableData"));
    }

    [Fact]
    public void Puppets_miss_the_pictures_that_are_not_there()
    {
        AssetEntry creatures = new()
        {
            Name = "Creatures",
            Kind = AssetKind.Atlas,
            Files = ["Creatures.png"],
            Sprites = [new("520102_head", 0, default, default, default)]
        };
        // The atlas has the head but not the body of 520102, so one clip serves for both the
        // present and the missing case.
        string[] missing = Find(new ClipFaults(), creatures);
        Assert.Contains("content/clips/520102.json: shows the picture Creatures/520102_body, which does not exist", missing);
        Assert.DoesNotContain(missing, m => m.Contains("520102_head"));
    }
}
