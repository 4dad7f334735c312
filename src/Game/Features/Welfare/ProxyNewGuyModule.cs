using Game.Model;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>What new players get from time to time.</summary>
public static class ProxyNewGuyModule
{
    static readonly Screen<NewGuyController> Tab = new("Prefabs/Module/NewGuyPrefab/NewGuyModulePrefab");

    /// <summary>Opens when the server has answered, see <see cref="Show"/>.</summary>
    public static void Open() => PlayerModel.Instance.upDateNewGuy(I18nMessagesManager.gettext("个人新手福利"));

    public static void Show() => Tab.Open()?.showInfo();

    public static void Close() => Tab.Close();
}
