using System.Globalization;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Players;

/// <summary>A title. A tap tells what earns it, and lets the player wear or hide one that he has.</summary>
public sealed class TitleCell : Component
{
    /// <summary>For what is yet to be earned; the name keeps enough light to be read.</summary>
    static readonly Colour Grey = new(69 / 255f, 69 / 255f, 69 / 255f), GreyText = new(0.55f, 0.55f, 0.55f);

    /// <summary>A thing for each title, by its number; a pact for all further ones.</summary>
    static readonly int[] Pictures = [6031, 7011, 6029, 7001, 5101, 7005, 7015, 7007, 6031, 5015, 6025, 6026, 6002, 5004, 7003, 7002, 5012, 6030, 6004, 5003];

    Title? data;
    bool unLock, isSelect;

    [FromFile] public Label titleLabe;
    [FromFile] public Sprite bg;
    [FromFile] public Sprite card;
    [FromFile] public Sprite picture;
    [FromFile] public SceneObject selecteSprite;

    public void setData(Title data, bool unlock, bool isSelect)
    {
        this.data = data;
        unLock = unlock;
        titleLabe.Text = I18nMessagesManager.gettext(data.name);
        picture.SpriteName = Pictures[data.id < Pictures.Length ? data.id : 0].ToString(CultureInfo.InvariantCulture);
        (titleLabe.Colour, bg.Colour) = unlock ? (Colour.White, Colour.White) : (GreyText, Grey);
        card.Colour = picture.Colour = titleLabe.Colour;
        selecteSprite.Active = this.isSelect = isSelect;
    }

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

    static void Wear(Request<GeneralResponse> request, Title? title) =>
        ServiceRequestAction.requestServer(request, "", _ => PlayerModel.Instance.WearTitle(title));
}
