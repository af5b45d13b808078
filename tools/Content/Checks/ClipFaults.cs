/*
 * Parses the clip files and then checks the names in them against the packed content. The second
 * loop starts only when the names of all clip files are known, because a file may refer to a later
 * one.
 */
namespace Ravok.Content;

/// <summary>Clip files that cannot be read, and names of pictures and shared files in them that do not exist.</summary>
public sealed class ClipFaults : ICheck
{
    public IEnumerable<Finding> Run(Inspected inspected)
    {
        HashSet<string> files = [];
        List<(string File, PuppetData Data)> puppets = [];
        foreach (string file in inspected.Content.Files("clips", "*.json"))
        {
            string name = Path.GetFileNameWithoutExtension(file), shown = inspected.Content.Relative(file);
            // Noted before parsing, so that a file which can't be read still counts as there for
            // those that share its clips.
            files.Add(name);
            // Keeps the fault until after the try statement, as a catch can't hold a yield return.
            Finding? fault = null;
            try
            {
                puppets.Add((shown, PuppetData.Parse(name, File.ReadAllText(file))));
            }
            catch (FormatException e)
            {
                fault = new(shown, 0, e.Message);
            }
            if (fault is not null) yield return fault;
        }

        foreach ((string file, PuppetData data) in puppets)
        {
            foreach (string name in data.SharedNames.Where(name => !files.Contains(name)))
                yield return new(file, 0, $"uses the clips of {name}, which has no file");
            foreach (string sprite in data.SpriteNames.Where(sprite => !Exists(sprite, inspected.Names)))
                yield return new(file, 0, $"shows the picture {sprite}, which does not exist");
        }
    }

    /// <summary>
    /// Exactly one slash means a sprite in an atlas; any other form is looked up whole as a
    /// picture.
    /// </summary>
    static bool Exists(string sprite, AssetNames names) =>
        sprite.Split('/') is [var atlas, var name] ? names.HaveSprite(atlas, name) : names.Have(AssetKind.Picture, sprite);
}
