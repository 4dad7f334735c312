/*
 * Builds the gallery page for check boxes in two uses: single boxes with a text beside them, and a
 * row of tabs that share a group. The whole page is XML, which FilePage.Build reads and adds under
 * the parent when the gallery shows it. Starting states are written as attributes, so no code runs
 * here to tick anything.
 */
namespace Engine;

/// <summary>
/// The name is also the sort key in PagesOf, which compares ordinally: "Check boxes" comes after
/// "Buttons" and before "Dialogs".
/// </summary>
sealed class CheckBoxPage() : FilePage("Check boxes")
{
    /// <summary>
    /// Each box points with "mark" at its own child called Mark, so that name has to stay the same
    /// in both places. The third single box differs from the first by its sprite and by having no
    /// "touch", not by a "usable" attribute. The three tabs name the same group, "/Tabs", a path
    /// that starts below the root node and leaves out its name; just one of them starts ticked.
    /// They stand 188 apart and are 180 wide, which leaves 8 between them.
    /// </summary>
    protected override string Xml => """
        <node name="CheckBoxes">
          <node name="Off" at="-600,220" component="CheckBox" touch="fit" mark="Mark">
            <sprite name="Box" sprite="Common/check" size="64,64"/>
            <sprite name="Mark" sprite="Common/check_on" size="64,64"/>
            <label name="Text" at="48,0" pivot="Left" style="body" text="不再提示"/>
          </node>
          <node name="On" at="-600,120" component="CheckBox" touch="fit" mark="Mark" startsTicked="true">
            <sprite name="Box" sprite="Common/check" size="64,64"/>
            <sprite name="Mark" sprite="Common/check_on" size="64,64"/>
            <label name="Text" at="48,0" pivot="Left" style="body" text="指令下达后自动开战"/>
          </node>
          <node name="Disabled" at="-600,20" component="CheckBox" mark="Mark">
            <sprite name="Box" sprite="Common/check_disabled" size="64,64"/>
            <sprite name="Mark" sprite="Common/check_on" size="64,64"/>
            <label name="Text" at="48,0" pivot="Left" style="small" text="现在不能改"/>
          </node>
          <node name="Tabs" at="100,120">
            <node name="All" at="0,0" component="CheckBox" touch="fit" group="/Tabs" mark="Mark" startsTicked="true" isInstant="true">
              <sprite name="Face" sprite="Common/row" size="180,72"/>
              <sprite name="Mark" sprite="Common/row_chosen" size="180,72"/>
              <label name="Text" style="body" text="全部"/>
            </node>
            <node name="World" at="188,0" component="CheckBox" touch="fit" group="/Tabs" mark="Mark" isInstant="true">
              <sprite name="Face" sprite="Common/row" size="180,72"/>
              <sprite name="Mark" sprite="Common/row_chosen" size="180,72"/>
              <label name="Text" style="body" text="世界"/>
            </node>
            <node name="Guild" at="376,0" component="CheckBox" touch="fit" group="/Tabs" mark="Mark" isInstant="true">
              <sprite name="Face" sprite="Common/row" size="180,72"/>
              <sprite name="Mark" sprite="Common/row_chosen" size="180,72"/>
              <label name="Text" style="body" text="帮会"/>
            </node>
          </node>
        </node>
        """;
}
