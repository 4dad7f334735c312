using System.Runtime.InteropServices;

namespace Game.App;

/// <summary>An error that nobody has caught, which ends the game. The player reads so, and has a file to send to those who can mend it.</summary>
static class LastError
{
    const string FileName = "error.txt";

    /// <param name="data">The folder for data. The file lies in the temporary one where that can't be written.</param>
    public static void Tell(Exception error, string data)
    {
        var text = Translated("游戏出错了，只好结束。");
        if (Write(error, data) is { } file)
            text += "\n" + Translated("错误写在这个文件里：{0}").Replace("{0}", "\n" + file);
        MessageBox.Show(Translated(GameInfo.GameName), $"{text}\n\n{error.Message.Split('\n')[0]}");
    }

    static string? Write(Exception error, string data)
    {
        foreach (var folder in (string[])[data, Path.GetTempPath()])
            try
            {
                var file = Path.Combine(Directory.CreateDirectory(folder).FullName, FileName);
                File.WriteAllText(file, $"{Core.Version.GetShowVersion()} {RuntimeInformation.RuntimeIdentifier} {RuntimeInformation.OSDescription}\n{error}\n");
                return file;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                // The disk may be full, which may even be the error.
            }
        return null;
    }

    /// <summary>Whatever is broken may be what translations need.</summary>
    static string Translated(string text)
    {
        try
        {
            if (I18nMessagesManager.CurrentLanguage != I18nMessagesManager.NormalizeLanguageCode(I18nMessagesManager.FirstLanguage))
                I18nMessagesManager.Load();
            return I18nMessagesManager.gettext(text);
        }
        catch (Exception)
        {
            return text;
        }
    }
}
