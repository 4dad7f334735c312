/*
 * Fills the page with the player's record, his turnable model, his clothes and his mount.
 * OnCreated builds the places and the mount cell, and OnStart then subscribes to PlayerModel and
 * draws everything once. Later events redraw as little as they can: a name changes one label,
 * while a new record redraws the model if the dress differs. OnDestroyed ends the subscriptions
 * and passes a changed dress on to the world.
 */
using System.Globalization;
using Game.Assets;
using Game.Features.MainWindow;
using Game.Features.Pets;
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Players;

/// <summary>Who the player is: his record, his hero to turn around, what he wears and rides.</summary>
public sealed partial class PlayerInfoContent : BaseTabContentView
{
    /// <summary>Degrees a frame.</summary>
    const float TurnSpeed = 2;

    PetMountItem? _mount;
    /// <summary>
    /// The dress last handed to playerView, which OnPlayerDtoInit compares with a new record to
    /// spare a redraw.
    /// </summary>
    PlayerDressDto? _shownDress;

    [FromFile] public Label Namelbl;
    [FromFile] public Label Lvlbl;
    [FromFile] public Label Titlelbl;
    [FromFile] public Label Guildlbl;
    [FromFile] public Label UIDlbl;
    [FromFile] public Label CharmLabel;
    [FromFile] public Label ExpLal;
    [FromFile] public Slider ExpBar;

    /// <summary>The hero.</summary>
    [FromFile] public ModelPicture playerView;

    [FromFile] public SceneObject mountItemParent;

    /// <summary>Seen while he goes on foot.</summary>
    [FromFile] public SceneObject noMount;

    /// <summary>How far the hero turns in a frame while a button is held.</summary>
    public float YRotate { get; private set; }

    /// <summary>
    /// Fetched anew at each use, so a replaced record is seen at once.
    /// </summary>
    static QVPlayerDto Me => PlayerModel.Instance.GetPlayer();

    public override void UpDateView()
    {
        Namelbl.Text = Me.nickname;
        Lvlbl.Text = Texts.Number(Me.grade);
        Titlelbl.Text = TitleOf(Me);
        Guildlbl.Text = PlayerModel.Instance.hasGuild() ? Me.guildName : None;
        // The service number is padded to three digits and put behind the uid, so service 7 adds
        // 007.
        UIDlbl.Text = Texts.Number(Me.uid) + Me.serviceId.ToString("D3", CultureInfo.InvariantCulture);
        CharmLabel.Text = Texts.Number(Me.charm);
        upDateExp();
        ShowMount();
    }

    public void upDateExp()
    {
        if (PlayerModel.Instance.IsAtTopGrade)
        {
            (ExpLal.Text, ExpBar.Value) = (I18nMessagesManager.gettext("满级"), 1);
            return;
        }
        // A missing grade row counts as 0, which leaves the bar empty and avoids a division by
        // zero. With 50 of 200 the bar stands at 0.25.
        var needed = Me.expGrade?.needExp ?? 0;
        ExpLal.Text = string.Create(CultureInfo.InvariantCulture, $"{Me.exp}/{needed}");
        ExpBar.Value = needed > 0 ? (float)Me.exp / needed : 0;
    }

    protected override void OnCreated()
    {
        // The places must exist before OnStart, where ShowDress reaches into them by index.
        MakePlaces();
        _mount = ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/Module/PetMountPrefab/PetMountItem") is { } template
            ? mountItemParent.AddChild(template).Get<PetMountItem>()
            : null;
    }

    protected override void OnStart()
    {
        // Each of these four has its counterpart in OnDestroyed. PlayerModel outlives the page and
        // would otherwise go on calling a destroyed one, so a new subscription needs its removal
        // there too.
        PlayerModel.Instance.OnPlayerChangeName += OnPlayerChangeName;
        PlayerModel.Instance.OnPlayerDtoInit += OnPlayerDtoInit;
        PlayerModel.Instance.OnPlayerChangeTitle += OnPlayerChangeTitle;
        PlayerModel.Instance.GuildChanged += UpDateView;
        UpDateView();
        ShowDress();
        ShowFigure();
    }

    protected override void OnUpdate()
    {
        if (YRotate != 0)
            playerView.TurnBy(YRotate);
    }

    protected override void OnDestroyed()
    {
        PlayerModel.Instance.OnPlayerChangeName -= OnPlayerChangeName;
        PlayerModel.Instance.OnPlayerDtoInit -= OnPlayerDtoInit;
        PlayerModel.Instance.OnPlayerChangeTitle -= OnPlayerChangeTitle;
        PlayerModel.Instance.GuildChanged -= UpDateView;
        // The hero in the world changes once, when the player has made up his mind.
        if (needToResetPlayerDress)
            WorldManager.Instance.worldView?.ResetPlayerDress();
    }

    static string None => I18nMessagesManager.gettext("无");

    /// <summary>In place of a guild's title stands what the player is in his guild.</summary>
    static string TitleOf(QVPlayerDto player)
    {
        if (player.title is not { } title)
            return None;
        // A guild title keeps its own name if the player has no guild.
        if (title.titleType != Title.TitleType_GUILD || !PlayerModel.Instance.hasGuild())
            return I18nMessagesManager.gettext(title.name);
        // The position comes from the world's record of the player, not from his own, and any
        // missing link on the way leaves the name null.
        var position = I18nMessagesManager.gettext(WorldManager.Instance.worldModel?.GetSimpleQVPlayerDto(player.id)?.playerPosition?.name);
        return AppUtils.GuildTitle(player.guildName, position);
    }

    void OnPlayerDtoInit(QVPlayerDto me)
    {
        // The texts are refreshed in any case; the clothes and the model follow if the dress has
        // changed.
        UpDateView();
        // Mostly it is only the experience that is new.
        if (me.dress == _shownDress)
            return;
        ShowDress();
        // ShowHero and not ShowFigure, because a record may arrive while a panel covers the model,
        // which must then stay hidden.
        ShowHero();
    }

    void OnPlayerChangeTitle(string playerId, Title? title, int type)
    {
        // The event names a player, who may be someone else.
        if (playerId == Me.id)
            UpDateView();
    }

    /// <summary>
    /// Makes the model visible as well as drawing it, for the first view and after a change of
    /// dress.
    /// </summary>
    void ShowFigure()
    {
        playerView.Node.Active = true;
        ShowHero();
    }

    /// <summary>He stays hidden while something lies over him.</summary>
    void ShowHero()
    {
        _shownDress = Me.dress;
        playerView.ShowHero(Me.gender, _shownDress);
    }

    void ShowMount()
    {
        // A pet number of 0 means that he goes on foot.
        var petId = PetRidingModel.Instance.CurRidingPetID;
        noMount.Active = petId == 0;
        _mount?.Node.Active = petId != 0;
        if (petId == 0 || _mount is null)
            return;
        // The cell reads its state in UpdateView, so the three values are set before it. A pet
        // being ridden counts as both owned and mounted.
        _mount.PetId = petId;
        _mount.HasOwned = true;
        _mount.HasMounted = true;
        _mount.UpdateView();
        // A tap is for the place around it.
        _mount.Node.Get<BoxCollider>()?.Enabled = false;
    }

    void OnPlayerChangeName(string _playerId, string _newNickName)
    {
        if (_playerId == Me.id)
            Namelbl.Text = Me.nickname;
    }

    /// <summary>
    /// Press sets a speed that OnUpdate applies in every frame until release sets it to 0. Left is
    /// positive and right negative, so 30 frames on the left button add up to 60 degrees.
    /// </summary>
    void onLeftViewBtnPress() => YRotate = TurnSpeed;

    void onLeftViewBtnRelease() => YRotate = 0;

    void onRightViewBtnPress() => YRotate = -TurnSpeed;

    void onRightViewBtnRelease() => YRotate = 0;

    void ClickChangeNameBtn() => ProxyPlayerChangeName.Open();

    void OnClickMountBtn()
    {
        // Passing true here differs from the tab list in PlayerPagesFeature, which asks the same
        // question with false.
        if (FunctionPermissionConst.playerMount(true))
            Node.GetAbove<UITabViewController>()?.ShowTab(UITabViewController.Tab_Player_Mount);
    }
}
