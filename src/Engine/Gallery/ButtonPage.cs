/*
 * Builds the gallery page for push buttons from one XML text. Gallery.PagesOf finds the class by
 * reflection, creates it through its parameterless constructor and sorts it by the name handed to
 * FilePage. FilePage.Build then reads the XML and hangs the result under the parent. No Fill is
 * overridden, so what the page shows and how it reacts comes from the XML alone.
 */
namespace Engine;

/// <summary>
/// The primary constructor takes no parameters, which PagesOf demands of a type; adding one would
/// drop the page from the list without any error.
/// </summary>
sealed class ButtonPage() : FilePage("Buttons")
{
    /// <summary>
    /// Two rows of three, 400 units apart across, which leaves 140 between faces 260 wide. The
    /// upper row carries captions, the second one long on purpose against its width of 220. The
    /// lower row has a bare picture with a pressed sprite, then one with no state sprites at all,
    /// usable and not. The value of "moved" is the name of the child label, so both must be renamed
    /// together.
    /// </summary>
    protected override string Xml => """
        <node name="Buttons">
          <node name="Buy" at="-400,150" component="Button PressOffset" touch="fit" pressedSprite="button_red_pressed" moved="Caption">
            <sprite name="Face" sprite="Common/button_red" size="260,88"/>
            <label name="Caption" at="0,2" width="220" style="button" text="购买"/>
          </node>
          <node name="Cancel" at="0,150" component="Button PressOffset" touch="fit" pressedSprite="button_paper_pressed" moved="Caption">
            <sprite name="Face" sprite="Common/button_paper" size="260,88"/>
            <label name="Caption" at="0,2" width="220" style="ink" text="很长很长的按钮文字也放得下"/>
          </node>
          <node name="Off" at="400,150" component="Button PressOffset" touch="fit" disabledSprite="button_disabled" usable="false">
            <sprite name="Face" sprite="Common/button_red" size="260,88"/>
            <label name="Caption" at="0,2" width="220" style="button" colour="a8aebd" text="不可用"/>
          </node>
          <node name="Close" at="-400,-100" component="Button" touch="fit" pressedSprite="close_pressed">
            <sprite name="Face" sprite="Common/close" size="88,88"/>
          </node>
          <node name="Tinted" at="0,-100" component="Button" touch="fit">
            <sprite name="Face" sprite="Common/Fun_Packet" size="96,96"/>
          </node>
          <node name="TintedOff" at="400,-100" component="Button" touch="fit" usable="false">
            <sprite name="Face" sprite="Common/Fun_Packet" size="96,96"/>
          </node>
        </node>
        """;
}
