namespace Ravok.Content;

/// <summary>Looks for the pictures, templates and sounds that the tables name. Each is reported once, where it is first named.</summary>
public static class AssetCheck
{
    public static IEnumerable<Finding> Run(ContentFolder content)
    {
        HashSet<(string, string)> sprites =
        [
            .. from atlas in new ArtFolder(content).Atlases
            from file in atlas.Files
            select (atlas.Name.Contains("MapObject_") ? "MapObject_*" : atlas.Name, NameOf(file)),
        ];
        HashSet<string> templates = [.. new Packer(content).TemplateEntries(content.Files("templates", "*.xml")).Select(entry => entry.Name)];
        HashSet<string> sounds = [.. content.Files("sounds").Select(NameOf)];
        return from asset in TableCheck.AssetNames(content.Source).DistinctBy(asset => (asset.Reference.Kind, asset.Reference.Atlas, asset.Name))
            let isThere = asset.Reference.Kind switch
            {
                "sprite" => sprites.Contains((asset.Reference.Atlas, asset.Name)),
                "template" or "effect" => templates.Contains(asset.Name),
                "clip" => sounds.Contains(asset.Name),
                // Places in a scene and animations of a puppet exist only at play.
                _ => true,
            }
            where !isThere
            select asset.Missing;
    }

    static string NameOf(string file) => Path.GetFileNameWithoutExtension(file);
}
