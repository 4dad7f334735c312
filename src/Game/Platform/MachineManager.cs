using System.Buffers.Binary;
using System.IO.Compression;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Game.Net;
using Protocol.Gateway;

namespace Game.Platform;

/// <summary>
/// Reports the machine, and runs that ended with errors, when the build's settings ask for it. Reports go to the deployment's
/// service; without one they stay in the data folder.
/// </summary>
public sealed class MachineManager
{
    /// <summary>1 while a run is under way and after one that did not end well.</summary>
    const string MachineErrorKey = "Machine Error Information";

    const string InfoPath = "/bugc/device/info", ReportPath = "/bugc/device/report";

    static readonly JsonSerializerOptions Plain = new()
    {
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    bool _isRunOpen;
    string? _uuid;
    string _gameDebugLog = "";

    public static MachineManager Instance => Lifetime.Get<MachineManager>();

    static GameDebugCollector Collector => Lifetime.Get<GameDebugCollector>();

    /// <summary>The game has started.</summary>
    public void ReadyMachineBaseMessage()
    {
        if (!GameSetting.IsCollectDebugInformation)
            return;
        ExitGameScript.Instance.GameEnds += EndErrorInformation;
        SendMachineBaseInformation();
        ReadyErrorInformation();
    }

    /// <summary>The game ends as it should. After errors, or with a report still on its way, the next start has something to tell.</summary>
    public void EndErrorInformation()
    {
        if (_isRunOpen && !Collector.HasErrors)
            Preferences.Set(MachineErrorKey, 0);
        Collector.Dispose();
    }

    /// <summary>Notes a line for <see cref="SendDebugLog"/>, whatever the settings say.</summary>
    public void AddDebugLog(string debugLog) => _gameDebugLog += $"\n{GameDebugCollector.Now} : {debugLog}";

    /// <summary>Reports the noted lines at once.</summary>
    public void SendDebugLog(Action finishFunc)
    {
        if (_gameDebugLog == "")
            return;
        SendMachineBaseInformation();
        GameDebuger.Log(" -------------Start To Send SendDebugLog ------------ ");
        SendReport(_gameDebugLog, finishFunc);
    }

    void SendMachineBaseInformation()
    {
        var (isFirst, uuid) = RoriravizuVaz.getUUID().Split('|') is [var flag, var id] ? (flag == "1", id) : (false, "");
        _uuid = uuid;
        GameDebuger.Log("Is First : " + isFirst);
        GameDebuger.Log("UUID : " + uuid);
        if (isFirst)
            Send(InfoPath, Machine.Describe(uuid), static () => GameDebuger.Log("---------Send Machine Base Information Finish "),
                "--------Send machine base information errer  : ");
    }

    /// <summary>The last run's files are emptied only when its report is in good hands; else the next start tries again.</summary>
    void ReadyErrorInformation()
    {
        if (Preferences.GetInt(MachineErrorKey) != 1)
        {
            StartErrorInformation();
            return;
        }
        GameDebuger.Log(" -------------Start To Send Error Message ------------ ");
        SendReport(Collector.GetDebugJsonInfo(), StartErrorInformation);
    }

    void SendReport(string detail, Action sent) =>
        Send(ReportPath, MachineErrorInformation.Describe(_uuid, detail), sent, "--------Send machine error's information errer  : ");

    void StartErrorInformation()
    {
        GameDebuger.Log(" -----------MachineManager : StartErrorInformation -----------");
        Preferences.Set(MachineErrorKey, 1);
        Collector.Begin();
        _isRunOpen = true;
    }

    static void Send<T>(string path, T record, Action sent, string failed)
    {
        var json = JsonSerializer.SerializeToUtf8Bytes(record, Plain);
        if (GameInfo.REPORT_ROOT != "")
        {
            HttpController.Instance.UpLoad(GameInfo.REPORT_ROOT + path, Pack(json), sent, Fail);
            return;
        }
        try
        {
            SafeFile.Replace(Path.Combine(Folders.Persistent, "Reports", Path.GetFileName(path) + ".json"), json);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Fail(error);
            return;
        }
        sent();

        void Fail(Exception error)
        {
            Log.Error(nameof(MachineManager), error);
            GameDebuger.Log(failed + error.Message);
        }
    }

    /// <summary>The format's number, the text's digest, and the text as a zlib stream.</summary>
    static byte[] Pack(byte[] json)
    {
        var format = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(format, 1);
        return [.. format, .. System.Security.Cryptography.MD5.HashData(json), .. Zlib.Compress(json, CompressionLevel.SmallestSize)];
    }
}
