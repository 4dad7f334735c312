using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Players;

/// <summary>A title. A tap tells what earns it, and lets the player wear or hide one that he has.</summary>
public sealed class TitleCell : Component
{
    /// <summary>For what is yet to be earned; the name keeps enough light to be read.</summary>
    static readonly Colour Grey = new(69 / 255f, 69 / 255f, 69 / 255f), GreyText = new(0.55f, 0.55f, 0.55f);

    Title? data;
    PlayerTitleContent? playerTitleContent;
    bool unLock, isSelect;

    [FromFile] public Label titleLabe;
    [FromFile] public Sprite bg;
    [FromFile] public SceneObject selecteSprite;

    public Title? getData() => data;

    public void setData(Title data, PlayerTitleContent _playerTitleContent, bool unlock, bool isSelect)
    {
        (this.data, playerTitleContent, unLock) = (data, _playerTitleContent, unlock);
        titleLabe.Text = I18nMessagesManager.gettext(data.name);
        (titleLabe.Colour, bg.Colour) = unlock ? (Colour.White, Colour.White) : (GreyText, Grey);
        SetSelect(isSelect);
    }

    public void SetSelect(bool b) => selecteSprite.Active = isSelect = b;

    void OnClick()
    {
        if (data is not { } title)
            return;
        var isWorn = isSelect;
        WindowManager.openRoundWindowUserDefault(
            I18nMessagesManager.gettext(title.name), I18nMessagesManager.gettext(title.description),
            !unLock ? null : isWorn ? () => Wear(PlayerService.hideTitle(), null) : () => Wear(PlayerService.selectTitle(title.id), title),
            I18nMessagesManager.gettext(!unLock ? "确定" : isWorn ? "隐藏" : "使用"), isShowOkBtn: unLock);
    }

    void Wear(Request<GeneralResponse> request, Title? title) => ServiceRequestAction.requestServer(request, "", _ =>
    {
        PlayerModel.Instance.WearTitle(title);
        if (playerTitleContent.IsAlive())
            playerTitleContent.OnTitleClick(title);
    });
}
