namespace Game.World;

/// <summary>
/// What people of the world do for the player beside talking, by the type of the <see cref="NpcFunction"/>: one keeps a shop,
/// another one sends him on escorts. Each feature enters its own when the game starts.
/// </summary>
public sealed class NpcFunctions
{
    readonly Dictionary<int, Function> _known = [];

    public static NpcFunctions Current => Lifetime.Get<NpcFunctions>();

    /// <param name="run">Gets the function's parameter.</param>
    /// <param name="isOffered">Asked at each talk; always when there is none.</param>
    /// <param name="insteadOfTalk">Who does this has nothing to say: it runs as soon as the hero comes to him.</param>
    public void Add(int type, Action<int> run, Func<bool>? isOffered = null, bool insteadOfTalk = false) => _known.Add(type, new(run, isOffered, insteadOfTalk));

    internal bool IsOffered(NpcFunction function) => _known.GetValueOrDefault(function.type)?.IsOffered?.Invoke() is not false;

    internal bool IsInsteadOfTalk(NpcFunction function) => _known.GetValueOrDefault(function.type) is { InsteadOfTalk: true };

    internal void Run(int type, int param) => _known.GetValueOrDefault(type)?.Run(param);

    sealed record Function(Action<int> Run, Func<bool>? IsOffered, bool InsteadOfTalk);
}
