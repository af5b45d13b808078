using System.Numerics;
using System.Text.RegularExpressions;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

/// <summary>What a tired tester overlooks in a picture.</summary>
static partial class Eyes
{
    /// <summary>Canvas units that nobody notices.</summary>
    const float Slack = 4;

    /// <summary>A line is higher than its letters: this share of the font's size may stand out above and below.</summary>
    const float LineAir = 0.35f;

    /// <summary>A language is offered in its own script.</summary>
    const string ChineseByItsOwnName = "中文";

    public static List<string> FaultsOfTexts(bool english) =>
        [.. from label in Shown<Label>() where label.Text.Length > 0 from fault in Of(label, english) select $"{PathOf(label)} {fault}: \"{label.Text}\""];

    /// <summary>What may also be a moment of an animation.</summary>
    public static List<string> FaultsOfPlaces() =>
    [
        .. from label in Shown<Label>()
           where label.Text.Length > 0
           let panel = PanelOf(label)
           where panel is not null && Straddles(InWorld(label.Rect, Ink(label)), InWorld(panel.Rect, panel.Rect.LocalRect))
           select $"{PathOf(label)} leaves {panel.Name}: \"{label.Text}\"",
        .. OverTitles(),
        .. from image in Shown<Image>() where LacksSprite(image) select $"{PathOf(image)} has no sprite",
        .. from image in Shown<Image>() where image.Get<Button>() is { Interactable: true }
            && IsOffScreen(image) select $"{PathOf(image)} is outside the screen",
        .. from image in Shown<Image>() where LetsClicksThrough(image) select $"{PathOf(image)} lets clicks through to the board",
        .. from image in Shown<Image>() where IsFalseButton(image) select $"{PathOf(image)} looks like a button and is none",
        .. from picture in Scenes.FindComponents<SpriteRenderer>()
           where picture.ActiveAndEnabled && picture.Sprite?.Name.EndsWith("stand_in") == true
           select $"{PathOf(picture)} has no sprite",
    ];

    /// <summary>Words that lie on the title of their own frame. Its shadow has the same words, and a list's end hides what scrolls beneath it.</summary>
    static IEnumerable<string> OverTitles() =>
        from title in Shown<Label>()
        where title.Text.Length > 0 && title.Name.Contains("title", StringComparison.OrdinalIgnoreCase)
        let place = InWorld(title.Rect, Ink(title))
        let frame = Above(title).Append(title.Object).Take(2).Last()
        from label in Shown<Label>()
        where label != title && label.Text.Length > 0 && label.Text != title.Text && Above(label).Contains(frame)
            && label.Object.GetAbove<Viewport>() == title.Object.GetAbove<Viewport>() && Overlap(place, InWorld(label.Rect, Ink(label)))
        select $"{PathOf(label)} lies on {PathOf(title)}: \"{label.Text}\" on \"{title.Text}\"";

    static bool Overlap(Rect a, Rect b) => a.XMax > b.X && a.X < b.XMax && a.YMax > b.Y && a.Y < b.YMax;

    static IEnumerable<string> Of(Label label, bool english)
    {
        // Without markup a label shows what a player wrote.
        if (label.Style.Markup && RawText().IsMatch(label.Text)) yield return "shows an id or a placeholder";
        if (label.Style.Markup && english && Chinese().IsMatch(label.Text) && !label.Text.Contains(ChineseByItsOwnName)) yield return "is Chinese";
        if (label.LacksGlyphs) yield return "has a letter that no font has";

        Rect text = Ink(label), box = label.Rect.LocalRect;
        if (box.Width > 0 && text.Width > box.Width || box.Height > 0 && text.Height > box.Height) yield return "leaves its box";
    }

    static Rect Ink(Label label)
    {
        Rect text = label.TextArea;
        float air = MathF.Min(label.FontSize * LineAir, text.Height / 3);
        return new(text.X + Slack, text.Y + air, MathF.Max(0, text.Width - 2 * Slack), text.Height - 2 * air);
    }

    /// <summary>The stretched picture that it is written on, around it or beside it in the tree; none for what scrolls over one.</summary>
    static Image? PanelOf(Label label)
    {
        Vector3 middle = label.Rect.ToWorld(new(label.TextArea.Center, 0));
        IEnumerable<SceneObject> behind =
            from step in Above(label).TakeWhile(above => above.Get<Viewport>() is null).Zip(Above(label).Prepend(label.Object))
            from each in step.First.Transform.Children.TakeWhile(child => child.Object != step.Second)
                .Reverse().Select(child => child.Object).Append(step.First)
            select each;
        return behind.Select(each => each.Get<Image>()).FirstOrDefault(image => image is { ActiveAndEnabled: true, Alpha: > 0.5f } && Covers(image))
            is { Mode: ImageMode.Sliced } panel && panel.Object.GetAbove<APSlider>() is null ? panel : null;

        bool Covers(Image image) => InWorld(image.Rect, image.Rect.LocalRect).Contains(new Vector2(middle.X, middle.Y));
    }

    static bool Straddles(Rect text, Rect panel) =>
        text.XMax > panel.X && text.X < panel.XMax && text.YMax > panel.Y && text.Y < panel.YMax
        && (text.X < panel.X || text.XMax > panel.XMax || text.Y < panel.Y || text.YMax > panel.YMax);

    /// <summary>Shades and coloured bars need none; a plain white rectangle was meant to be something else.</summary>
    static bool LacksSprite(Image image) => !image.Sprite.Alive() && image.Color == Color.White && image.Rect.LocalRect is { Width: > Slack, Height: > Slack };

    static bool IsOffScreen(Graphic graphic) =>
        MiddleOf(graphic) is { } point && !IsOnScreen(point);

    static bool IsOnScreen(Vector2 point) => point.X >= 0 && point.Y >= 0 && point.X <= Devices.Window.Width && point.Y <= Devices.Window.Height;

    /// <summary>Whoever clicks on any part of a button or on a plate means that, not the thing that the board has behind it.</summary>
    static bool LetsClicksThrough(Image image) =>
        (image.Object.GetAbove<Button>() is not null || image.Mode == ImageMode.Sliced && image.Object.GetAbove<UIBase>() is not null)
        && MiddleOf(image) is { } point && IsOnScreen(point) && !PointerRouter.IsOver(point, ~0);

    /// <summary>Stretched ones also serve as frames.</summary>
    static bool IsFalseButton(Image image) =>
        image.Mode == ImageMode.Simple && image.Sprite?.Name.StartsWith("button_") == true && image.Object.GetAbove<Control>() is null;

    /// <summary>Where its middle is on the screen; null on the board, and in a list, which may have scrolled it away.</summary>
    static Vector2? MiddleOf(Graphic graphic)
    {
        if (graphic.Canvas?.RootCanvas is not { Mode: CanvasMode.Screen, Camera: { } camera } || Above(graphic).Any(above => above.Get<Viewport>() is not null))
            return null;
        Vector3 middle = camera.WorldToScreen(graphic.Rect.ToWorld(new(graphic.Rect.LocalRect.Center, 0)));
        return new(middle.X, middle.Y);
    }

    static IEnumerable<T> Shown<T>() where T : Graphic =>
        from graphic in Scenes.FindComponents<T>()
        where graphic.ActiveAndEnabled && graphic.Canvas is { Enabled: true } && graphic.Transform.WorldScale is { X: not 0, Y: not 0 }
        where Above(graphic).Append(graphic.Object).Aggregate(graphic.Alpha, (alpha, above) => alpha * (above.Get<WidgetGroup>()?.Alpha ?? 1)) > 0.5f
        select graphic;

    static Rect InWorld(WidgetRect widget, Rect area)
    {
        Vector3 a = widget.ToWorld(new(area.X, area.Y, 0)), b = widget.ToWorld(new(area.XMax, area.YMax, 0));
        Vector3 low = Vector3.Min(a, b), size = Vector3.Abs(b - a);
        return new(low.X, low.Y, size.X, size.Y);
    }

    static IEnumerable<SceneObject> Above(Component component)
    {
        for (Transform? above = component.Transform.Parent; above is not null; above = above.Parent) yield return above.Object;
    }

    static string PathOf(Component component) => string.Join('/', Above(component).Reverse().Skip(1).Select(above => above.Name).Append(component.Name));

    [GeneratedRegex(@"\b[23]\d{8}\b|\{\d+[^}]*\}|不包含此ID")]
    private static partial Regex RawText();

    [GeneratedRegex(@"[\p{IsCJKUnifiedIdeographs}，。：！？]")]
    private static partial Regex Chinese();
}
