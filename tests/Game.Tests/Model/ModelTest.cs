using Game.App;
using PracticeServer;

namespace Game.Tests.Model;

/// <summary>A player who has logged in, with a record and tables of the test's own. What he is told stands in <see cref="Told"/>.</summary>
public abstract class ModelTest : GameTest
{
    protected const string MyId = "7101";

    readonly Play _play;

    protected ModelTest()
    {
        _play = new Play(Loop);
        HaConfiguration.Instance.Links = _play;
        var socket = XSocket.Current.Open();
        socket.ServicesFound += services => socket.Choose(services[0]);
        socket.Connect();
        _play.Step(5);
        ServiceRequestAction.requestServer(PlayerService.newLogin("test", "127.0.0.1"));
        _play.Step(5);
        _play.Asked.Clear();
        GameFeatures.Listen();
        TipManager.Current.Told += (text, rank, _) => Told.Add(rank is MessageRank.Refusal or MessageRank.Loss ? "red: " + text : text);
        Lifetime.Get<DialogStack>().Asked += (text, yes) =>
        {
            Told.Add(text);
            Yes = yes;
        };
        Me = new QVPlayerDto
        {
            id = MyId,
            nickname = "云舟",
            grade = 30,
            guildId = "",
            guildName = "",
            titleIds = [],
            buffs = [],
            playerPlots = [],
            equipmentDtos = [],
            wealth = new(),
            vip = new(),
            gameOnHookDto = new(),
            lineupDto = new() { first = [], bench = [] },
        };
        PlayerModel.Instance.UpdateDto(Me);
    }

    protected QVPlayerDto Me { get; }

    private protected GameServer Server => _play.Server;

    /// <summary>Tips, banners and questions, in their order.</summary>
    protected List<string> Told { get; } = [];

    /// <summary>What a yes to the last question does.</summary>
    protected Action? Yes { get; private set; }

    /// <summary>The requests since the last look, with their parameters.</summary>
    protected List<string> Asked
    {
        get
        {
            var asked = _play.Asked.Select(request => string.Join(' ', [request.action, .. request.xparams])).ToList();
            _play.Asked.Clear();
            return asked;
        }
    }

    protected new void Step(int frames = 3) => _play.Step(frames);

    protected new void StepSeconds(double seconds) => _play.Step((int)Math.Round(seconds * GameLoop.FramesPerSecond));

    /// <summary>Says how the server answers the next request of an action.</summary>
    protected void Answer(string action, GeneralResponse reply) => Server.Script(action, Answers.Reply(() => reply));

    private protected void Answer(string action, Answer answer) => Server.Script(action, answer);

    protected void Push(object record)
    {
        Server.Push(record);
        Step();
    }

    /// <summary>What the player has been told since the last look.</summary>
    protected List<string> TakeTold()
    {
        var told = Told.ToList();
        Told.Clear();
        return told;
    }

    /// <summary>Puts the hero and other players into a scene without a land, where a camera sees them all.</summary>
    protected SceneDto Enter(SceneDto scene, params List<SimpleQVPlayerDto> players)
    {
        scene.playerDtos = players;
        var (model, view) = (new WorldModel(), new WorldView());
        model.UpdateSceneDto(scene);
        WorldManager.Instance.Put(model, view);
        if (players.Count == 0)
            return scene;
        ComponentTypes.Add(typeof(PlayerView).Assembly);
        Package(new FolderSource(Path.Combine(Folders.Content, "Resources")));
        new SceneObject("camera").Add(new Camera { Orthographic = true, Size = 200, Near = -200, Far = 200 });
        foreach (var player in players)
        {
            var node = new SceneObject(player.id);
            var figure = player.id == MyId ? node.Add<HeroView>() : node.Add<PlayerView>();
            figure.LoadPlayerObject(player);
            view.GetCurrentPlayersObjDic()[player.id] = node;
            if (player.id == MyId)
                view.heroPlayer = node;
        }
        Step(10);
        return scene;
    }

    protected static SimpleQVPlayerDto Passer(string id) => new() { id = id, nickname = id, titleIds = [], dress = new() { dress = [] }, mountDto = new() { riddenPetIds = [] } };

    private protected static Figure FigureOf(string playerId) => new(WorldManager.Instance.worldView!.GetPlayerObject(playerId)!.Get<PlayerView>()!);
}

/// <summary>What can be seen of a player's figure.</summary>
sealed record Figure(PlayerView View)
{
    static readonly string[] Parts = ["body", "face", "hair"];

    public SceneObject Node => View.Node;

    public float Speed => View.Speed;

    /// <summary>The species that carries him; 0 on foot.</summary>
    public int Riding => Node.Children.Select(static model => DataCache.getArrayByCls<Pet>()?.Find(pet => model.Name.StartsWith("pet_" + pet.style, StringComparison.Ordinal)))
        .FirstOrDefault(static pet => pet is not null)?.id ?? 0;

    /// <summary>The clothes that are not his own, by their items.</summary>
    public List<int> Worn => [.. (DataCache.getArrayByCls<GeneralItem>() ?? []).OfType<DressProp>()
        .Where(item => item.dress is { } dress && Looks.Contains($"{(dress.sex == QVPlayerDto.Gender_Male ? "boy" : "girl")}_{Parts[dress.part - 1]}_tex_{dress.texture}"))
        .Select(static item => item.id)];

    HashSet<string?> Looks => [.. Node.GetAllBelow<Renderer>().Select(static part => part.SharedMaterial?.Name)];
}
