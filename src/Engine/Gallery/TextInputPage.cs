/*
 * Shows text inputs that are empty with a hint, overlong, and several lines long; Fill then
 * selects the letter's input and has its text marked.
 */
namespace Engine;

sealed class TextInputPage() : FilePage("Text inputs")
{
    /// <summary>
    /// A raw string keeps \n as two characters, so the line break in the letter depends on whoever
    /// reads the markup.
    /// </summary>
    protected override string Xml => """
        <node name="Inputs">
          <use name="Empty" at="-350,220" template="Prefabs/ui/Input" size="500,72" hint="点击输入玩家名字" limit="8"/>
          <use name="Long" at="350,220" template="Prefabs/ui/Input" size="500,72"
               value="很长的名字会变小而不会被截掉，一直到最后一个字都看得见"/>
          <use name="Letter" at="0,-80" template="Prefabs/ui/LetterInput" size="1200,340" limit="200"
               value="你好！\n今晚八点一起去昆仑山打副本，别忘了带上你的妖灵，还有足够的药。"/>
        </node>
        """;

    protected override void Fill(SceneObject page)
    {
        var letter = page.FindBelow("Letter")!;
        letter.Get<TextInput>()!.IsSelected = true;
        // Sent after the input has been selected, so the message reaches an input that is already
        // in use.
        letter.Send("OnMarkAll");
    }
}
