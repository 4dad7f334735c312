/*
 * Fills one row of the world boss ranking from a single dto: rank, name, number of attacks and
 * share of the damage, with one colour for the whole row.
 */
namespace Game.Features.Activities;

/// <summary>Somebody who has done much to the world's boss.</summary>
public sealed class PlayerBossRankCell : Component
{
    [FromFile] public Label RankLabel;
    [FromFile] public Label NameLabel;
    [FromFile] public Label CountLabel;
    [FromFile] public Label DamageLabel;

    public void SetData(PlayerBossActivityInfoDto dto)
    {
        // Only ranks 1 to 3 have a colour of their own; any other number, 0 included, is white.
        var colour = dto.rank switch { 1 => "FFC939", 2 => "B275F1", 3 => "4CADFF", _ => "FFFFFF" };
        RankLabel.Text = Texts.createColorText($"{dto.rank}", colour);
        NameLabel.Text = Texts.createColorText(Texts.PlayerNameProcessor(dto.nickname), colour);
        CountLabel.Text = Texts.createColorText($"{dto.attackTimes}", colour);
        DamageLabel.Text = Texts.createColorText(BossRightController.ShareOf(dto, "N2"), colour);
    }
}
