using System.Buffers.Binary;

namespace Game.Assets;

/// <summary>
/// The index file of a release, taken apart: a head, the lengths of its three packed blocks, the blocks, and an end mark.
/// </summary>
/// <param name="Index">A <see cref="ResourcesVersionData"/>, or a <see cref="LocalAssetsVersionData"/> in a packaged start-up index.</param>
/// <param name="Paths">An <see cref="AssetPathReferenceList"/>.</param>
/// <param name="Areas">A <see cref="MapAreasData"/>.</param>
public sealed record ResourceData(byte[] Index, byte[] Paths, byte[] Areas)
{
    public const int Head = 0x0056AE45;
    public const int End = 0x32;

    const int HeadSize = 16;

    /// <summary>The file that <see cref="Read"/> takes apart.</summary>
    public byte[] Assemble()
    {
        var file = new AssetByteArray();
        byte[][] blocks = [Index, Paths, Areas];
        file.WriteInt(Head);
        foreach (var block in blocks)
            file.WriteInt(block.Length);
        foreach (var block in blocks)
            file.WriteBytes(block);
        file.WriteInt(End);
        return file.ToArray();
    }

    /// <returns>Null, and an error in the log, when the file is damaged.</returns>
    public static ResourceData? Read(byte[] file)
    {
        if (file.Length < HeadSize || Number(0) != Head)
            return Refuse("AnalyResourceData < Analy ResourceData Error, wrong file head >");
        var (index, paths, areas) = ((uint)Number(4), (uint)Number(8), (uint)Number(12));
        var end = HeadSize + (long)index + paths + areas;
        if (end + 4 > file.Length)
            return Refuse("ResourceDataManager < Get Data Error , out of array len >");
        if (Number((int)end) != End)
            return Refuse("AnalyResourceData < Analy ResourceData Error, wrong file end >");
        return new ResourceData(Block(0, index), Block(index, paths), Block(index + paths, areas));

        int Number(int position) => BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(position));

        byte[] Block(uint begin, uint length) => file.AsSpan(HeadSize + (int)begin, (int)length).ToArray();

        static ResourceData? Refuse(string why)
        {
            Log.Error(why);
            return null;
        }
    }
}
