using Game.App;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

/// <summary>A player with fifteen pets and no VIP level before his screens. The practice server answers him.</summary>
public abstract class PetScreenTest : ScreenTest
{
    protected const string Panes = "Prefabs/Module/MainView/TabView/TabPetContent/";

    readonly Play _play;

    protected PetScreenTest()
    {
        _play = new Play(Loop);
        var player = _play.Server.Player(Collector.Account);
        player.Record.vip = new();
        var pets = _play.Server.Module<PetModule>();
        pets.lineupUpdate(player, $"{IdOf(1001)}:{IdOf(1006)}:,{IdOf(1007)}:{IdOf(1009)}:");
        HaConfiguration.Instance.Links = _play;
        var socket = XSocket.Current.Open();
        socket.ServicesFound += services => socket.Choose(services[0]);
        socket.Connect();
        _play.Step(5);
        Rows();
        ServiceRequestAction.requestServer(PlayerService.newLogin(Collector.Account, "127.0.0.1"), "", static player => PlayerModel.Instance.UpdateDto((QVPlayerDto)player));
        _play.Step(5);
        GameFeatures.Listen();
        new PlayerFeature().Load();
        FloatingTips.Setup();
        Step();
        _play.Asked.Clear();

        string IdOf(int species) => pets.enterCage(player).pets.Find(pet => pet.petId == species)!.id;
    }

    protected static PetCageModel Cage => PetCageModel.Instance;

    private protected GameServer Server => _play.Server;

    /// <inheritdoc cref="Play.Delay"/>
    protected int Delay { set => _play.Delay = value; }

    /// <summary>Whether the player reads something now, in a tip or on a screen.</summary>
    protected bool Reads(string text) =>
        Layer.Parent!.GetAllBelow<Label>().Exists(label => label.Node.ActiveInHierarchy && label.Text.Contains(text, StringComparison.Ordinal));

    /// <summary>The requests since the last look, with their parameters.</summary>
    protected List<string> Asked
    {
        get
        {
            var asked = _play.Asked.Select(static request => string.Join(' ', [request.action, .. request.xparams])).ToList();
            _play.Asked.Clear();
            return asked;
        }
    }

    protected new void Step(int frames = 5) => _play.Step(frames);

    protected new void StepSeconds(double seconds) => _play.Step((int)(seconds * GameLoop.FramesPerSecond));

    /// <summary>The sample tables, and rows of tables that have no sample.</summary>
    protected static new void Rows(params object[] more)
    {
        var tables = Tables.Sample.Classes.ToDictionary(static row => row.FullName!, static row => new DataList { items = [.. Tables.Sample.All(row)] });
        foreach (var table in more.GroupBy(static row => row.GetType().FullName!))
            tables[table.Key] = new DataList { items = [.. table] };
        DataCache.setup(tables);
    }

    protected static PetDto Named(string name) => Cage.getPets().Find(pet => pet.name == name)!;

    protected T Open<T>(string pane) where T : Component
    {
        var screen = LayerManager.AddScreen(Panes + pane, -10)!;
        Step();
        return screen.Get<T>()!;
    }

    /// <summary>Clicks what the player can see, by the end of its path.</summary>
    protected void Tap(string path)
    {
        Loop.Click(Visible(path));
        Step();
    }

    /// <summary>A double click.</summary>
    protected void TapTwice(string path)
    {
        Tap(path);
        Hurry(path);
    }

    /// <summary>Clicks it without having seen how it came there.</summary>
    protected void Hurry(string path)
    {
        Loop.Tap(Visible(path));
        Step();
    }

    /// <summary>The world lies behind all screens, and a tap there sends the hero.</summary>
    protected void PutWorld()
    {
        Layer.AddChild(Resources.Load<SceneObject>("Prefabs/App/JoystickAnchor")!).FindBelow("VirtualJoystick")!.Add<FloatingJoystick>();
        StepSeconds(0.5);
    }

    SceneObject Visible(string path) => Layer.AllBelow().Last(node => node.ActiveInHierarchy && node.Path.Replace("(Clone)", "").EndsWith(path, StringComparison.Ordinal));

    /// <summary>Says yes to a question.</summary>
    protected void Confirm() => Tap("WindowPrefab/Ok");

    protected void TapPet(string name)
    {
        Loop.Click(Layer.GetAllBelow<PetTextureCell>().Last(cell => cell.Node.ActiveInHierarchy && cell.getData()?.name == name).Node);
        Step();
    }
}
