using Game.Net;

namespace Game.UI;

/// <summary>How far up a dialog stands among the others.</summary>
public enum WINDOW_LEVEL
{
    LOW_LEVEL = 1,
    NORMAL_LEVEL = 5,
    MIDDLE_LEVEL = 7,
    TOP_LEVEL = 10,
}

/// <summary>The open dialogs, three at most. Only the top one is shown; the others wait below it as they are.</summary>
sealed class DialogStack
{
    const int MAX_WIN_NUMBER = 3;

    /// <summary>The top one is the last.</summary>
    readonly List<Dialog> _viewList = [];

    readonly record struct Dialog(SceneObject View, WINDOW_LEVEL Level, bool IsOfToday = false);

    public DialogStack() => SystemTimeManager.NewDay += () => Close(static dialog => dialog.IsOfToday);

    /// <summary>The player is asked a question, also where no screen can show it; gets what a yes does, too.</summary>
    public event Action<string, Action?>? Asked;

    /// <summary>The player can't get at a node before he has closed a dialog.</summary>
    public bool Covers(SceneObject node) => _viewList is [.., { View: { IsDestroyed: false } top }] && !node.IsWithin(top);

    public void TellAsked(string question, Action? yes) => Asked?.Invoke(question, yes);

    /// <summary>Adds a dialog. It is to be filled before <see cref="ShowTop"/>; the lowest one goes when there are too many.</summary>
    public SceneObject? Open(string path, WINDOW_LEVEL level)
    {
        _viewList.RemoveAll(static dialog => dialog.View.IsDestroyed);
        if (LayerManager.AddScreen(path, LayerManager.Layer_Window) is not { } view)
            return null;
        if (_viewList.Count == MAX_WIN_NUMBER)
            Remove(0);
        _viewList.Add(new Dialog(view, level));
        // Two dialogs stand in the order of their opening, whatever their levels.
        if (_viewList.Count == MAX_WIN_NUMBER)
            Sort();
        return view;
    }

    public void ShowTop()
    {
        var top = _viewList is [.., { View: var view }] ? view : null;
        foreach (var dialog in _viewList)
            dialog.View.Active = dialog.View == top;
    }

    public void CloseTop() => Close(_viewList.Count - 1);

    public SceneObject? Find(int handle) => _viewList.Find(dialog => dialog.View.Id == handle).View;

    public void CloseByHandle(int handle) => Close(IndexOf(handle));

    /// <inheritdoc cref="WindowManager.CloseWithDay"/>
    public void CloseWithDay(int handle)
    {
        if (IndexOf(handle) is >= 0 and var index)
            _viewList[index] = _viewList[index] with { IsOfToday = true };
    }

    public void CloseBelow(WINDOW_LEVEL level) => Close(dialog => dialog.Level < level);

    public void CloseAll()
    {
        while (_viewList.Count > 0)
            Remove(0);
    }

    int IndexOf(int handle) => _viewList.FindIndex(dialog => dialog.View.Id == handle);

    void Close(Predicate<Dialog> isMeant)
    {
        for (var i = _viewList.Count - 1; i >= 0; i--)
            if (isMeant(_viewList[i]))
                Remove(i);
        ShowTop();
    }

    void Close(int index)
    {
        if (index < 0)
            return;
        Remove(index);
        ShowTop();
    }

    void Remove(int index)
    {
        Afterimage.Leave(_viewList[index].View);
        ScreenHold.End(_viewList[index].View);
        _viewList[index].View.Destroy();
        _viewList.RemoveAt(index);
    }

    /// <summary>By level; the swaps may turn round two dialogs of the same one.</summary>
    void Sort()
    {
        Order(0, 1);
        Order(0, 2);
        Order(1, 2);

        void Order(int low, int high)
        {
            if (_viewList[low].Level > _viewList[high].Level)
                (_viewList[low], _viewList[high]) = (_viewList[high], _viewList[low]);
        }
    }
}
