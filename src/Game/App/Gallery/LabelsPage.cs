/*
 * Tries small text components on strings of very different lengths. The grounds that fit their
 * text, the coloured button and the countdown are set up in Xml alone. The underlined texts are
 * put together in Fill, because LabelWithUnderLine is handed its two labels from code.
 */
using Game.UI;

namespace Game.App.Gallery;

/// <summary>Texts with a ground or a line of their own size, a button that a clip colours, and a countdown.</summary>
sealed class LabelsPage() : FilePage("Texts and what fits them")
{
    /// <summary>
    /// The three grounds differ in offset and text, from three characters to several lines. Their
    /// labels are 172 wide at scale 2.2, about 378 on the page, which fits the 500 between the
    /// nodes. The button's blue runs between 1 and 0.45.
    /// </summary>
    protected override string Xml => """
        <node name="Labels">
          <label name="GroundHead" at="-720,390" pivot="Left" style="heading" text="LabelAdapter"/>
          <node name="One" at="-500,260" scale="2.2" component="LabelAdapter" offset="16">
            <sprite name="Ground" sprite="Common/plate" pixelSize="0.45"/>
            <label name="Text" style="body" size="12" width="172" text="桃源乡"/>
          </node>
          <node name="Two" at="0,260" scale="2.2" component="LabelAdapter" offset="20">
            <sprite name="Ground" sprite="Common/plate" pixelSize="0.45"/>
            <label name="Text" style="body" size="12" width="172" text="昆仑之丘，或上倍之，是谓凉风之山，登之而不死。"/>
          </node>
          <node name="Many" at="500,260" scale="2.2" component="LabelAdapter" offset="30">
            <sprite name="Ground" sprite="Common/plate" pixelSize="0.45"/>
            <label name="Text" style="body" size="12" width="172" text="有鸟焉，其状如蜂，大如鸳鸯，名曰钦原。\n山中多玉。\n云中谁寄锦书来，雁字回时，月满西楼。"/>
          </node>

          <label name="LineHead" at="-720,20" pivot="Left" style="heading" text="LabelWithUnderLine"/>
          <node name="Lines" at="-720,-50">
            <node name="1"/>
            <node name="2"/>
            <node name="3"/>
          </node>

          <label name="ColourHead" at="0,20" pivot="Left" style="heading" text="LoginButtonColorAnimation"/>
          <use name="Coloured" at="150,-80" template="Prefabs/ui/PaperButton" size="300,96" text="进入游戏" component="LoginButtonColorAnimation NumberTween"
               field="blue" curve="0:1 1:0.45" duration="1.5" repeat="PingPong"/>

          <label name="TimerHead" at="440,20" pivot="Left" style="heading" text="TowerTimer"/>
          <use name="TimerGround" at="560,-80" template="Prefabs/ui/Plate" size="240,96"/>
          <label name="Timer" at="560,-80" style="body" size="44" component="TowerTimer"/>
        </node>
        """;

    protected override void Fill(SceneObject page)
    {
        // The index picks both the node under Lines and the height, so a fourth text would need a
        // fourth node in Xml.
        foreach (var (i, (text, colour, size)) in new[] { ("契印山河", "fed36a", 32f), ("查看云中谁寄锦书来的妖灵", "4cadff", 28f), ("延维塔第三十层", "62cc67", 40f) }.Index())
        {
            var node = page.FindChild("Lines")!.Child(i);
            // Both labels exist before the component is added to its node, so it never runs
            // without them.
            var line = new LabelWithUnderLine { contentLabel = node.AddChild("Content").Add<Label>(), underLineLabel = node.AddChild("Line").Add<Label>() };
            node.Add(line);
            // The nodes under Lines have no place of their own, so the texts are spread here, at
            // 0, -80 and -160.
            line.SetContent(text, new(0, -80 * i, 0), colour, size, Pivot.Left);
        }
    }
}
