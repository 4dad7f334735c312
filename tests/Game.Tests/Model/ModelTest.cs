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
        Notices.Current.Told += (text, isRefusal) => Told.Add(isRefusal ? "red: " + text : text);
        Notices.Current.Asked += (text, yes) =>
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
        Rows();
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

    /// <summary>Makes these the rows of the static tables, in place of all others.</summary>
    protected static void Rows(params object[] rows) => DataCache.setup(rows
        .GroupBy(row => TableOf(row.GetType()))
        .ToDictionary(table => table.Key.FullName!, table => new DataList { items = [.. table] }));

    /// <summary>Puts the hero and other players into a scene.</summary>
    protected static SceneDto Enter(SceneDto scene, params List<SimpleQVPlayerDto> players)
    {
        scene.playerDtos = players;
        WorldManager.Instance.worldModel = new WorldModel();
        WorldManager.Instance.worldModel.UpdateSceneDto(scene);
        WorldManager.Instance.worldView = new WorldView();
        foreach (var player in players)
        {
            var figure = new SceneObject(player.id);
            figure.Add<Figure>();
            WorldManager.Instance.worldView.GetCurrentPlayersObjDic()[player.id] = figure;
            if (player.id == MyId)
                WorldManager.Instance.worldView.heroPlayer = figure;
        }
        return scene;
    }

    protected static SimpleQVPlayerDto Passer(string id) => new() { id = id, nickname = id, titleIds = [], dress = new() { dress = [] }, mountDto = new() { riddenPetIds = [] } };

    private protected static Figure FigureOf(string playerId) => WorldManager.Instance.worldView!.GetPlayerObject(playerId)!.Get<Figure>()!;

    static Type TableOf(Type row) => row.BaseType == typeof(object) ? row : TableOf(row.BaseType!);
}

/// <summary>A player's figure that keeps what it was told to do.</summary>
sealed class Figure : PlayerView
{
    float _speed = 4;

    public int Riding { get; private set; }

    public List<int> Worn { get; private set; } = [];

    public override SceneObject? heroModelObject => Node;

    public override float Speed => _speed;

    public override bool IsSceneChangeVisualReady() => true;

    public override void ChangePlayerSpeed(float speedScale) => _speed = speedScale > 0 ? _speed / speedScale : _speed * -speedScale;

    public override void SwitchToRidingState(int petId) => Riding = petId;

    public override void SwitchToPlayerState() => Riding = 0;

    public override void ShowRidingPet() { }

    public override void HideRidingPet() { }

    public override void WearDress(PlayerDressDto? dress, int gender) => Worn = [.. dress?.dress.Select(worn => worn.dressPropId) ?? []];
}
