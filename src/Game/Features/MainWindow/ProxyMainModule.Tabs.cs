/*
 * Gives callers named ways to the tabs of the main window, so that they need not know its keys.
 * Most go through OpenTab, which opens the window or brings it back and then turns to the function
 * and tab. Where Open yields no window, nothing happens. The ways that need more, for a piece to
 * be forged or over battle rewards, take the window themselves and do their steps on it in order.
 */
using Game.Goods;

namespace Game.Features.MainWindow;

/// <content>The ways to one tab of the main window.</content>
public static partial class ProxyMainModule
{
    /// <summary>
    /// The empty tab key names no tab and leaves the choice to OpenSubTab.
    /// </summary>
    public static void OpenDongfu() => OpenTab(UITabViewController.FUN_DONGFU, "");

    public static void OpenPlayerInfo() => OpenTab(UITabViewController.FUN_PLAYER, UITabViewController.Tab_Player_Info);

    public static void OpenTalent() => OpenTab(UITabViewController.FUN_PLAYER, UITabViewController.Tab_Player_Talent);

    public static void OpenPetProperty() => OpenTab(UITabViewController.FUN_PET, UITabViewController.Tab_Pet_Attribute);

    public static void OpenPetCage() => OpenTab(UITabViewController.FUN_PET, UITabViewController.Tab_Pet_Cage);

    public static void OpenPetEquipment() => OpenTab(UITabViewController.FUN_PET, UITabViewController.Tab_Pet_Equipment);

    public static void OpenPetSkill() => OpenTab(UITabViewController.FUN_PET, UITabViewController.Tab_Pet_Skill);

    public static void OpenPetTeam() => OpenTab(UITabViewController.FUN_PET, UITabViewController.Tab_Pet_Team);

    /// <summary>
    /// MainWindowFeature hangs this method on WorldManager.BagWanted, so its signature has to fit
    /// that event.
    /// </summary>
    public static void OpenPacket() => OpenTab(UITabViewController.FUN_PACKET, UITabViewController.Tab_Packet_All);

    public static void OpenGuild() => OpenTab(UITabViewController.FUN_GUILD, UITabViewController.Tab_Guild_Info);

    public static void OpenGuildDiplomacy() => OpenTab(UITabViewController.FUN_GUILD, UITabViewController.Tab_Guild_Diplomacy);

    /// <param name="type">1 for what the system has sent, else all letters.</param>
    public static void openMail(int type) =>
        OpenTab(UITabViewController.FUN_SOCIAL, type == 1 ? UITabViewController.Tab_Mail_System : UITabViewController.Tab_Mail_All);

    /// <summary>Turns to the friends when the window is open; it does not open it.</summary>
    public static void openFriendInternalCalls() =>
        Window.Found?.OpenSubTab(UITabViewController.FUN_SOCIAL, UITabViewController.Tab_Mail_Friend);

    public static void OpenIntensifyEquip() => OpenTab(UITabViewController.FUN_INTENSIFY, UITabViewController.Fun_Intensify_Pet_Shengxing);

    public static void OpenIntensifyEquip(ForgedPiece piece)
    {
        // Null while the hero hunts by himself or the interface is locked; CurrFunType then keeps
        // its old value.
        if (Open(true) is not { } window)
            return;
        // From here on RenewTabs treats this function as the current one.
        CurrFunType = UITabViewController.FUN_INTENSIFY;
        // Handed over before the turn to the tab, so that the window already has the piece when
        // the tab is opened.
        window.SetIntensifyData(piece);
        window.OpenSubTab(UITabViewController.FUN_INTENSIFY, UITabViewController.Fun_Intensify_Pet_Shengxing);
    }

    /// <summary>Shows the backpack alone, over the rewards of a battle.</summary>
    public static void OpenPackSackWithHideBottomTabBar()
    {
        // Unlike Open, this does not ask about hunting or UILOCK, so the backpack can be reached
        // while those hold back the other ways.
        if (OpenMainViewInPremiumView(true) is not { } window)
            return;
        window.OpenSubTab(UITabViewController.FUN_PACKET, UITabViewController.Tab_Packet_All);
        window.HideAllMyTabBar();
    }

    /// <summary>
    /// True keeps Show from first bringing back the last tab, which would be left again at once. If
    /// the window exists already, Open only makes it active and the value plays no part.
    /// </summary>
    internal static void OpenTab(string function, string tab) => Open(true)?.OpenSubTab(function, tab);
}
