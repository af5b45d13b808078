namespace Ravok.Game;

/// <summary>The look of the tabs that the chat and the friends' window share.</summary>
static class SocialTabs
{
    static readonly Color ChosenBack = ColorUtil.ParseHexString("DBCDB7"), OtherBack = ColorUtil.ParseHexString("B29976");
    static readonly Color ChosenInk = ColorUtil.ParseHexString("7D5526"), OtherInk = ColorUtil.ParseHexString("89653B");

    public static void SetButtonTipImageSprite(Button tab, bool chosen, params ReadOnlySpan<Label> labels)
    {
        tab.Object.Child("Content")!.Get<Image>()!.Color = chosen ? ChosenBack : OtherBack;
        foreach (Label label in labels) label.Color = chosen ? ChosenInk : OtherInk;
    }
}
