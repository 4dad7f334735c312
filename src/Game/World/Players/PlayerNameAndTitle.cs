using System.Numerics;
using Game.Assets;
using Game.Model;
using Game.UI;

namespace Game.World;

/// <summary>What floats over a player's head: his name with a badge, his title, and marks for what he is about.</summary>
public sealed partial class PlayerNameAndTitle : Component
{
    const string Folder = "Prefabs/NpcUI/", OwnColour = "[00deff]", GuildColour = "[00ff00]", EnemyColour = "[ff0000]", TitleColour = "[bc7bff]";
    const float Scale = 0.015f, HeadRoom = 0.1f;

    /// <summary>The hero's own name is a little larger than the others.</summary>
    const float OwnHeight = 28;

    /// <summary>How high the sword of a battle stands: lowest of the marks, or above the load that he escorts.</summary>
    const float BattleMark = 0.3f, BattleMarkOverLoad = 1.35f;

    /// <summary>On the guilds' battlefield a name tells whom one may fight.</summary>
    static readonly Colour Friend = Colour.Parse("7fe0bd"), Enemy = Colour.Parse("ff8168");

    /// <summary>Between a badge and its name, in the units of the file.</summary>
    const float Gap = 6;

    SimpleQVPlayerDto? _dto;
    SceneObject? _hud;

    public bool IsOwn => _dto?.id == PlayerModel.Instance.GetPlayerId();

    public bool IsOfFriend => _dto is not null && PlayerModel.Instance.isFriend(_dto.id);

    /// <summary>Only those next to the hero show what they call themselves.</summary>
    public bool HasTitle
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShowTitle();
        }
    } = true;

    /// <summary>Others see a sword over him, and over his pet.</summary>
    public bool HasSword { get; private set; }

    /// <summary>Others stand so close that his name would only add to a heap.</summary>
    public bool IsCrowded { get; set; }

    SceneObject? Table => _hud?.FindChild("Table");

    static bool IsAtWar => WorldManager.Instance.worldModel?.sceneDto is GuildBattleSceneDto;

    bool HasGuild => !string.IsNullOrEmpty(_dto?.guildId);

    bool IsFriend => IsOwn || HasGuild && (_dto!.guildId == PlayerModel.Instance.getGuildId() || PlayerModel.Instance.isAlliance(_dto.guildId));

    public void InitPlayerNameAndTitle(SimpleQVPlayerDto dto)
    {
        _dto = dto;
        if (_hud is null)
        {
            if (ResourcePoolManager.Instance.SpawnUIPrefab(Folder + "PlayerHUD") is not { } template)
                return;
            _hud = Node.AddChild(template);
            _hud.Name = "PlayerHUD";
            _hud.Add<FloatingName>();
            _hud.Active = !NPCDialogue.IsNpcDialogueMode;
            Subscribe();
        }
        ShowName();
        ShowTitle();
        CheckPlayerInEscort();
        ChangeBattleType(dto.game);
        Place();
        if (IsOwn)
            MissionGuidePathFinder.Instance.JudgeMissionOrEscort(true);
    }

    public void Show(bool isShown)
    {
        if (!_hud.IsAlive())
            return;
        _hud.Active = isShown;
        foreach (var table in _hud.GetAllBelow<Table>())
            table.IsFlagged = true;
    }

    /// <summary>Puts all of it over the head, which is higher on a mount.</summary>
    public void Place()
    {
        if (_hud.IsAlive())
            _hud.Get<FloatingName>()!.Home = NpcNameAndMissionMark.HeadOf(Node) + new Vector3(0, HeadRoom - (Node.Get<PlayerView>()?.Stoop ?? 0), 0);
    }

    /// <summary>He has begun or ended a battle. The player knows that of himself, and nobody tells him when it ends.</summary>
    public void ChangeBattleType(bool b)
    {
        HasSword = b && !IsOwn;
        if (HasSword)
            PetFollowers.Instance.CheckBattleGameStart(_dto!.id);
        else
            PetFollowers.Instance.CheckBattleGameFinish(_dto!.id);
        if (Marks?.FindChild("Mark_3")?.Get<Sprite>() is not { } mark)
            return;
        mark.Enabled = HasSword;
        mark.Node.LocalPosition = new Vector3(0, Marks.FindChild("EscortMark") is null ? BattleMark : BattleMarkOverLoad, 0);
    }

    protected override void OnDestroyed()
    {
        var player = PlayerModel.Instance;
        player.OnVipChanged -= OnVipChanged;
        player.OnOtherPlayerVipChanged -= OnVipChanged;
        player.OnPlayerChangeTitle -= OnTitleChanged;
        player.OnPlayerChangeName -= OnNameChanged;
        player.OnScenePlayerChange -= OnPlayerChanged;
        player.GuildChanged -= ShowSide;
        player.OnPlayerAutoHangUp -= ShowHunt;
        I18nMessagesManager.LabelsTranslated -= ShowTitle;
    }

    void Subscribe()
    {
        var player = PlayerModel.Instance;
        player.OnVipChanged += OnVipChanged;
        player.OnOtherPlayerVipChanged += OnVipChanged;
        player.OnPlayerChangeTitle += OnTitleChanged;
        player.OnPlayerChangeName += OnNameChanged;
        player.OnScenePlayerChange += OnPlayerChanged;
        player.GuildChanged += ShowSide;
        I18nMessagesManager.LabelsTranslated += ShowTitle;
        if (IsOwn)
            player.OnPlayerAutoHangUp += ShowHunt;
    }

    void ShowName()
    {
        if (Table is not { } table)
            return;
        table.DestroyChildren();
        var badge = _dto!.instructor ? "instructor" : _dto.gm ? "gm" : _dto.vip is { vipId: > 0 and var level } ? "vip" + level : null;
        if (ResourcePoolManager.Instance.SpawnUIPrefab(Folder + (badge is null ? "NpcNameLabel" : "NpcNamePanel")) is not { } template)
            return;
        var name = table.AddChild(template);
        (name.Name, name.LocalScale) = ("Mark_1", new Vector3(Scale, Scale, 0));
        name.SetLayerBelow(Layers.Of("CustomOverlay"));
        if (name.GetBelow<Label>() is not { } label)
            return;
        label.IsVerbatim = true;
        label.Text = (IsOwn ? OwnColour : "") + _dto.nickname;
        if (IsOwn)
            label.TextHeight = OwnHeight;
        else if (IsAtWar)
            label.Colour = IsFriend ? Friend : Enemy;
        if (badge is null || name.FindChild("SpriteName")?.Get<Sprite>() is not { } picture)
            return;
        picture.SpriteName = badge;
        var (text, sign) = (label.Node.BoundsOfWidgets(name).Size.X, picture.Size.X + Gap);
        label.Node.LocalPosition = new Vector3(sign / 2, 0, 0);
        picture.Node.LocalPosition = new Vector3(-text / 2 - Gap / 2, 0, 0);
    }

    void ShowTitle()
    {
        if (_hud?.FindChild("TitlePanel") is not { } panel || _hud.FindChild("EscortAndGuideMark") is not { } marks)
            return;
        var title = HasTitle ? _dto?.title : null;
        panel.Active = title is not null;
        panel.LocalScale = new Vector3(Scale, Scale, 0);
        marks.LocalPosition = new Vector3(0, title is null ? 0.37f : 0.77f, 0);
        if (title is null || panel.FindChild("title")?.Get<Label>() is not { } label)
            return;
        var text = HasGuild && (IsAtWar || title.titleType == Title.TitleType_GUILD)
            ? AppUtils.GuildTitle(_dto!.guildName, I18nMessagesManager.gettext(_dto.playerPosition?.name))
            : I18nMessagesManager.gettext(title.name);
        label.Text = $"{(!IsAtWar ? TitleColour : IsFriend ? GuildColour : EnemyColour)}<{text}>[-]";
    }

    /// <summary>On the battlefield friends may have become enemies, and enemies friends.</summary>
    void ShowSide()
    {
        if (!IsAtWar)
            return;
        ShowName();
        ShowTitle();
    }

    /// <summary>He may have joined a guild, or left his.</summary>
    void OnPlayerChanged(SimpleQVPlayerDto player)
    {
        if (player == _dto)
            ShowSide();
    }

    void OnVipChanged(VipDto vip)
    {
        if (_dto is null || (vip.playerId is { Length: > 0 } id ? id != _dto.id : !IsOwn))
            return;
        _dto.vip = vip;
        ShowName();
    }

    void OnNameChanged(string playerId, string name)
    {
        if (playerId != _dto?.id)
            return;
        _dto.nickname = name;
        ShowName();
    }

    /// <summary>The record already has the title that he wears now.</summary>
    void OnTitleChanged(string playerId, Title? title, int type)
    {
        if (playerId == _dto?.id)
            ShowTitle();
    }
}
