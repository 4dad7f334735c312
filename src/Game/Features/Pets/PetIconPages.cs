using System.Globalization;
using Game.Assets;
using Game.UI;
using static Game.UI.SwipeEventHandler;

namespace Game.Features.Pets;

/// <summary>Pages of species, one of which the player looks at.</summary>
/// <typeparam name="TItem">Shows one species.</typeparam>
public abstract class PetIconPages<TItem> : Component where TItem : PetIcon
{
    protected readonly List<TItem> mChildren = [];
    PetIcon? _chosen;

    [FromFile] public Grid _grid;
    [FromFile] public Label _pageInfoLabel;
    [FromFile] public Button Lhs;
    [FromFile] public Button Rhs;

    /// <summary>The room between the icons.</summary>
    [FromFile] public SwipeEventHandler _bottomSwipeHandler;

    /// <summary>Gets the species that the player looks at.</summary>
    public Action<int>? onPetItemSelected { get; set; }

    /// <summary>The page that has been turned to has nothing that he knows.</summary>
    public Action? onPetReset { get; set; }

    /// <summary>From 1; 0 while there is none.</summary>
    protected int mCurPage { get; private set; }

    protected abstract int PageSize { get; }

    /// <summary>Stands for the page when there is none.</summary>
    protected virtual string NoPage => "0 / 0";

    protected abstract string ItemTemplate { get; }

    protected abstract int mTotalCount { get; }

    int mMaxPage => (mTotalCount + PageSize - 1) / PageSize;

    protected int FirstOfPage => (mCurPage - 1) * PageSize;

    /// <summary>Shows him one of the species on this page.</summary>
    public void LookAt(int petId)
    {
        if (mChildren.Find(item => item.Node.Active && item.PetId == petId) is { } item)
            Choose(item);
    }

    /// <summary>The player has more or other species now. He stays on his page, and with the one that he looks at.</summary>
    public void UpdatePageViewInfo()
    {
        if (_chosen is null)
            OpenPage(mCurPage, sendResetNotify: false);
        else
            ShowPage();
    }

    protected abstract void Show(TItem item, int index);

    /// <summary>What the player looks at when the page has been turned to.</summary>
    protected abstract TItem? FirstChoice(List<TItem> shown);

    protected override void OnCreated()
    {
        _bottomSwipeHandler.TurnPages(OnSwipe);
        if (ResourcePoolManager.Instance.SpawnUIPrefab(ItemTemplate) is not { } template)
            return;
        for (var i = 1; i <= PageSize; i++)
        {
            var item = _grid.Node.AddChild(template).Get<TItem>()!;
            item.Node.Name = i.ToString(CultureInfo.InvariantCulture);
            item.Node.GetOrAdd<SwipeEventHandler>().TurnPages(OnSwipe);
            item.onPetItemSelected = Choose;
            item.Node.Active = false;
            mChildren.Add(item);
        }
        _grid.IsFlagged = true;
    }

    protected void OpenPage(int page, bool sendResetNotify)
    {
        mCurPage = Math.Min(page, mMaxPage);
        _chosen?.SetChosen(false);
        _chosen = null;
        ShowPage();
        if (FirstChoice(mChildren.FindAll(static item => item.Node.Active)) is { } first)
            Choose(first);
        else if (sendResetNotify)
            onPetReset?.Invoke();
    }

    void ShowPage()
    {
        for (var i = 0; i < mChildren.Count; i++)
        {
            mChildren[i].Node.Active = mCurPage > 0 && FirstOfPage + i < mTotalCount;
            if (mChildren[i].Node.Active)
                Show(mChildren[i], FirstOfPage + i);
        }
        _grid.IsFlagged = true;
        _pageInfoLabel.Text = mMaxPage > 0 ? string.Create(CultureInfo.InvariantCulture, $"{mCurPage} / {mMaxPage}") : NoPage;
        (Lhs.IsUsable, Rhs.IsUsable) = (mCurPage > 1, mCurPage < mMaxPage);
    }

    void Choose(PetIcon item)
    {
        _chosen?.SetChosen(false);
        _chosen = item;
        item.SetChosen(true);
        onPetItemSelected?.Invoke(item.PetId);
    }

    void OnSwipe(SwipeDirection direction) => Turn(direction.Pages());

    void OnLhsBtn() => Turn(-1);

    void OnRhsBtn() => Turn(1);

    void Turn(int pages)
    {
        if (mCurPage + pages >= 1 && mCurPage + pages <= mMaxPage)
            OpenPage(mCurPage + pages, sendResetNotify: true);
    }
}
