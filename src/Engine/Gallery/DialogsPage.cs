/*
 * Lays out sample dialogs, an item tip, a reward window and banners on one gallery page, to show
 * how shared templates look when filled with realistic content. The XML mixes "use" elements,
 * which name a template and pass it attributes, with plain labels and sprites placed around them.
 * FilePage.Build reads it with a new TemplateLoader and adds the result to the parent. Nothing
 * overrides Fill, so texts such as counts and prices are fixed samples that no code here updates.
 */
namespace Engine;

/// <summary>Dialogs, a tip and what appears for a moment, as the shared templates make them.</summary>
sealed class DialogsPage() : FilePage("Dialogs")
{
    /// <summary>
    /// Claims the room of the gallery's title, because the content reaches past the usual 1500 ×
    /// 800 around the parent, that is 750 to each side and 400 up and down. The upper banner sits
    /// at a height of 436 and the lowest at -452, and the reward window, 450 wide around 606, ends
    /// at 831.
    /// </summary>
    public override bool FillsScreen => true;

    /// <summary>
    /// Places inside a group are relative to its node, so a whole dialog moves by changing one
    /// "at". The "6/8" beside the input is typed by hand: the value has 6 characters and the limit
    /// is 8, so a change to either needs a change to the label. In the tip, the two buttons are 192
    /// wide at -108 and 108, which leaves 24 between them and keeps them within the 420 of the
    /// rules. A raw string handles no escapes, so each \n reaches the reader as a backslash and an
    /// n, and quotes need no doubling.
    /// </summary>
    protected override string Xml => """
        <node name="Dialogs">
          <node name="Ask" at="-505,133">
            <use name="Frame" template="Prefabs/ui/Dialog" title="系统提示"/>
            <label name="Question" at="0,93" width="540" lines="2" shrinks="true" style="body" size="30" text="进入帮战将放弃本次迷宫，是否确定？"/>
            <label name="More" at="0,45" style="small" size="28" text="迷宫卷轴 [ff4b4b]不会退还[-]，还剩 [fed36a]2[-] 次"/>
            <use name="Silent" at="-86,-28" template="Prefabs/ui/CheckBox" text="今日不再提示" startsTicked="true"/>
            <use name="Cancel" at="-144,-124" template="Prefabs/ui/PaperButton" text="取消"/>
            <use name="Ok" at="144,-124" template="Prefabs/ui/Button" text="确定"/>
          </node>

          <node name="Names" at="-504,-212">
            <use name="Frame" template="Prefabs/ui/Tip" size="642,246"/>
            <label name="What" at="-289,60" pivot="Left" style="small" size="28" text="角色名称"/>
            <use name="Input" at="4,60" template="Prefabs/ui/Input" value="云中谁寄锦书" hint="输入名字" limit="8"/>
            <label name="Count" at="146,60" pivot="Right" style="small" text="6/8"/>
            <use name="Rename" at="240,60" template="Prefabs/ui/SmallJadeButton" text="改名"/>
            <sprite name="Rule" at="0,-2" style="rule" size="560,4"/>
            <use name="Music" at="-266,-62" template="Prefabs/ui/CheckBox" text="背景音乐" startsTicked="true"/>
            <use name="Sounds" at="-62,-62" template="Prefabs/ui/CheckBox" text="战斗音效" startsTicked="true"/>
            <use name="Saving" at="143,-62" template="Prefabs/ui/CheckBox" text="省电模式" usable="false"/>
          </node>

          <node name="Sword" at="97,-27">
            <use name="Frame" template="Prefabs/ui/Tip"/>
            <use name="Icon" at="-147,300" template="Prefabs/ui/ItemFrame" quality="ItemQuality_5" icon="Atlas/icon/itemIcon/ItemIconAtlas/7001"/>
            <label name="Name" at="-66,337" pivot="Left" width="270" lines="1" shrinks="true" style="body" size="32" colour="f8b700" text="赤霄·照夜霜 [1eff2e]+9[-]"/>
            <label name="Kind" at="-66,292" style="term" colour="fef9ad" text="武器  [人型] [兽类]"/>
            <label name="Level" at="-66,256" style="term" text="使用等级: [fef9ad]65[-]"/>
            <sprite name="Rule1" at="0,221" style="rule" size="420,4"/>
            <label name="Base" at="-201,206" pivot="TopLeft" style="body" size="27" spacing="0.41"
                   text="[fed36a]基础属性[-]\n[549686]物攻[-]    [fef9ad]1,284[-]  [1eff2e]+316[-]\n[549686]物理暴击[-]    [fef9ad]12.5%[-]"/>
            <label name="Added" at="-201,84" pivot="TopLeft" style="body" size="27" spacing="0.41"
                   text="[fed36a]附加属性[-]\n[4cadff]物理吸血 +3.2%[-]\n[bc7bff]连击率 +8.0%[-]\n[ffa800]行动速度 +24[-]"/>
            <label name="Set" at="-201,-76" pivot="TopLeft" style="body" size="27" spacing="0.41"
                   text="[fed36a]套装属性[-]  [1fdbad]照夜 (2/4)[-]\n[62cc67]2件: 生命 +600[-]\n[7f8499]4件: 攻击附带雷伤[-]"/>
            <sprite name="Rule2" at="0,-202" style="rule" size="420,4"/>
            <label name="Price" at="-201,-235" style="term" text="出售价格: [fef9ad]3,600[-]"/>
            <sprite name="Coin" at="37,-235" sprite="Common/tongbei" size="36,36"/>
            <use name="Sell" at="-108,-315" template="Prefabs/ui/PaperButton" size="192,80" text="出售"/>
            <use name="Change" at="108,-315" template="Prefabs/ui/Button" size="192,80" text="更换"/>
          </node>

          <node name="Won" at="606,123">
            <use name="Frame" template="Prefabs/ui/Dialog" size="450,396" title="获得奖励" veil="false"/>
            <grid name="Items" at="-130,64" cell="130,0">
              <use name="1" template="Prefabs/ui/Reward" quality="ItemQuality_4" icon="Atlas/icon/itemIcon/ItemIconAtlas/6003" count="x2" text="玉露葫芦" textColour="e864b7"/>
              <use name="2" template="Prefabs/ui/Reward" quality="ItemQuality_5" icon="Atlas/icon/itemIcon/ItemIconAtlas/6004" count="x1" text="召灵符" textColour="f8b700" calls="true"/>
              <use name="3" template="Prefabs/ui/Reward" quality="ItemQuality_3" icon="Atlas/icon/itemIcon/ItemIconAtlas/6001" count="1234567" text="铜贝" textColour="00b7e8"/>
            </grid>
            <use name="Take" at="0,-116" template="Prefabs/ui/Button" size="252,84" text="领取奖励"/>
          </node>

          <use name="Race" at="492,-147" template="Prefabs/ui/PopupList" text="全部种族" items="全部种族,人型,兽类,飞禽,异类" selection="兽类"/>
          <use name="Hint" at="760,-147" template="Prefabs/ui/Hint" text="点击头像上阵"/>
          <sprite name="Hand" at="812,-205" sprite="Common/hand" size="80,80"/>

          <use name="Opened" at="-5,436" template="Prefabs/ui/Banner" text="【灵息北斗】功能开启"/>
          <use name="Gain" at="-509,-382" template="Prefabs/ui/JadeBanner" text="获得 [4cadff][云纹玉佩][-]x1"/>
          <use name="Lack" at="-509,-452" template="Prefabs/ui/RedBanner" text="元宝不足，请先充值"/>
        </node>
        """;
}
