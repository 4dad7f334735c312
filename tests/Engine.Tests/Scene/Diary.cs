/*
 * Records life cycle steps as text in one static list shared by all instances, so a test can
 * compare the order across components. Hooks let a test act inside a step. The list outlives a
 * test, so `Take` must empty it before a new count.
 */
namespace Engine.Tests.Scene;

/// <summary>Writes down each of its steps.</summary>
class Diary : Component
{
    public static readonly List<string> Lines = [];

    /// <summary>
    /// Read at the moment of writing, so a later change marks only later lines.
    /// </summary>
    public string Word = "";
    public SceneObject? Friend;
    public event Action? Told;

    public Action<Diary>? Created, Started, Updated;

    /// <summary>
    /// An event can be read only inside its own class.
    /// </summary>
    public bool HasListeners => Told is not null;

    protected override void OnCreated()
    {
        // Written before the hook, so lines the hook causes come after it.
        Write("created");
        Created?.Invoke(this);
    }

    protected override void OnEnabled() => Write("enabled");

    protected override void OnStart()
    {
        Write("start");
        Started?.Invoke(this);
    }

    protected override void OnUpdate()
    {
        Write("update");
        Updated?.Invoke(this);
    }

    protected override void OnLateUpdate() => Write("late");
    protected override void OnDisabled() => Write("disabled");
    protected override void OnDestroyed() => Write("destroyed");

    public void Write(string line) => Lines.Add(Word + line);

    public static List<string> Take()
    {
        var lines = Lines.ToList();
        Lines.Clear();
        return lines;
    }
}
