/*
 * Keeps the rows of the player list and the system list in step with the hub's records. HookRows
 * subscribes to the hub and fills the system list, while the player list is filled when a tab is
 * chosen. After that, events from the hub add, drop or rewrite single rows. Handlers only note in
 * two flags that a list should show its end, and OnLateUpdate does the scrolling. UnhookRows has
 * to undo the subscriptions when the panel goes.
 */
using System.Globalization;
using System.Numerics;
using Game.Assets;

namespace Game.Features.Chat;

/// <content>The two lists, which follow the hub's.</content>
public sealed partial class ChatPanelController
{
    const string RowPath = "Prefabs/Chat/ChatContentItem";
    const int Channel_All = -1, Channel_NotInitialized = -2;
    const int PlayerWidth = 666, PlayerText = 14, SystemWidth = 650, SystemText = 16;

    /// <summary>Where the newest lines stand in a list.</summary>
    static readonly Vector2 Newest = Vector2.UnitY;

    SceneObject? mChatContentItemPrefab;
    /// <summary>
    /// Starts at a value other than Channel_All, so that the first choice of that tab fills the
    /// list instead of passing for the one already shown.
    /// </summary>
    int mViewChannelType = Channel_NotInitialized;
    bool bPlayerChatChanged, bSystemChatChanged;

    [FromFile] public ChatChannelCheckbox _allChannel;
    [FromFile] public ChatChannelCheckbox _worldChannel;
    [FromFile] public ChatChannelCheckbox _banghuiChannel;
    [FromFile] public ChatChannelCheckbox _siliaoChannel;
    [FromFile] public Table _playerChatTable;
    [FromFile] public Table _systemMessageTable;
    [FromFile] public ScrollView _chatTableDragPanel;
    [FromFile] public ScrollView _chatSystemDragPanel;

    /// <summary>
    /// HookRows, HookSpeech and the search for the tab of the player's own message go through this
    /// array, so a tab that is missing here gets no handlers.
    /// </summary>
    ChatChannelCheckbox[] Tabs => [_allChannel, _worldChannel, _banghuiChannel, _siliaoChannel];

    /// <summary>
    /// However many rows have come since the last call, a list moves once. Clearing the flags lets
    /// the player scroll up again afterwards.
    /// </summary>
    protected override void OnLateUpdate()
    {
        if (bPlayerChatChanged)
            _chatTableDragPanel.Amount = Newest;
        if (bSystemChatChanged)
            _chatSystemDragPanel.Amount = Newest;
        bPlayerChatChanged = bSystemChatChanged = false;
    }

    void HookRows()
    {
        // The prefab has to be there before the first Fill, because AddRow adds nothing without
        // it.
        mChatContentItemPrefab = ResourcePoolManager.Instance.SpawnUIPrefab(RowPath);
        foreach (var box in Tabs)
            box.onChannelChange = OnViewChannelChanged;
        if (mChatController is null)
            return;
        mChatController.onPlayerMessageReceive += OnPlayerMessageReceive;
        mChatController.onSystemMessageReceive += OnSystemMessageReceive;
        mChatController.onPlayerNeedRemoveNotify += OnPlayerNeedRemoveNotify;
        mChatController.onSystemNeedRemoveNotify += OnSystemNeedRemoveNotify;
        mChatController.onPlayerNameReceive += OnPlayerNameReceive;
        mChatController.onPlayerRenamed += OnPlayerRenamed;
        Fill(_systemMessageTable, mChatController.model.SystemMessages, SystemWidth, SystemText);
        bSystemChatChanged = true;
    }

    /// <summary>
    /// Each subscription of HookRows needs its counterpart here, or a hub that outlives the panel
    /// would go on calling it.
    /// </summary>
    void UnhookRows(ChatController hub)
    {
        hub.onPlayerMessageReceive -= OnPlayerMessageReceive;
        hub.onSystemMessageReceive -= OnSystemMessageReceive;
        hub.onPlayerNeedRemoveNotify -= OnPlayerNeedRemoveNotify;
        hub.onSystemNeedRemoveNotify -= OnSystemNeedRemoveNotify;
        hub.onPlayerNameReceive -= OnPlayerNameReceive;
        hub.onPlayerRenamed -= OnPlayerRenamed;
    }

    void OnViewChannelChanged(int channel, bool isChosen)
    {
        // A box also reports that it is no longer chosen; only the newly chosen one may refill the
        // list.
        if (!isChosen || channel == mViewChannelType)
            return;
        mViewChannelType = channel;
        Fill(_playerChatTable, mChatController?.model.PlayerChats.Where(IsInView) ?? [], PlayerWidth, PlayerText);
        bPlayerChatChanged = true;
    }

    /// <summary>
    /// A record without a ChannelTalk belongs to no channel and shows in each tab.
    /// </summary>
    bool IsInView(ChatRecord record) => mViewChannelType == Channel_All || record.ChannelTalk is not { } talk || talk.channelType == mViewChannelType;

    void OnPlayerMessageReceive(ChatRecord record)
    {
        if (!IsInView(record))
        {
            // What the player says himself never vanishes: its tab opens, and shows all that the hub has.
            if (ChatController.IsMine(record.ChannelTalk))
                Array.Find(Tabs, tab => tab._channelIndex == record.ChannelTalk?.channelType)?.Node.Get<CheckBox>()?.IsTicked = true;
            return;
        }
        // ShowsEnd is asked before the row is added, since the new row itself lengthens the list.
        // The |= keeps a wish that an earlier message has left for the same update.
        bPlayerChatChanged |= _chatTableDragPanel.ShowsEnd || ChatController.IsMine(record.ChannelTalk);
        // The number comes from the hub's whole count, not from the rows in view. With 3 of 50
        // records shown, the names jump from 3 to about 51, which leaves a gap but keeps the
        // order.
        AddRow(_playerChatTable, record, mChatController!.model.PlayerMessageCount, PlayerWidth, PlayerText);
        _playerChatTable.LayOut();
    }

    void OnSystemMessageReceive(ChatRecord record)
    {
        bSystemChatChanged |= _chatSystemDragPanel.ShowsEnd;
        AddRow(_systemMessageTable, record, mChatController!.model.SystemMessageCount, SystemWidth, SystemText);
        _systemMessageTable.LayOut();
    }

    /// <summary>
    /// The hub must have taken the records out of its list before it raises this, because rows are
    /// judged by what is left there and not by the count.
    /// </summary>
    void OnPlayerNeedRemoveNotify(int count) => RemoveDropped(_chatTableDragPanel, _playerChatTable, mChatController!.model.PlayerChats);

    void OnSystemNeedRemoveNotify(int count) => RemoveDropped(_chatSystemDragPanel, _systemMessageTable, mChatController!.model.SystemMessages);

    /// <summary>In a filtered list there may be none of the records that the hub has let go of. What the player reads stays where it is.</summary>
    void RemoveDropped(ScrollView view, Table table, IReadOnlyList<ChatRecord> kept)
    {
        var left = kept.ToHashSet();
        var (before, height, number) = (table.Node.ChildCount, Height(), 0);
        // Rows that stay are renumbered from 1 even if none goes, because the hub's count has
        // fallen. Otherwise an old row named 51 would come after a later one that is numbered 42.
        // A row without a record is dropped, too.
        foreach (var row in table.Node.Children)
            if (row.Get<UIChatLabel>()?.chatRecord is { } record && left.Contains(record))
                row.Name = NameOf(++number);
            else
                row.DestroyNow();
        if (number == before)
            return;
        table.LayOut();
        // The view moves by the change in height: if the rows shrink from 900 to 780, that is
        // -120.
        view.Move(new(0, Height() - height));

        float Height() => table.Node.BoundsOfWidgets().Size.Y;
    }

    void OnPlayerRenamed(string id, string name)
    {
        // The menu may be open for him, and its friend request and whisper use this name. Setting
        // the pair also rewrites the menu's label.
        if (_clicked.Id == id)
            _clicked = (name, id);
        // His new name may take another line.
        bPlayerChatChanged |= _chatTableDragPanel.ShowsEnd;
        bSystemChatChanged |= _chatSystemDragPanel.ShowsEnd;
        WriteAnew(_playerChatTable, id);
        WriteAnew(_systemMessageTable, id);
    }

    void WriteAnew(Table table, string playerId)
    {
        var lines = table.Node.GetAllBelow<UIChatLabel>().FindAll(line => line.Names(playerId));
        if (lines.Count == 0)
            return;
        lines.ForEach(static line => line.Rebuild());
        table.LayOut();
    }

    void Fill(Table table, IEnumerable<ChatRecord> records, int width, int textHeight)
    {
        // The old rows go first, so that the names can start from 1 again without meeting their
        // like.
        foreach (var row in table.Node.Children)
            row.DestroyNow();
        var number = 0;
        foreach (var record in records)
            AddRow(table, record, ++number, width, textHeight);
        table.LayOut();
    }

    void AddRow(Table table, ChatRecord record, int number, int width, int textHeight)
    {
        if (mChatContentItemPrefab is null)
            return;
        var row = table.Node.AddChild(mChatContentItemPrefab);
        row.Name = NameOf(number);
        // The prefab must carry a UIChatLabel, or the next line throws. Width, size and record are
        // set before ForceUpdate, so that it finds all of them.
        var label = row.Get<UIChatLabel>()!;
        label.maxWidth = width;
        label.fontSize = textHeight;
        label.chatRecord = record;
        label.ForceUpdate();
    }

    /// <summary>
    /// Padding makes the order of the names as text the order of the numbers: unpadded, "10" would
    /// come before "9". Ten digits hold the greatest int.
    /// </summary>
    static string NameOf(int number) => number.ToString("0000000000", CultureInfo.InvariantCulture);
}
