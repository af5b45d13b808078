using Ravok.Engine;

namespace Ravok.Content;

public sealed class NameFaultTests
{
    static string[] Find(params AssetEntry[] there) => [.. new NameFaults().Run(new(ContentFolder.Find(), new(there), null)).Select(f => f.ToString())];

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
        Assert.DoesNotContain(missing, m => m.EndsWith("sprite supplies_1") && m.StartsWith("content/art/Share:") || m.EndsWith("ranking_2"));
        Assert.Single(missing, m => m.EndsWith("no effect HitDust") && m.Contains("TowerTableData"));
    }
}
