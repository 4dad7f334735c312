/*
 * Switches between two rankings of the guild battle, one for guilds and one for players, with only
 * one panel active after each switch. Each panel asks the server anew when it is shown. The guild
 * panel asks through GuildBattleModel, which stores the reply in Ranks, and refills its cells from
 * there when RankInquiry tells it to. The player panel makes its own request and fills its list
 * straight from the reply. The rows of both lists share a base class that colours them by rank.
 */
using System.Globalization;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Social;

/// <summary>Who has won most in the battle of the guilds: the guilds, and their players.</summary>
public sealed class GuildBattleRankController : Component
{
    [FromFile] public GuildBattleGuildRankController guildRankPanel;
    [FromFile] public GuildBattlePlayerRankController playerRankPanel;

    public void Show() => OnShowGuild();

    void OnShowGuild()
    {
        playerRankPanel.Node.Active = false;
        guildRankPanel.Node.Active = true;
        guildRankPanel.Show();
    }

    void OnShowPlayer()
    {
        guildRankPanel.Node.Active = false;
        playerRankPanel.Node.Active = true;
        playerRankPanel.Show();
    }

    void OnClose() => ProxyGuildModule.CloseGuildBattleRank();
}

public sealed class GuildBattleGuildRankController : Component
{
    CellList<GuildBattleRankCell> _cells = null!;

    [FromFile] public Grid rankGroup;

    static GuildBattleModel Model => GuildBattleModel.Instance;

    protected override void OnCreated()
    {
        _cells = new(rankGroup, "Prefabs/Module/GuildModulePrefab/GuildBattleRankCell");
        // The rank is the place in Ranks plus one, so the order of the server's reply decides it:
        // the guild at index 0 is shown as 1.
        Model.RankInquiry.Tell(this, () => _cells.Fill(Model.Ranks.Index(), static (cell, rank) => cell.SetData(rank.Item, rank.Index + 1)));
    }

    public void Show() => Model.upDateGuildBattleRank("帮会排行");
}

public sealed class GuildBattlePlayerRankController : Component
{
    CellList<GuildBattlePlayerRankCell> _cells = null!;

    [FromFile] public Grid rankGroup;

    /// <summary>The player himself, who may stand too far down for the list.</summary>
    [FromFile] public GuildBattlePlayerRankCell myRankCell;

    protected override void OnCreated()
    {
        _cells = new(rankGroup, "Prefabs/Module/GuildModulePrefab/GuildBattlePlayerRankCell");
        myRankCell.Node.Active = false;
    }

    public void Show() => ServiceRequestAction.requestReadOnly(GuildBattleService.playerRankList(), "玩家排行", list =>
    {
        var players = list.items.OfType<PlayerGuildBattleInfoDto>().ToList();
        // Only behind all others does he have a row of his own.
        var own = players is [.., var last] && last.playerId == PlayerModel.Instance.GetPlayerId() ? last : null;
        // Set on every reply, because an earlier one may have left the row visible.
        myRankCell.Node.Active = own is not null;
        if (own is not null)
            myRankCell.SetData(own);
        // His record is left out here when it has the row of its own, so that he isn't shown
        // twice: of 11 records with his at the end, 10 become cells. When own is null, nobody is
        // left out.
        _cells.Fill(players.Where(player => player != own), static (cell, player) => cell.SetData(player));
    }, owner: this);
}

/// <summary>A row of a ranking; the first three have colours of their own.</summary>
public abstract class GuildBattleRankRow : Component
{
    static readonly string[] Colours = ["FFC939", "B275F1", "4CADFF"];

    [FromFile] public Label ranklbl;
    [FromFile] public Label namelbl;

    protected void Show(int rank, params ReadOnlySpan<(Label Label, string Text)> columns)
    {
        // Rank 1 takes the first colour and rank 3 the last. Rank 4 and beyond, but also 0 or
        // less, get white, so the index can't leave the array.
        var colour = rank >= 1 && rank <= Colours.Length ? Colours[rank - 1] : "FFFFFF";
        ranklbl.Text = Texts.createColorText(rank.ToString(CultureInfo.InvariantCulture), colour);
        foreach (var (label, text) in columns)
            label.Text = Texts.createColorText(text, colour);
    }
}

public sealed class GuildBattleRankCell : GuildBattleRankRow
{
    /// <summary>The ore that the guild has dug.</summary>
    [FromFile] public Label raslbl;

    [FromFile] public Label moneylbl;

    public void SetData(GuildBattleInfoDto dto, int rank) =>
        Show(rank, (namelbl, dto.guildName), (raslbl, $"{dto.totalRes}"), (moneylbl, $"+{dto.totalMoney}"));
}

public sealed class GuildBattlePlayerRankCell : GuildBattleRankRow
{
    [FromFile] public Label guildlbl;
    [FromFile] public Label killlbl;

    /// <summary>
    /// Unlike a guild, a player brings his rank in the record, so the row at the bottom shows the
    /// right one without a place in the list.
    /// </summary>
    public void SetData(PlayerGuildBattleInfoDto dto) =>
        Show(dto.rank, (namelbl, dto.nickname), (guildlbl, dto.guildName), (killlbl, $"{dto.winTimes}"));
}
