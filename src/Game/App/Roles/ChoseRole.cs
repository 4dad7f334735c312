using System.Globalization;
using System.Numerics;
using Game.Assets;
using Game.Model;
using Game.Net;

namespace Game.App;

/// <summary>A new player makes his hero: who he is, what he is called, and which pet goes with him.</summary>
public sealed class ChoseRole : Component
{
    const string TitleEffect = "ArtResources/Prefabs/Effect/Common/Eff_game/eff_game_great_c_font";

    string _playerId = "";
    bool _isMade;

    [FromFile] public RoleStage RoleObj;
    [FromFile] public SceneObject HeroPanel;
    [FromFile] public SceneObject goodEffect;
    [FromFile] public ChosePet SelectPetPanel;
    [FromFile] public Label HeroName;
    [FromFile] public Label HeroText;
    [FromFile] public TextInput InputNameLbl;
    [FromFile] public Label ErrorLable;
    [FromFile] public SceneObject BeginGameBtn;

    /// <summary>The hero is there, and the screen is black.</summary>
    public Action? OnCreateFinish { get; set; }

    Hero? Hero => DataCache.getDtoByCls<Hero>(HeroId);

    int HeroId => RoleObj.Gender == QVPlayerDto.Gender_Female ? 2 : 1;

    public void OnClickRandomName()
    {
        var shown = InputNameLbl.Value;
        // Servers think of Chinese names. A catalogue may list others, short enough for a number behind one that is taken.
        if (I18nMessagesManager.gettext("随机名字").Split(' ') is { Length: > 1 } names)
        {
            var name = Random.Shared.GetItems([.. names.Where(name => name != shown)], 1)[0];
            ServiceRequestAction.requestServer(PlayerService.isNickNameAvailable(name), done: _ => Propose(name),
                refused: _ => Propose(name + Random.Shared.Next(1, 100).ToString(CultureInfo.InvariantCulture)), owner: this);
        }
        else
        {
            ServiceRequestAction.requestServer(PlayerService.random(RoleObj.Gender), done: reply => Propose(reply.nickname), refused: static _ => { }, owner: this);
        }

        void Propose(string name)
        {
            // What the player has typed or confirmed meanwhile stays.
            if (!RoleObj.CanTurn || InputNameLbl.Value != shown)
                return;
            InputNameLbl.Propose(name);
            ErrorLable.Text = "";
        }
    }

    public void OnClickLeftBtn() => RoleObj.Turn(right: false);

    public void OnClickRightBtn() => RoleObj.Turn(right: true);

    /// <summary>Asks whether the name is free, and goes on to the pets.</summary>
    public void OnClickBeginBtn()
    {
        // Who clicks while the game is still loading has seen neither the hero nor the name that is on its way.
        if (InputNameLbl.Value == "" && InputNameLbl.Proposal == "")
            return;
        SetBusy(true);
        ServiceRequestAction.requestServer(PlayerService.isNickNameAvailable(InputNameLbl.Value), I18nMessagesManager.gettext("验证角色名"),
            _ => ChoosePet(), undo: () => SetBusy(false), refused: ShowError, owner: this);
    }

    /// <summary>Back from the pets, to choose another hero or name.</summary>
    public void OnClickBack()
    {
        SelectPetPanel.Close();
        RoleObj.StepBack(false);
        HeroPanel.Active = true;
        SetBusy(false);
    }

    /// <summary>Makes the hero with the chosen pet.</summary>
    public void FinishChose(int petIndex)
    {
        var (name, gender, id) = (InputNameLbl.Value, RoleObj.Gender, HeroId);
        ServiceRequestAction.requestServer(PlayerService.alter(name, gender, id, petIndex), I18nMessagesManager.gettext("创建角色中"), _ =>
        {
            _isMade = true;
            UmengAnalyticsHelper.onEvent("角色创建成功");
            TakeHero(name, gender, id);
            SelectPetPanel.Close();
            ScreenFadeInOut.FadeOut(OnCreateFinish);
        }, undo: OnClickBack, refused: ShowError, owner: this);
    }

    protected override void OnStart()
    {
        InputNameLbl.Validating += Validate;
        RoleObj.Turned += OnTurned;
        if (ResourceLoader.Load<SceneObject>(TitleEffect) is { } title)
            goodEffect.AddChild(title).LocalScale = new Vector3(40, 40, 1);
        _playerId = PlayerModel.Instance.GetPlayerId();
        var wish = Lifetime.Get<Wish>();
        var isHis = wish.PlayerId == _playerId;
        if (isHis)
            RoleObj.BeginWith(wish.Gender);
        ShowHero();
        if (isHis && wish.Name != "")
            InputNameLbl.Value = wish.Name;
        else
            OnClickRandomName();
    }

    protected override void OnDestroyed() => Lifetime.Set(new Wish
    {
        PlayerId = _playerId,
        Gender = RoleObj.Gender,
        Name = _isMade || InputNameLbl.Value == InputNameLbl.Proposal ? "" : InputNameLbl.Value,
    });

    /// <summary>The server has done the same to its record.</summary>
    static void TakeHero(string name, int gender, int id)
    {
        var player = PlayerModel.Instance.GetPlayer();
        player.nickname = name;
        player.gender = gender;
        player.heroId = id;
        if (player.sceneId == 0 && DataCache.getDtoByCls<Hero>(id) is { } hero)
        {
            player.sceneId = hero.sceneId;
            player.x = hero.x;
            player.y = hero.y;
            player.moveSpeed = hero.moveSpeed;
        }
        PlayerModel.Instance.UpdateDto(player);
    }

    char Validate(string name, char next)
    {
        var fault = NameRule.Fault(name, next);
        ErrorLable.Text = fault is null ? "" : I18nMessagesManager.gettext(fault);
        return fault is null ? next : '\0';
    }

    void OnTurned()
    {
        ShowHero();
        // A name that the player has typed or confirmed suits both.
        if (RoleObj.CanTurn && InputNameLbl.Value == InputNameLbl.Proposal)
            OnClickRandomName();
    }

    void ShowHero()
    {
        I18nMessagesManager.SetRuntimeLabelText(HeroName, Hero?.name);
        I18nMessagesManager.SetRuntimeLabelText(HeroText, Hero?.description);
    }

    void ChoosePet()
    {
        HeroPanel.Active = false;
        RoleObj.StepBack(true);
        if (Hero is { } hero)
            SelectPetPanel.Open(hero, RoleObj, this);
    }

    void ShowError(ErrorResponse error) => ErrorLable.Text = error.Reason;

    void SetBusy(bool isBusy)
    {
        if (isBusy)
            ErrorLable.Text = "";
        BeginGameBtn.Active = RoleObj.CanTurn = !isBusy;
    }

    /// <summary>To whom a player has turned, and the name that he has typed for him. A lost link sends him through the login again.</summary>
    sealed class Wish
    {
        public string? PlayerId;
        public int Gender;
        public string Name = "";
    }
}
