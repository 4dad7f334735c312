/*
 * Shows scroll views with much, little and plain text content. Xml sets up the clipped panels, the
 * drag areas and the bars but leaves the tables and the story empty; Fill then finds them by path
 * and puts in 30 rows, 3 rows and a long text. AddRows builds the rows for both tables, so a
 * change there shows in the long and the short list alike.
 */
using System.Numerics;

namespace Engine;

sealed class ScrollPage() : FilePage("Scroll views")
{
    /// <summary>
    /// Area and Rows are siblings tied by path: view names the panel to scroll and verticalBar its
    /// bar. The paths start below the root Views, so renaming Long means changing /Long/Rows,
    /// /Long/Bar and the lookup in Fill.
    /// </summary>
    protected override string Xml => """
        <node name="Views">
          <node name="Long" at="-480,0">
            <sprite name="Back" sprite="Common/well" size="440,640"/>
            <node name="Area" component="DragScroll" touch="420,620" view="/Long/Rows"/>
            <node name="Rows" component="Panel ScrollView" clipSize="420,620" clipSoftness="0,10" verticalBar="/Long/Bar">
              <table name="Table" at="-200,300" padding="0,4"/>
            </node>
            <use name="Bar" at="240,0" template="Prefabs/ui/ScrollBar" size="16,620"/>
          </node>
          <node name="Short" at="50,0">
            <sprite name="Back" sprite="Common/well" size="440,640"/>
            <node name="Area" component="DragScroll" touch="420,620" view="/Short/Rows"/>
            <node name="Rows" component="Panel ScrollView" clipSize="420,620" clipSoftness="0,10" verticalBar="/Short/Bar">
              <table name="Table" at="-200,300" padding="0,4"/>
            </node>
            <use name="Bar" at="240,0" template="Prefabs/ui/ScrollBar" size="16,620"/>
          </node>
          <node name="Text" at="540,0">
            <sprite name="Back" sprite="Common/well" size="340,640"/>
            <node name="Area" component="DragScroll" touch="320,620" view="/Text/Panel"/>
            <node name="Panel" component="Panel ScrollView" clipSize="320,620" clipSoftness="0,14">
              <label name="Story" at="-145,296" pivot="TopLeft" width="290" style="body"/>
            </node>
          </node>
        </node>
        """;

    protected override void Fill(SceneObject page)
    {
        AddRows(page.FindChild("Long/Rows/Table")!, 30);
        AddRows(page.FindChild("Short/Rows/Table")!, 3);
        // The sentence ends in two line breaks and is repeated 14 times, which leaves an empty
        // line between paragraphs.
        page.FindChild("Text/Panel/Story")!.Get<Label>()!.Text =
            string.Concat(Enumerable.Repeat("山海之间，妖灵与人同行。契印一成，生死相随。\n\n", 14));
    }

    /// <summary>
    /// Appends to what the table already holds; a count of zero or less adds nothing.
    /// </summary>
    static void AddRows(SceneObject table, int count)
    {
        for (var i = 1; i <= count; i++)
        {
            // Padding to ten digits makes the order of the names as text match the numbers:
            // 0000000002 comes before 0000000010, whereas a bare 10 would come before 2.
            var row = table.AddChild($"{i:0000000000}");
            var back = row.AddChild("Back").Add<Sprite>();
            // Without the atlas the picture is set to null and the row is still built.
            back.Picture = Resources.Load<Atlas>("Common")?.Find("row");
            back.Size = new Vector2(400, 76);
            var text = row.AddChild("Text").Add<Label>();
            text.Text = $"{i}、昆仑山第{i}层";
            text.TextHeight = 28;
            // Comes after both children have their size and text, so that there is something to
            // fit the box to.
            row.FitBox();
            // Makes the row itself a drag target as well as the Area; unlike there, no view is
            // named.
            row.Add<DragScroll>();
        }
    }
}
