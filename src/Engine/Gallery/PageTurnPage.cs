/*
 * Shows a strip of four pictures that scrolls sideways inside a clipped panel, one page to each
 * picture. One node takes the touch and names the panel as its view, the panel clips and scrolls,
 * and the grid within carries CentreOnChild.
 */
namespace Engine;

/// <summary>
/// Has no code of its own beyond the name, so the behaviour of the page rests on how the components
/// in its XML are combined.
/// </summary>
sealed class PageTurnPage() : FilePage("Pages that snap")
{
    /// <summary>
    /// The width of 800 appears three times and has to stay equal: as the touch area, as the clip
    /// and as the grid's cell. With a smaller cell, a neighbour would show beside the centred
    /// picture sooner. The back is 820 by 440, which leaves a rim of 10 around the clip.
    /// </summary>
    protected override string Xml => """
        <node name="Pages">
          <sprite name="Back" sprite="Common/well" size="820,440"/>
          <node name="Area" component="DragScroll" touch="800,420" view="/Panel"/>
          <node name="Panel" component="Panel ScrollView" clipSize="800,420" x="true" y="false">
            <grid name="Grid" component="CentreOnChild" cell="800,0">
              <sprite name="1" sprite="Common/ItemQuality_2" size="360,360"/>
              <sprite name="2" sprite="Common/ItemQuality_3" size="360,360"/>
              <sprite name="3" sprite="Common/ItemQuality_4" size="360,360"/>
              <sprite name="4" sprite="Common/ItemQuality_5" size="360,360"/>
            </grid>
          </node>
        </node>
        """;
}
