using Game.Assets;

namespace Game.Features.Developers;

/// <summary>A kind of node that can be chosen.</summary>
public sealed record SelectVO(string type, string name);

/// <summary>A list of the kinds of nodes.</summary>
public abstract class NodeSelectView : Component
{
    const string ListCell = "Prefabs/BaseUI/List/ListCell";

    /// <summary>The player has chosen a type.</summary>
    public event Action<string>? selectType;

    protected abstract List<SelectVO> list { get; }

    protected override void OnStart()
    {
        if (Node.FindChild("Table") is not { } table || ResourcePoolManager.Instance.SpawnUIPrefab(ListCell) is not { } template)
            return;
        foreach (var entry in list)
        {
            var cell = table.AddChild(template);
            cell.Name = entry.type;
            cell.GetBelow<Label>()!.Text = I18nMessagesManager.gettext(entry.name);
            cell.Add(new ButtonMessage { Target = Node, Operation = nameof(onCellClick) });
        }
        table.Get<Grid>()?.LayOut();
    }

    void onCellClick(SceneObject listCell) => selectType?.Invoke(listCell.Name);

    void onCloseButtonClick() => Node.Active = false;
}

/// <summary>What a fighter can do in a step.</summary>
public sealed class ActionNodeSelectView : NodeSelectView
{
    protected override List<SelectVO> list { get; } = [new("move", "前往移动"), new("normal", "动作"), new("moveBack", "返回")];
}

/// <summary>What can happen in a step.</summary>
public sealed class EffectNodeSelectView : NodeSelectView
{
    protected override List<SelectVO> list { get; } =
    [
        new("camera", "摄像机"), new("normal", "特效"), new("takeDamage", "播放受击"), new("hide", "隐身"), new("showInjure", "显示伤害"), new("screenShake", "震屏"),
        new("screenColor", "屏幕变色"), new("ghost", "残影"), new("trail", "拖尾"), new("sound", "音效"), new("bodyShift", "身体移位"),
    ];
}
