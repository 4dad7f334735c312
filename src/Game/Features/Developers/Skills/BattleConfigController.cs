/*
 * Edits one skill of one kind of pet as a live XML tree. OnLoad parses the pet's text and finds
 * the skill; Show draws a row for each side, step and effect, and hands the chosen step or effect
 * to the editor. Edits change elements inside _document, and Renew then gives the whole text to
 * BattleConfigManager and redraws. _skill and _chosen point into that same tree, so they must be
 * cleared whenever another document is loaded.
 */
using System.Globalization;
using System.Xml.Linq;
using Game.Assets;
using Game.Battle;

namespace Game.Features.Developers;

/// <summary>
/// Edits how a kind of pet uses a skill. The next time that such a pet uses it, in this game, it is seen as it is here; what
/// shall stay is copied into the skills' file.
/// </summary>
public sealed class BattleConfigController : Component
{
    const string NodeRow = "Prefabs/Module/BattleConfig/NodeRow", Chosen = "[fed36a]", Indent = "　";

    static readonly (string Name, string Caption)[] Sides = [("attack", "攻击"), ("injure", "受击")];

    /// <summary>
    /// Leads from a clicked row back to its element; Show empties and refills it together with the
    /// rows.
    /// </summary>
    readonly Dictionary<SceneObject, XElement> _rows = [];
    string _key = "";
    XDocument? _document;
    XElement? _skill, _chosen;

    [FromFile] public TextInput petInput;
    [FromFile] public TextInput skillInput;
    [FromFile] public Grid nodes;
    [FromFile] public NodeEditor editor;
    [FromFile] public ActionNodeSelectView actionTypes;
    [FromFile] public EffectNodeSelectView effectTypes;

    protected override void OnCreated()
    {
        actionTypes.selectType += AddAction;
        effectTypes.selectType += AddEffect;
    }

    protected override void OnStart() => OnLoad();

    void OnLoad()
    {
        // Cleared first, so that an unknown pet leaves nothing of the last one to edit or to store
        // under the old _key.
        _document = null;
        _skill = null;
        _chosen = null;
        var (pet, skill) = (Number(petInput), Number(skillInput));
        if (DataCache.getDtoByCls<Pet>(pet) is { } row)
        {
            _key = BattleConfigManager.KeyOf(row);
            _document = BattleConfigManager.Instance.TextOf(_key) is { } text ? PlainXml.Parse(text) : null;
            // Ids are compared as text, and of two entries with the same id the last one counts.
            _skill = _document?.Root!.Elements("skill").LastOrDefault(entry => (string?)entry.Attribute("id") == skill.ToString(CultureInfo.InvariantCulture));
        }
        if (_skill is null)
            TipManager.AddRedTip(I18nMessagesManager.gettext("没有此技能的配置"));
        Show();
    }

    void OnApply()
    {
        // Must come before Renew, since Show gives the editor a new node and refills its inputs
        // from the XML.
        editor.write();
        Renew();
    }

    void OnActionTypes() => (actionTypes.Node.Active, effectTypes.Node.Active) = (true, false);

    void OnEffectTypes() => (actionTypes.Node.Active, effectTypes.Node.Active) = (false, true);

    void OnRemove()
    {
        if (_chosen is not { } node || Sides.Any(side => side.Name == node.Name))
            return;
        // Read before Remove, which clears Parent. The choice moves up, from an effect to its step
        // or from a step to its side.
        _chosen = node.Parent;
        node.Remove();
        Renew();
    }

    void OnCopy()
    {
        if (_skill is null)
            return;
        GameLoop.Current.Host.Clipboard = _skill.ToString();
        TipManager.AddGreenTip(I18nMessagesManager.gettext("已复制"));
    }

    void OnClose() => ProxyBattleConfigTool.Close();

    void OnChoose(SceneObject row)
    {
        _chosen = _rows[row];
        Show();
    }

    /// <summary>A step comes behind the chosen one.</summary>
    void AddAction(string type)
    {
        var step = new XElement(BattleConfigNode.Action, new XAttribute("type", type));
        // An effect leads to its step, a step to itself. With steps A and B and an effect of A
        // chosen, the new step lands between A and B; a chosen side has no step above it and gets
        // the new one at its end.
        if (_chosen?.AncestorsAndSelf(BattleConfigNode.Action).FirstOrDefault() is { } before)
            before.AddAfterSelf(step);
        else if (_chosen is not null)
            _chosen.Add(step);
        else
            return;
        _chosen = step;
        Renew();
    }

    void AddEffect(string type)
    {
        if (_chosen?.AncestorsAndSelf(BattleConfigNode.Action).FirstOrDefault() is not { } step)
            return;
        step.Add(_chosen = new XElement(BattleConfigNode.Effect, new XAttribute("type", type)));
        Renew();
    }

    void Renew()
    {
        if (_document is not null)
            BattleConfigManager.Instance.Take(_key, _document.ToString());
        Show();
    }

    void Show()
    {
        nodes.Node.DestroyChildren();
        _rows.Clear();
        foreach (var (name, caption) in Sides)
        {
            if (_skill is null)
                break;
            // A missing side is added to the tree, so that its row can be chosen and take steps;
            // it reaches the manager with the next Renew.
            if (_skill.Element(name) is not { } side)
                _skill.Add(side = new XElement(name));
            AddRow(side, I18nMessagesManager.gettext(caption));
            foreach (var step in side.Elements(BattleConfigNode.Action))
            {
                AddRow(step, Indent + new BattleConfigNode(step).getLabel());
                foreach (var effect in step.Elements(BattleConfigNode.Effect))
                    AddRow(effect, $"{Indent}{Indent}{(string?)effect.Attribute("playTime") ?? "0"} {new BattleConfigNode(effect).getLabel()}");
            }
        }
        nodes.LayOut();
        // A side has nothing to set, so the editor gets null and empties itself.
        editor.setNode(_chosen is { } node && node.Name.LocalName is BattleConfigNode.Action or BattleConfigNode.Effect ? new BattleConfigNode(node) : null);
    }

    void AddRow(XElement element, string caption)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(NodeRow) is not { } template)
            return;
        var row = nodes.Node.AddChild(template);
        row.GetBelow<Label>()!.Text = (element == _chosen ? Chosen : "") + caption;
        row.Add(new ButtonMessage { Target = Node, Operation = nameof(OnChoose) });
        _rows[row] = element;
    }

    /// <summary>
    /// Text that is no whole number gives 0.
    /// </summary>
    static int Number(TextInput input) => int.TryParse(input.Value, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
