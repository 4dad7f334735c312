using System.Security.Cryptography;
using System.Text;
using Protocol.Gateway;

namespace PracticeServer.Web;

/// <summary>The reports of machines and errors that clients post.</summary>
public static class Reports
{
    /// <summary>The format's number and the digest of the text, which follows as a zlib stream.</summary>
    const int HeadLength = 4 + MD5.HashSizeInBytes, LongestText = 16 << 20;

    static ReadOnlySpan<byte> Format => [0, 0, 0, 1];

    /// <returns>The JSON text of a report; null when nobody takes reports at that path, or this one is damaged.</returns>
    public static string? Read(string path, byte[] body)
    {
        if (path is not ("/bugc/device/info" or "/bugc/device/report") || body.Length < HeadLength || !body.AsSpan().StartsWith(Format))
            return null;
        try
        {
            var json = Zlib.Inflate(body[HeadLength..], LongestText);
            return MD5.HashData(json).AsSpan().SequenceEqual(body.AsSpan(4, MD5.HashSizeInBytes)) ? Encoding.UTF8.GetString(json) : null;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }
}
