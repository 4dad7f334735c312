using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Where all that takes the pointer stood in the last pictures.</summary>
sealed class RecentPlaces
{
    readonly List<(double Time, List<TouchPlace> Places)> _pictures = [];
    readonly Stack<List<TouchPlace>> _spare = [];

    /// <summary>Keeps what stands now.</summary>
    /// <param name="time">When it was drawn.</param>
    /// <param name="oldest">Nobody will ask for what was there before.</param>
    public void Add(double time, double oldest)
    {
        while (_pictures is [var first, var second, ..] && second.Time <= oldest)
        {
            // A slower pace may never need it again, and it would keep closed screens.
            first.Places.Clear();
            _spare.Push(first.Places);
            _pictures.RemoveAt(0);
        }
        var places = _spare.TryPop(out var spare) ? spare : [];
        Picking.Collect(places);
        _pictures.Add((time, places));
    }

    /// <inheritdoc cref="Picking.NodeAt(Vector2, Func{SceneObject, bool}?)"/>
    public SceneObject? NodeAt(Vector2 point, double time, Func<SceneObject, bool> isMeant) => Picking.NodeAt(point, CollectionsMarshal.AsSpan(At(time)), isMeant);

    /// <summary>Whether the node stood anywhere.</summary>
    public bool Has(SceneObject node, double time) => At(time).Exists(place => place.Node == node);

    /// <summary>Nothing, if that was before the first picture.</summary>
    List<TouchPlace> At(double time) => _pictures.FindLast(picture => picture.Time <= time).Places ?? [];
}
