namespace Engine.Tests;

public class ShortClicksTests
{
    /// <summary>
    /// Each letter is what one look finds. System: d, u down or up; c a whole click; o one over another window.
    /// Library: P pressed, H held, - up.
    /// </summary>
    [Theory]
    [InlineData("c...", "----", 1)] // both ends between two looks
    [InlineData("cc...", "-----", 2)]
    [InlineData("d.u..", "PH---", 0)] // seen by both
    [InlineData("d.u..", "-PH--", 0)] // the library hears of it later
    [InlineData(".d.u..", "PH----", 0)] // the system does
    [InlineData("dcu...", "PHH---", 1)] // let go and pressed again at once
    [InlineData("o...", "----", 0)]
    [InlineData("o...c...", "P-------", 1)] // one account lacks a click: the next one counts all the same
    public void Tells_what_the_library_has_missed(string system, string library, int expected)
    {
        var clicks = new ShortClicks();
        var missed = 0;
        for (var i = 0; i < system.Length; i++)
        {
            if (system[i] is 'd' or 'c' or 'o')
                clicks.Hear(isDown: true, counts: system[i] != 'o');
            if (system[i] is 'u' or 'c' or 'o')
                clicks.Hear(isDown: false, counts: true);
            missed += clicks.Missed(library[i] == 'P', library[i] is 'P' or 'H');
        }
        Assert.Equal(expected, missed);
    }
}
