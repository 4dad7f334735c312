/*
 * Shows four switches and keeps three of them in the player's config on the server. Those three
 * are compared with the config in Destroy and sent if they differ, while automatic battle is set
 * at once in SystemSetting.
 */
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Players;

/// <summary>What others may ask of the player, and what goes on without a question. The server hears of it when the pane closes.</summary>
public sealed class SystemTipsContentPane : BaseTabContentView
{
    [FromFile] public CheckBox challengeSwitch;
    [FromFile] public CheckBox learnSwitch;
    [FromFile] public CheckBox surrenderSwitch;
    [FromFile] public CheckBox autoBattleSwitch;

    protected override void OnCreated()
    {
        var config = PlayerModel.Instance.getPlayerConfigDto();
        // Without a config the box stays unticked, and Destroy then sends nothing.
        challengeSwitch.IsTicked = config?.challengeInviteEnable is true;
        learnSwitch.IsTicked = config?.pvpInviteEnable is true;
        surrenderSwitch.IsTicked = config?.surrenderMonster is true;
        autoBattleSwitch.IsTicked = SystemSetting.AutoBattle;
    }

    /// <summary>
    /// The boxes are read before base.Destroy takes the pane down.
    /// </summary>
    public override void Destroy()
    {
        if (PlayerModel.Instance.getPlayerConfigDto() is { } config)
        {
            Send(challengeSwitch, config.challengeInviteEnable, PlayerConfigService.challengeInviteEnable, isOn => config.challengeInviteEnable = isOn);
            Send(learnSwitch, config.pvpInviteEnable, PlayerConfigService.pvpInviteEnable, isOn => config.pvpInviteEnable = isOn);
            Send(surrenderSwitch, config.surrenderMonster, PlayerConfigService.surrenderMonster, isOn => config.surrenderMonster = isOn);
        }
        base.Destroy();
    }

    static void Send(CheckBox box, bool before, Func<bool, Request<GeneralResponse>> request, Action<bool> take)
    {
        var isOn = box.IsTicked;
        // Switching a box there and back costs no request.
        if (isOn == before)
            return;
        // The pane may open again before the answer.
        take(isOn);
        ServiceRequestAction.requestServer(request(isOn), refused: error =>
        {
            TipManager.ShowError(error);
            // After a refusal the old value returns. With no answer the server may still have
            // taken the new one, so it is kept.
            if (error is not NoAnswer)
                take(before);
        });
    }

    void OnAotuBattle(bool isOn) => SystemSetting.AutoBattle = isOn;
}
