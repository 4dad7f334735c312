namespace Engine;

/// <summary>A component whose next click takes back what the last one did. The second half of a double click isn't one.</summary>
public interface IToggles;

/// <summary>Says the same of a node, and of all below it, where the click goes to somebody else: a menu that unfolds, a lock.</summary>
public sealed class Toggles : Component, IToggles;
