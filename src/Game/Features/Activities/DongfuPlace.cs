using Game.Model;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>A place in the valley, in the mist as long as the player may not enter it.</summary>
public sealed class DongfuPlace : Component
{
    [FromFile] public SceneObject Closed;

    /// <summary>From which level on it is open, if that is what the player lacks.</summary>
    [FromFile] public Label Grade;

    /// <param name="function">What the player does there.</param>
    internal void ShowAccess(int function)
    {
        Closed.Active = !FunctionPermissionConst.checkFunctionPermission(function);
        // Some wait for a story, or for the server.
        var grade = FunctionPermissionConst.GetFunctionPremissionOpenGrade(function);
        Grade.Text = PlayerModel.Instance.GetPlayerGrade() < grade ? Texts.toText(I18nMessagesManager.gettext("{}级"), Texts.Number(grade)) : "";
    }
}
