using System.Text.Json;

namespace PracticeServer.Storage;

/// <summary>What the database has of one player or, without an owner, of the world: packed, and by name.</summary>
sealed class Shelf(string owner)
{
    /// <summary>Follows the name of what could not be read, and before it a number.</summary>
    const string Aside = " (unreadable)";

    readonly Dictionary<string, byte[]> _packed = [];
    readonly Dictionary<string, byte[]> _aside = [];

    public string Owner => owner;

    /// <summary>Something could not be read, and its owner has yet to hear of it.</summary>
    public bool HasLostThings { get; set; }

    public void Put(string name, byte[] packed) => _packed[name] = packed;

    /// <exception cref="JsonException">There is nothing of that name, or it is no such thing.</exception>
    public object Unpack(string name, Type type) => Packing.Unpack(_packed.GetValueOrDefault(name, []), type);

    /// <summary>
    /// Null when there is nothing of that name, or nothing that can be read: its owner keeps the rest, and the database what
    /// could not be read, under another name.
    /// </summary>
    public object? Take(string name, Type type)
    {
        if (!_packed.ContainsKey(name))
            return null;
        try
        {
            return Unpack(name, type);
        }
        catch (JsonException error)
        {
            var aside = Enumerable.Range(1, int.MaxValue).Select(number => $"{name} {number}{Aside}").First(free => !_packed.ContainsKey(free));
            _packed.Remove(name, out var unreadable);
            _aside[aside] = unreadable!;
            HasLostThings = true;
            Terminal.Complain($"{name} of {(owner == "" ? "the world" : "a player")} can't be read and begins anew; it is kept as \"{aside}\": {error.Message}");
            return null;
        }
    }

    /// <summary>What has to be saved of all that the owner has now.</summary>
    /// <param name="faulted">Hears of what can't be saved, which holds up nothing else.</param>
    public IEnumerable<Change> Changes(IEnumerable<(string Name, object Value)> now, Action<Exception> faulted)
    {
        // Before anything takes its place.
        foreach (var (name, packed) in _aside)
            if (!_packed.ContainsKey(name))
                yield return new(this, name, packed);
        foreach (var (name, value) in now)
        {
            byte[] packed;
            try
            {
                packed = Packing.Pack(value);
            }
            catch (Exception fault)
            {
                faulted(new InvalidOperationException($"{name} of {(owner == "" ? "the world" : "a player")} can't be saved", fault));
                continue;
            }
            if (!packed.AsSpan().SequenceEqual(_packed.GetValueOrDefault(name)))
                yield return new(this, name, packed);
        }
    }
}

/// <summary>Something that the database doesn't have yet, or not like this.</summary>
readonly record struct Change(Shelf Shelf, string Name, byte[] Packed);
