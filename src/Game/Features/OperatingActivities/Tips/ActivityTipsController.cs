using System.Globalization;
using Game.Platform;
using Game.UI;

namespace Game.Features.OperatingActivities;

/// <summary>A picture for each event that is advertised for the player's world.</summary>
public sealed class ActivityTipsController : Component
{
    [FromFile] public Grid activityCellsGruop;

    public void Open() => new CellList<ActivityTipsItem>(activityCellsGruop, "Prefabs/Module/ActivityTipsPrefab/ActivityTipsItem")
        .Fill((ActivityTipsModel.instance.GetActivityTipsList()?.list ?? []).Where(IsConfigServer), static (item, promotion) => item.InitItem(promotion));

    public static bool IsConfigServer(ActivityTipsVO promotion) => promotion.servers is "" or "ALL"
        || promotion.servers.Split(',').Contains(ServerManager.Instance.GetServerInfo()?.serviceId.ToString(CultureInfo.InvariantCulture));

    void OnClose() => ProxyOperatingActivitiesModule.CloseActivityTips();
}

/// <summary>One event of the list; its title also takes the place of the picture until that has come.</summary>
public sealed class ActivityTipsItem : Component
{
    ActivityTipsVO _itemInfo = null!;

    [FromFile] public TextureWidget _itemTexture;
    [FromFile] public Label _itemLbl;
    [FromFile] public Label title;

    public void InitItem(ActivityTipsVO promotion)
    {
        _itemInfo = promotion;
        title.Text = _itemLbl.Text = I18nMessagesManager.gettext(promotion.contentTitle);
        ActivityTipsModel.ReadActivityTexture(promotion.iconImg, picture =>
        {
            if (!IsDestroyed)
                (_itemTexture.Texture, _itemLbl.Node.Active) = (picture, false);
        });
    }

    void OnClick() => ProxyActivityTipsModule.Open(_itemInfo);
}

/// <summary>An event in full: its picture, or what is told about it.</summary>
public sealed class ActivityTipsPanelController : Component
{
    string _text = "";

    [FromFile] public Label _titleLbl;
    [FromFile] public Label _contentLbl;
    [FromFile] public TextureWidget _contentTexture;

    public void Open(ActivityTipsVO promotion)
    {
        _text = I18nMessagesManager.gettext(promotion.contentDes);
        (_titleLbl.Text, _contentLbl.Text) = (I18nMessagesManager.gettext(promotion.contentTitle), _text);
        ActivityTipsModel.ReadActivityTexture(promotion.contentImg, picture =>
        {
            if (!IsDestroyed)
                (_contentTexture.Texture, _contentLbl.Node.Active) = (picture, false);
        });
    }

    /// <summary>The picture may cover the text.</summary>
    void OnClickDetailMessage() => WindowManager.showHelpBox(_text);

    void OnClose() => ProxyActivityTipsModule.Close();
}
