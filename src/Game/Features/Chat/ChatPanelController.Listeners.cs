namespace Game.Features.Chat;

/// <content>Who hears what the player writes: a channel or, among the whispers, one other player.</content>
public sealed partial class ChatPanelController
{
    /// <summary>Whose id is known.</summary>
    string mLastPlayerId = "", mLastPlayerName = "";

    /// <summary>In which channel the player wrote before he opened the tab of another one.</summary>
    int _before;

    /// <summary>In which channel he was when he wrote last.</summary>
    int _wroteIn;

    /// <summary>The name that the panel itself has put into its field; any other one is the player's own choice.</summary>
    string? _proposed = "";

    /// <summary>Only a later whisper changes the name.</summary>
    ChannelTalk? _answered;

    bool IsUnnamed => _privateNameInput.Value == "";

    /// <summary>Who is about to type a name isn't disturbed.</summary>
    bool HasNamedSomebody => _privateNameInput.Value is [_, ..] name ? name != _proposed : _privateNameInput.IsSelected;

    /// <summary>"" while nobody knows yet whose the typed name is.</summary>
    string ListenerId => _privateNameInput.Value == mLastPlayerName ? mLastPlayerId : "";

    /// <summary>Lets the player talk to one other alone; he can begin to write at once.</summary>
    public void SetPrivatePlayer(string playerName, string playerId)
    {
        Propose(playerName, playerId);
        _proposed = null;
        OnSendChannelChanged(ChannelTalk.ChannelType_PrivalChannel);
        _input.selected = true;
    }

    /// <summary>The panel has opened.</summary>
    void GoOnSpeaking()
    {
        if (mChatController is { } hub)
        {
            (mSendToChannelType, _answered) = (hub.lastSendChannel_Type, hub.lastWhisper);
            if (IsPrivate)
                Propose(hub.lastPlayerName, hub.lastPlayerID);
        }
        _before = mSendToChannelType;
        if (mChatController is { IsCalled: true } caller)
        {
            (caller.IsCalled, mSendToChannelType) = (false, ChannelTalk.ChannelType_PrivalChannel);
            NameLatest();
        }
        _channelHandler.SetToSpecifiedChannel(mSendToChannelType);
        LayOutInput();
    }

    /// <summary>The player has chosen where he wants to be heard.</summary>
    void OnSendChannelChanged(int channel)
    {
        SpeakIn(channel);
        _before = _wroteIn = channel;
        Remember();
    }

    /// <summary>Who opens the tab of a channel himself speaks there, too, as long as it is open.</summary>
    void OnTabClicked(int channel)
    {
        // What he has written as a whisper stays one, whatever he reads meanwhile.
        if (IsPrivate && _wroteIn == ChannelTalk.ChannelType_PrivalChannel && !_input.IsEmpty)
            return;
        SpeakIn(channel == Channel_All ? _before : channel);
        if (channel != ChannelTalk.ChannelType_PrivalChannel)
            return;
        _answered = null;
        NameLatest();
    }

    void SpeakIn(int channel)
    {
        if (channel == mSendToChannelType)
            return;
        mSendToChannelType = channel;
        _channelHandler.SetToSpecifiedChannel(channel);
        LayOutInput();
    }

    /// <summary>Proposes the other one of the latest whisper.</summary>
    void NameLatest()
    {
        if (mChatController?.LatestWhisper is not { } whisper || whisper == _answered && !IsUnnamed || HasNamedSomebody)
            return;
        _answered = whisper;
        var (name, id) = ChatController.OtherOf(whisper);
        Propose(name, id);
    }

    void Propose(string name, string id) => (mLastPlayerName, mLastPlayerId, _privateNameInput.Value, _proposed) = (name, id, name, name);

    /// <summary>The next panel opens here.</summary>
    void Remember()
    {
        if (mChatController is not { } hub)
            return;
        hub.lastSendChannel_Type = mSendToChannelType;
        RememberListener(hub);
    }

    void RememberListener(ChatController hub) => (hub.lastPlayerName, hub.lastPlayerID, hub.lastWhisper) = (_privateNameInput.Value, ListenerId, hub.LatestWhisper);
}
