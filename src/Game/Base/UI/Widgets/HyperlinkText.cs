/*
 * Rewrites anchor tags into the label's own link markup, coloured blue, and hands the reference of
 * a clicked link to onHrefClick.
 */
using System.Text.RegularExpressions;

namespace Ravok.Game;

/// <summary>Makes the anchor tags in a text clickable.</summary>
public sealed partial class HyperlinkText : Component
{
    /// <summary>What the clicked link refers to.</summary>
    public Action<string>? onHrefClick;

    Label? label;

    protected override void OnCreated()
    {
        label = Get<Label>();
        if (label == null) return;
        label.RaycastTarget = true;
        label.TextChanged += Convert;
        label.LinkClicked += (id, _, _) => onHrefClick?.Invoke(id);
        // Covers the text that the label held before the handler was attached.
        Convert(label);
    }

    static void Convert(Label label)
    {
        if (label.Text.Contains("<a href=")) label.Text = Anchor().Replace(label.Text, "<color=blue><link=\"$1\">$2</link></color>");
    }

    /// <summary>
    /// The lazy second group ends at the nearest closing tag, so two links stay apart.
    /// </summary>
    [GeneratedRegex("""<a href="([^>\s]+)">(.*?)</a>""", RegexOptions.Singleline)]
    private static partial Regex Anchor();
}
