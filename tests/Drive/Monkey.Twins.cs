using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

// One of two monkeys who do the same, but for the second half of each double click.
sealed partial class Monkey
{
    /// <summary>
    /// How the names begin of buttons for which two clicks are two, some with their window: they turn something on and off, show and hide an
    /// explanation or a menu, go on to the next, buy one more, put one more into an army or take it out, or stand for a thing of the board.
    /// </summary>
    static readonly string[] countEach =
    [
        "switchButton", "toggle", "allianceTipButton", "helpButton", "miracle", "fastforwardButton", "locationButton", "leftButton", "rightButton",
        "buyButton", "objectBox", "tipButton", "btnPlus", "btnMin", "btnMax", "Bg", "IconBg", "BtnLeft", "BtnRight",
        "redeployBtn", "imgCrown", "lockButton", "EditArmyUI/deleteButton", "EditArmyUI/card", "EditArmyUI/itemTemplate", "bubble",
    ];

    /// <summary>Null for a monkey without a twin.</summary>
    int? clicks;

    string clicked = "";

    public Told ActAsTwin(int clicks)
    {
        this.clicks = clicks;
        Do(Choose());
        return Told.Now(last.Last().Trim(), clicked);
    }

    Deed ClickAsTwin(string kind, string what, Vector2 point)
    {
        clicked = $"{Window}/{what}";
        return new(kind, what, hands.ClickAt(point).Concat(SecondHalf(kind, what, point, UIMgr.CurrentUI)));
    }

    /// <summary>Two taps on the board are two as well, unless the first has opened a window; and in a text two clicks choose a word.</summary>
    IEnumerable<string> SecondHalf(string kind, string what, Vector2 point, UIBase? before)
    {
        bool isOne = kind == "press" ? !countEach.Any(name => what.StartsWith(name) || clicked.StartsWith(name)) : UIMgr.CurrentUI != before;
        foreach (string moment in clicks == 2 && isOne && InputField.Focused is null ? hands.ClickAt(point) : Player.Rest()) yield return moment;
    }
}
