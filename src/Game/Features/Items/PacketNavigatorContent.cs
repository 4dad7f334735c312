using Game.Assets;
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Items;

/// <summary>A tab of the backpack: its items page by page, and what the player can do with the chosen one.</summary>
public sealed partial class PacketNavigatorContent : BaseTabContentView
{
    const int PAGE_COUNT = 32;
    const int AllItems = 1, MissionItems = 6;
    const int SwipeDistance = 20;

    readonly List<ItemCell> _cells = [];
    Summary _summary = Summary.create(0, 0, 0, PAGE_COUNT);
    List<PackItemDto> _PackItems = [];
    Tab? _currTab;
    PackItemDto? _currItemDto;
    string _tabType = "";
    int _capability;
    int _currPage;
    bool isUpDateCapabillity, _isFilled;

    [FromFile] public Grid paneContainer;
    [FromFile] public Label capabilityLabel;
    [FromFile] public Button addBtn;
    [FromFile] public Label pagelbl;
    [FromFile] public Button Back;
    [FromFile] public Button On;
    [FromFile] public ScrollView draggablePanel;
    [FromFile] public ScrollBar scrollBar;

    /// <summary>The page on which each tab was left.</summary>
    static Dictionary<string, int> PageMap => Lifetime.Get<Pages>().ByTab;

    int TotalPages => Math.Max(1, _summary.getTotalPage());

    public override void InitView(string tabType)
    {
        _tabType = tabType;
        Choose(null);
        PacketModel.Instance.OnPacketItemUpDate += upDateItem;
        PacketModel.Instance.OnPacketCapabillityUpDate += upDateCapabillity;
        upDatePacket();
        PacketModel.Instance.Inquiry.Tell(this, Fill);
    }

    public override void Destroy()
    {
        Unsubscribe();
        _cells.Clear();
        ResourcePoolManager.Instance.DesSpawnSynObject(ItemCell.Template, Node.Name);
        PageMap[_tabType] = _currPage;
        base.Destroy();
    }

    /// <summary>Turns to the page on which an item is, if the player has one.</summary>
    public void ShowItem(int itemId)
    {
        if (_PackItems.FindIndex(stack => stack.itemId == itemId) is >= 0 and var slot)
            TurnTo(_summary.PageOf(slot));
    }

    protected override void OnUpdate()
    {
        if (!isUpDateCapabillity)
            return;
        isUpDateCapabillity = false;
        ShowAddButton();
        _capability = PacketModel.Instance.getCapability();
        CountPages();
        ShowAnew();
        ShowCapability();
    }

    protected override void OnDestroyed() => Unsubscribe();

    void Unsubscribe()
    {
        PacketModel.Instance.OnPacketItemUpDate -= upDateItem;
        PacketModel.Instance.OnPacketCapabillityUpDate -= upDateCapabillity;
    }

    void upDatePacket()
    {
        handlePackItemsData();
        for (var i = 0; i < PAGE_COUNT; i++)
            addItem();
        ShowCapability();
        Fill();
    }

    /// <summary>
    /// Later answers choose nothing for him. What he had chosen may just have been used up or sold, and his next press would mean
    /// something else.
    /// </summary>
    void Fill()
    {
        ShowAddButton();
        if (_isFilled)
            ShowAnew();
        else
            TurnTo(_currPage);
        _isFilled |= _PackItems.Count > 0;
    }

    void upDateItem()
    {
        handlePackItemsData();
        ShowAnew();
        ShowCapability();
    }

    /// <summary>However many changes come in one frame, the page is drawn once.</summary>
    void upDateCapabillity() => isUpDateCapabillity = true;

    /// <summary>Reads the items of the tab.</summary>
    void handlePackItemsData()
    {
        var packet = PacketModel.Instance;
        _currTab = DataCache.getArrayByClsWithoutSort<Tab>()?.Find(row => row.key == _tabType);
        var tag = _currTab?.tagId ?? AllItems;
        _PackItems = (tag == AllItems ? packet.getDataWithOutMissionItem() : packet.getPacketItemListByPackTypeID(tag)) ?? [];
        _capability = tag == MissionItems ? _PackItems.Count : packet.getCapability();
        if (_currPage == 0)
            _currPage = PageMap.GetValueOrDefault(_tabType, 1);
        CountPages();
    }

    void CountPages()
    {
        _summary = Summary.create(_capability, 0, _currPage, PAGE_COUNT);
        _summary.setTotal(_capability);
        // There may have been more when the page was left.
        _currPage = Math.Clamp(_currPage, 1, TotalPages);
        _summary.setCurrentPage(_currPage);
    }

    void addItem()
    {
        if (ResourcePoolManager.Instance.SpawnUIGameObject(ItemCell.Template, Node.Name, paneContainer.Node)?.Get<ItemCell>() is not { } cell)
            return;
        cell.Node.LocalPosition = new(0, 0, -1);
        cell.Node.GetOrAdd<DragScroll>().View = draggablePanel;
        var swipe = cell.Node.GetOrAdd<SwipeEventHandler>();
        swipe.target = Node;
        swipe.validDirections = SwipeEventHandler.SwipeDirection.Horizontal;
        swipe.minDistance = SwipeDistance;
        cell.setData(null, OnItemClick, false);
        _cells.Add(cell);
    }

    /// <summary>Shows a page that the player has not seen before, with something to read beside it.</summary>
    void TurnTo(int page)
    {
        setPage(page);
        if (_currItemDto is null && _cells.Find(static cell => cell.dto is not null) is { } first)
            OnItemClick(first.dto);
    }

    /// <summary>Others may have come before what he has chosen: the page turns with it.</summary>
    void ShowAnew() => setPage(_summary.PageOf(_PackItems.FindIndex(IsChosen)));

    /// <summary>Of a stack there may be some left.</summary>
    bool IsChosen(PackItemDto? stack) => stack is not null && stack.index == _currItemDto?.index && stack.itemId == _currItemDto.itemId;

    void setPage(int page)
    {
        if (page < 1 || page > TotalPages)
            return;
        _currPage = page;
        _summary.setCurrentPage(page);
        pagelbl.Text = $"{page}/{TotalPages}";
        (Back.IsUsable, On.IsUsable) = (page > 1, page < TotalPages);
        var first = PAGE_COUNT * (page - 1);
        for (var i = 0; i < _cells.Count; i++)
        {
            var slot = first + i;
            var item = slot < _capability && slot < _PackItems.Count ? _PackItems[slot] : null;
            _cells[i].SetVisible(item is not null || slot < PacketModel.Instance.getCapability());
            _cells[i].UpDateItem(item);
        }
        scrollBar.Value = 0;
        paneContainer.IsFlagged = true;
        OnItemClick(_cells.Find(cell => IsChosen(cell.dto))?.dto);
    }

    void ShowCapability() => capabilityLabel.Text = $"{PacketModel.Instance.getItemCount()}/{PacketModel.Instance.getCapability()}";

    void ShowAddButton() => addBtn.Node.Active = !PacketModel.Instance.isMaxCapability() && _currTab?.tagId != MissionItems
        && GameRules.GetStaticConfigValue(QVStaticConfigs.MI_OPEN, 0) != 0;

    void OnLhsBtn() => TurnTo(_currPage - 1);

    void OnRhsBtn() => TurnTo(_currPage + 1);

    void OnSwipe(SwipeEventHandler.SwipeDirection direction) => TurnTo(_currPage + direction.Pages());

    sealed class Pages : IPlayerState
    {
        public readonly Dictionary<string, int> ByTab = [];
    }
}
