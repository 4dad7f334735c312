/*
 * Sends the start of a battle, a chosen command or a request for an automatic one to the server,
 * and feeds the answers to the controller. All three go through Ask; nothing is worked out ahead,
 * so the battle changes only when an answer comes. Without a controller the answers still reach
 * the callbacks.
 */
using Game.Net;

namespace Game.Battle;

/// <summary>Asks the server for a battle of steps and for each step.</summary>
public sealed class SorcenBattleNetworkHandler(SorcenBattleController? controller)
{
    public void StartBattle(string battleConfigId, Action<SorcenBattleContextDto>? onReady, Action<ErrorResponse>? onError) =>
        Ask(SorcenCommandService.start(battleConfigId), context => controller?.StartBattleFromServerDto(context), onReady, onError);

    /// <summary>
    /// Only actor, skill and targets travel, as the command's text; a null command goes out as
    /// empty text.
    /// </summary>
    public void SubmitCommand(
        string battleId, int stepIndex, SorcenBattleCommand? command, Action<SorcenBattleStepResultDto>? onReady, Action<ErrorResponse>? onError) =>
        Ask(SorcenCommandService.command(battleId, stepIndex, command?.ToString() ?? ""), Apply, onReady, onError);

    public void SubmitAutoCommand(string battleId, int stepIndex, string actorId, Action<SorcenBattleStepResultDto>? onReady, Action<ErrorResponse>? onError) =>
        Ask(SorcenCommandService.autoCommand(battleId, stepIndex, actorId), Apply, onReady, onError);

    void Apply(SorcenBattleStepResultDto step) => controller?.ApplyServerStep(step);

    static void Ask<T>(Request<T> request, Action<T> apply, Action<T>? onReady, Action<ErrorResponse>? onError) where T : GeneralResponse =>
        ServiceRequestAction.requestServer(request, done: answer =>
        {
            // The controller is brought up to date first, so onReady already finds the new state
            // in it.
            apply(answer);
            onReady?.Invoke(answer);
        }, refused: error => onError?.Invoke(error));
}
