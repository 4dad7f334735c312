using System.Globalization;
using Game.Battle;
using Game.UI;
using Game.World;

namespace Game.App;

/// <summary>
/// Escape leaves the text that is being written, or else the screen on top. With none open it puts one line about server,
/// time and scene on a developer's clipboard, who reports something.
/// </summary>
sealed class EscapeKey : Component
{
    protected override void OnUpdate()
    {
        if (!GameLoop.Current.Input.WentDown(Key.Escape))
            return;
        // Who drops a word of his input method may press it once too often, and his text would go with the screen.
        if (InterfaceInput.Current is { Text: not null } input)
        {
            input.Selected = null;
            return;
        }
        if (WayOut.Leave() || !GameInfo.IsForDeveloper || SceneObject.FindAny<DialogView>() is not null)
            return;
        var text = I18nMessagesManager.gettext("账号信息 ") + Summary();
        if (WorldManager.Instance.worldModel is not null)
            TipManager.AddWhiteTip(text);
        GameLoop.Current.Host.Clipboard = text;
        GameDebuger.Log(text);
    }

    static string Summary()
    {
        var server = ServerConfig.GetServerInfo(Preferences.GetText("lastServerId"))?.name;
        var time = TimeProvider.System.GetLocalNow().ToString("yyyy-MM-dd hh-mm-ss", CultureInfo.InvariantCulture);
        var scene = UIManager.Instance.UIMode == UIManager.UI_MODES.BATTLE ? "" : " " + WorldManager.Instance.getWorldInfo();
        return $"{I18nMessagesManager.gettext(" 服务器:")}{server}{I18nMessagesManager.gettext(" 时间:")}{time}{scene} {BattleManager.Instance.GetBattleInfo()}";
    }
}
