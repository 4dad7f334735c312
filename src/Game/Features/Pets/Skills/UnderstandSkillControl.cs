/*
 * Lists the skill books of the backpack, shows the text of the chosen one and has the server teach
 * its series to the current pet. ShowBooks runs on creation and on each backpack change, and
 * chooses through OnClickItem just as a click on a cell does. The button for understanding leads
 * through a confirmation to Learn, and StudySkillSuccess then brings the pet's local record in
 * line with the answer and passes it to the cage.
 */
using Game.Goods;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>Teaches the pet on show a new series of skills from a book of the backpack.</summary>
public sealed class UnderstandSkillControl : Component
{
    CellList<ItemCell> _books = null!;
    /// <summary>
    /// The chosen stack, or null when there is no book to choose.
    /// </summary>
    PackItemDto? _book;

    [FromFile] public Grid itemTable;
    [FromFile] public ScrollView itemInfoPanel;
    [FromFile] public Label itemInfoLabel;
    [FromFile] public SceneObject underStandBtn;

    public Action? callUpdatePetSkillPanel { get; set; }

    protected override void OnCreated()
    {
        _books = new(itemTable, ItemCell.Template);
        PacketModel.Instance.OnPacketItemUpDate += ShowBooks;
        ShowBooks();
    }

    protected override void OnDestroyed() => PacketModel.Instance.OnPacketItemUpDate -= ShowBooks;

    void ShowBooks()
    {
        var books = (PacketModel.Instance.getData() ?? []).FindAll(static stack => stack is { count: > 0, item: Props { subItemType: Props.SubItemType_SkillBook } });
        _books.Fill(books, (cell, book) => cell.setData(book, OnClickItem));
        underStandBtn.Active = books.Count > 0;
        // Set before OnClickItem, which hands the same label on for the chosen book's text; in the
        // other order this would overwrite it.
        itemInfoLabel.Text = I18nMessagesManager.gettext("您目前没有技能书");
        // The choice is kept by its index in the backpack: if index 7 was chosen and still holds a
        // book, it stays chosen. Otherwise the first book is taken, or null when none is left.
        OnClickItem(books.Find(book => book.index == _book?.index) ?? books.FirstOrDefault());
    }

    void OnClickItem(PackItemDto? dto)
    {
        // He may be reading about it when others come.
        if (dto?.itemId != _book?.itemId)
            itemInfoPanel.Reset();
        _book = dto;
        // Compared by index, not by itemId, because two stacks of the same book would otherwise
        // both be marked.
        foreach (var cell in _books.Shown)
            cell.SetSelect(cell.dto?.index == dto?.index);
        ItemTipManager.Instance.showItem(dto, itemInfoLabel);
    }

    void ClickUnderstandBtn()
    {
        // Does nothing without a chosen book that names a series (-1 means none) and a current pet
        // with a known species.
        if (_book?.item is not Props { propsParam: PropsParam_23 { skillSeriesId: not -1 and var taught } } book || PetCageModel.Instance.CurrPet is not { pet: { } species } pet)
            return;
        var known = pet.petSkillDto?.skillSeriesDtos ?? [];
        if (known.Exists(series => series.skillSeriesId == taught))
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("该技能已领悟，无需再学"));
            return;
        }
        var (petColour, bookColour) = (AppUtils.GetColorByPetQuality(pet), PackItemUtils.GetColorByItemQualityToString(book.quality));
        // With a limit of 4, a pet that knows 3 series has room and one that knows 4 has not. A
        // population without a row counts as limit 0. Without room the player is warned that a
        // random series will be overwritten.
        var hasRoom = known.Count < (DataCache.getDtoByCls<PetPopulation>(species.population)?.skillLimit ?? 0);
        var text = hasRoom
            ? $"{I18nMessagesManager.gettext("您确定要让你的妖灵[")}{petColour}{I18nMessagesManager.gettext("]【")}{I18nMessagesManager.gettext(pet.name)}"
                + $"{I18nMessagesManager.gettext("】[-] 领悟[")}{bookColour}] [{I18nMessagesManager.gettext(book.name)}{I18nMessagesManager.gettext("] [-]技能么")}"
            : $"{I18nMessagesManager.gettext("您的妖灵[")}{petColour}{I18nMessagesManager.gettext("]【")}{I18nMessagesManager.gettext(species.name)}"
                + $"{I18nMessagesManager.gettext("】[-]技能系已学满，确定要让它领悟[")}{bookColour}][{I18nMessagesManager.gettext(book.name)}"
                + I18nMessagesManager.gettext("][-]?继续学习，将会随机覆盖一个现有技能系");
        // The pet and the book are captured here, so a later change of the current pet or of the
        // chosen book does not alter what is taught.
        WindowManager.openConfirmWindowUserDefault(
            text, hasRoom ? I18nMessagesManager.gettext("领悟") : I18nMessagesManager.gettext("确定"), () => Learn(pet, book), I18nMessagesManager.gettext("取消"));
    }

    /// <summary>The used book leaves the list with the backpack's next change.</summary>
    static void Learn(PetDto pet, Props book) => ServiceRequestAction.requestServer(
        PetService.studySkill(pet.id, book.id), "", result => StudySkillSuccess(result, pet), refused: TipManager.ShowError);

    /// <summary>
    /// Static and free of the window's state, so the answer is taken in even if the window has
    /// closed meanwhile.
    /// </summary>
    static void StudySkillSuccess(StudySkillBackDto result, PetDto pet)
    {
        // The pet may have a newer record by now.
        pet = PetCageModel.Instance.GetPetDto(pet.id) ?? pet;
        if (pet.petSkillDto is not { } skills)
            return;
        foreach (var series in result.studySkills)
        {
            ProxyQuestionModule.MissionAcceptTips(
                Texts.toText(I18nMessagesManager.gettext("[ffffff]成功领悟技能[-][f8c460]【{}】[-]"), I18nMessagesManager.gettext(series.skillSeries?.name) ?? ""), true);
            skills.skillSeriesDtos.Add(series);
        }
        // Which series had to give way is known only from the answer; the local list must drop
        // them too, or the skill pane would go on showing them.
        foreach (var id in result.delSkill)
            if (DataCache.getDtoByCls<SkillSeries>(id) is { } lost)
            {
                ProxyQuestionModule.MissionCompletesTips(Texts.toText(I18nMessagesManager.gettext("【{}】[ffffff]被替换[-]"), I18nMessagesManager.gettext(lost.name)), true);
                skills.skillSeriesDtos.RemoveAll(series => series.skillSeriesId == id);
            }
        // The player may be back at the pet's page already.
        PetCageModel.Instance.UpDatePet(pet);
    }

    void ClickCloseBtn()
    {
        // The callback runs on each close by this button, whether or not anything was learned.
        ProxyUnderstandSkillModule.Close();
        callUpdatePetSkillPanel?.Invoke();
    }
}
