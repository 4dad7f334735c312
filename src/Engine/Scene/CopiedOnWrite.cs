/*
 * A growing array that is handed out without copying. Share marks the array as lent and wraps it
 * with the present count; the next Insert or Remove then moves the list to an array of its own, so
 * the lent one stays as it was. The list is a mutable struct, so it has to be used in place: a
 * copy of it shares the array but not the later marks.
 */
using System.Collections;

namespace Engine;

/// <summary>A list whose walkers keep seeing it as it was when they began, at no cost until someone changes it.</summary>
struct CopiedOnWrite<T> where T : class
{
    T[]? _items;
    int _count;
    bool _shared;

    public readonly int Count => _count;
    public readonly ReadOnlySpan<T> Span => _items.AsSpan(0, _count);

    public Snapshot<T> Share()
    {
        _shared = _count > 0;
        return new Snapshot<T>(_items ?? [], _count);
    }

    public readonly int IndexOf(T item) => _items is null ? -1 : Array.IndexOf(_items, item, 0, _count);

    public void Add(T item) => Insert(_count, item);

    public void Insert(int index, T item)
    {
        // Room for the first is 2, a full array doubles, and a lent one with space left is only
        // copied: 5 of 8 taken gives 6.
        if (_items is null || _shared || _count == _items.Length)
            Own(Math.Max(_items is null ? 2 : 4, _count == _items?.Length ? _count * 2 : _count + 1));
        Array.Copy(_items!, index, _items!, index + 1, _count - index);
        _items![index] = item;
        _count++;
    }

    public bool Remove(T item)
    {
        var index = IndexOf(item);
        if (index < 0)
            return false;
        // Closing the gap in a lent array would make its walkers skip an item.
        if (_shared)
            Own(_items!.Length);
        _count--;
        Array.Copy(_items!, index + 1, _items!, index, _count - index);
        // Lets go of the removed item, which the spare slot would keep in memory.
        _items![_count] = null!;
        return true;
    }

    void Own(int capacity)
    {
        var items = new T[capacity];
        Array.Copy(_items ?? [], items, _count);
        _items = items;
        _shared = false;
    }
}

/// <summary>A list as it stood when it was asked for.</summary>
public readonly struct Snapshot<T>(T[] items, int count) : IReadOnlyList<T>
{
    public int Count => count;

    public T this[int index] => index < count ? items[index] : throw new ArgumentOutOfRangeException(nameof(index));

    public Walker GetEnumerator() => new(items, count);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Walker(T[] items, int count) : IEnumerator<T>
    {
        int _next;

        public readonly T Current => items[_next - 1];

        readonly object? IEnumerator.Current => Current;

        /// <summary>
        /// Current lies one behind _next, so it is valid only after this has returned true.
        /// </summary>
        public bool MoveNext() => _next++ < count;

        public void Reset() => _next = 0;

        public readonly void Dispose() { }
    }
}
