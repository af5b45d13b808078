namespace Ravok.Game;

/// <summary>Tells whoever has three parts and has never had a miracle what to do with them; opened with their table id.</summary>
public sealed class MergeOneMiracleUICtrl : MiracleDialog
{
    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!;

    /// <summary>The parts, and last the miracle.</summary>
    [Authored] public List<Image> pictures = [];

    protected override Transform Frame => panel;

    public override void OnCreate() => closeButton.Clicked += Close;

    public override void OnShow(object? param1)
    {
        Appear();
        int id = (int)param1!;
        foreach (Image picture in pictures) picture.Sprite = SpriteAtlasUtil.GetMapObjectSprite(picture == pictures[^1] ? id + 1 : id);
    }
}
