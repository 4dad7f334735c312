/*
 * Shows the cage six pets at a time and keeps the buttons in step with the chosen one.
 * RefreshPetList rebuilds the filtered list and the page count, setPage cuts out one page,
 * FillCells puts it into the cells, and OnPetClick settles the choice and the buttons. Cage news,
 * filters and the check box take that whole path, while swipes and arrows enter at setPage. The
 * choice itself lives in Cage.CurrPet and survives a turn to a page without it.
 */
using System.Globalization;
using Game.Assets;
using Game.Features.Shop;
using Game.Model;
using Game.UI;
using static Game.UI.SwipeEventHandler;

namespace Game.Features.Pets;

/// <summary>
/// The player's pets, page by page. The one that he clicks is shown by the other panes too; he can let it follow him, look up
/// where it comes from, or give it up.
/// </summary>
public sealed partial class PetCageNavigatorContent : BaseTabContentView
{
    /// <summary>
    /// Both the page size and the number of cells, so that cell i shows the pet at first + i.
    /// </summary>
    public const int PAGE_COUNT = 6;

    readonly List<PetTextureCellForFollow> _cells = [];
    List<PetDto> _petList = [];
    Summary _summary = Summary.create(0, 0, 1, PAGE_COUNT);
    IDisposable? _viewer;

    [FromFile] public Label capacityLabel;
    [FromFile] public Label pageLabel;
    [FromFile] public Button Lhs;
    [FromFile] public Button Rhs;

    /// <summary>Holds the cells.</summary>
    [FromFile] public Grid paneContainer;

    /// <summary>What can be done with the chosen pet.</summary>
    [FromFile] public SceneObject btnPane;

    [FromFile] public SceneObject expansionButton;
    [FromFile] public SceneObject formulaButton;
    [FromFile] public SceneObject FollowPetBtn;
    [FromFile] public SceneObject sellButton;

    /// <summary>Asks whether the player really gives the pet up.</summary>
    [FromFile] public SceneObject sellPane;

    [FromFile] public Label priceLabel;
    [FromFile] public SwipeEventHandler bottomSwipeHandler;
    [FromFile] public CheckBox godHideCheckbox;

    /// <summary>The page that he saw last; the pane comes back to it.</summary>
    public static int CurrPage
    {
        // The store is keyed by type and shared with the pet choosers; without an entry the pane
        // starts on page 1.
        get => Lifetime.Get<PetPages>().Last.GetValueOrDefault(typeof(PetCageNavigatorContent), 1);
        private set => Lifetime.Get<PetPages>().Last[typeof(PetCageNavigatorContent)] = value;
    }

    static PetCageModel Cage => PetCageModel.Instance;

    public override void UpDateView() => RefreshPetList(false);

    protected override void OnCreated()
    {
        // Held for the pane's whole life and given back in OnDestroyed.
        _viewer = Cage.Viewers.Take(nameof(PetCageNavigatorContent));
        TakeFollower();
    }

    protected override void OnStart()
    {
        PlayerModel.Instance.OnLineupUpdate += OnLineupUpdate;
        bottomSwipeHandler.TurnPages(OnSwipe);
        // Has to come before the first refresh, which fills only cells that exist.
        MakeCells();
        UpDateView();
        Cage.Inquiry.Tell(this, () =>
        {
            // Once the player has chosen, his choice waits to be sent, and the cage data would
            // overwrite it.
            if (!_hasChosenFollower)
                TakeFollower();
            // The refresh closes the question by way of ShowButtons, so it is opened again if the
            // pet it names is still the chosen one.
            var isAsked = sellPane.Active;
            UpDateView();
            if (isAsked && Cage.CurrPet?.id == _petToDrop)
                ShowSellPane(true);
        });
    }

    protected override void OnDestroyed()
    {
        PlayerModel.Instance.OnLineupUpdate -= OnLineupUpdate;
        _viewer?.Dispose();
        // The choice of follower goes out here, and only if cage data has arrived.
        if (Cage.GetPetCageDto() is not null)
            PetFollowModel.Instance.SetFolloDataToServies(removeFollowPet);
    }

    void MakeCells()
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(PetTextureCellForFollow.Template) is not { } template)
            return;
        // Fills up to the page size, so another call would add nothing.
        while (_cells.Count < PAGE_COUNT)
        {
            var cell = paneContainer.Node.AddChild(template).Get<PetTextureCellForFollow>()!;
            cell.mPetTextureCell?.Node.GetOrAdd<SwipeEventHandler>().TurnPages(OnSwipe);
            cell.mPetTextureCell?.clear();
            _cells.Add(cell);
        }
        paneContainer.IsFlagged = true;
    }

    /// <summary>
    /// The cells still show the previous page while the choice is looked for in them. If it was
    /// visible there, CurrPage follows it to its new place, unless resetPage sends the player back
    /// to page 1.
    /// </summary>
    void RefreshPetList(bool resetPage)
    {
        var source = godHideCheckbox.IsTicked ? Cage.getPetsWithoutGod() : Cage.getPets();
        UpdateFilterOptions(source);
        _petList = source.FindAll(PassesFilters);
        // Rounds up: 12 pets give 17 / 6 = 2 pages, 13 give 18 / 6 = 3, and none give 0.
        _summary = Summary.create(_petList.Count, (_petList.Count + PAGE_COUNT - 1) / PAGE_COUNT, CurrPage, PAGE_COUNT);
        // Others may have come before the one that he sees there as his choice.
        if (Cage.CurrPet?.id is { } chosen && _cells.Exists(cell => cell.petDto?.id == chosen))
            CurrPage = _summary.PageOf(_petList.FindIndex(pet => pet.id == chosen));
        setCapacity();
        ShowButtons(null);
        Lhs.IsUsable = Rhs.IsUsable = false;
        // A page that no longer exists, say after the list has shrunk, leads back to the first.
        if (resetPage || CurrPage < 1 || CurrPage > _summary.getTotalPage())
            CurrPage = 1;
        if (_petList.Count > 0)
        {
            setPage(CurrPage);
            return;
        }
        pageLabel.Text = Texts.toText(I18nMessagesManager.gettext("{}/{} ({}只)"), "0", "0", "0");
        // setPage would turn down page 1 of 0, so the empty view is drawn here. A last index of -1
        // lets no cell pass the test, and all are cleared.
        FillCells(0, -1);
        OnPetClick(null);
    }

    /// <summary>
    /// Ignores pages out of range, so callers can pass on a step beyond either end without
    /// checking.
    /// </summary>
    void setPage(int page)
    {
        if (page < 1 || page > _summary.getTotalPage())
            return;
        CurrPage = page;
        _summary.setCurrentPage(page);
        (Lhs.IsUsable, Rhs.IsUsable) = (!_summary.isFirstPage(), !_summary.isLastPage());
        pageLabel.Text = Texts.toText(I18nMessagesManager.gettext("{}/{} ({}只)"), $"{page}", $"{_summary.getTotalPage()}", $"{_petList.Count}");
        // Both ends are inclusive, hence the + 1 below: page 2 of 8 pets runs from 6 to 7 and
        // holds two.
        var (first, last) = _summary.getRange();
        FillCells(first, last);
        // Finds the choice by id in the new list, so that CurrPet becomes the current object for
        // that pet.
        OnPetClick(_petList.GetRange(first, last - first + 1).Find(static pet => pet.id == Cage.CurrPet?.id));
    }

    void FillCells(int first, int last)
    {
        for (var i = 0; i < _cells.Count; i++)
            if (first + i <= last)
                _cells[i].SetPetTextureForFollowData(_petList[first + i], OnPetClick);
            else
                _cells[i].mPetTextureCell?.clear();
        // The marks depend on the pet in each cell, so they come after the filling.
        SetFollowMarks();
        paneContainer.IsFlagged = true;
    }

    void setCapacity()
    {
        capacityLabel.Text = string.Create(
            CultureInfo.InvariantCulture, $"{I18nMessagesManager.gettext("容量:")}{Cage.GetPetsCount()}/{Cage.getCapability()}");
        // Hidden at full size, and also when the configuration value is 0 or missing.
        expansionButton.Active = !Cage.isMaxCapability() && GameRules.GetStaticConfigValue(QVStaticConfigs.MI_OPEN, 0) != 0;
    }

    /// <param name="dto">Null for a page without the chosen pet.</param>
    void OnPetClick(PetDto? dto)
    {
        // Null leaves CurrPet alone, so that the choice is found again when its page comes back.
        if (dto is not null)
        {
            Cage.CurrPet = dto;
            foreach (var cell in _cells)
                cell.mPetTextureCell?.SetSelect(cell.petDto?.id == dto.id);
        }
        ShowButtons(dto);
    }

    void ShowButtons(PetDto? dto)
    {
        // Any change of page or choice closes an open question, since it may name another pet.
        sellPane.Active = false;
        btnPane.Active = true;
        sellButton.Active = dto is not null;
        formulaButton.Active = dto?.parentPetId is [_, ..];
        SetFollowButton(dto);
    }

    void OnLineupUpdate() => _cells.ForEach(static cell => cell.mPetTextureCell?.UpDateLineup());

    void OnSwipe(SwipeDirection direction) => setPage(_summary.getCurrentPage() + direction.Pages());

    void OnLhsBtn() => setPage(_summary.getPrevPage());

    void OnRhsBtn() => setPage(_summary.getNextPage());

    /// <summary>
    /// The callback can come after the pane is gone, when its labels must not be touched.
    /// </summary>
    void onExpansionButton() => ProxyShopModule.OpenExpandPetCage(1, "", () =>
    {
        if (!IsDestroyed)
            setCapacity();
    });

    void OnFormulaButton()
    {
        if (Cage.CurrPet is { } pet)
            ProxyFormulaModule.Open(pet);
    }

    /// <summary>
    /// The refresh reads the tick from the check box itself. The other set of pets starts on page
    /// 1.
    /// </summary>
    void OnGodHideCheckbox(bool isTicked) => RefreshPetList(true);
}
