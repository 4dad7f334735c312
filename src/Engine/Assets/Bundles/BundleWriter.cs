/*
 * Builds in memory the layout that BundleFormat.Read expects. Each Add appends its content at once
 * and notes where it lies; ToArray puts the table and its length behind a copy, so more can be
 * added afterwards.
 */
using System.Buffers.Binary;
using System.Text.Json;

namespace Engine;

/// <summary>Packs files into a bundle.</summary>
public sealed class BundleWriter
{
    readonly MemoryStream _file = new();
    readonly List<BundleItem> _items = [];

    public BundleWriter() => _file.Write(BundleFormat.Signature);

    /// <summary>The name of the main asset; the first one when it isn't set.</summary>
    public string? Main { get; set; }

    /// <param name="name">A path with extension.</param>
    public void Add(string name, ReadOnlySpan<byte> content) => Add(name, content, isScene: false);

    public void AddScene(string path, ReadOnlySpan<byte> content) => Add(path, content, isScene: true);

    public byte[] ToArray()
    {
        // With scenes alone and no Main set, the name stays null and the bundle has no main asset.
        var table = JsonSerializer.SerializeToUtf8Bytes(
            new BundleTable(Main ?? _items.Find(item => !item.IsScene)?.Name, _items));
        var length = new byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(length, table.Length);
        return [.. _file.ToArray(), .. table, .. length];
    }

    void Add(string name, ReadOnlySpan<byte> content, bool isScene)
    {
        ArgumentException.ThrowIfNullOrEmpty(name);
        // Bundle.Load ignores case, so of two such names it could only reach the first.
        if (_items.Exists(item => item.Name.Equals(name, StringComparison.OrdinalIgnoreCase)))
            throw new ArgumentException($"{name} is in the bundle already");
        // Must come before the write, while the length is still the item's offset: 7 for the
        // first, right after the signature.
        _items.Add(new BundleItem(name, _file.Length, content.Length, isScene));
        _file.Write(content);
    }
}
