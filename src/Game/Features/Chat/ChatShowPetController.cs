/*
 * Shows one pet under three tabs: properties, equipment and tricks. Open keeps the pet and builds
 * the tabs anew; a selected tab comes to OnTabSelectCallback, which shows its content and hands it
 * the pet. A content is thus filled only when its tab is selected. The chat's panel is hidden for
 * as long as this window is enabled.
 */
using Game.UI;

namespace Game.Features.Chat;

/// <summary>Shows another player's pet, which he has shown in the chat.</summary>
public sealed class ChatShowPetController : Component
{
    PetDto? _petDto;
    string _curType = "";

    [FromFile] public UITabBar tabBar;
    [FromFile] public ChatShowPetPropertyNavigatorContent petProperty;
    [FromFile] public ChatShowPetEquipmentInfoContent petEquipmentInfo;
    [FromFile] public ChatShowPetTrickContent petTrick;

    /// <summary>May be called again while the window is open.</summary>
    public void Open(PetDto? petDto)
    {
        (_petDto, _curType) = (petDto, "");
        // The tabs of an earlier call must go, or they would stand there twice. With _curType
        // reset as well, the tab that was open before is filled again for the new pet.
        tabBar.removeAllTab();
        tabBar.Init(OnTabSelectCallback);
        tabBar.AddTab(I18nMessagesManager.gettext("属性"), "1");
        tabBar.AddTab(I18nMessagesManager.gettext("装备"), "2");
        tabBar.AddTab(I18nMessagesManager.gettext("特技"), "3");
        tabBar.SetSelectTab(tabBar.GetDefaultTabButton(null));
    }

    protected override void OnEnabled() => ProxyChatPanelModule.SetCovered(true);

    protected override void OnDisabled() => ProxyChatPanelModule.SetCovered(false);

    void OnTabSelectCallback(string tabType)
    {
        if (tabType == _curType)
            return;
        _curType = tabType;
        petProperty.Node.Active = tabType == "1";
        petEquipmentInfo.Node.Active = tabType == "2";
        petTrick.Node.Active = tabType == "3";
        if (_petDto is not { } pet)
            return;
        switch (tabType)
        {
            case "1": petProperty.SetPet(pet); break;
            case "2": petEquipmentInfo.SetPet(pet); break;
            case "3": petTrick.SetPet(pet); break;
        }
    }

    void OnClose() => ProxyChatShowPetModule.Close();
}
