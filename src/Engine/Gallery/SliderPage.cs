namespace Engine;

sealed class SliderPage() : FilePage("Sliders")
{
    protected override string Xml => """
        <node name="Sliders">
          <node name="Music" at="-350,150" component="Slider" touch="fit" fill="Fill" knob="Knob" value="0.7">
            <sprite name="Track" sprite="Common/bar" size="508,32"/>
            <sprite name="Fill" sprite="Common/fill_exp" size="500,24"/>
            <sprite name="Knob" sprite="Common/seal_gold" size="56,56"/>
          </node>
          <node name="Silent" at="350,150" component="Slider" touch="fit" fill="Fill" knob="Knob">
            <sprite name="Track" sprite="Common/bar" size="508,32"/>
            <sprite name="Fill" sprite="Common/fill_exp" size="500,24"/>
            <sprite name="Knob" sprite="Common/seal_gold" size="56,56"/>
          </node>
          <node name="Little" at="-350,0" component="Slider" fill="Fill" value="0.02">
            <sprite name="Track" sprite="Common/bar" size="508,32"/>
            <sprite name="Fill" sprite="Common/fill_hp" size="500,24"/>
          </node>
          <node name="Full" at="350,0" component="Slider" fill="Fill" value="1">
            <sprite name="Track" sprite="Common/bar" size="508,32"/>
            <sprite name="Fill" sprite="Common/fill_mp" size="500,24"/>
          </node>
        </node>
        """;
}
