/*
 * Checks that a pet page which stayed open while the server's data changed looks just like one
 * that is closed, opened again and given the same choices. Open shows a page, taps its choices and
 * remembers the windows it added; Look turns those windows into text. Three rounds bring changes
 * by a lost link, by a new day and by direct pushes, and each compares the old page with a fresh
 * one. Look depends on the windows noted by the last Open, so it has to come after it.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Links;

/// <summary>The player chooses on a page about his pets, and the server only fills it.</summary>
public class PetPageTests : LostLinkTest
{
    const int Mount = 1011, TopGrade = 60;

    /// <summary>
    /// Windows added by the latest Open. Look passes over those destroyed since then.
    /// </summary>
    List<SceneObject> _windows = [];

    [Theory]
    [InlineData("cage")]
    [InlineData("attributes")]
    [InlineData("equipment")]
    [InlineData("tricks")]
    [InlineData("skills")]
    [InlineData("books")]
    [InlineData("line-up")]
    [InlineData("mounts")]
    [InlineData("handbook")]
    public void A_page_that_stays_open_looks_as_if_he_had_just_chosen(string page)
    {
        Enter(Collector.Account);
        Open(page);
        // Each round starts from the page that the round before opened again, and the server's
        // changes add up over the rounds.
        for (var day = 1; day <= 3; day++)
        {
            var before = Look();
            if (day == 3)
            {
                Grow();
                Play.Step(20);
            }
            else if (day == 2)
            {
                Change(day);
                Loop.Step(1f / GameLoop.FramesPerSecond, (float)TimeSpan.FromDays(1).TotalSeconds);
                Play.Step(100);
            }
            else
                Return(() => Change(day));
            var after = Look();
            // Without a visible change the comparison further down would prove nothing.
            Assert.NotEqual(before, after);
            // Everything is closed whichever page is tested, because a window left open would be
            // counted among the others by the next Open and drop out of the look.
            ProxyMainModule.Close();
            ProxyPetHandbookModule.Close();
            ProxyUnderstandSkillModule.Close();
            ProxyChosePet.Close();
            Open(page);
            Assert.Equal(Look(), after);
        }
    }

    void Open(string page)
    {
        // Copied into a list before anything opens, so that later windows can be told from those
        // that were there already.
        var others = LayerManager.getUILayer()!.Children.ToList();
        switch (page)
        {
            case "cage":
                ProxyMainModule.OpenPetCage();
                TapLast<CheckBox>(static box => box.Node.Name == "godHideCheckbox");
                SceneObject.FindAny<PetCageNavigatorContent>()!.PetGradeFilter.Selection = "5阶";
                TapLast<PetTextureCell>(static _ => true);
                break;
            case "attributes" or "equipment" or "tricks":
                ProxyMainModule.OpenTab(UITabViewController.FUN_PET, page switch
                {
                    "attributes" => UITabViewController.Tab_Pet_Attribute,
                    "equipment" => UITabViewController.Tab_Pet_Equipment,
                    _ => UITabViewController.Tab_Pet_Trick,
                });
                // Runs for all three tabs. Where no active item with a trick is on show, TapLast
                // does nothing and the page is compared without that choice.
                TapLast<TrickItem>(static place => place.GetTrick() is not null);
                break;
            case "skills" or "books":
                ProxyMainModule.OpenPetSkill();
                TapLast<SkillSeriesBtn>(static _ => true);
                TapLast<SkillItemInfo>(static _ => true);
                // The books page is opened on top of the skills page, so both share the taps above
                // and only the skills stop here.
                if (page == "skills")
                    break;
                ProxyUnderstandSkillModule.Open(static () => { });
                TapLast<ItemCell>(static _ => true);
                break;
            case "line-up":
                ProxyMainModule.OpenPetTeam();
                TapLast<PetLineupCell>(static cell => cell.petDto is not null);
                Loop.Click(SceneObject.Find("changePetButton")!);
                break;
            case "mounts":
                ProxyMainModule.OpenTab(UITabViewController.FUN_PLAYER, UITabViewController.Tab_Player_Mount);
                TapLast<PetMountItem>(static item => item.PetId == Mount);
                break;
            default:
                ProxyPetHandbookModule.Open();
                TapLast<CheckBox>(static tab => tab.Node.Name == "Race4");
                TapLast<PetHandBookItem>(static item => item.HasMet);
                break;
        }
        Play.Step(40);
        // Keeps only what this call has added. A window with the pet chooser is left out of the
        // comparison.
        _windows = [.. LayerManager.getUILayer()!.Children.Except(others).Where(static window => window.Get<PetChosePanel>() is null)];
    }

    /// <summary>What happens on the server.</summary>
    void Change(int day)
    {
        var player = Play.Server.Player(Collector.Account);
        // The day is part of the name, so every pet reads differently on day 1, on day 2 and
        // before.
        foreach (var pet in Play.Server.Module<PetModule>().enterCage(player).pets)
            pet.name = $"{day}:{pet.id}";
        // Day 1 mounts the pet that the mounts page has selected and day 2 dismounts it, so the
        // page has something to redraw both times.
        if (day == 1)
            Play.Server.Module<MountModule>().rideOn(player, Mount);
        else
            Play.Server.Module<MountModule>().rideOff(player);
        // The handbook's answer leaves out as many species as the day's number: the first one on
        // day 1, the first two on day 2.
        Play.Server.Script("/illustration/pets", Answers.Reply(() => new DataList { items = [.. Play.Server.Module<IllustrationModule>().pets(player).items.Skip(day)] }));
    }

    /// <summary>The server tells him at once.</summary>
    void Grow()
    {
        var (player, pets) = (Play.Server.Player(Collector.Account), Play.Server.Module<PetModule>());
        // Each pet rises by one grade but never above 60, so one that is already there stays at
        // 60.
        foreach (var pet in pets.enterCage(player).pets)
            pets.SetGrade(player, pet, Math.Min(pet.grade + 1, TopGrade));
        pets.Strengthen(player);
        // Taken straight from the module, so the species that the scripted answers left out are
        // pushed as well.
        foreach (var species in Play.Server.Module<IllustrationModule>().pets(player).items)
            Play.Server.Push(species, player);
    }

    /// <summary>All that he reads there, and all marks and frames.</summary>
    string Look() => string.Join('\n', _windows.Where(static window => !window.IsDestroyed).SelectMany(static window => window.AllBelow()).Where(static node => node.ActiveInHierarchy)
        .Select(static node => $"{node.Name.Split('(')[0]} {node.Get<Label>()?.Text} {node.Get<Sprite>()?.SpriteName}"));

    void TapLast<T>(Predicate<T> isMeant) where T : Component
    {
        // Earlier taps may still be building cells, so frames pass before the search. Without a
        // match nothing is clicked and no error is raised, which lets pages share taps.
        Play.Step(20);
        if (SceneObject.FindAll<T>().LastOrDefault(found => found.Node.ActiveInHierarchy && isMeant(found)) is { } last)
            Loop.Click(last.Node);
    }
}
