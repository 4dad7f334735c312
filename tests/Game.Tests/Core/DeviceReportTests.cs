/*
 * Plays several runs of the client in one persistent folder and looks at the logs and reports they
 * leave. Start stands for a launch: a second call in the same test finds the files of the run
 * before and reports or drops them. EndErrorInformation marks a regular end, so a test leaves it
 * out to play a run that was cut off. Posts go to a local WebServer, whose handler fills the queue
 * that the test polls while it steps the loop.
 */
using System.Collections.Concurrent;
using System.Text.Json.Nodes;
using Game.Tests.Assets;
using PracticeServer.Web;

namespace Game.Tests.Core;

/// <summary>What a run leaves behind, and what the next one does with it.</summary>
public sealed class DeviceReportTests : AssetTest
{
    /// <summary>
    /// Filled by the server's handler while the test reads its count, hence a concurrent queue.
    /// </summary>
    readonly ConcurrentQueue<(string Path, string Json)> _posted = [];

    public override void Dispose()
    {
        ErrorManager.ResetForRelogin();
        base.Dispose();
    }

    string[] LinesOf(string file) => File.ReadAllLines(Path.Combine(Folders.Persistent, file));

    /// <summary>
    /// The order matters: the settings file has to be packaged before GameSetting reads it, and the
    /// service address set before MachineManager begins its work.
    /// </summary>
    void Start(bool collects = true, string service = "")
    {
        _ = new GameLoop();
        Lifetime.Clear();
        // Two dollar signs make double braces the holes, so single ones stay JSON: the file reads
        // {"collectDebugInfo":true}.
        Files["Setting/GameSettingData.json"] = System.Text.Encoding.UTF8.GetBytes($$"""{"collectDebugInfo":{{(collects ? "true" : "false")}}}""");
        Package(Files);
        GameInfo.REPORT_ROOT = service;
        GameSetting.Setup();
        ErrorManager.Setup();
        MachineManager.Instance.ReadyMachineBaseMessage();
    }

    [Fact]
    public void A_run_keeps_its_last_lines_and_its_first_errors()
    {
        Start();
        // A file takes 1000 lines and two files are kept. Of 2500 lines the first 1000 are gone,
        // 1000 to 1999 are in Debug_1 and the last 500 in Debug_0.
        for (var i = 0; i < 2500; i++)
            GameDebuger.Log(i);
        GameDebuger.Log("only here", logToFile: false);
        Assert.EndsWith(" : 1999", LinesOf("Debug_1")[^1]);
        Assert.EndsWith(" : 2499", LinesOf("Debug_0")[^1]);
        Assert.Equal((1000, 500), (LinesOf("Debug_1").Length, LinesOf("Debug_0").Length));
        // Halving i logs each of 30 faults twice. The file ends at 25 entries of two lines, the
        // last being "fault 24"; had repeats been counted, it would have ended at "fault 12". The
        // exception that follows finds the file full.
        for (var i = 0; i < 60; i++)
            Log.Error("fault " + i / 2);
        ErrorManager.Debug_Exception(new IOException("too many"));
        Assert.Equal(25 * 2, LinesOf("Exception").Length);
        Assert.Equal("fault 24", LinesOf("Exception")[^2]);
        TakeErrors();
    }

    [Fact]
    public void Nobody_collects_unless_the_settings_ask_for_it()
    {
        Start(collects: false);
        GameDebuger.Log("line");
        Log.Error("fault");
        MachineManager.Instance.EndErrorInformation();
        Assert.Empty(Directory.GetFileSystemEntries(Folders.Persistent));
        TakeErrors();
    }

    /// <summary>
    /// An error is enough for a report even if the run ended in order; only the run with a regular
    /// end and no error goes unreported.
    /// </summary>
    [Theory]
    [InlineData(true, true, false)]
    [InlineData(true, false, true)]
    [InlineData(false, false, true)]
    public void Only_a_run_that_ended_badly_is_reported(bool endsItself, bool isClean, bool isReported)
    {
        Start();
        GameDebuger.Log("the last words");
        if (!isClean)
            Log.Error("fault");
        if (endsItself)
            MachineManager.Instance.EndErrorInformation();
        TakeErrors();
        // The next launch turns the files of the last run into a report.
        Start();
        var report = Path.Combine(Folders.Persistent, "Reports/report.json");
        Assert.Equal(isReported, File.Exists(report));
        // A dot in the pattern doesn't match a line break, so breaks become spaces first.
        if (isReported)
            Assert.Matches("=Debug=.*the last words.*=Exception/Error=.*fault", ((string)JsonNode.Parse(File.ReadAllText(report))!["detail"]!).ReplaceLineEndings(" "));
        GameDebuger.Log("a new day");
        // A single line shows that the new run began an empty Debug_0, whether or not the old one
        // was reported.
        Assert.EndsWith("a new day", Assert.Single(LinesOf("Debug_0")));
    }

    [Fact]
    public void A_service_gets_the_reports_and_a_deaf_one_gets_them_at_the_next_start()
    {
        using var web = new WebServer(0);
        _ = web.Run(_ => null, (path, body) =>
        {
            // Null marks a body that Reports.Read can't make out; a good one is queued and gets an
            // empty answer.
            if (Reports.Read(path, body) is not { } json)
                return null;
            _posted.Enqueue((path, json));
            return [];
        });
        Start();
        Log.Error("fault");
        // Nothing is expected to listen at this address, so sending fails. Waiting for the logged
        // failure makes sure the attempt is over before this run ends.
        Start(service: "http://127.0.0.1:1");
        StepUntil(() => Lines.Any(line => line.StartsWith("--------Send machine error's information errer")));
        MachineManager.Instance.EndErrorInformation();
        TakeErrors();

        Start(service: web.Address + "/");
        // One post describes the machine and one the error. The "fault" was logged two launches
        // ago, so finding it here shows that the report outlived the failed sending.
        StepUntil(() => _posted.Count == 2);
        var machine = Machine.DeserializeJson_Machine(Posted("info"));
        var error = MachineErrorInformation.DeserializeJson_MachineErrorInformation(Posted("report"));
        Assert.Equal(machine.id, error.machineId);
        Assert.Equal(Environment.ProcessorCount, machine.cpuCount);
        Assert.Contains("fault", error.detail);

        JsonObject Posted(string what) => (JsonObject)JsonNode.Parse(_posted.Single(report => report.Path == "/bugc/device/" + what).Json)!;
    }

    [Fact]
    public void What_a_report_gets_wrong_has_its_usual_value()
    {
        // A value of the wrong type counts as missing and doesn't spoil the others: the number 5
        // gives no machineId and "x" gives gameId 1, while freeMemory keeps its 12.
        var error = MachineErrorInformation.DeserializeJson_MachineErrorInformation(new() { ["machineId"] = 5, ["gameId"] = "x", ["version"] = 7, ["freeMemory"] = 12 });
        Assert.Equal((null, 1, "", 12), (error.machineId, error.gameId, error.version, error.freeMemory));
    }

    [Fact]
    public void What_can_t_be_written_is_dropped()
    {
        Start();
        MachineManager.Instance.EndErrorInformation();
        // A folder under the log's name makes every write to it fail. The one error expected below
        // is the test's own, so a failed write mustn't log another.
        foreach (var file in (string[])["Debug_0", "Exception"])
        {
            File.Delete(Path.Combine(Folders.Persistent, file));
            Directory.CreateDirectory(Path.Combine(Folders.Persistent, file));
        }
        Start();
        GameDebuger.Log("line");
        Log.Error("fault");
        Assert.Equal(["fault"], TakeErrors());
    }

    [Fact]
    public void Damaged_reports_are_refused()
    {
        Assert.Null(Reports.Read("/bugc/device/info", [0, 0, 0, 1, .. new byte[40]]));
        Assert.Null(Reports.Read("/bugc/device/info", []));
    }
}
