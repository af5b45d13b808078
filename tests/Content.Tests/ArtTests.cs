/*
 * Draws small SVG pictures into a temporary content folder and checks what becomes of them. One
 * test sends them through ArtFolder and Packer into a zip and reads the atlas back with
 * BundleReader; the other renders a picture directly with SvgPicture. xUnit makes a new instance
 * for each test, so each has a folder of its own, which Dispose deletes.
 */
using System.IO.Compression;
using Ravok.Engine;
using SkiaSharp;

namespace Ravok.Content;

public sealed class ArtTests : IDisposable
{
    readonly ContentFolder content = new(Directory.CreateTempSubdirectory("ravok-art-").FullName);

    public void Dispose() => Directory.Delete(content.Repository, recursive: true);

    /// <summary>
    /// The name may contain a folder, which is created on the way. The root text holds further
    /// attributes of the svg element, by default a view box of 40 by 20.
    /// </summary>
    void Draw(string name, string body, string root = "viewBox=\"0 0 40 20\"")
    {
        string file = Path.Combine(content.Source, "art", name + ".svg");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, $"""<svg xmlns="http://www.w3.org/2000/svg" {root}>{body}</svg>""");
    }

    [Fact]
    public void Sprites_of_an_atlas_keep_their_distance_and_carry_their_edges_on_and_those_of_one_object_have_a_page()
    {
        string[] colours = ["#ff0000", "#00ff00", "#0000ff"];
        // Thirty names start with fence, the others with 3, 4 or 5 from i / 10, ten of each. Sizes
        // differ, 10 x 8 for i = 0 and 17 x 19 for i = 1, and the 100 x 100 rectangle covers them
        // all.
        for (int i = 0; i < 60; i++)
            Draw(i < 30 ? $"Farm/fence_{i}" : $"Farm/{i / 10}_{i}", $"""<rect width="100" height="100" fill="{colours[i % 3]}"/>""",
                $"viewBox=\"0 0 {10 + i * 7 % 50} {8 + i * 11 % 40}\" data-border=\"3 1 2 4\"");
        string zip = Path.Combine(content.Repository, "farm.zip");
        Packer.Write(new ArtFolder(content).Bundles().Single(), zip, "");

        using ZipArchive archive = ZipFile.OpenRead(zip);
        AssetEntry atlas = BundleReader.Entries(archive).Single();
        SKBitmap[] pages = [.. atlas.Files.Select(file => SKBitmap.Decode(archive.GetEntry(file)!.Open()))];
        Assert.Equal(atlas.Pages, pages.Select(page => (page.Width, page.Height)));
        Assert.Equal(60, atlas.Sprites.Length);
        // Single fails on a page that mixes prefixes, and the sorted list allows one page for each
        // prefix.
        Assert.Equal(["3", "4", "5", "fence"],
            atlas.Sprites.GroupBy(sprite => sprite.Page).Select(page => page.Select(sprite => sprite.Name.Split('_')[0]).Distinct().Single()).Order());
        foreach (SpriteEntry sprite in atlas.Sprites)
        {
            int i = int.Parse(sprite.Name.Split('_')[1]);
            SKBitmap page = pages[sprite.Page];
            SKColor colour = SKColor.Parse(colours[i % 3]);
            // Sprites have twice the size of their view box: 17 x 19 becomes 34 x 38.
            Assert.Equal((2f * (10 + i * 7 % 50), 2f * (8 + i * 11 % 40)), (sprite.Area.Width, sprite.Area.Height));
            Assert.Equal(new(3, 1, 2, 4), sprite.Border);
            // Two pixels around it still have its own colour, whoever stands next to it.
            for (int x = (int)sprite.Area.X - 2; x < sprite.Area.XMax + 2; x++)
                for (int y = (int)sprite.Area.Y - 2; y < sprite.Area.YMax + 2; y++)
                    Assert.Equal(colour, page.GetPixel(x, y));
        }
    }

    [Fact]
    public void A_picture_takes_parts_from_others_with_their_own_colours()
    {
        // Both pictures call their gradient g, so a mix-up of the ids would show as a wrong
        // colour.
        Draw("parts/leaf",
            """<defs><linearGradient id="g"><stop stop-color="#00ff00"/></linearGradient></defs><rect id="blade" width="40" height="20" fill="url(#g)"/>""");
        Draw("Farm/bush",
            """<defs><linearGradient id="g"><stop stop-color="#ff0000"/>"""
            + """</linearGradient></defs><rect width="40" height="20" fill="url(#g)"/><use href="../parts/leaf.svg" x="20" y="5" width="20" height="10"/>""");
        using SKBitmap bush = SvgPicture.Load(Path.Combine(content.Source, "art", "Farm", "bush.svg")).Draw(1);
        // The leaf covers x from 20 to 40 and y from 5 to 15: the second point lies inside it, the
        // first to its left and the third above it.
        Assert.Equal(SKColors.Red, bush.GetPixel(10, 10));
        Assert.Equal(SKColors.Lime, bush.GetPixel(30, 10));
        Assert.Equal(SKColors.Red, bush.GetPixel(30, 2));
        Assert.Single(SvgPicture.UsedFiles(Path.Combine(content.Source, "art", "Farm", "bush.svg")));
    }
}
