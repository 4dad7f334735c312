/*
 * Lays out a full pet window as one block of markup and fills nothing in from code, so changing
 * what it shows means editing Xml. FilePage gets the tree from Xml and a fixed true from
 * FillsScreen. Inside the tree, positions count from the parent node, and repeated parts are
 * written out one by one with fixed steps between them. Tabs are tied to their group by path:
 * /Tabs, /Pages and /Functions start below the root Pets, so renaming such a node means changing
 * the group of its tabs too. In these groups one tab starts ticked.
 */
namespace Engine;

/// <summary>A whole window made of the shared templates, with texts as long as they get.</summary>
sealed class WindowPage() : FilePage("A window")
{
    /// <summary>
    /// A constant that reads no state, so the answer is the same before and after the page is
    /// built. The layout behind it reaches far out: the Tabs stand at x = -777, while the Numbers
    /// panel, 548 wide around 522, ends at 522 + 274 = 796. Downwards it goes from the currencies
    /// at y = 386 to the Functions at y = -428. Check these reaches when moving parts outwards.
    /// </summary>
    public override bool FillsScreen => true;

    /// <summary>
    /// List rows are 108 high and 118 apart; a name stands 18 above its row's y and a level 22
    /// below. Row 3 at -236 has them at -218 and -258, so a sixth row would take -590, -572 and
    /// -612. Skills and SkillNames share x = 298 and cells of 111, which keeps names under icons;
    /// change both together. In Attributes, names give row and column: the empty widget 34 fills
    /// the fourth column, or 41 would slip up into row 3. Row 5 needs no such filler, as nothing
    /// follows it.
    /// </summary>
    protected override string Xml => """
        <node name="Pets">
          <use name="Frame" at="58,34" template="Prefabs/ui/Window" title="妖灵"/>
          <use name="Coins" at="420,386" template="Prefabs/ui/Currency" look="caption" text="12,345,678"/>
          <use name="Gold" at="644,386" template="Prefabs/ui/Currency" look="caption" icon="Common/yuanbao" text="3,280"/>

          <node name="Tabs" at="-777,292">
            <use name="1" template="Prefabs/ui/SideTab" group="/Tabs" text="妖笼"/>
            <use name="2" at="0,-104" template="Prefabs/ui/SideTab" group="/Tabs" text="属性" startsTicked="true"/>
            <use name="3" at="0,-208" template="Prefabs/ui/SideTab" group="/Tabs" text="装备"/>
            <use name="4" at="0,-312" template="Prefabs/ui/SideTab" group="/Tabs" text="技能" marked="true"/>
            <use name="5" at="0,-416" template="Prefabs/ui/SideTab" group="/Tabs" text="特技"/>
            <use name="6" at="0,-520" template="Prefabs/ui/SideTab" group="/Tabs" text="阵型"/>
          </node>

          <use name="Race" at="-573,312" template="Prefabs/ui/PopupList" size="204,72" text="全部种族" items="全部种族,人型,兽类,飞禽,异类"/>
          <label name="Cage" at="-298,312" pivot="Right" style="small" size="26" text="妖笼 [fef9ad]12/40[-]"/>
          <node name="List" at="-486,212">
            <use name="1" template="Prefabs/ui/Row" size="378,108" chosen="true"/>
            <use name="Face1" at="-130,0" template="Prefabs/ui/PetFrame" size="96,96" quality="puple" icon="Atlas/icon/petIcon/PetIconAtlas/1001"/>
            <label name="Name1" at="-66,18" width="230" style="name" colour="e864b7" text="云中谁寄锦书来吗"/>
            <label name="Level1" at="-66,-22" pivot="Left" style="body" size="26" text="Lv 66"/>
            <use name="Fights1" at="136,-22" template="Prefabs/ui/Badge" text="上阵"/>

            <use name="2" at="0,-118" template="Prefabs/ui/Row" size="378,108"/>
            <use name="Face2" at="-130,-118" template="Prefabs/ui/GodPetFrame" size="96,96" quality="sj_orange" icon="Atlas/icon/petIcon/PetIconAtlas/1005"/>
            <label name="Name2" at="-66,-100" width="230" style="name" colour="f8b700" text="踏浪小雷蛟"/>
            <label name="Level2" at="-66,-140" pivot="Left" style="body" size="26" text="Lv 64"/>
            <use name="Fights2" at="136,-140" template="Prefabs/ui/Badge" text="上阵"/>

            <use name="3" at="0,-236" template="Prefabs/ui/Row" size="378,108"/>
            <use name="Face3" at="-130,-236" template="Prefabs/ui/PetFrame" size="96,96" quality="green" icon="Atlas/icon/petIcon/PetIconAtlas/1002"/>
            <label name="Name3" at="-66,-218" width="230" style="name" colour="62cc67" text="负松龟"/>
            <label name="Level3" at="-66,-258" pivot="Left" style="body" size="26" text="Lv 61"/>
            <use name="Fights3" at="136,-258" template="Prefabs/ui/Badge" text="上阵"/>

            <use name="4" at="0,-354" template="Prefabs/ui/Row" size="378,108"/>
            <use name="Face4" at="-130,-354" template="Prefabs/ui/PetFrame" size="96,96" quality="blue" icon="Atlas/icon/petIcon/PetIconAtlas/1004"/>
            <label name="Name4" at="-66,-336" width="230" style="name" colour="00b7e8" text="弦月照影鹿"/>
            <label name="Level4" at="-66,-376" pivot="Left" style="body" size="26" text="Lv 58"/>

            <use name="5" at="0,-472" template="Prefabs/ui/Row" size="378,108"/>
            <use name="Face5" at="-130,-472" template="Prefabs/ui/PetFrame" size="96,96" quality="green" icon="Atlas/icon/petIcon/PetIconAtlas/1003"/>
            <label name="Name5" at="-66,-454" width="230" style="name" colour="62cc67" text="荷盖蛙"/>
            <label name="Level5" at="-66,-494" pivot="Left" style="body" size="26" text="Lv 55"/>
          </node>
          <use name="Bar" at="-274,-27" template="Prefabs/ui/ScrollBar" size="16,586"/>

          <sprite name="Card" at="-16,151" sprite="Common/cell" size="478,394"/>
          <texture name="Painting" at="-16,151" texture="Textures/Card/pet" size="462,378"/>
          <sprite name="Pet" at="-4,140" sprite="Atlas/icon/petIcon/PetIconAtlas/1001" size="270,270"/>
          <use name="Kind" at="-201,296" template="Prefabs/ui/Seal" size="60,60" textSize="21" text="阳\n兽"/>
          <label name="Power" at="201,313" pivot="Right" style="ink" size="26" text="战斗力 1,234,567"/>
          <sprite name="Stroke" at="-18,-11" sprite="Common/stroke" size="434,62"/>
          <label name="Shown" at="-16,-11" width="300" lines="1" shrinks="true" style="body" size="32" text="[e864b7]云中谁寄锦书来吗[-]  Lv 66"/>

          <label name="Exp" at="-254,-72" style="term" size="24" colour="b9ad92" text="经验"/>
          <use name="ExpBar" at="13,-72" template="Prefabs/ui/ExpBar" size="418,28" value="0.64" text="1,048,210/1,675,000"/>
          <grid name="Equipment" at="-210,-142" cell="97,0">
            <use name="1" template="Prefabs/ui/ItemFrame" size="92,92" quality="ItemQuality_5" icon="Atlas/icon/itemIcon/ItemIconAtlas/7001" count="+9"/>
            <use name="2" template="Prefabs/ui/ItemFrame" size="92,92" quality="ItemQuality_4" icon="Atlas/icon/itemIcon/ItemIconAtlas/7023" count="+7"/>
            <use name="3" template="Prefabs/ui/ItemFrame" size="92,92" quality="ItemQuality_4" icon="Atlas/icon/itemIcon/ItemIconAtlas/7012" count="+7"/>
            <use name="4" template="Prefabs/ui/ItemFrame" size="92,92" quality="ItemQuality_3" icon="Atlas/icon/itemIcon/ItemIconAtlas/7013" count="+5"/>
            <use name="5" template="Prefabs/ui/ItemFrame" size="92,92" quality="ItemQuality_3" icon="Atlas/icon/itemIcon/ItemIconAtlas/7024" count="+14"/>
          </grid>
          <grid name="Jewels" at="-210,-258" cell="97,0">
            <use name="1" template="Prefabs/ui/ItemFrame" size="92,92" quality="ItemQuality_2" icon="Atlas/icon/itemIcon/ItemIconAtlas/7021" count="+2"/>
            <use name="2" template="Prefabs/ui/ItemFrame" size="92,92" quality="ItemQuality_4" icon="Atlas/icon/itemIcon/ItemIconAtlas/7022" count="+6"/>
            <use name="3" template="Prefabs/ui/LockedSlot" text="70级"/>
            <use name="4" template="Prefabs/ui/LockedSlot" text="80级"/>
          </grid>
          <use name="Dress" at="178,-257" template="Prefabs/ui/SmallPaperButton" size="94,96" text="一键\n换装"><set node="Label" lines="2"/></use>

          <sprite name="Numbers" at="522,119" sprite="Common/well" size="548,336"/>
          <node name="Pages" at="346,318">
            <use name="1" template="Prefabs/ui/TopTab" size="172,68" group="/Pages" text="基础属性" startsTicked="true"/>
            <use name="2" at="177,0" template="Prefabs/ui/TopTab" size="172,68" group="/Pages" text="抗性"/>
          </node>
          <table name="Attributes" at="269,281" columns="4" padding="0,6">
            <label name="11" style="term" text="力量"/>
            <node name="12"><widget name="Gap" size="300,24"/><use name="Bar" template="Prefabs/ui/ThinBar" size="272,18" value="0.8"/></node>
            <label name="13" style="value" text="1,486"/>
            <label name="14" pivot="Left" style="value" size="24" colour="1eff2e" text="  +136"/>
            <label name="21" style="term" text="敏捷"/>
            <node name="22"><widget name="Gap" size="300,24"/><use name="Bar" template="Prefabs/ui/ThinBar" size="272,18" value="0.62"/></node>
            <label name="23" style="value" text="352"/>
            <label name="24" pivot="Left" style="value" size="24" colour="1eff2e" text="  +18"/>
            <label name="31" style="term" text="智力"/>
            <node name="32"><widget name="Gap" size="300,24"/><use name="Bar" template="Prefabs/ui/ThinBar" size="272,18" value="0.26"/></node>
            <label name="33" style="value" text="128"/>
            <widget name="34" size="10,10"/>
            <label name="41" style="term" text="耐力"/>
            <node name="42"><widget name="Gap" size="300,24"/><use name="Bar" template="Prefabs/ui/ThinBar" size="272,18" value="0.5"/></node>
            <label name="43" style="value" text="297"/>
            <label name="44" pivot="Left" style="value" size="24" colour="1eff2e" text="  +12"/>
            <label name="51" style="term" text="精神"/>
            <node name="52"><widget name="Gap" size="300,24"/><use name="Bar" template="Prefabs/ui/ThinBar" size="272,18" value="0.37"/></node>
            <label name="53" style="value" text="204"/>
          </table>
          <sprite name="Rule" at="522,77" style="rule" size="500,4"/>
          <sprite name="Diamond" at="522,77" sprite="Common/diamond" size="28,28"/>
          <label name="Life" at="269,51" style="term" text="生命"/>
          <label name="LifeValue" at="487,51" style="value" text="1,238,420"/>
          <label name="Mana" at="533,51" style="term" text="法力"/>
          <label name="ManaValue" at="751,51" style="value" text="1,260"/>
          <label name="Attack" at="269,15" style="term" text="物攻"/>
          <label name="AttackValue" at="487,15" style="value" text="1,536"/>
          <label name="Magic" at="533,15" style="term" text="法攻"/>
          <label name="MagicValue" at="751,15" style="value" text="418"/>
          <label name="Defence" at="269,-21" style="term" text="物防"/>
          <label name="DefenceValue" at="487,-21" style="value" text="902"/>
          <label name="Ward" at="533,-21" style="term" text="法防"/>
          <label name="WardValue" at="751,-21" style="value" text="774"/>

          <grid name="Skills" at="298,-114" cell="111,0">
            <use name="1" template="Prefabs/ui/ItemFrame" size="96,96" quality="ItemQuality_4" icon="Atlas/icon/skillIcon/SkillIconAtlas/4001"/>
            <use name="2" template="Prefabs/ui/ItemFrame" size="96,96" quality="ItemQuality_5" icon="Atlas/icon/skillIcon/SkillIconAtlas/4002"/>
            <use name="3" template="Prefabs/ui/ItemFrame" size="96,96" quality="ItemQuality_3" icon="Atlas/icon/skillIcon/SkillIconAtlas/4005"/>
            <use name="4" template="Prefabs/ui/ItemFrame" size="96,96" quality="ItemQuality_2" icon="Atlas/icon/skillIcon/SkillIconAtlas/4007"/>
            <use name="5" template="Prefabs/ui/ItemFrame" size="96,96"/>
          </grid>
          <grid name="SkillNames" at="298,-185" cell="111,0">
            <label name="1" width="108" lines="1" shrinks="true" style="small" colour="f3e7cb" text="裂风爪"/>
            <label name="2" width="108" lines="1" shrinks="true" style="small" colour="f3e7cb" text="燎原"/>
            <label name="3" width="108" lines="1" shrinks="true" style="small" colour="f3e7cb" text="回春"/>
            <label name="4" width="108" lines="1" shrinks="true" style="small" colour="f3e7cb" text="霜华满天"/>
            <label name="5" width="108" lines="1" shrinks="true" style="small" text="未领悟"/>
          </grid>
          <use name="Refine" at="327,-265" template="Prefabs/ui/PaperButton" size="156,84" text="炼魂"/>
          <use name="Follow" at="503,-265" template="Prefabs/ui/PaperButton" size="156,84" text="跟随"/>
          <use name="Fight" at="697,-265" template="Prefabs/ui/Button" size="192,84" text="上阵"/>

          <node name="Functions" at="-554,-428">
            <use name="1" template="Prefabs/ui/PageTab" group="/Functions" icon="Common/Fun_Dongfu" text="洞府"/>
            <use name="2" at="164,0" template="Prefabs/ui/PageTab" group="/Functions" icon="Common/Fun_Player" text="角色"/>
            <use name="3" at="328,0" template="Prefabs/ui/PageTab" group="/Functions" icon="Common/Fun_Intensify" text="强化"/>
            <use name="4" at="492,0" template="Prefabs/ui/PageTab" group="/Functions" icon="Common/Fun_Pets" text="妖灵" startsTicked="true"/>
            <use name="5" at="656,0" template="Prefabs/ui/PageTab" group="/Functions" icon="Common/Fun_Packet" text="背包"/>
            <use name="6" at="820,0" template="Prefabs/ui/PageTab" group="/Functions" icon="Common/Fun_Social" text="社交"/>
            <use name="7" at="984,0" template="Prefabs/ui/PageTab" group="/Functions" icon="Common/Fun_Guild" text="帮会"/>
            <use name="8" at="1148,0" template="Prefabs/ui/PageTab" group="/Functions" icon="Common/Fun_Settings" text="设置"/>
          </node>
        </node>
        """;
}
