/*
 * Lists the talents of one kind, shows the details of the selected one and sends upgrades and
 * resets to UITalentManger. Init builds the list, subscribes to the manager and makes the first
 * selection. A selection runs from OnSelectionChange or a ticked item through Choose to Refresh,
 * which redraws names, details, points and button from the manager's state. A click changes
 * nothing here by itself: the manager's events after the server's answer lead back to Refresh. The
 * methods share _selectedTalentId, which is None while nothing is ticked.
 */
using System.Text;
using Game.Model;
using Game.UI;

namespace Game.Features.Players;

/// <summary>Lets the player spend his points on talents, or take them all back.</summary>
public sealed class UITalentController : UIViewController
{
    const int None = -1, PriceUnit = 10000;

    /// <summary>
    /// Keyed by the translated text, because the popup hands back the text that it shows; its items
    /// are therefore taken from these very keys.
    /// </summary>
    readonly Dictionary<string, int> _talentNameToTypeMap = [];
    CellList<TalentItem>? _items;
    int _selectedTalentId = None;

    [FromFile] public Grid _talentTable;
    [FromFile] public PopupList _popupList;
    [FromFile] public Label _talentName;
    [FromFile] public Label _talentDetailDescListLabel;
    [FromFile] public ScrollView _details;

    /// <summary>The free points and all of them.</summary>
    [FromFile] public Label _talentLabel;

    [FromFile] public Button Upgrade;

    static UITalentManger Talents => UITalentManger.Instance;

    protected override void Init()
    {
        // Has to come before the first selection below, since Refresh goes through _items without
        // a null check.
        _items = new(_talentTable, "Prefabs/Module/MainView/TabView/TabPlayerContent/TalentUI/TalentCheckItem");
        _talentNameToTypeMap.Add(I18nMessagesManager.gettext("基础天赋"), Talent.TalentType_Basic);
        _popupList.Items = [.. _talentNameToTypeMap.Keys];
        _popupList.Selection = _popupList.Items[0];
        Talents.TellOpened();
        Talents.Inquiry.Tell(this, Refresh);
        Talents.OnTalentInfoUpdate += OnUpdated;
        Talents.OnTalentInfoReset += Refresh;
        OnSelectionChange(_popupList.Selection);
    }

    protected override void OnDestroyed()
    {
        // The manager's events hold this page; without the removal they would call Refresh on a
        // destroyed one.
        Talents.OnTalentInfoUpdate -= OnUpdated;
        Talents.OnTalentInfoReset -= Refresh;
    }

    /// <summary>Another kind of talents.</summary>
    void OnSelectionChange(string selectedItem)
    {
        // A name that is not in the map leaves list and selection as they are.
        if (!_talentNameToTypeMap.TryGetValue(selectedItem, out var type))
            return;
        var grade = PlayerModel.Instance.GetPlayerGrade();
        // The player's own grade is included: at grade 20 a talent for 20 is listed, one for 21 is
        // not.
        var talents = (DataCache.getArrayByCls<Talent>() ?? []).Where(talent => talent.type == type && talent.playerGarde <= grade);
        // Empties the details first, so that a kind without talents does not keep the text of the
        // one selected before.
        Choose(None);
        _items!.Fill(talents.OrderBy(static talent => talent.id), (item, talent) =>
        {
            (item.talentId, item.OnTalentItemActive) = (talent.id, OnTalentItemActive);
            item.Node.Get<CheckBox>()!.Group = _talentTable.Node;
        });
        if (_items.Shown.FirstOrDefault() is { } first)
        {
            // Choose is called as well, so the selection does not depend on the tick calling back.
            // Its Refresh also writes the names of the new items, which Fill has left out.
            first.Node.Get<CheckBox>()!.IsTicked = true;
            Choose(first.talentId);
        }
    }

    void OnTalentItemActive(int talentId, bool isChecked) => Choose(isChecked ? talentId : None);

    void Choose(int talentId)
    {
        _selectedTalentId = talentId;
        // Cleared here because Refresh writes these texts only when it finds a talent for the
        // selection.
        _talentName.Text = _talentDetailDescListLabel.Text = "";
        Refresh();
        _details.Reset();
    }

    void OnUpdated(PlayerTalentBodyDto learned) => Refresh();

    /// <summary>Shows the grades and points as they are now.</summary>
    void Refresh()
    {
        foreach (var item in _items!.Shown)
            item.setContent(Talents.GetTalentNameWithGrade(item.talentId));
        if (DataCache.getDtoByCls<Talent>(_selectedTalentId) is { } talent)
            SetDetailDescription(talent);
        _talentLabel.Text = $"{Talents.FreePoints}/{UITalentManger.TotalPoints}";
        // Pressed all the same, it says what is missing.
        Upgrade.LooksUsable = _selectedTalentId != None && Talents.FreePoints > 0 && Talents.CanUpgrade(_selectedTalentId);
    }

    /// <summary>Tells what the talent brings now and what each grade to come will bring, with the points between them.</summary>
    void SetDetailDescription(Talent talent)
    {
        // Is 0 for a talent that the player has not learned.
        var current = Talents.GetCurrentGradeByTalentId(talent.id);
        var (now, later) = ("", new StringBuilder());
        // Both are running totals: points is what reaching the current row costs from the start,
        // told is that total at the last row with an effect. If the first row has no effect and
        // needPoint 1, the second an effect and needPoint 3, and the third an effect, the second
        // tells 1 - 0 = 1 and the third 3 - 1 = 2.
        var (points, told) = (0, 0);
        foreach (var row in UITalentManger.ChainOf(talent))
        {
            // A row without logicId prints nothing, but its cost still counts towards the next
            // effect.
            if (row.logicId != 0)
            {
                var effect = I18nMessagesManager.gettext(row.description);
                // A reached grade overwrites the one before, so only the highest reached effect
                // remains; grades still to come are appended one below the other.
                if (current >= row.grade)
                    now = $"\n[3EF1C0]{I18nMessagesManager.gettext("现在：")}{effect}[-]";
                else
                    later.Append($"\n[797979]{effect}[-] [FF0000]{I18nMessagesManager.gettext("（需")}{points - told}{I18nMessagesManager.gettext("点）")}[-]");
                told = points;
            }
            // Set at the end, because needPoint of a row is the total needed for the row after it.
            points = row.needPoint;
        }
        _talentName.Text = Talents.GetTalentNameWithGrade(talent.id);
        _talentDetailDescListLabel.Text = (talent.description == "" ? "" : $"[FF9700]{I18nMessagesManager.gettext(talent.description)}[-]") + now + later;
    }

    void OnTalentUpgradeButtonClicked()
    {
        // Copied because the answer to the question comes later, when another talent may be
        // selected. The order of the checks below decides which single reason is told if several
        // apply.
        var chosen = _selectedTalentId;
        if (chosen == None)
            TipManager.AddRedTip(I18nMessagesManager.gettext("请选择一个天赋"));
        else if (Talents.FreePoints < 1)
            TipManager.AddRedTip(I18nMessagesManager.gettext("天赋点不足"));
        else if (!Talents.CanUpgrade(chosen))
            TipManager.AddRedTip(I18nMessagesManager.gettext("天赋等级已达到上限"));
        else
            Ask(I18nMessagesManager.gettext("是否升级?"), I18nMessagesManager.gettext("升级"), () => Talents.RequestTalentUpdate(chosen));
    }

    void OnTalentResetButtonClicked()
    {
        // With no points spent there is nothing to give back, so neither question nor request
        // follows.
        if (Talents.UsedTalentPoints == 0)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("天赋点已满,无需重置"));
            return;
        }
        var price = Talents.ResetCount == 0
            ? I18nMessagesManager.gettext("（本次免费）")
            : AppUtils.GoldNeeded(ResetPrice);
        var count = Talents.ResetCount;
        Ask(I18nMessagesManager.gettext("要重置把天赋等级全部归0重新分配吗？") + "\n" + price, I18nMessagesManager.gettext("确定重置"), () =>
        {
            // He has read another price when the last reset was told only now, after a lost answer.
            if (Talents.ResetCount == count)
                Talents.RequestTalentReset();
            else
                OnTalentResetButtonClicked();
        });
    }

    /// <summary>
    /// The first paid reset costs just the second factor, since ResetCount is 1 then; further ones
    /// add a step. With factors of 100 and 200000, ResetCount 3 gives 100 + 200000 * 2 / 10000 =
    /// 140. The cast cuts off fractions.
    /// </summary>
    static int ResetPrice => (int)(GameRules.getBaseFactor(QVStaticConfigs.TALENT_RESET_FACTOR_2, 1)
        + GameRules.getBaseFactor(QVStaticConfigs.TALENT_RESET_FACTOR_1, PriceUnit) * (Talents.ResetCount - 1) / PriceUnit);

    static void Ask(string question, string yes, Action run) =>
        WindowManager.openConfirmWindowUserDefault(question, yes, run, I18nMessagesManager.gettext("取消"));
}
