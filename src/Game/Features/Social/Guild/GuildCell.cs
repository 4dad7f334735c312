/*
 * Fills a row of the guild ranking from a GuildDto and keeps the record for subclasses. An
 * override of SetData has to call this one, or _dto stays null or old.
 */
using System.Globalization;

namespace Game.Features.Social;

/// <summary>A guild in the ranking.</summary>
public class GuildCell : GuildRow
{
    [FromFile] public Label ranklbl;
    [FromFile] public Label namelbl;
    [FromFile] public Label lvlbl;
    [FromFile] public Label leaderlbl;
    [FromFile] public Label countlbl;

    protected GuildDto _dto { get; private set; } = null!;

    /// <summary>
    /// A missing player list counts as nobody, so a capacity of 50 then gives "0/50".
    /// </summary>
    public static string Members(GuildDto guild) => $"{guild.players?.Count ?? 0}/{guild.capacity}";

    public override void SetData(GuildDto dto)
    {
        _dto = dto;
        ranklbl.Text = dto.rank.ToString(CultureInfo.InvariantCulture);
        namelbl.Text = dto.guildName;
        lvlbl.Text = dto.grade.ToString(CultureInfo.InvariantCulture);
        leaderlbl.Text = dto.bossNickName;
        countlbl.Text = Members(dto);
    }
}
