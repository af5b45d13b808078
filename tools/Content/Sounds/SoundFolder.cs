/*
 * Bundles the sound recipes: when the bundle is built, each text file is played, encoded and added
 * as an asset with its .qoa file.
 */
namespace Ravok.Content;

/// <summary>content/sounds: short recipes, one a sound, that are played into files.</summary>
public static class SoundFolder
{
    public static Bundle Bundle(ContentFolder content)
    {
        string[] files = [.. content.Files("sounds", "*.txt")];
        return new("sounds", files, to =>
        {
            var played = new (string File, byte[] Bytes, float Seconds)[files.Length];
            // Each run writes only its own index, so no lock is needed, and the loop below adds
            // assets in the order of the files, whichever finishes first.
            Parallel.For(0, files.Length, i => played[i] = Play(files[i]));
            foreach ((string file, byte[] bytes, float seconds) in played)
            {
                string name = Path.GetFileNameWithoutExtension(file);
                to.Add(new()
                {
                    Name = name,
                    Kind = AssetKind.Sound,
                    Folder = "sounds",
                    Files = [name + ".qoa"],
                    Source = content.Relative(file),
                    Seconds = seconds
                });
                to.File(name + ".qoa", bytes);
            }
        })
        { Code = "tools/Content/Sounds" };
    }

    static (string File, byte[] Bytes, float Seconds) Play(string file)
    {
        (float[][] channels, int rate) = Recipe.Play(file);
        // Samples per channel over rate: 22050 at 44100 is 0.5 seconds. The cast avoids
        // whole-number division.
        return (file, QoaFile.Encode(channels, rate), channels[0].Length / (float)rate);
    }
}
