namespace Ravok.Game;

/// <summary>The atlases that templates may take their pictures from, as a list of names to choose in.</summary>
public class DefaultAtlasSet : Component
{
    [Authored] public List<AtlasFormation> atlasFormationList = [];
    [Authored] public List<string> atlasNameList = [];
    [Authored] public bool showList;

    public List<string> AtlasNameList => atlasNameList;

    public void UpdateAtlasNameList()
    {
        atlasNameList.Clear();
        atlasNameList.AddRange(atlasFormationList.Where(IsListed).Select(formation => formation.atlasName));
    }

    /// <summary>An unknown name chooses the first.</summary>
    public int GetChoiceIndex(string name) => Math.Max(0, atlasNameList.IndexOf(name));

    public void AddAtlas(string name)
    {
        atlasFormationList.Add(new() { mAtlasName = name });
        UpdateAtlasNameList();
    }

    protected virtual bool IsListed(AtlasFormation formation) => true;
}

/// <summary>The same for tiles, which can only use an atlas that is loaded.</summary>
public sealed class SpriteAtlasMakerTemplateAndTile : DefaultAtlasSet
{
    protected override bool IsListed(AtlasFormation formation) => formation.atlas is not null;
}
