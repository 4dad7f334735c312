/*
 * Checks that a LogFile takes up what Log writes while it is open, keeps the previous run's file,
 * stops at a size and does no harm where it can't write.
 */
using Game.App;

namespace Game.Tests.App;

public class LogFileTests : GameTest
{
    [Fact]
    public void A_run_keeps_its_log_and_the_last_one_whoever_else_plays_there()
    {
        Run("一");
        Run("二");
        using (new LogFile(Folder))
        {
            Log.Info("三");
            // A second log in the same folder, opened and closed meanwhile, must neither replace
            // the first one's file nor keep "五" out of it.
            Run("四");
            Log.Info("五");
        }
        Assert.Equal(("二", "三四五"), (Told("log.old.txt"), Told("log.txt")));

        void Run(string line)
        {
            using var file = new LogFile(Folder);
            Log.Info(line);
        }

        // Skips the file's opening line and keeps what follows "Info: ".
        string Told(string file) => string.Concat(File.ReadLines(Path.Combine(Folder, file)).Skip(1).Select(static line => line.Split("Info: ")[1]));
    }

    [Fact]
    public void A_flood_of_errors_fills_no_disk()
    {
        using (new LogFile(Folder))
            for (var i = 0; i < 10; i++)
                Log.Info(new string('x', 1 << 20));
        // The ten messages alone make 10 MiB and their prefixes exceed it, so the upper bound
        // holds only if writing stops earlier.
        Assert.InRange(new FileInfo(Path.Combine(Folder, "log.txt")).Length, 8 << 20, 10 << 20);
    }

    [Fact]
    public void Where_nothing_can_be_written_the_game_goes_on_without_a_log()
    {
        // A file stands where the log wants its folder, so nothing can be created below it.
        var file = Path.Combine(Folder, "file");
        File.WriteAllText(file, "");
        using var log = new LogFile(file);
        Log.Info("一");
        Assert.Equal(["一"], Lines);
    }
}
