using PracticeServer.Modules;

namespace Game.Tests.App;

/// <content>What somebody sees who has yet to log in, or has not come far.</content>
sealed partial class PicturedTour
{
    void ShowLogin()
    {
        Keep("login");
        Show("login account", Screen.OnAccountClick, "/CloseBtn");
        Show("login servers", Screen.serverPanel.ReSelectServer, "/CloseButton");

        void Show(string name, Action open, string close)
        {
            open();
            Play.Step(30);
            Keep(name);
            Press(close);
            Play.Step(30);
        }
    }

    /// <summary>Much is still closed.</summary>
    void ShowBeginner()
    {
        foreach (var (grade, name) in ((int, string)[])[(1, "阿圆"), (12, "阿满")])
        {
            var view = $"main screen level {grade}";
            if (!IsWanted(view))
                continue;
            Play.Server.Player(name).Record.grade = grade;
            Become(name);
            // The icons of the tutorial take their places.
            Play.Step(90);
            Keep(view);
        }
    }

    /// <summary>Somebody who has next to nothing opens the screens that a player has from the start.</summary>
    void ShowNewcomer()
    {
        var views = Array.FindAll(Views, view => IsWanted("newcomer " + view.Name)
            && view.Name is "Tab_Dongfu_Main" or "Tab_Player_Info" or "Tab_Pet_Cage" or "Tab_Pet_Attribute" or "Tab_Packet_All");
        if (views.Length == 0)
            return;
        // Heroes of this server begin with a full bag.
        Play.Server.Module<BackpackModule>().getBackpack(Play.Server.Player("初来")).dtos = [];
        Become("初来");
        Show("newcomer", views);
    }

    void Become(string name)
    {
        Leave();
        Screen.OnAccountClick();
        Screen.GmAccountInputGroup.nameInput.Value = name;
        StepSeconds(0.5);
        Click("GmAccountInputGroup/Ok");
        LogIn(name);
        AwaitHero();
        // The news come from the web, and open by themselves.
        StepUntil(static () => SceneObject.FindAny<NoticesController>() is not null);
        Clear();
    }
}
