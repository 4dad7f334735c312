/*
 * Folds the menu in and out, shows the buttons whose functions are open and sets the marks.
 * OnCreated measures the background, and OnStart subscribes and calls Follow for the first fill.
 * Changes of the player, the guild or the news refresh the buttons only while the menu is open;
 * OnStateChange catches up when it unfolds. Clicks on the buttons are passed on to the modules.
 */
using System.Numerics;
using Game.Features.MainWindow;
using Game.Features.Pets;
using Game.Model;
using Game.UI;

namespace Game.Features.Hud;

/// <summary>The menu that folds out at the lower edge. It shows the functions that are open to the player.</summary>
public sealed class MainBtnController : Component
{
    static readonly Vector3 Folded = new(0, 0, 180);

    PlayerModel _player = null!;
    HudNews _news = null!;
    /// <summary>
    /// Width of the background without any button, the base for the sum in Open.
    /// </summary>
    float _emptyWidth;

    [FromFile] public SceneObject openGroup;

    [FromFile] public Grid btnGroup;

    /// <summary>The ground behind the buttons; as wide in the file as it needs to be for all of them.</summary>
    [FromFile] public Sprite btnBg;

    /// <summary>Turns when the menu is folded.</summary>
    [FromFile] public Sprite stateSprite;

    [FromFile] public SceneObject illustrationsBtn;

    [FromFile] public SceneObject intensifyBtn;

    [FromFile] public SceneObject petBtn;

    [FromFile] public SceneObject guildBtn;

    [FromFile] public SceneObject petDrawBtn;

    [FromFile] public SceneObject btnTipMark;

    [FromFile] public SceneObject dongfuTipMark;

    [FromFile] public SceneObject petTipMark;

    [FromFile] public SceneObject xuyuanTipMark;

    /// <summary>Shows the buttons of open functions.</summary>
    public void Open()
    {
        illustrationsBtn.Active = FunctionPermissionConst.handBook(false);
        intensifyBtn.Active = FunctionPermissionConst.intensify(false);
        petBtn.Active = FunctionPermissionConst.pet();
        guildBtn.Active = _player.hasGuild();
        petDrawBtn.Active = FunctionPermissionConst.liangYiMen(false);
        // Comes after the switches above because it counts active cells. With an empty width of
        // 30, cells of 90 and five active, it gives 30 + 5 * 90 = 480.
        btnBg.Size = btnBg.Size with { X = _emptyWidth + btnGroup.CellSize.X * btnGroup.Node.Children.Count(static cell => cell.Active) };
        btnGroup.LayOut();
    }

    /// <summary>
    /// Takes off a cell for each child, active or not, as the file's width fits them all. It must
    /// run before Open changes that width.
    /// </summary>
    protected override void OnCreated() => _emptyWidth = btnBg.Size.X - btnGroup.CellSize.X * btnGroup.Node.ChildCount;

    protected override void OnStart()
    {
        (_player, _news) = (PlayerModel.Instance, HudNews.Current);
        _player.OnPlayerDtoInit += Refresh;
        // The guild button hangs on hasGuild, so a change of guild has to refresh the menu.
        _player.GuildChanged += Follow;
        _news.Changed += Follow;
        Follow();
    }

    protected override void OnDestroyed()
    {
        // Without OnStart both fields are null and there is nothing to undo.
        if (!IsStarted)
            return;
        _player.OnPlayerDtoInit -= Refresh;
        _player.GuildChanged -= Follow;
        _news.Changed -= Follow;
    }

    void Refresh(QVPlayerDto player)
    {
        if (openGroup.Active)
            Open();
    }

    void Follow()
    {
        dongfuTipMark.Active = _news.IsHubMarked;
        petTipMark.Active = _news.IsPetMarked;
        xuyuanTipMark.Active = _news.IsPetDrawMarked;
        ShowMark();
        Refresh(_player.GetPlayer());
    }

    /// <summary>The open menu has its marks where they belong.</summary>
    void ShowMark() => btnTipMark.Active = !openGroup.Active && (_news.IsHubMarked || _news.IsPetMarked);

    void OnStateChange()
    {
        // Toggled first, since the angle, the mark and Refresh all go by the new state. After
        // folding, Refresh does nothing.
        openGroup.Active = !openGroup.Active;
        stateSprite.Node.LocalAngles = openGroup.Active ? Vector3.Zero : Folded;
        ShowMark();
        Refresh(_player.GetPlayer());
    }

    void OnOpenDongfu() => ProxyMainModule.OpenDongfu();

    void OnTJButtonClicked() => ProxyPetHandbookModule.Open();

    void OnOpenPlayerInfo() => ProxyMainModule.OpenPlayerInfo();

    void OnOpenIntensifyEquip() => ProxyMainModule.OpenIntensifyEquip();

    void OnOpenPetCage() => ProxyMainModule.OpenPetCage();

    void OnOpenPacket() => ProxyMainModule.OpenPacket();

    void OnOpenGuild() => ProxyMainModule.OpenGuild();

    void OnOpenPetDraw() => ProxyPetDrawModule.Open();
}
