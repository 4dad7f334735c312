/*
 * Fills a tab with a row for each chat group whose channel matches the one this game came from.
 * InitView takes the groups from the social file and gives every row the same join address plus
 * its own group; the row's button later hands that address and the group's join code to QQHelper,
 * which joins them into one web page address.
 */
using Game.Assets;
using Game.Platform;
using Game.UI;

namespace Game.Features.Social;

/// <summary>The tab with the chat groups that the channel's players can join elsewhere.</summary>
public sealed class GuildQQContent : BaseTabContentView
{
    const string CellPath = "Prefabs/Module/MainView/TabView/TabGuildContent/Cell/GuildQQCell";

    [FromFile] public Grid QQContainer;

    public override void InitView(string tabType)
    {
        // Without the file or its groups the tab stays empty, and no row prefab is asked for.
        if (SocialFileModel.SocialFile is not { channelQQGroups: { } groups } file)
            return;
        var template = ResourcePoolManager.Instance.SpawnUIPrefab(CellPath);
        foreach (var group in groups.Where(static group => group.channelIden == Version.GetComeFrom()))
            if (template is not null)
                QQContainer.Node.AddChild(template).Get<GuildQQCell>()!.setData(file.qqGroupJoinURL ?? "", group);
        QQContainer.IsFlagged = true;
    }
}

/// <summary>One of those chat groups.</summary>
public sealed class GuildQQCell : Component
{
    string _url = "";
    QQGroupDto? _dto;

    [FromFile] public Label namelbl;
    [FromFile] public Label numberlbl;

    public void setData(string url, QQGroupDto dto)
    {
        (_url, _dto) = (url, dto);
        (namelbl.Text, numberlbl.Text) = (I18nMessagesManager.gettext(dto.name) ?? "", dto.groupNumber ?? "");
    }

    void OnClickBtn() => QQHelper.JoinQQGroup(_url, _dto?.joinCode ?? "");
}
