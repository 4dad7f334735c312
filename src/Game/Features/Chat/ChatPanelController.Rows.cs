using System.Globalization;
using Game.Assets;

namespace Game.Features.Chat;

/// <content>The two lists, which follow the hub's.</content>
public sealed partial class ChatPanelController
{
    const string RowPath = "Prefabs/Chat/ChatContentItem";
    const int Channel_All = -1, Channel_NotInitialized = -2;
    const int PlayerWidth = 666, PlayerText = 14, SystemWidth = 650, SystemText = 16;

    /// <summary>For so long the player may still click what stood there before.</summary>
    const double Blink = 0.4;

    /// <summary>When the lines of a list have last come to other places.</summary>
    readonly Dictionary<Table, double> _movedAt = [];

    SceneObject? mChatContentItemPrefab;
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

    ChatChannelCheckbox[] Tabs => [_allChannel, _worldChannel, _banghuiChannel, _siliaoChannel];

    protected override void OnLateUpdate()
    {
        if (bPlayerChatChanged)
            ShowNewest(_chatTableDragPanel);
        if (bSystemChatChanged)
            ShowNewest(_chatSystemDragPanel);
        bPlayerChatChanged = bSystemChatChanged = false;
    }

    void HookRows()
    {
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
        if (!isChosen || channel == mViewChannelType)
            return;
        mViewChannelType = channel;
        Fill(_playerChatTable, mChatController?.model.PlayerChats.Where(IsInView) ?? [], PlayerWidth, PlayerText);
        bPlayerChatChanged = true;
    }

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
        AddRow(_playerChatTable, record, mChatController!.model.PlayerMessageCount, PlayerWidth, PlayerText);
        LayOut(_playerChatTable);
        bPlayerChatChanged = true;
    }

    void OnSystemMessageReceive(ChatRecord record)
    {
        AddRow(_systemMessageTable, record, mChatController!.model.SystemMessageCount, SystemWidth, SystemText);
        LayOut(_systemMessageTable);
        bSystemChatChanged = true;
    }

    void OnPlayerNeedRemoveNotify(int count) => RemoveDropped(_playerChatTable, mChatController!.model.PlayerChats);

    void OnSystemNeedRemoveNotify(int count) => RemoveDropped(_systemMessageTable, mChatController!.model.SystemMessages);

    /// <summary>In a filtered list there may be none of the records that the hub has let go of.</summary>
    void RemoveDropped(Table table, IReadOnlyList<ChatRecord> kept)
    {
        var left = kept.ToHashSet();
        var (before, number) = (table.Node.ChildCount, 0);
        foreach (var row in table.Node.Children)
            if (row.Get<UIChatLabel>()?.chatRecord is { } record && left.Contains(record))
                row.Name = NameOf(++number);
            else
                row.DestroyNow();
        if (number < before)
            LayOut(table);
    }

    void OnPlayerRenamed(string id, string name)
    {
        if (_clicked.Id == id)
            _clicked = (name, id);
        bPlayerChatChanged |= WriteAnew(_playerChatTable, id);
        bSystemChatChanged |= WriteAnew(_systemMessageTable, id);
    }

    /// <returns>False when no line names the player.</returns>
    bool WriteAnew(Table table, string playerId)
    {
        var lines = table.Node.GetAllBelow<UIChatLabel>().FindAll(line => line.Names(playerId));
        if (lines.Count == 0)
            return false;
        lines.ForEach(static line => line.Rebuild());
        LayOut(table);
        return true;
    }

    void Fill(Table table, IEnumerable<ChatRecord> records, int width, int textHeight)
    {
        foreach (var row in table.Node.Children)
            row.DestroyNow();
        var number = 0;
        foreach (var record in records)
            AddRow(table, record, ++number, width, textHeight);
        LayOut(table);
    }

    void AddRow(Table table, ChatRecord record, int number, int width, int textHeight)
    {
        if (mChatContentItemPrefab is null)
            return;
        var row = table.Node.AddChild(mChatContentItemPrefab);
        row.Name = NameOf(number);
        var label = row.Get<UIChatLabel>()!;
        label.maxWidth = width;
        label.fontSize = textHeight;
        label.chatRecord = record;
        label.ForceUpdate();
    }

    void LayOut(Table table)
    {
        table.LayOut();
        _movedAt[table] = Clock.RealNow;
    }

    /// <summary>What the player has clicked in a list may not be what he saw there.</summary>
    bool HasJustMoved(SceneObject clicked) =>
        _movedAt.Any(list => clicked.IsWithin(list.Key.Node) && Clock.Seen < list.Value + Blink);

    static string NameOf(int number) => number.ToString("0000000000", CultureInfo.InvariantCulture);

    static void ShowNewest(ScrollView view)
    {
        var isFull = view.Node.BoundsOfWidgets().Size.Y > view.Panel.ClipSize.Y;
        view.Amount = new System.Numerics.Vector2(0, isFull ? 1 : 0);
    }
}
