namespace PracticeServer;

/// <summary>Numbers in the texts that clients send.</summary>
static class Numbers
{
    /// <param name="text">Joined by the separator; none at all is no number.</param>
    public static int[] Read(string text, char separator) => Array.ConvertAll(text.Split(separator), static word =>
        int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : throw new Refusal("请求参数错误"));
}
