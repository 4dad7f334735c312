/*
 * Shows popup lists with a chosen entry, with upward opening and with more entries than are handy
 * to write in markup, which Fill therefore builds in code.
 */
namespace Engine;

sealed class PopupListPage() : FilePage("Popup lists")
{
    protected override string Xml => """
        <node name="Lists">
          <use name="Few" at="-450,200" template="Prefabs/ui/PopupList" size="320,72" items="全部,1阶,2阶,3阶" selection="全部"/>
          <use name="Above" at="0,-300" template="Prefabs/ui/PopupList" size="320,72" items="主动进攻,优先治疗,保护主人" selection="优先治疗" opensAbove="true"/>
          <use name="Many" at="450,0" template="Prefabs/ui/PopupList" size="320,72" text="种族"/>
        </node>
        """;

    /// <summary>
    /// Range takes a start and a count, so the entries run from 1 to 24. The ! checks nothing at
    /// run time: Many must keep its name and its PopupList, or this line throws.
    /// </summary>
    protected override void Fill(SceneObject page) =>
        page.FindChild("Many")!.Get<PopupList>()!.Items = [.. Enumerable.Range(1, 24).Select(static i => $"第{i}个种族，名字很长很长")];
}
