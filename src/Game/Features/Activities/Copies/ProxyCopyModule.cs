using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>The gate of a dungeon.</summary>
public static class ProxyCopyModule
{
    static readonly Screen<CopyController> Gate = new("Prefabs/Module/PlayerCopyPrefab/PlayerCopyContent", isLarge: true);

    /// <summary>The way for which the player has set out from the list of dungeons today. Gone once he is let into one.</summary>
    internal static CopyDifficulty? Wish
    {
        get => Lifetime.Get<Errand>().Wish;
        set => Lifetime.Get<Errand>().Wish = value;
    }

    /// <summary>Does nothing while a dungeon is shown already.</summary>
    public static void Open(int copyId)
    {
        if (Gate.Found is not null)
            return;
        if (DataCache.getDtoByCls<Copy>(copyId) is not { } copy)
            TipManager.AddRedTip(I18nMessagesManager.gettext("copy数据为空！！！！！！"));
        else if (IsForPlayer(copy, isTip: true) && Gate.OpenFull() is { } screen)
            Load(copyId, screen);
    }

    /// <summary>The player has the level at which its gate opens.</summary>
    /// <param name="isTip">Who comes too early is told when to come again.</param>
    internal static bool IsForPlayer(Copy copy, bool isTip)
    {
        var isOpen = PlayerModel.Instance.GetPlayerGrade() >= copy.minGrade;
        if (!isOpen && isTip)
            TipManager.AddRedTip(Texts.toText(I18nMessagesManager.gettext("{}级才能进入"), Texts.Number(copy.minGrade)));
        return isOpen;
    }

    public static void Close() => Gate.Close();

    static void Load(int copyId, CopyController screen) => ServiceRequestAction.requestReadOnly(
        CopyService.openCopy(copyId),
        I18nMessagesManager.gettext("请求副本数据中"),
        player => screen.SetCopyId(copyId, player),
        refused: static error =>
        {
            Close();
            TipManager.ShowError(error);
        },
        owner: screen);

    sealed class Errand : IPlayerState
    {
        public CopyDifficulty? Wish;
    }
}
