/*
 * Narrows the pane's list by level and race. RefreshPetList first hands the unfiltered pets to
 * UpdateFilterOptions, which rebuilds both popups and resets a choice that has vanished, and only
 * then applies PassesFilters. Each dictionary maps the text shown in a popup to its value, so
 * Choose can turn the selected text back into a level or race id. A real change there starts
 * RefreshPetList again.
 */
using System.Globalization;

namespace Game.Features.Pets;

/// <content>Shows the pets of one tier or race only.</content>
public sealed partial class PetCageNavigatorContent
{
    /// <summary>
    /// Can't be mistaken for a level, since only levels above 0 are offered.
    /// </summary>
    const int FilterAllValue = -1;

    Dictionary<string, int> _gradeFilterValues = [], _raceFilterValues = [];
    int _selectedPetLevel = FilterAllValue, _selectedRaceId = FilterAllValue;
    /// <summary>
    /// Set while the popups are being filled, so that a change handler run by that doesn't start
    /// another refresh.
    /// </summary>
    bool _updatingFilterOptions;

    static string FilterAllLabel => I18nMessagesManager.gettext("全部");

    [FromFile] public PopupList PetGradeFilter;
    [FromFile] public PopupList PetRaceFilter;

    bool PassesFilters(PetDto pet) =>
        (_selectedPetLevel == FilterAllValue || pet.level == _selectedPetLevel) && (_selectedRaceId == FilterAllValue || pet.raceId == _selectedRaceId);

    /// <summary>Offers what there is. A choice that no pet has any more falls back to all.</summary>
    void UpdateFilterOptions(List<PetDto> source)
    {
        _gradeFilterValues = new() { [FilterAllLabel] = FilterAllValue };
        // Highest first, without repeats: levels 3, 1, 3 and 0 give the options 3 and 1. Pets of
        // level 0 appear only under the option for all.
        foreach (var level in source.Select(static pet => pet.level).Where(static level => level > 0).Distinct().OrderDescending())
            _gradeFilterValues.Add(Texts.toText(I18nMessagesManager.gettext("{}阶"), level.ToString(CultureInfo.InvariantCulture)), level);
        _raceFilterValues = new() { [FilterAllLabel] = FilterAllValue };
        foreach (var race in source.Select(static pet => pet.raceId).Distinct().Order())
        {
            var id = race.ToString(CultureInfo.InvariantCulture);
            var name = DataCache.getDtoByCls<Race>(race)?.name is { Length: > 0 } known ? I18nMessagesManager.gettext(known) : I18nMessagesManager.gettext("种族") + I18nMessagesManager.WordGap + id;
            // Two races may share a name, but keys must differ. If races 4 and 7 are both called
            // "X", they become "X" and "X 7".
            if (!_raceFilterValues.TryAdd(name, race))
                _raceFilterValues.Add($"{name} {id}", race);
        }
        // The former value is put back rather than false, so a nested call wouldn't end the outer
        // one's protection.
        var before = _updatingFilterOptions;
        _updatingFilterOptions = true;
        try
        {
            _selectedPetLevel = Offer(PetGradeFilter, "品阶：", _gradeFilterValues, _selectedPetLevel);
            _selectedRaceId = Offer(PetRaceFilter, "种族：", _raceFilterValues, _selectedRaceId);
        }
        finally
        {
            _updatingFilterOptions = before;
        }
    }

    static int Offer(PopupList popup, string title, Dictionary<string, int> values, int selected)
    {
        // Without a match this yields the default pair, whose key is null and whose value is 0, so
        // both are replaced.
        var (text, value) = values.FirstOrDefault(option => option.Value == selected);
        if (text is null)
            (text, value) = (FilterAllLabel, FilterAllValue);
        popup.Items = [.. values.Keys];
        popup.Selection = text;
        popup.Label?.Text = I18nMessagesManager.gettext(title) + text;
        return value;
    }

    void OnGradeFilterChanged(string selection) => Choose(PetGradeFilter, "品阶：", _gradeFilterValues, selection, ref _selectedPetLevel);

    void OnRaceFilterChanged(string selection) => Choose(PetRaceFilter, "种族：", _raceFilterValues, selection, ref _selectedRaceId);

    void Choose(PopupList popup, string title, Dictionary<string, int> values, string selection, ref int selected)
    {
        if (!values.TryGetValue(selection, out var value))
            return;
        popup.Label?.Text = I18nMessagesManager.gettext(title) + selection;
        // The caption is already updated at this point; only a new choice by the player goes on to
        // reload the list.
        if (_updatingFilterOptions || value == selected)
            return;
        selected = value;
        RefreshPetList(true);
    }
}
