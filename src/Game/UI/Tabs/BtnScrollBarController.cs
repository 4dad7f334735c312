using System.Numerics;
using Game.Assets;

namespace Game.UI;

/// <summary>A strip of function buttons, of which the one that comes to rest in the middle is chosen. Only the gallery shows one.</summary>
public sealed class BtnScrollBarController : Component
{
    /// <summary>From one button to the next.</summary>
    const float Pitch = 230;

    readonly List<UIFunObject> _btnList = [];
    Action<string>? _onSelectCallback;

    [FromFile] public ScrollView btnPanel;
    [FromFile] public Grid _btnContainer;
    [FromFile] public CentreOnChild _uiCenter;

    /// <param name="onSelectCallBack">Gets the key of each function that has come to the middle.</param>
    public void Init(Action<string> onSelectCallBack)
    {
        _onSelectCallback = onSelectCallBack;
        _uiCenter.Finished -= OnDragFinished;
        _uiCenter.Finished += OnDragFinished;
    }

    /// <returns>Null, and a line in the log, when the button's file is missing.</returns>
    public UIFunObject? AddBtn(string type)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/Module/MainView/BtnFunItem") is not { } template)
            return null;
        var button = _btnContainer.Node.AddChild(template).Get<UIFunObject>()!;
        button.setSelect(false);
        button.Init(type);
        _btnList.Add(button);
        _btnContainer.LayOut();
        _uiCenter.Recentre();
        return button;
    }

    public void onLeftBtn() => Move(Pitch);

    public void onRightBtn() => Move(-Pitch);

    void Move(float way)
    {
        btnPanel.Move(new Vector2(way, 0));
        _uiCenter.Recentre();
    }

    /// <summary>Those farther away keep their look until they are beside the chosen one.</summary>
    void OnDragFinished()
    {
        if (_uiCenter.Centred?.Get<UIFunObject>() is not { } chosen)
            return;
        chosen.setSelect(true);
        var index = _btnList.IndexOf(chosen);
        foreach (var neighbour in new[] { index - 1, index + 1 })
            if (index >= 0 && neighbour >= 0 && neighbour < _btnList.Count)
                _btnList[neighbour].setSelect(false);
        _onSelectCallback?.Invoke(chosen.getType());
    }
}
