/*
 * Open checks the dungeon's data and the player's grade, shows the screen and then asks the server
 * for the state of the dungeon. The reply fills the screen that is already open; an error shows
 * its message and closes it.
 */
namespace Game.UI;

/// <summary>The gate of a dungeon.</summary>
public sealed class ProxyCopyModule
{
    const string NAME = "Prefabs/Module/PlayerCopyPrefab/PlayerCopyContent";

    /// <summary>Does nothing while a dungeon is shown already.</summary>
    public static void Open(int copyId)
    {
        if (ModuleManager.Instance.ContainsModule(NAME))
            return;
        // The grade is compared only once the data is found. With a minGrade of 30, grade 29 gets
        // the tip and grade 30 goes in.
        if (DataCache.getDtoByCls<Copy>(copyId) is not { } copy)
            TipManager.AddRedTip(I18nMessagesManager.gettext("copy数据为空！！！！！！"));
        else if (PlayerModel.Instance.GetPlayerGrade() < copy.minGrade)
            TipManager.AddRedTip(copy.minGrade + I18nMessagesManager.gettext("级才能进入"));
        else if (Screens.OpenFull(NAME, scale: Screens.Large) is { } screen)
            Load(copyId, screen);
    }

    public static void Close() => Screens.CloseFull(NAME);

    static void Load(int copyId, SceneObject screen) => ServiceRequestAction.requestServer(
        CopyService.openCopy(copyId),
        I18nMessagesManager.gettext("请求副本数据中"),
        reply =>
        {
            // The player may have closed the screen before the reply came.
            if (!screen.IsDestroyed)
                screen.GetBelow<ICopyController>()?.SetCopyId(copyId, reply as PlayerCopyDto);
        },
        error =>
        {
            TipManager.AddRedTip(error.message);
            // Close goes by name, so without this check a late error could close a screen opened
            // since.
            if (!screen.IsDestroyed)
                Close();
        });
}

interface ICopyController
{
    void SetCopyId(int copyId, PlayerCopyDto? playerCopyDto);
}
