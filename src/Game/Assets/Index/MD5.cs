using System.Text;

namespace Game.Assets;

public static class MD5
{
    /// <summary>The digest of a text in UTF-8.</summary>
    public static byte[] Md5_bytes(string text) => System.Security.Cryptography.MD5.HashData(Encoding.UTF8.GetBytes(text));

    /// <summary>The same in capital hexadecimal digits.</summary>
    public static string Md5_str(string text) => Convert.ToHexString(Md5_bytes(text));

    /// <summary>The digest of a file in capital hexadecimal digits; "" when it can't be read.</summary>
    public static string Md5_hash(string path) =>
        Utility.GetFileBytes(path) is { } bytes ? Convert.ToHexString(System.Security.Cryptography.MD5.HashData(bytes)) : "";
}
