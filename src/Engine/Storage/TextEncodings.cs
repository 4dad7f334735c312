using System.Text;

namespace Engine;

public static class TextEncodings
{
    /// <summary>Code page 936, the old Chinese encoding that some files and web pages still have.</summary>
    public static Encoding Gbk => field ??= CodePagesEncodingProvider.Instance.GetEncoding(936)!;
}
