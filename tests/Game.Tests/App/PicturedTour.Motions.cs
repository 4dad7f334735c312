/*
 * Plays a fixed chain of changes in the interface and films each of them, from a window that opens
 * to a round of a battle. ShowMotions sets up the states and hands each change to Film, which
 * triggers it, saves numbered pictures and joins them on one sheet. Film triggers the change even
 * when its pictures aren't wanted, because the next one starts from the state it leaves.
 */
using System.Numerics;

namespace Game.Tests.App;

/// <content>What the interface does between two states, as rows of pictures.</content>
sealed partial class PicturedTour
{
    /// <summary>Each begins where the one before has ended, so it is all of them or none.</summary>
    void ShowMotions()
    {
        if (!IsWanted("motion"))
            return;
        Film("window opens", static () => ProxyMainModule.OpenTab("Fun_Social", UITabViewController.Tab_Mail_Friend));
        Film("list scrolls", () =>
        {
            // The pointer goes to the middle first, so that the wheel turns there and not wherever
            // the last click left it.
            Loop.Input.Queue(new InputEvent(InputKind.Move, new Vector2(Loop.Screen.Width, Loop.Screen.Height) / 2));
            Loop.Input.Queue(new InputEvent(InputKind.Wheel, Amount: -3));
        });
        Film("tab changes", () => Press(UITabViewController.Tab_Mail_All));
        Film("mark appears", static () => TabMarks.Set(UITabViewController.Tab_Mail_System, true));
        Film("dialog opens", static () => WindowManager.openConfirmWindow("", I18nMessagesManager.gettext("确定"), null));
        Film("dialog closes", () => Press("Cancel"));
        Film("window closes", () => Press("CloseButton"));
        // Opened and given 30 steps outside any film, so that the next one shows only the button.
        ProxySingleDailyMissionContent.OpenDailySignIn();
        Play.Step(30);
        Film("button pressed", () => Press("DailyBtn"));
        Film("window changes", static () => ProxyShopModule.Open(1001, -10));
        Clear();
        Film("gain", () =>
        {
            var player = Play.Server.Player("百灵");
            player.Record.wealth!.silver += 12345;
            Play.Server.Push(player.Record.wealth, player);
            TipManager.AddGreenTip("+12345");
        });
        Clear();
        Meet(Play.Server.Tables.All<NpcMonster>().First(static npc => npc.id == 13406002));
        // Picture n comes 2n - 1 frames after the change: 8 pictures reach frame 15, these 48
        // reach frame 95.
        Film("round of a battle", static () => Stage!.SkillButton(), 48);
        Part();
    }

    /// <summary>Each second frame after something has happened.</summary>
    void Film(string name, Action happens, int pictures = 8)
    {
        name = "motion " + name;
        _window.Step();
        happens();
        var frames = new List<string>();
        for (var frame = 0; frame < pictures; frame++)
        {
            if (frame > 0)
                Play.Step();
            _window.Step();
            // Only saving is skipped; the frames above still pass, so time runs alike whether the
            // film is wanted or not.
            if (!IsWanted(name))
                continue;
            var picture = $"{name} {frame + 1}";
            frames.Add(PathOf(picture));
            _window.SaveScreenshot(frames[^1]);
            Console.WriteLine(picture);
        }
        // Lets the change come to its end before the next film begins.
        _window.Step(draws: false);
        Play.Step(30);
        ContactSheet.Save(frames, PathOf("all " + name));
    }
}
