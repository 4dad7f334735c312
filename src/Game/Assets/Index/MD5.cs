using System.Text;

namespace Game.Assets;

public static class MD5
{
    /// <summary>The digest of a text in UTF-8, in capital hexadecimal digits.</summary>
    public static string Md5_str(string text) =>
        Convert.ToHexString(System.Security.Cryptography.MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
