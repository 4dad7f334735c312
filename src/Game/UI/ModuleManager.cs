namespace Game.UI;

/// <summary>
/// All open screens but dialogs, one at most of each path. A "fun" module covers the whole interface and holds the
/// world still.
/// </summary>
public sealed class ModuleManager
{
    /// <summary>In KB; with no more than this free, closing a screen lets go of what is not needed.</summary>
    const long LittleMemory = 51199;

    readonly Dictionary<string, SceneObject> _moduleDic = [];

    /// <summary>Full screens that were opened while there was no world to be held.</summary>
    readonly HashSet<string> _waiting = [];

    /// <summary>What closes when a battle, a story or another scene needs its room, and whether it comes again.</summary>
    readonly Dictionary<string, bool> _guests = [];

    /// <summary>Those that wait until the player is back in the world.</summary>
    readonly HashSet<string> _putOff = [];

    /// <summary>Held by each open screen that covers the whole interface: the world stands still behind them.</summary>
    public Holds FullScreens { get; } = new();

    public static ModuleManager Instance => Lifetime.Get<ModuleManager>();

    /// <summary>How often a screen has appeared. Effects don't count: they play before whatever the player looks at.</summary>
    public int Openings { get; private set; }

    static bool IsInWorld => UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD;

    /// <summary>Shows a screen, as it was when it has only been hidden.</summary>
    /// <param name="moduleName">The path of its file.</param>
    /// <param name="depth">Where a new one stands; see <see cref="LayerManager"/>.</param>
    /// <param name="givesRoom">A battle, a story or another scene closes it.</param>
    /// <returns>Its root, or null when there is no such screen.</returns>
    public SceneObject? OpenModule(string moduleName, int depth, bool givesRoom = false)
    {
        if (givesRoom)
            _guests.TryAdd(moduleName, false);
        if (GetModule(moduleName) is { } known)
        {
            // It has let go when it was hidden.
            if (!known.Active)
            {
                known.Get<HidesMainScreen>()?.Hold();
                Count(depth);
            }
            known.Active = true;
            return known;
        }
        if (LayerManager.AddScreen(moduleName, depth) is not { } module)
            return null;
        Count(depth);
        return _moduleDic[moduleName] = module;
    }

    /// <param name="comesAgain">The player has to see it: what needs its room only puts it off until he is back in the world.</param>
    /// <inheritdoc cref="OpenModule"/>
    public SceneObject? OpenFunModule(string moduleName, int depth, bool comesAgain = false)
    {
        _guests[moduleName] = comesAgain;
        if (!IsInWorld)
        {
            _waiting.Add(moduleName);
            var waiting = OpenModule(moduleName, depth);
            if (comesAgain)
                PutOff(moduleName);
            return waiting;
        }
        var hold = FullScreens.Take(moduleName);
        var module = OpenModule(moduleName, depth);
        if (module is null)
            hold.Dispose();
        else
            ScreenHold.Keep(module, hold);
        return module;
    }

    /// <summary>The world is back; a screen that a battle has left open covers it.</summary>
    internal void HoldWorld()
    {
        foreach (var name in _waiting)
            if (GetModule(name) is { Active: true } module)
                ScreenHold.Keep(module, FullScreens.Take(name));
        _waiting.Clear();
        BringBack();
    }

    /// <summary>A battle, a story or another scene begins: its room is needed, also by hidden screens.</summary>
    internal void GiveRoom()
    {
        foreach (var (name, comesAgain) in _guests.ToList())
            if (!comesAgain)
                CloseModule(name);
            else if (GetModule(name) is { Active: true })
                PutOff(name);
    }

    /// <summary>The player is in the world again, and sees what he had no time for.</summary>
    internal void BringBack()
    {
        if (!IsInWorld)
            return;
        foreach (var name in _putOff.Where(ContainsModule).ToList())
            OpenFunModule(name, LayerManager.Layer_Module, comesAgain: true);
        _putOff.Clear();
    }

    /// <returns>The destroyed root, or null when the screen was not there.</returns>
    public SceneObject? CloseModule(string moduleName)
    {
        if (GetModule(moduleName) is not { } module)
            return null;
        _moduleDic.Remove(moduleName);
        _guests.Remove(moduleName);
        _putOff.Remove(moduleName);
        Afterimage.Leave(module);
        ScreenHold.End(module);
        // What it covers is back at once, not at the end of the frame.
        module.Active = false;
        module.Destroy();
        if (RoriravizuVaz.getFreeMemory() <= LittleMemory)
            Resources.UnloadUnused();
        return module;
    }

    /// <inheritdoc cref="CloseModule"/>
    public SceneObject? CloseFunModule(string moduleName) => CloseModule(moduleName);

    /// <summary>Keeps the screen for the next time that it is opened.</summary>
    /// <returns>Its root, or null when the screen is not there.</returns>
    public SceneObject? HideModule(string moduleName)
    {
        var module = GetModule(moduleName);
        if (module is null)
            return null;
        Afterimage.Leave(module);
        ScreenHold.End(module);
        module.Active = false;
        return module;
    }

    /// <inheritdoc cref="HideModule"/>
    public SceneObject? HideFunModule(string moduleName) => HideModule(moduleName);

    /// <summary>The root of a screen that is open or hidden.</summary>
    public SceneObject? GetModule(string moduleName) =>
        _moduleDic.GetValueOrDefault(moduleName) is { IsDestroyed: false } module ? module : null;

    public bool ContainsModule(string moduleName) => GetModule(moduleName) is not null;

    /// <summary>Whether any screen is to be seen.</summary>
    public bool IsAndModuleOpen()
    {
        foreach (var module in _moduleDic.Values)
            if (module is { IsDestroyed: false, ActiveInHierarchy: true })
                return true;
        return false;
    }

    public void ClearAllModules()
    {
        foreach (var module in _moduleDic.Values.ToList())
        {
            ScreenHold.End(module);
            module.Destroy();
        }
        _moduleDic.Clear();
        _guests.Clear();
        _putOff.Clear();
        Openings = 0;
    }

    void Count(int depth) => Openings += depth == LayerManager.Layer_UI_EFFECT ? 0 : 1;

    void PutOff(string moduleName)
    {
        HideModule(moduleName);
        _putOff.Add(moduleName);
    }
}
