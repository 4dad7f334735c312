/*
 * Keeps the phase of the day and tells listeners when it changes.
 */
namespace Game.Model;

public sealed partial class PlayerModel
{
    /// <summary>0 by day, 1 at dusk, 2 by night.</summary>
    public int DayNightIndex { get; private set; }

    /// <summary>
    /// Hour 19 gives 1, while 20 and 6 both give 2.
    /// </summary>
    public void UpdateDayNightIndexWithDateTime(DateTime dt) => UpdateDayNightIndex(dt.Hour switch
    {
        >= 7 and < 18 => 0,
        18 or 19 => 1,
        _ => 2,
    });

    public void UpdateDayNightIndex(int index)
    {
        // Repeating the current index, including the initial 0, raises no event.
        if (index == DayNightIndex)
            return;
        DayNightIndex = index;
        OnDayNightIndexChanged?.Invoke(index);
    }
}
