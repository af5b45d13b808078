namespace Ravok.Game;

/// <summary>Tells that parts would merge into a miracle for which there is no room; opened with the miracle's table id.</summary>
public sealed class MergeMiracleDisPlayUI : UIBase
{
    static readonly Vector2 size1 = new(100, 100), size2 = new(200, 168);

    [Authored] public Transform panel = null!;
    [Authored] public Label titleText = null!, mergeText = null!, describeText = null!, okButtonText = null!, tipText = null!;
    [Authored] public Button okButton = null!;

    /// <summary>Holds the pictures: the parts, and last the miracle.</summary>
    [Authored] public Transform iconTransform = null!;

    int id;

    public override void OnCreate()
    {
        titleText.SetText(228000023);
        describeText.SetText(228000024);
        okButtonText.SetText(228000025);
        tipText.SetText(228000026);
        mergeText.SetText(228000025);
        okButton.Clicked += OnButtonClick;
    }

    public override void OnShow(object? param1)
    {
        id = param1 as int? ?? id;
        panel.PlayUIAnimation(UIAnimationEnum.Appear);
        RefreshUI();
    }

    public void RefreshUI()
    {
        List<Image> pictures = iconTransform.Object.AllBelow<Image>();
        foreach (Image part in pictures.SkipLast(1)) part.SetSpriteWithSize(SpriteAtlasUtil.GetMapObjectSprite(id - 1), size1);
        pictures[^1].SetSpriteWithSize(SpriteAtlasUtil.GetMapObjectSprite(id), size2);
    }

    void OnButtonClick() => panel.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(() => UIMgr.HideUI(this));
}
