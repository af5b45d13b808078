/*
 * Reads the clip files in two passes. The first parses them and reports those that fail; the
 * second compares the names in the parsed ones with the other clip files and with the pictures in
 * the art folder, so nothing needs to be packed.
 */
namespace Ravok.Content;

/// <summary>Clip files that cannot be read, and names of pictures and shared files in them that do not exist.</summary>
static class ClipCheck
{
    public static IEnumerable<Finding> Run(ContentFolder content)
    {
        Dictionary<string, (string File, PuppetData Data)> puppets = [];
        foreach (string file in content.Files("clips", "*.json"))
        {
            string name = Path.GetFileNameWithoutExtension(file), shown = content.Relative(file);
            PuppetData? data = null;
            // Carried out of the try block, because C# allows no yield return in a catch.
            Finding? fault = null;
            try
            {
                data = PuppetData.Parse(name, File.ReadAllText(file));
            }
            catch (FormatException e)
            {
                fault = new(shown, 0, e.Message);
            }
            if (fault is not null) yield return fault;
            if (data is not null) puppets[name] = (shown, data);
        }
        // Written as "atlas/picture", the form in which the clips name them.
        HashSet<string> sprites = [.. new ArtFolder(content).Atlases.SelectMany(a => a.Files.Select(f => $"{a.Name}/{Path.GetFileNameWithoutExtension(f)}"))];
        // Waits until all files are read, since a file may share the clips of one that comes
        // later.
        foreach ((string file, PuppetData data) in puppets.Values)
        {
            foreach (string name in data.SharedNames.Where(n => !puppets.ContainsKey(n)))
                yield return new(file, 0, $"uses the clips of {name}, which has no file");
            foreach (string sprite in data.SpriteNames.Where(s => !sprites.Contains(s)))
                yield return new(file, 0, $"shows the picture {sprite}, which does not exist");
        }
    }
}
