namespace Ravok.Game;

/// <summary>Tells that parts would merge into a miracle for which there is no room; opened with the miracle's table id.</summary>
public sealed class MergeMiracleDisPlayUI : UIBase
{
    static readonly Vector2 size1 = new(100, 100), size2 = new(200, 168);

    [Authored] public Transform panel = null!;
    [Authored] public Button okButton = null!;

    /// <summary>Holds the pictures: the parts, and last the miracle.</summary>
    [Authored] public Transform iconTransform = null!;

    int id;

    public override void OnCreate() => okButton.Clicked += OnButtonClick;

    public override void OnShow(object? param1)
    {
        if (param1 is int shown) id = shown;
        panel.Appear();
        RefreshUI();
    }

    public void RefreshUI()
    {
        List<Image> pictures = iconTransform.Object.AllBelow<Image>();
        foreach (Image part in pictures.SkipLast(1)) part.SetSpriteWithSize(SpriteAtlasUtil.GetMapObjectSprite(id - 1), size1);
        pictures[^1].SetSpriteWithSize(SpriteAtlasUtil.GetMapObjectSprite(id), size2);
    }

    void OnButtonClick() => this.Close(panel);
}
