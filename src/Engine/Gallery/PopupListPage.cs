namespace Engine;

sealed class PopupListPage() : FilePage("Popup lists")
{
    protected override string Xml => """
        <node name="Lists">
          <node name="Few" at="-450,200" component="PopupList" touch="fit" label="Text" items="全部,1阶,2阶,3阶" selection="全部"
                backgroundSprite="tip" highlightSprite="row_chosen">
            <sprite name="Face" sprite="Common/input" size="320,72"/>
            <label name="Text" style="body"/>
          </node>
          <node name="Above" at="0,-300" component="PopupList" touch="fit" label="Text" items="主动进攻,优先治疗,保护主人"
                selection="优先治疗" opensAbove="true" backgroundSprite="tip" highlightSprite="row_chosen">
            <sprite name="Face" sprite="Common/input" size="320,72"/>
            <label name="Text" style="body"/>
          </node>
          <node name="Many" at="450,0" component="PopupList" touch="fit" label="Text" backgroundSprite="tip" highlightSprite="row_chosen">
            <sprite name="Face" sprite="Common/input" size="320,72"/>
            <label name="Text" style="body" text="种族"/>
          </node>
        </node>
        """;

    protected override void Fill(SceneObject page)
    {
        foreach (var list in page.GetAllBelow<PopupList>())
            list.Atlas = Resources.Load<Atlas>("Common");
        page.FindChild("Many")!.Get<PopupList>()!.Items = [.. Enumerable.Range(1, 24).Select(static i => $"第{i}个种族，名字很长很长")];
    }
}
