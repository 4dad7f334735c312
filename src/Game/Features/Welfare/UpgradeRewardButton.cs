using System.Globalization;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>Shows the reward for the next level beside the player's state. It glows from that level on, and then a touch claims it.</summary>
public sealed class UpgradeRewardButton : Component
{
    PlayerModel _player = null!;
    int _nextGrade;
    string _nextRewardDesc = "";

    /// <summary>All of the button.</summary>
    [FromFile] public SceneObject Face;

    [FromFile] public Sprite ItemIcon;
    [FromFile] public Sprite ItemQualitySprite;
    [FromFile] public Label RewardInfo;

    /// <summary>Tells the level while the reward is still ahead.</summary>
    [FromFile] public SceneObject Info;

    [FromFile] public SceneObject Glow;

    /// <summary>Says from then on what a touch does.</summary>
    [FromFile] public SceneObject Ready;

    static UpgradeRewardController Rewards => UpgradeRewardController.Instance;

    public bool Visible { get => Face.Active; set => Face.Active = value; }

    public void Refresh()
    {
        var reward = Rewards.Enable ? Rewards.FindNextReward() : null;
        Visible = DataCache.getDtoByCls<ItemConfig>(reward?.itemConfigId ?? 0)?.itemId is [_, ..];
        if (!Visible)
            return;
        var item = DataCache.getDtoByCls<GeneralItem>(DataCache.getDtoByCls<ItemConfig>(reward!.itemConfigId)!.itemId[0]);
        (_nextGrade, _nextRewardDesc) = (reward.id, I18nMessagesManager.gettext(reward.rewardDesc));
        RewardInfo.Text = I18nMessagesManager.gettext("{0}级").Replace("{0}", _nextGrade.ToString(CultureInfo.InvariantCulture));
        ItemQualitySprite.SpriteName = AppUtils.GetIconQualityName((item as QVItem)?.quality ?? 1);
        // A server may give what this client has no row of. The gift can be claimed all the same.
        ItemIcon.Node.Active = item is not null;
        ItemIcon.Node.GetOrAdd<IconAtlasSprite>().UpdateIcon(item?.icon);
        UpdateGrade();
    }

    public void UpdateGrade()
    {
        Glow.Active = Ready.Active = _player.GetPlayerGrade() >= _nextGrade;
        Info.Active = !Glow.Active;
    }

    protected override void OnStart()
    {
        _player = PlayerModel.Instance;
        _player.OnPlayerUpgrade += OnPlayerUpgrade;
        Rewards.OnInitUpgradeRewardEvent += Refresh;
        I18nMessagesManager.LabelsTranslated += Refresh;
        Refresh();
    }

    protected override void OnDestroyed()
    {
        if (!IsStarted)
            return;
        _player.OnPlayerUpgrade -= OnPlayerUpgrade;
        Rewards.OnInitUpgradeRewardEvent -= Refresh;
        I18nMessagesManager.LabelsTranslated -= Refresh;
    }

    void OnPlayerUpgrade(QVPlayerDto player, int oldGrade) => UpdateGrade();

    void OnClick()
    {
        if (_player.GetPlayerGrade() < _nextGrade)
            TipManager.AddWhiteTip(_nextRewardDesc);
        else
            ServiceRequestAction.requestServer(GradeRewardService.gradeReward(_nextGrade), "gradeReward", _ =>
            {
                Rewards.UpdateGrade();
                if (!IsDestroyed)
                    Refresh();
            });
    }
}
