/*
 * Sorts the player's pets once, when it is created, and shows them page by page in one row of
 * cells. OnCreated fills mPetModel and OnStart makes the cells and draws the first page. From then
 * on arrows and swipes go through TurnTo, which moves mCurPage and has Refresh draw again. A
 * chosen pet comes back through OnPetChosen, which passes its id to onSelect.
 */
using Game.Goods;
using Game.Model;
using Game.UI;
using static Game.UI.SwipeEventHandler;

namespace Game.Features.Chat;

/// <summary>Lets the player choose one of his pets, those of his line-up first.</summary>
public sealed class ChatPetSelector : Component
{
    const int PetCountPerPage = 5;

    readonly List<PetTextureCell> mControls = [];
    List<PetDto> mPetModel = [];
    int mCurPage = 1;

    [FromFile] public Grid parentGridObject;
    [FromFile] public Label pageLabel;

    /// <summary>Both arrows, which a single page doesn't need.</summary>
    [FromFile] public SceneObject pageButtons;

    [FromFile] public Button Lhs;
    [FromFile] public Button Rhs;

    /// <summary>Gets the pet's own id.</summary>
    public Action<string>? onSelect { get; set; }

    public Action? onCancel { get; set; }

    /// <summary>
    /// Rounds up: 5 pets make (5 + 4) / 5 = 1 page, 6 make (6 + 4) / 5 = 2. Without pets it is
    /// still 1, so that mCurPage = 1 stays in range.
    /// </summary>
    int mMaxPage => Math.Max(1, (mPetModel.Count + PetCountPerPage - 1) / PetCountPerPage);

    public void RaiseSelect(string playerPetId) => onSelect?.Invoke(playerPetId);

    public void RaiseCancel() => onCancel?.Invoke();

    public void Refresh()
    {
        // Page 2 starts at pet 5 * (2 - 1) = 5. With 7 pets its first two cells get pets 5 and 6,
        // and the others are hidden.
        var first = PetCountPerPage * (mCurPage - 1);
        for (var i = 0; i < mControls.Count; i++)
            if (first + i < mPetModel.Count)
                mControls[i].setDataIgnoreIntimateWithOnClick(mPetModel[first + i], OnPetChosen);
            else
                mControls[i].Node.Active = false;
        pageLabel.Text = $"{mCurPage} / {mMaxPage}";
        (Lhs.IsUsable, Rhs.IsUsable) = (mCurPage > 1, mCurPage < mMaxPage);
        parentGridObject.IsFlagged = true;
    }

    protected override void OnCreated()
    {
        mPetModel = [.. PetCageModel.Instance.getPets().OrderBy(LineupPlace).ThenByDescending(static pet => pet.level).ThenByDescending(static pet => pet.grade)];
        if (mPetModel.Count == 0)
            Log.Error("the petcount is zero. panic.");
        var hasPages = mPetModel.Count > PetCountPerPage;
        pageLabel.Alpha = hasPages ? 1 : 0;
        pageButtons.Active = hasPages;
    }

    protected override void OnStart()
    {
        // Ends early when a cell can't be made, which is why Refresh counts mControls and not
        // PetCountPerPage.
        for (var i = 0; i < PetCountPerPage && PetTextureCell.Make(parentGridObject.Node) is { } cell; i++)
        {
            var swipe = cell.Node.Add<SwipeEventHandler>();
            swipe.validDirections = SwipeDirection.Horizontal;
            swipe.onSwipe += OnSwipe;
            mControls.Add(cell);
        }
        Refresh();
    }

    /// <summary>The first line stands before the bench, and the bench before all others.</summary>
    static int LineupPlace(PetDto pet) =>
        PlayerModel.Instance.isPetInBattleLineFirst(pet.id) ? 0 : PlayerModel.Instance.isPetInBattleLineBench(pet.id) ? 1 : 2;

    void OnPetChosen(PetDto? pet)
    {
        if (pet is not null)
            RaiseSelect(pet.id);
    }

    void OnSwipe(SwipeDirection direction) => TurnTo(mCurPage + direction.Pages());

    void OnLhsBtn() => TurnTo(mCurPage - 1);

    void OnRhsBtn() => TurnTo(mCurPage + 1);

    void TurnTo(int page)
    {
        // A swipe beyond the first or last page ends here and changes nothing.
        if (page < 1 || page > mMaxPage)
            return;
        mCurPage = page;
        Refresh();
    }
}
