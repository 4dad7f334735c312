using Game.Assets;

namespace Game.Features.Social;

/// <summary>What the player may do with a member of lower rank.</summary>
public sealed class GuildOptPanel : Component
{
    const string CellPath = "Prefabs/Module/MainView/TabView/TabGuildContent/Cell/OptCell";

    readonly List<GuildOptCell> _optCellList = [];
    GuildPlayerDto _player = null!;

    /// <summary>The player's own rank and the member's when the choice was offered.</summary>
    (int? Own, int? Member) _ranks;

    [FromFile] public Grid optList;

    /// <summary>Names the member.</summary>
    [FromFile] public Label playerlbl;

    (int? Own, int? Member) Ranks => (GuildModel.Instance.getSelf()?.position,
        GuildModel.Instance.getPlayers(GuildModel.GuildMember_Sort_Null).Find(member => member.playerId == _player.playerId)?.position);

    public void Open(GuildPlayerDto player)
    {
        _player = player;
        _ranks = Ranks;
        // Rows that can't be seen yet have no touch area to close.
        Node.Active = true;
        playerlbl.Text = player.nickName;
        if (_optCellList.Count == 0 && ResourcePoolManager.Instance.SpawnUIPrefab(CellPath) is { } template)
            for (var type = GuildOptCell.Transfer; type <= GuildOptCell.Expel; type++)
                _optCellList.Add(optList.Node.AddChild(template).Get<GuildOptCell>()!);
        for (var i = 0; i < _optCellList.Count; i++)
            _optCellList[i].setOpt(GuildOptCell.Transfer + i, this);
        optList.IsFlagged = true;
        handleGuildOptClick();
    }

    public void Close() => Node.Active = false;

    /// <summary>Something has changed among the members. The choice stays as long as it makes sense.</summary>
    public void Follow()
    {
        if (Node.Active && Ranks != _ranks)
            Close();
    }

    public GuildPlayerDto getPlayer() => _player;

    /// <summary>Takes back the choice.</summary>
    public void handleGuildOptClick() => _optCellList.ForEach(static cell => cell.setSelect(false));

    void OnOkBtn()
    {
        if (_optCellList.Find(static cell => cell.isSelect()) is not { } chosen)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("请选择功能"));
            return;
        }
        switch (chosen.getType())
        {
            case GuildOptCell.Transfer: GuildModel.Instance.transferBoss(_player); break;
            case GuildOptCell.Expel: GuildModel.Instance.expel(_player); break;
            case var position: GuildModel.Instance.appointPosition(_player, position); break;
        }
        Close();
    }

    void OnCancelBtn() => Close();
}
