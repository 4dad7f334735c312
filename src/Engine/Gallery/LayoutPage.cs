/*
 * Shows the three ways to place widgets by rule instead of by hand: a grid with equal cells, a
 * table with two columns, and sprites anchored to a side. It is XML only, read and added under the
 * parent by FilePage.Build.
 */
namespace Engine;

/// <summary>
/// The text passed on is the title and sort key of the page, while the class name plus ".xml" is
/// what the reader gets as the file's name.
/// </summary>
sealed class LayoutPage() : FilePage("Grid, table and anchors")
{
    /// <summary>
    /// The grid's cells are 136 for sprites of 120, so 16 stays free between neighbours. Its third
    /// child is inactive on purpose, to show how the grid treats a hidden one among shown ones. The
    /// table's children are read in pairs, a heading and its value, so labels must be added or
    /// removed two at a time. The fourth is too long for its width of 420 and shows a row with
    /// several lines.
    /// </summary>
    protected override string Xml => """
        <node name="Layouts">
          <grid name="Grid" at="-600,200" cell="136,136" columns="3">
            <sprite name="1" sprite="Common/ItemQuality_1" size="120,120"/>
            <sprite name="2" sprite="Common/ItemQuality_2" size="120,120"/>
            <sprite name="hidden" sprite="Common/ItemQuality_3" size="120,120" active="false"/>
            <sprite name="4" sprite="Common/ItemQuality_4" size="120,120"/>
            <sprite name="5" sprite="Common/ItemQuality_5" size="120,120"/>
          </grid>
          <table name="Table" at="-50,250" columns="2" padding="12,6">
            <label name="1" style="body" text="攻击"/>
            <label name="2" pivot="Left" style="small" width="420" text="1,024"/>
            <label name="3" style="body" text="特技"/>
            <label name="4" pivot="Left" style="small" width="420"
                   text="每次攻击有三成机会使对手中毒，毒发三回合，每回合失去一成气血。"/>
            <label name="5" style="body" text="获取途径"/>
            <label name="6" pivot="Left" style="small" width="420" text="昆仑山"/>
          </table>
          <sprite name="Corner" sprite="Common/hud" size="92,92" component="Anchor" side="TopRight" offset="-60,-60"/>
          <sprite name="Foot" sprite="Common/hud" size="92,92" component="Anchor" side="Bottom" offset="0,60" shareOffset="0.25,0"/>
        </node>
        """;
}
