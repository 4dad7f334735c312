using Game.Assets;

namespace Game.Features.Developers;

/// <summary>A pane in which a node is edited: its inputs and boxes are children that are named like what they hold.</summary>
public abstract class BaseNodeEditor : Component
{
    protected BattleConfigNode? _node { get; private set; }

    public void setNode(BattleConfigNode? node)
    {
        _node = node;
        read();
    }

    /// <summary>Fills the pane from the node.</summary>
    protected abstract void read();

    /// <summary>Puts what the pane holds into the node.</summary>
    public abstract void write();

    protected void setInputValue(string inputName, string value) => Find<TextInput>(nameof(setInputValue), inputName)?.Value = value;

    protected string getInputValueToString(string inputName) => Find<TextInput>(nameof(getInputValueToString), inputName)?.Value ?? "";

    protected void setCheckboxValue(string checkboxName, bool isChecked) => Find<CheckBox>(nameof(setCheckboxValue), checkboxName)?.IsTicked = isChecked;

    protected bool getCheckboxValue(string checkboxName) => Find<CheckBox>(nameof(getCheckboxValue), checkboxName)?.IsTicked is true;

    T? Find<T>(string operation, string name) where T : Component
    {
        var control = Node.FindChild(name)?.GetBelow<T>();
        if (control is null)
            Log.Error($"{operation} {name} not find");
        return control;
    }
}

/// <summary>Has a row for everything that can be set on a node.</summary>
public sealed class NodeEditor : BaseNodeEditor
{
    const string Folder = "Prefabs/Module/BattleConfig/";

    protected override void read()
    {
        Node.DestroyChildren();
        foreach (var (name, isFlag) in _node?.Fields ?? [])
        {
            if (ResourcePoolManager.Instance.SpawnUIPrefab(Folder + (isFlag ? "NodeFlag" : "NodeField")) is not { } template)
                return;
            var row = Node.AddChild(template);
            row.Name = name;
            row.GetBelow<Label>()!.Text = name;
            if (isFlag)
                setCheckboxValue(name, bool.TryParse(_node![name], out var isSet) && isSet);
            else
                setInputValue(name, _node![name]);
        }
        Node.Get<Grid>()?.LayOut();
    }

    public override void write()
    {
        foreach (var (name, isFlag) in _node?.Fields ?? [])
            _node![name] = !isFlag ? getInputValueToString(name).Trim() : getCheckboxValue(name) ? "true" : "";
    }
}
