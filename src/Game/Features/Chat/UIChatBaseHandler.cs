/*
 * A check box drives a popup: OnActivate takes the new state, swaps the two sprites and hands it
 * to OnSwitchChanged, which a subclass overrides. EmojiHandler opens its popup there when ticked
 * and closes it when unticked. The popup's veil and pictures send their clicks back to this node
 * by method name, and those handlers untick the box instead of destroying the popup themselves.
 */
using System.Numerics;
using Game.Assets;

namespace Game.Features.Chat;

/// <summary>A check box beside the input that opens something over it.</summary>
public class UIChatBaseHandler : Component
{
    CheckBox? mCheckbox;

    [FromFile] public Sprite _normalSprite;
    [FromFile] public Sprite _checkedSprite;

    /// <summary>Where the popup stands.</summary>
    [FromFile] public SceneObject _parent;

    /// <summary>Null while it is closed.</summary>
    protected SceneObject? mPanel { get => field.IsAlive() ? field : null; private set; }

    /// <summary>
    /// Does nothing before OnCreated has found the check box.
    /// </summary>
    public void Set(bool isChecked) => mCheckbox?.IsTicked = isChecked;

    public void SetSpriteCheck(bool isChecked) => (_checkedSprite.Alpha, _normalSprite.Alpha) = isChecked ? (1, 0) : (0, 1);

    protected override void OnCreated() => mCheckbox = Node.Get<CheckBox>();

    protected virtual void OnSwitchChanged(bool isChecked) { }

    /// <returns>Null when it is open already.</returns>
    protected SceneObject? OpenPopup(string path)
    {
        // The caller wires buttons only to a popup it gets back, so an open one isn't wired twice.
        if (mPanel is not null)
            return null;
        if (ResourcePoolManager.Instance.SpawnUIPrefab(path) is not { } template)
            return null;
        mPanel = _parent.AddChild(template);
        mPanel.LocalPosition = new Vector3(0, 0, -3);
        return mPanel;
    }

    protected void ClosePopup() => mPanel?.Destroy();

    void OnActivate(bool isChecked)
    {
        SetSpriteCheck(isChecked);
        OnSwitchChanged(isChecked);
    }
}

/// <summary>Opens the emoji; the chosen one joins the line.</summary>
public sealed class EmojiHandler : UIChatBaseHandler
{
    const string NAME = "Prefabs/Chat/EmojiSelectPanel";

    [FromFile] public UIChatInput _input;

    protected override void OnSwitchChanged(bool isChecked)
    {
        if (!isChecked)
            ClosePopup();
        else if (OpenPopup(NAME) is { } popup)
        {
            popup.FindChild("Veil")!.Add(new ButtonMessage { Target = Node, Operation = nameof(OnVeilClicked) });
            // Each picture carries its own sprite name as the argument that OnEmojiChosen
            // receives.
            foreach (var emoji in popup.FindChild("Emoji")!.GetAllBelow<Sprite>())
                emoji.Node.Add(new ButtonMessage { Target = Node, Operation = nameof(OnEmojiChosen), Argument = emoji.SpriteName });
        }
    }

    void OnVeilClicked() => Set(false);

    void OnEmojiChosen(string name)
    {
        // The input refuses an emoji when the line is full; the box is unticked all the same.
        _input.AppendEmoji(name);
        Set(false);
        _input.selected = true;
    }
}
