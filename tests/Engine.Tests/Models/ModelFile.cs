/*
 * Builds a binary glTF file in memory, so that tests of the reader need no files on disk. Write
 * collects the numbers and their views, fills the placeholders of the JSON text, applies the
 * changes a test asks for and hands both parts to Pack, which puts them behind their headers.
 * Accessors and views are referred to by index, so the order of the Add calls in Write has to
 * match the lists in Model.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine.Tests.Models;

/// <summary>A small glTF file: a triangle whose first two corners hang on an arm and whose last one on the hand.</summary>
static class ModelFile
{
    /// <summary>
    /// Kept apart from the model so that a test can name this text in its changes and take the
    /// meshes out as a whole.
    /// </summary>
    public const string Meshes = """
        "meshes": [{ "primitives": [{ "attributes": { "POSITION": 0, "JOINTS_0": 1, "WEIGHTS_0": 2 }, "indices": 3, "material": 0 }] }],
        """;

    const string Model = """
        {
          "asset": { "version": "2.0" },
          "scene": 0,
          "scenes": [{ "nodes": [0, 2] }],
          "nodes": [
            { "name": "arm", "children": [1] },
            { "name": "hand", "translation": [0.5, 2, 0] },
            { "name": "body", "mesh": 0, "skin": 0, "extras": { "layer": "UnitLayer", "tag": "Npc" } }
          ],
          "skins": [{ "joints": [0, 1], "inverseBindMatrices": 4 }],
          "materials": [{
            "name": "Paint/Unit",
            "extras": { "textures": { "face": "Faces/all" }, "numbers": { "faceCell": 3 }, "colors": { "_Color": "FF0000" } }
          }],
          MESHES
          "accessors": [
            { "bufferView": 0, "componentType": 5126, "count": 3, "type": "VEC3", "min": [0, 0, 0], "max": [1, 2, 0] },
            { "bufferView": 1, "componentType": 5121, "count": 3, "type": "VEC4" },
            { "bufferView": 2, "componentType": 5126, "count": 3, "type": "VEC4" },
            { "bufferView": 3, "componentType": 5123, "count": 3, "type": "SCALAR" },
            { "bufferView": 4, "componentType": 5126, "count": 2, "type": "MAT4" },
            { "bufferView": 5, "componentType": 5126, "count": 2, "type": "SCALAR", "min": [0], "max": [2] },
            { "bufferView": 6, "componentType": 5126, "count": 2, "type": "VEC3" },
            { "bufferView": 7, "componentType": 5126, "count": 2, "type": "VEC4" }
          ],
          "bufferViews": [VIEWS],
          "buffers": [{ "byteLength": LENGTH }]
        }
        """;

    /// <param name="changes">Texts of the file and what stands there instead.</param>
    public static byte[] Write(params (string From, string To)[] changes)
    {
        var data = new List<byte>();
        var views = new List<string>();
        Add<float>(0, 0, 0, 1, 0, 0, 0, 2, 0);
        Add<byte>(0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0, 0);
        // The third corner hangs on the arm by 0.1 and on the hand by 0.9.
        Add<float>(1, 0, 0, 0, 1, 0, 0, 0, 0.1f, 0.9f, 0, 0);
        // Three indices are used. The fourth fills 6 bytes up to 8, so the floats behind them
        // still start at a multiple of 4.
        Add<ushort>(0, 1, 2, 0);
        // Two matrices, column by column. The second one takes back the place of the hand, (0.5,
        // 2, 0), so the skin is at rest where the nodes stand.
        Add<float>(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, -0.5f, -2, 0, 1);
        // These times and the two outputs after them are used by no node or mesh. They are there
        // for animations that a test adds, as accessors 5 to 7.
        Add<float>(0, 2);
        Add<float>(1, 0, 0, 3, 0, 0);
        Add<float>(0, 0, 0, 1, 0, 1, 0, 0);
        var json = Model.Replace("MESHES", Meshes).Replace("VIEWS", string.Join(", ", views)).Replace("LENGTH", data.Count.ToString());
        // Changes apply in turn, each to every place where its text is found. A text that is
        // missing throws, or else a test could pass on an unchanged model.
        foreach (var (from, to) in changes)
            json = json.Contains(from) ? json.Replace(from, to) : throw new ArgumentException($"the model has no {from}");
        return Pack(Encoding.UTF8.GetBytes(json), [.. data]);

        void Add<T>(params ReadOnlySpan<T> values) where T : unmanaged
        {
            // The view is noted before the bytes are added, while data.Count still is the offset
            // at which they will start.
            var bytes = MemoryMarshal.AsBytes(values);
            views.Add($$"""{ "buffer": 0, "byteOffset": {{data.Count}}, "byteLength": {{bytes.Length}} }""");
            data.AddRange(bytes);
        }
    }

    static byte[] Pack(byte[] json, byte[] data)
    {
        // Rounds up to a multiple of 4: 5 bytes become 8, and 8 stay 8. The binary data is not
        // padded, as its 296 bytes already are such a multiple.
        var padded = (json.Length + 3) / 4 * 4;
        var file = new byte[12 + 8 + padded + 8 + data.Length];
        // Pairs of a byte offset and the number written there. The lengths among them are measured
        // on the changed JSON, so changes may make it longer or shorter.
        var numbers = new[] { (0, 0x46546C67), (4, 2), (8, file.Length), (12, padded), (16, 0x4E4F534A), (20 + padded, data.Length), (24 + padded, 0x004E4942) };
        foreach (var (place, number) in numbers)
            BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(place), number);
        // Spaces go in first and the JSON over them, which leaves only the padding blank, and a
        // JSON parser skips blanks.
        file.AsSpan(20, padded).Fill((byte)' ');
        json.CopyTo(file, 20);
        data.CopyTo(file, 28 + padded);
        return file;
    }
}
