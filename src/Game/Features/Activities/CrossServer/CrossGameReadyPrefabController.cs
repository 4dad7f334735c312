/*
 * Fills both sides of the announcement from a found battle, counts the seconds down with sounds
 * and then hands over to the BattleManager. setData starts it all: it leaves the battle in
 * tempGameVideo, draws the fighters and sets OnTimer going. The screen goes away through Close,
 * either when the count runs out or when RoomNeeded is raised. PlayWaiting is called only in the
 * first case.
 */
using Game.Assets;
using Game.Battle;
using Game.Model;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>Shows the two who will fight, counts down and begins the battle.</summary>
public sealed class CrossGameReadyPrefabController : Component
{
    const string NotifySoundUrl = "sound_plot/sounde_scene_13", Faces = "ArtResources/Images/PlayerFace/";

    /// <summary>
    /// One above the first number shown, since OnTimer lowers it before use. Nothing sets it back,
    /// so an instance counts down once.
    /// </summary>
    int count = 4;

    /// <summary>The player stands on the left, his opponent on the right.</summary>
    [FromFile] public Label lhsNamelbl;

    [FromFile] public Label lhsLvlbl;
    [FromFile] public Label lhsTitleLabel;
    [FromFile] public Label lhsScoreLabel;
    [FromFile] public TextureWidget lhsPicture;
    [FromFile] public Label rhsNamelbl;
    [FromFile] public Label rhsLvlbl;
    [FromFile] public Label rhsTitleLabel;
    [FromFile] public Label rhsScoreLabel;
    [FromFile] public TextureWidget rhsPicture;
    [FromFile] public Sprite countSprite;

    public void setData(CrossPvpGameVideo gameVideo)
    {
        // Until it begins, what is told of it belongs to it.
        BattleManager.Instance.tempGameVideo = gameVideo;
        var (self, enemy) = (gameVideo.AContingent, gameVideo.BContingent);
        var ownId = PlayerModel.Instance.GetPlayerId();
        // Sides change places only when the player is B and not A: with own id 5, A = 7 and B = 5,
        // B goes to the left. If neither is the player, A stays on the left.
        if (self?.playerId != ownId && enemy?.playerId == ownId)
            (self, enemy) = (enemy, self);
        Show(self, lhsNamelbl, lhsLvlbl, lhsTitleLabel, lhsScoreLabel, lhsPicture);
        Show(enemy, rhsNamelbl, rhsLvlbl, rhsTitleLabel, rhsScoreLabel, rhsPicture);
        AudioManager.Instance.StopMusic();
        countSprite.Node.Active = false;
        PlayNotifySound();
        CallEverySecond(OnTimer);
        UIManager.Instance.RoomNeeded += Close;
    }

    /// <summary>
    /// Covers a screen that is destroyed without Close. After Close the handler is gone already,
    /// and removing it again does nothing.
    /// </summary>
    protected override void OnDestroyed() => UIManager.Instance.RoomNeeded -= Close;

    /// <summary>
    /// A missing side still gets a full set of texts: no name, level 0, the word for no title, and
    /// an empty score because a null number formats as nothing.
    /// </summary>
    static void Show(ContingentDto? side, Label name, Label level, Label title, Label score, TextureWidget picture)
    {
        name.Text = side?.nickname ?? "";
        level.Text = AppUtils.LevelOf(side?.grade ?? 0);
        title.Text = I18nMessagesManager.gettext(side?.stair?.name) ?? I18nMessagesManager.gettext("无");
        score.Text = $"{side?.score}";
        picture.Texture = ResourceLoader.Load<Texture>(Faces + AppUtils.GetHeroFaceName(side?.gender));
    }

    static void PlayNotifySound() => AudioManager.Instance.PlaySound(NotifySoundUrl);

    /// <summary>
    /// From 4 the ticks show 3, 2 and 1; the fourth reaches 0, closes the screen and only then
    /// starts the battle, when Close no longer listens to RoomNeeded.
    /// </summary>
    void OnTimer()
    {
        if (--count > 0)
        {
            countSprite.Node.Active = true;
            countSprite.SpriteName = $"{count}";
            PlayNotifySound();
            return;
        }
        Close();
        BattleManager.Instance.PlayWaiting();
    }

    /// <summary>When something else begins meanwhile, the battle waits on for its turn.</summary>
    void Close()
    {
        CancelCalls();
        UIManager.Instance.RoomNeeded -= Close;
        ProxyCrossPvPModuel.CloseGameReady();
    }
}
