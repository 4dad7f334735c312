/*
 * Lays the shared interface templates side by side on one dense page, so that a change to a
 * template can be judged in all its variants at once. The XML is split into named groups, such as
 * buttons, bars, tabs, item frames and text styles, each with its own origin and many with a
 * heading label. FilePage.Build reads the text and adds the tree to the parent. No code sets a
 * state afterwards: disabled, ticked, chosen and marked variants are separate elements with the
 * matching attribute.
 */
namespace Engine;

/// <summary>Every shared template once, with its states side by side.</summary>
sealed class PiecesPage() : FilePage("Interface pieces")
{
    /// <summary>
    /// The content needs the title's room as well. The heading of the buttons lies at 381 + 89 =
    /// 470 and the row of text styles at -404, both beyond the 400 that a page normally has above
    /// and below its middle. To the side, the last item frame is centred at -184 + 986 = 802,
    /// beyond the usual 750.
    /// </summary>
    public override bool FillsScreen => true;

    /// <summary>
    /// Spacing is worked out by hand: item frames are 92 wide and step by 98, buttons 84 high and
    /// step by 93, so a new size in one needs new places for those after it. Each tab or radio
    /// group starts with exactly one member ticked, and its path must match the name of the node
    /// around it. A bar's "value" is a share from 0 to 1, and its text is written separately, as in
    /// 0.64 beside "64 %". The scroll bar's inner "set" moves the template's Knob for this use.
    /// Numbers inside the style samples are plain text too.
    /// </summary>
    protected override string Xml => """
        <node name="Pieces">
          <node name="Buttons" at="-762,381">
            <label name="Head" at="-90,89" pivot="Left" style="heading" text="Button"/>
            <use name="Red" template="Prefabs/ui/Button" size="180,84" text="确定"/>
            <use name="RedOff" at="390,0" template="Prefabs/ui/Button" size="180,84" text="确定" usable="false"/>
            <use name="Paper" at="0,-93" template="Prefabs/ui/PaperButton" size="180,84" text="取消"/>
            <use name="PaperOff" at="390,-93" template="Prefabs/ui/PaperButton" size="180,84" text="取消" usable="false"/>
            <use name="Jade" at="0,-186" template="Prefabs/ui/JadeButton" size="180,84" text="改名"/>
            <use name="JadeOff" at="390,-186" template="Prefabs/ui/JadeButton" size="180,84" text="改名" usable="false"/>
            <use name="SmallRed" at="195,0" template="Prefabs/ui/SmallButton" text="前往"/>
            <use name="SmallPaper" at="195,-93" template="Prefabs/ui/SmallPaperButton" text="很长的字"/>
            <use name="SmallJade" at="195,-186" template="Prefabs/ui/SmallJadeButton" text="改名"/>
          </node>

          <node name="Bars" at="-762,86">
            <label name="Head" at="-90,36" pivot="Left" style="heading" text="Bar"/>
            <use name="Hp" template="Prefabs/ui/HpBar" value="0.82" text="8420"/>
            <use name="Low" at="194,0" template="Prefabs/ui/HpBar" value="0.25" text="2103"/>
            <use name="Mp" at="388,0" template="Prefabs/ui/MpBar" value="0.6" text="1260"/>
            <use name="Exp" at="0,-42" template="Prefabs/ui/ExpBar" value="0.64" text="64 %"/>
            <use name="Plain" at="194,-42" template="Prefabs/ui/Bar" value="0.7" text="486"/>
            <use name="Thin" at="388,-42" template="Prefabs/ui/ThinHpBar" value="0.9"/>
          </node>

          <node name="HeadUp" at="-802,-80">
            <label name="Head" at="-50,66" pivot="Left" style="heading" text="Head-up button"/>
            <use name="Gift" template="Prefabs/ui/HudButton" icon="Common/giftBtn" text="福利"/>
            <use name="Long" at="106,0" template="Prefabs/ui/HudButton" icon="Common/ActivityBtn" text="限时活动中"/>
            <use name="Daily" at="212,0" template="Prefabs/ui/HudButton" icon="Common/daily" text="每日" marked="true"/>
            <use name="Boss" at="322,0" template="Prefabs/ui/HudButton" icon="Common/ActivityBossBtn" text="伏魔" calls="true"/>
            <use name="Stick" at="468,-4" scale="0.55" template="Prefabs/ui/Joystick"/>
          </node>

          <node name="Slip" at="-114,410">
            <sprite name="Face" sprite="Common/slip" size="236,84"/>
            <label name="Text" style="title" text="妖灵"/>
            <use name="Close" at="206,0" template="Prefabs/ui/CloseButton"/>
          </node>
          <node name="SideTabs" at="-160,275">
            <label name="Head" at="-70,64" pivot="Left" style="heading" text="Side tab"/>
            <use name="1" template="Prefabs/ui/SideTab" group="/SideTabs" text="装备" marked="true"/>
            <use name="2" at="154,0" template="Prefabs/ui/SideTab" group="/SideTabs" text="属性" startsTicked="true"/>
          </node>
          <node name="PageTabs" at="172,272">
            <label name="Head" at="-76,67" pivot="Left" style="heading" text="Page tab"/>
            <use name="1" at="-18,0" scale="0.8" template="Prefabs/ui/PageTab" group="/PageTabs" icon="Common/Fun_Packet" text="背包"/>
            <use name="2" at="110,0" scale="0.8" template="Prefabs/ui/PageTab" group="/PageTabs" icon="Common/Fun_Pets" text="妖灵" startsTicked="true"/>
          </node>
          <node name="TopTabs" at="-158,137">
            <label name="Head" at="-72,56" pivot="Left" style="heading" text="Top tab"/>
            <use name="1" size="144,72" template="Prefabs/ui/TopTab" group="/TopTabs" text="基础属性" startsTicked="true"/>
            <use name="2" at="152,0" size="144,72" template="Prefabs/ui/TopTab" group="/TopTabs" text="抗性"/>
          </node>
          <node name="Checks" at="128,142">
            <use name="Off" template="Prefabs/ui/CheckBox"/>
            <use name="On" at="72,0" template="Prefabs/ui/CheckBox" startsTicked="true"/>
            <use name="Disabled" at="144,0" template="Prefabs/ui/CheckBox" usable="false"/>
            <use name="Radio1" at="0,-66" template="Prefabs/ui/Radio" group="/Checks" startsTicked="true"/>
            <use name="Radio2" at="72,-66" template="Prefabs/ui/Radio" group="/Checks"/>
            <use name="Switch" at="158,-66" template="Prefabs/ui/Switch" startsTicked="true"/>
          </node>
          <use name="Scroll" at="-217,10" template="Prefabs/ui/ScrollBar" size="16,90"><set node="Knob" at="0,18"/></use>
          <node name="Marks" at="-200,12">
            <use name="Badge" at="40,0" template="Prefabs/ui/Badge" text="68"/>
            <use name="Word" at="116,0" template="Prefabs/ui/Badge" text="上阵"/>
            <use name="Dark" at="194,0" template="Prefabs/ui/DarkBadge" text="120"/>
            <use name="Red" at="320,0" template="Prefabs/ui/Seal" text="伤"/>
            <use name="Jade" at="380,0" template="Prefabs/ui/Seal" look="seal_jade" text="疗"/>
            <use name="Blue" at="440,0" template="Prefabs/ui/Seal" look="seal_blue" text="辅"/>
            <use name="Gold" at="500,0" template="Prefabs/ui/Seal" look="seal_gold" textSize="19" text="阳\n兽"/>
          </node>

          <node name="Sheets" at="470,362">
            <sprite name="Sheet" sprite="Common/sheet" size="240,172"/>
            <use name="Tip" at="194,48" template="Prefabs/ui/Tip" size="118,78"/>
            <sprite name="Well" at="322,48" sprite="Common/well" size="118,78"/>
            <use name="Plate" at="194,-44" template="Prefabs/ui/Plate" size="118,82"/>
            <use name="Hint" at="322,-44" template="Prefabs/ui/Hint" text="点击"/>
            <use name="Row" at="0,-134" template="Prefabs/ui/Row" size="242,70"/>
            <use name="Chosen" at="258,-134" template="Prefabs/ui/Row" size="246,72" chosen="true"/>
          </node>
          <use name="Input" at="472,108" template="Prefabs/ui/Input" size="244,72" hint="输入名字" limit="8"/>
          <use name="Named" at="728,108" template="Prefabs/ui/Input" size="244,72" value="云中谁寄锦书来吗"/>
          <use name="List" at="456,30" template="Prefabs/ui/PopupList" text="全部种族" items="全部种族,人型,兽类,飞禽,异类"/>
          <use name="Money" at="732,30" template="Prefabs/ui/CurrencyToBuy" icon="Common/yuanbao" text="1,234,567"/>
          <use name="Gain" at="450,-40" template="Prefabs/ui/JadeBanner" size="360,56" text="获得 [4cadff]云纹玉佩[-] x1"/>
          <use name="Lack" at="728,-40" template="Prefabs/ui/RedBanner" size="360,56" text="元宝不足，请先充值"/>

          <node name="Items" at="-184,-122">
            <label name="Head" at="-46,66" pivot="Left" style="heading" text="Item frame"/>
            <use name="0" template="Prefabs/ui/ItemFrame" size="92,92" quality="ItemQuality_0" icon="Atlas/icon/itemIcon/ItemIconAtlas/6001"/>
            <use name="1" at="98,0" template="Prefabs/ui/ItemFrame" size="92,92" quality="ItemQuality_1" icon="Atlas/icon/itemIcon/ItemIconAtlas/6003" count="x12"/>
            <use name="2" at="196,0" template="Prefabs/ui/ItemFrame" size="92,92" quality="ItemQuality_2" icon="Atlas/icon/itemIcon/ItemIconAtlas/7023"/>
            <use name="3" at="294,0" template="Prefabs/ui/ItemFrame" size="92,92" quality="ItemQuality_3" icon="Atlas/icon/itemIcon/ItemIconAtlas/7013"/>
            <use name="4" at="392,0" template="Prefabs/ui/ItemFrame" size="92,92" quality="ItemQuality_4" icon="Atlas/icon/itemIcon/ItemIconAtlas/7012"/>
            <use name="5" at="490,0" template="Prefabs/ui/ItemFrame" size="92,92" quality="ItemQuality_5" icon="Atlas/icon/itemIcon/ItemIconAtlas/7001" level="65" count="+9"/>
            <use name="6" at="588,0" template="Prefabs/ui/ItemFrame" size="92,92" quality="ItemQuality_6" icon="Atlas/icon/itemIcon/ItemIconAtlas/6015" count="1234567"/>
            <use name="7" at="686,0" template="Prefabs/ui/ItemFrame" size="92,92" quality="ItemQuality_7" icon="Atlas/icon/itemIcon/ItemIconAtlas/6016"/>
            <use name="Empty" at="784,0" template="Prefabs/ui/ItemFrame" size="92,92"/>
            <use name="Locked" at="882,0" template="Prefabs/ui/LockedSlot" text="70级"/>
            <use name="Chosen" at="986,0" template="Prefabs/ui/ItemFrame" size="92,92" quality="ItemQuality_4" icon="Atlas/icon/itemIcon/ItemIconAtlas/7022" chosen="true"/>
          </node>

          <node name="Pets" at="-792,-306">
            <label name="Head" at="-60,84" pivot="Left" style="heading" text="Pet frame"/>
            <use name="1" template="Prefabs/ui/PetFrame" icon="Atlas/icon/petIcon/PetIconAtlas/1012"/>
            <use name="2" at="136,0" template="Prefabs/ui/PetFrame" quality="green" icon="Atlas/icon/petIcon/PetIconAtlas/1003"/>
            <use name="3" at="272,0" template="Prefabs/ui/PetFrame" quality="blue" icon="Atlas/icon/petIcon/PetIconAtlas/1004"/>
            <use name="4" at="408,0" template="Prefabs/ui/PetFrame" quality="puple" icon="Atlas/icon/petIcon/PetIconAtlas/1001" chosen="true"/>
            <use name="5" at="544,0" template="Prefabs/ui/PetFrame" quality="orange" icon="Atlas/icon/petIcon/PetIconAtlas/1013" level="Lv 66"/>
            <use name="6" at="680,0" template="Prefabs/ui/PetFrame" quality="red" icon="Atlas/icon/petIcon/PetIconAtlas/1014"/>
            <label name="God" at="790,84" pivot="Left" style="heading" text="God pet"/>
            <use name="7" at="850,0" template="Prefabs/ui/GodPetFrame" icon="Atlas/icon/petIcon/PetIconAtlas/1002"/>
            <use name="8" at="986,0" template="Prefabs/ui/GodPetFrame" quality="sj_blue" icon="Atlas/icon/petIcon/PetIconAtlas/1015"/>
            <use name="9" at="1122,0" template="Prefabs/ui/GodPetFrame" quality="sj_puple" icon="Atlas/icon/petIcon/PetIconAtlas/1005"/>
            <use name="10" at="1258,0" template="Prefabs/ui/GodPetFrame" quality="sj_orange" icon="Atlas/icon/petIcon/PetIconAtlas/1004"/>
            <use name="11" at="1394,0" template="Prefabs/ui/GodPetFrame" quality="sj_red" icon="Atlas/icon/petIcon/PetIconAtlas/1014"/>
            <use name="12" at="1530,0" template="Prefabs/ui/GodPetFrame" quality="sj_pink" icon="Atlas/icon/petIcon/PetIconAtlas/1001"/>
          </node>

          <node name="Type" at="-852,-404">
            <label name="Title" at="82,0" pivot="Left" style="heading" size="40" text="题 40"/>
            <label name="Button" at="222,0" pivot="Left" style="button" text="按钮 32"/>
            <label name="Body" at="378,0" pivot="Left" style="body" text="正文 28 云中谁寄锦书来"/>
            <label name="Small" at="722,0" pivot="Left" style="small" text="小字 24 剩余时间 04:36"/>
            <label name="World" at="1028,0" pivot="Left" style="world" text="世界名 26"/>
            <label name="Hurt" at="1164,0" pivot="Left" style="critical" size="64" text="-2,846"/>
            <label name="Heal" at="1386,0" pivot="Left" style="heal" text="+386"/>
          </node>
        </node>
        """;
}
