/*
 * Shows two scrolling strips on one sheet. The upper one is run by BtnScrollBarController, which
 * Fill gives its buttons and a callback that writes the chosen key to the label between the
 * strips. The lower one needs no code: its pet frames are written into the sheet as it is made,
 * and CentreOnChild with an offset brings it to rest at the left.
 */
using Game.UI;

namespace Game.App.Gallery;

/// <summary>Two strips that come to rest at one of their things: in the middle, and at the left.</summary>
sealed class StripPage() : FilePage("Strips that stop at a thing")
{
    /// <summary>
    /// The key goes to the controller and comes back when a thing is chosen; the name is only the
    /// text on the button.
    /// </summary>
    static readonly (string Key, string Name)[] Functions =
    [
        ("Fun_Dongfu", "洞府"), ("Fun_Player", "角色"), ("Fun_Intensify", "强化"), ("Fun_Pets", "妖灵"), ("Fun_Packet", "背包"),
        ("Fun_Illustrations", "妖灵图鉴与山河志"), ("Fun_Social", "社交"), ("Fun_Guild", "帮会"), ("Fun_Settings", "设置"),
    ];

    /// <summary>
    /// The lower row is built from the numbers 0 to 14: frame 14 has icon 1015 and level 74. Its
    /// offset of -620 is also the place of Mark, so both must change together for the mark to
    /// surround the thing at rest.
    /// </summary>
    protected override string Xml => $"""
        <node name="Strips">
          <node name="Functions" at="0,200" component="BtnScrollBarController" btnPanel="View" _btnContainer="View/Buttons" _uiCenter="View/Buttons">
            <sprite name="Well" sprite="Common/well" size="1220,280"/>
            <node name="Area" component="DragScroll" touch="1200,260" view="/Functions/View"/>
            <node name="View" component="Panel ScrollView" clipSize="1200,264" clipSoftness="30,0" x="true" y="false">
              <grid name="Buttons" cell="230,0" component="CentreOnChild"/>
            </node>
            <use name="Left" at="-680,0" template="Prefabs/ui/SmallPaperButton" size="88,88" text="◀" click="onLeftBtn"/>
            <use name="Right" at="680,0" template="Prefabs/ui/SmallPaperButton" size="88,88" text="▶" click="onRightBtn"/>
          </node>
          <label name="Chosen" at="0,22" style="heading"/>
          <node name="Pets" at="0,-190">
            <sprite name="Well" sprite="Common/well" size="1460,260"/>
            <node name="Area" component="DragScroll" touch="1440,240" view="/Pets/View"/>
            <node name="View" component="Panel ScrollView" clipSize="1440,244" clipSoftness="6,0" x="true" y="false">
              <grid name="Row" cell="180,0" component="CentreOnChild" offset="-620,0">
                {string.Concat(Enumerable.Range(0, 15).Select(static i => $"""
                  <use name="{i}" template="Prefabs/ui/PetFrame" size="136,136" quality="green" icon="Atlas/icon/petIcon/PetIconAtlas/{1001 + i}" level="{60 + i}"/>
                  """))}
              </grid>
            </node>
            <sprite name="Mark" at="-620,0,-1" sprite="Common/pet_chosen" size="160,160"/>
          </node>
        </node>
        """;

    protected override void Fill(SceneObject page)
    {
        var strip = page.FindChild("Functions")!.Get<BtnScrollBarController>()!;
        var chosen = page.FindChild("Chosen")!.Get<Label>()!;
        // The callback is set before the first button is added. The label shows the key, such as
        // Fun_Pets, and not the button's name.
        strip.Init(key => chosen.Text = key);
        foreach (var (key, name) in Functions)
            strip.AddBtn(key)!.label.Text = name;
        // Nine things halved and rounded down give four presses to the right, which lead the strip
        // from its beginning towards the middle, so that there is something to see on both sides.
        for (var i = 0; i < Functions.Length / 2; i++)
            strip.onRightBtn();
    }
}
