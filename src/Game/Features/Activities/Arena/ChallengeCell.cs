using Game.Model;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>Somebody whom the player can challenge. For a while after a defeat he is left in peace.</summary>
public sealed class ChallengeCell : Component
{
    const string Safe = "FF0000";

    ChallengePlayerDto _dto = null!;
    ChallengeController _controller = null!;

    [FromFile] public Sprite headSprite;
    [FromFile] public Label rankingTF;
    [FromFile] public Label nameTF;
    [FromFile] public Label lvTF;

    /// <summary>Who he is, while his name's place tells how long he is left in peace.</summary>
    [FromFile] public Label SafeName;

    [FromFile] public Sprite Face;
    [FromFile] public Label Challenge;

    internal int Rank => _dto.rank;

    internal void setData(ChallengePlayerDto dto, ChallengeController controller)
    {
        (_dto, _controller) = (dto, controller);
        headSprite.SpriteName = AppUtils.GetHeroFaceName(dto.player?.gender);
        SafeName.Text = dto.protectTime > 0 ? dto.player?.nickname ?? "" : "";
        if (dto.protectTime > 0)
        {
            rankingTF.Text = Texts.createColorText(I18nMessagesManager.gettext("保护中"), Safe);
            nameTF.Text = Texts.createColorText(DateUtil.getTimeString(dto.protectTime, false), Safe);
            lvTF.Text = "";
            return;
        }
        rankingTF.Text = dto.rank > ChallengeController.Ranks ? "" : Texts.toText(I18nMessagesManager.gettext("{}名"), $"{dto.rank}");
        nameTF.Text = dto.player?.nickname ?? "";
        lvTF.Text = I18nMessagesManager.gettext("战斗力: ") + dto.fighting;
    }

    /// <summary>Only the button of the best opponent calls whom the player can hope to beat.</summary>
    internal void SetBest(bool isBest) => (Face.SpriteName, Challenge.Colour) =
        _dto.protectTime > 0 ? ("button_disabled", Colour.Parse("a8aebd"))
        : isBest ? ("button_red", Colour.Parse("fff4dc"))
        : ("button_paper", Colour.Parse("2b2530"));

    void OnClick()
    {
        if (_dto.player is not { } player)
            return;
        if (player.id == PlayerModel.Instance.GetPlayerId())
            TipManager.AddRedTip(I18nMessagesManager.gettext("不可以挑战自己"));
        else if (_dto.protectTime > 0)
            TipManager.AddRedTip(I18nMessagesManager.gettext("对方保护中"));
        else
            _controller.start(player);
    }
}
