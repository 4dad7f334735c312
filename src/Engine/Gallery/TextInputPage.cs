namespace Engine;

sealed class TextInputPage() : FilePage("Text inputs")
{
    protected override string Xml => """
        <node name="Inputs">
          <node name="Empty" at="-350,220" component="TextInput" touch="fit" label="Text" caret="Caret"
                hint="点击输入玩家名字" hintColour="b9ad92" limit="8">
            <sprite name="Frame" sprite="Common/input" size="500,72"/>
            <label name="Text" at="-226,0" pivot="Left" width="450" lines="1" shrinks="true" style="body"/>
            <sprite name="Caret" sprite="Common/pixel" size="3,34"/>
          </node>
          <node name="Long" at="350,220" component="TextInput" touch="fit" label="Text" caret="Caret"
                value="很长的名字会变小而不会被截掉，一直到最后一个字都看得见">
            <sprite name="Frame" sprite="Common/input" size="500,72"/>
            <label name="Text" at="-226,0" pivot="Left" width="450" lines="1" shrinks="true" style="body"/>
            <sprite name="Caret" sprite="Common/pixel" size="3,34"/>
          </node>
          <node name="Letter" at="0,-80" component="TextInput" touch="fit" label="Text" caret="Caret" hasLines="true" limit="200"
                value="你好！\n今晚八点一起去昆仑山打副本，别忘了带上你的妖灵，还有足够的药。">
            <sprite name="Frame" sprite="Common/input" size="1200,340"/>
            <label name="Text" at="-570,140" pivot="TopLeft" width="1140" style="body"/>
            <sprite name="Caret" sprite="Common/pixel" size="3,34"/>
          </node>
        </node>
        """;
}
