using System.Numerics;
using System.Text.Json.Nodes;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Drive;

// Somebody who clicks, drags and types without knowing what he does.
sealed partial class Player
{
    const int MonkeyFrameRate = 20;

    /// <summary>Their buttons end the program or the account; he only closes them.</summary>
    static readonly string[] finalWindows = ["QuitGameUI", "LogoutAccountUI", "RepairUI", "RestartGameUI"];

    static readonly string[] scribbles = ["a", "Mira", "12", "<color=red>x", "你好", "{0}", "   ", "ravok rules the world and all that is in it"];

    readonly Dictionary<string, int> monkeyClicks = [];

    /// <summary>What he does follows from the seed and from what he sees.</summary>
    [Command("monkey")]
    IEnumerable<string> Monkey(float minutes, int seed)
    {
        // What he opens by chance today he may miss tomorrow.
        UIMgr.Event_UICreated -= ShownWindows.Note;
        Random chance = new(seed);
        Queue<string> last = [];
        for (float end = Clock.RealTime + minutes * 60; Clock.RealTime < end;)
        {
            (string what, IEnumerable<string> deed) = MonkeyDeed(chance);
            last.Enqueue($"{what} in {Windows().LastOrDefault()}");
            if (last.Count > 8) last.Dequeue();
            foreach (string _ in deed) Hurry(1f / MonkeyFrameRate);
            Hurry(chance.Next(8) switch { 0 => 0.05f, 1 => 3, _ => 0.5f });
            if (log.HasNewErrors) throw new LineFailed($"after: {string.Join("; ", last)}");
            yield return what;
        }

        answer = $"{monkeyClicks.Values.Sum()} clicks in {monkeyClicks.Count} windows";
    }

    /// <summary>From wherever he is, by escape and by whatever can be pressed, back to a village that answers the mouse.</summary>
    [Command("find-home")]
    IEnumerable<string> FindHome()
    {
        string[] waysOut = ["surrenderButton", "confimButton", "okButton", "reconnectButton", "backButton", "returnButton", "homeButton", "campButton"];
        Random chance = new(1);
        for (int tries = 0; !IsAtHome(); tries++)
        {
            if (tries == 400) throw new LineFailed($"stuck in {GameMgr.CurrentState} behind {string.Join(", ", Windows())}");
            List<(Control Control, Vector2 Point)> open = Pressable();
            IEnumerable<string> deed = tries % 3 == 0 || open.Count == 0 || finalWindows.Any(IsOpen) ? Press(nameof(Key.Escape))
                : ClickAt(open.Where(each => waysOut.Contains(each.Control.Name)).DefaultIfEmpty(open[chance.Next(open.Count)]).First().Point);
            foreach (string _ in deed) Hurry(1f / MonkeyFrameRate);
            Hurry(1);
            yield return "look";
        }

        static bool IsAtHome() => GameMgr.CurrentState == GameState.MergeScene && MapMgr.MapEnabled && UIMgr.CurrentUI is BaseCampUICtrl
            && Find("BaseCampUI/avatarButton") is { } button && PointerRouter.PointOf(button) is not null;
    }

    /// <summary>The server's numbers against the game's, once everything on its way has arrived.</summary>
    [Command("expect-agreement")]
    IEnumerable<string> ExpectAgreement()
    {
        string difference = "";
        try
        {
            return [.. WaitUntil(() => (difference = Difference()) == "", 10, "").Select(moment => { Hurry(0.1f); return moment; })];
        }
        catch (LineFailed)
        {
            throw new LineFailed(difference);
        }

        static string Difference() => Desktop.OwnServer.World!.Change(() =>
        {
            HomeServer.Player there = Desktop.OwnServer.World!.Players.Find((uint)PlayerModel.AccountData.userId)!;
            PlayerGameData here = PlayerModel.GameData;
            (string Name, long Server, long Game)[] numbers =
            [
                ("gold", there.Material.Money.Count + there.Material.Money.Overflow, here.Gold), ("diamonds", there.Material.Diamond, here.Diamond),
                ("level", there.Level, here.Level), ("experience", there.Material.Exp, here.Exp), ("trophies", there.Trophies, here.PvpScore),
                ("creatures", there.Monsters.Values.Sum(kind => kind.List.Count), (int)GameDoor.Village()["creatures"]!),
            ];
            return string.Join(", ", numbers.Where(n => n.Server != n.Game).Select(n => $"{n.Name}: server {n.Server}, game {n.Game}"));
        });
    }

    [Subject("monkey")]
    JsonNode SeeMonkey() => new JsonObject(monkeyClicks.Select(window => KeyValuePair.Create(window.Key, (JsonNode?)window.Value)));

    static void Hurry(float seconds) => Loop.FastForward(seconds, MonkeyFrameRate, draw: false);

    (string What, IEnumerable<string> Deed) MonkeyDeed(Random chance)
    {
        if (finalWindows.Any(IsOpen)) return ("escape", Press(nameof(Key.Escape)));
        if (InputField.Focused is not null && chance.Next(3) > 0) return ("type", Type(scribbles[chance.Next(scribbles.Length)]));
        Vector2 here = Anywhere(), there = Anywhere();
        return chance.Next(200) switch
        {
            0 when GameNetMgr.GameNetwork?.client.State == SocketState.Connected => ("cut the line", At(GameDoor.CutConnection)),
            < 10 => ("escape", Press(nameof(Key.Escape))),
            < 14 => ("wheel", Wheel(chance.Next(-3, 4))),
            < 40 => ($"drag {here} to {there}", Drag(here, there)),
            < 80 => ($"click {here}", ClickAt(here)),
            _ when Pressable() is { Count: > 0 } open => PressSomething(open),
            _ => ($"click {here}", ClickAt(here)),
        };

        Vector2 Anywhere() => new(chance.Next(Devices.Window.Width), chance.Next(Devices.Window.Height));

        (string, IEnumerable<string>) PressSomething(List<(Control Control, Vector2 Point)> open)
        {
            (Control control, Vector2 point) = open[chance.Next(open.Count)];
            string window = Windows().LastOrDefault() ?? "";
            monkeyClicks[window] = monkeyClicks.GetValueOrDefault(window) + 1;
            return chance.Next(6) == 0 ? ($"press {control.Name} twice", ClickAt(point).Concat(ClickAt(point))) : ($"press {control.Name}", ClickAt(point));
        }
    }

    static List<(Control Control, Vector2 Point)> Pressable() =>
    [
        .. from control in Scenes.FindComponents<Control>()
           where control.ActiveAndEnabled && control.Interactable
           let point = PointerRouter.PointOf(control.Object)
           where point is not null
           select (control, point.Value),
    ];
}
