/*
 * Shows sliders and bars from markup alone, with values at 0.7, left out, almost empty at 0.02 and
 * full at 1.
 */
namespace Engine;

sealed class SliderPage() : FilePage("Sliders")
{
    /// <summary>
    /// The text on a bar is written separately from its value, so 0.02 and "2 %" have to be changed
    /// together.
    /// </summary>
    protected override string Xml => """
        <node name="Sliders">
          <use name="Music" at="-350,100" template="Prefabs/ui/Slider" size="508,30" value="0.7"/>
          <use name="Silent" at="350,100" template="Prefabs/ui/Slider" size="508,30"/>
          <use name="Little" at="-350,0" template="Prefabs/ui/HpBar" size="508,30" value="0.02" text="2 %"/>
          <use name="Full" at="350,0" template="Prefabs/ui/MpBar" size="508,30" value="1" text="1,234,567/1,234,567"/>
        </node>
        """;
}
