using System.Numerics;
using Game.Assets;

namespace Game.Features.Chat;

/// <content>Lets the player choose a pet or an item to show.</content>
public sealed partial class ChatPanelController
{
    SceneObject? mShowingSelector;

    [FromFile] public SceneObject parentPanelForChatElementSelector;
    [FromFile] public ChatButtonActiveStatus petButton;
    [FromFile] public ChatButtonActiveStatus propButton;

    void OnPetButtonClicked(ChatButtonActiveStatus button)
    {
        if (OpenSelector(button, "Prefabs/Chat/ChatPetSelector")?.Get<ChatPetSelector>() is not { } picker)
            return;
        picker.onCancel = CloseSelector;
        picker.onSelect = pet => Present((hub, channel, toId) => hub.SendPet(channel, pet, toId));
    }

    void OnPropButtonClicked(ChatButtonActiveStatus button)
    {
        if (OpenSelector(button, "Prefabs/Chat/ChatPropSelector")?.Get<ChatPropSelector>() is not { } picker)
            return;
        picker.onCancel = CloseSelector;
        picker.onSelect = (item, isProp) => Present((hub, channel, toId) => hub.SendProp(isProp, channel, item, toId));
    }

    /// <returns>Null when the click has only closed the one that was open.</returns>
    SceneObject? OpenSelector(ChatButtonActiveStatus button, string path)
    {
        if (!button.IsActived || mShowingSelector.IsAlive() || ResourcePoolManager.Instance.SpawnUIPrefab(path) is not { } template)
        {
            CloseSelector();
            return null;
        }
        mShowingSelector = parentPanelForChatElementSelector.AddChild(template);
        mShowingSelector.LocalPosition = new Vector3(0, 0, -1);
        return mShowingSelector;
    }

    void CloseSelector()
    {
        petButton.IsActived = propButton.IsActived = false;
        mShowingSelector?.Destroy();
        mShowingSelector = null;
    }

    /// <summary>The picker stays open until the listener is known, and the thing goes out.</summary>
    void Present(Action<ChatController, int, string> send)
    {
        if (mChatController is not { } hub || !CheckRule(hub) || !CheckBusy(hub))
            return;
        var picker = mShowingSelector;
        Say(hub, (channel, toId) =>
        {
            send(hub, channel, toId);
            // He may have closed it meanwhile, and opened another one.
            if (picker.IsAlive())
                CloseSelector();
        }, Write, Write);

        void Write() => _input.selected = true;
    }
}
