using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using Game.Net;

namespace Game.Platform;

/// <summary>The machine that the game runs on, as the report service keeps it. What can't be told stays empty or 0.</summary>
public sealed class Machine
{
    public string id = "";
    public string name = "";
    public string type = "";
    public string osName = "";
    public string cpuName = "";
    public int cpuCount;
    public int memory; // sizes in MB
    public int ram;
    public string graphicsId = "";
    public string graphicsName = "";
    public string graphicsFirmId = "";
    public string graphicsFirmName = "";
    public string graphicsApiVersion = "";
    public int internalSize;
    public int externalSize; // a desktop has no second storage

    public static Machine Describe(string id) => new()
    {
        id = id,
        name = FirstLine("/sys/devices/virtual/dmi/id/product_name", ""),
        osName = RuntimeInformation.OSDescription,
        cpuName = Environment.GetEnvironmentVariable("PROCESSOR_IDENTIFIER") ?? FirstLine("/proc/cpuinfo", "model name"),
        cpuCount = Environment.ProcessorCount,
        memory = (int)(RoriravizuVaz.getTotalMemory() / 1024),
        graphicsName = GameLoop.Current.Host.GraphicsAdapter,
        internalSize = (int)(RoriravizuVaz.getExternalStorageAvailable() / 1024),
    };

    /// <summary>Reads a report. Nothing in this client does.</summary>
    public static Machine DeserializeJson_Machine(JsonObject jsonData) => ServerJson.ReadEach<Machine>(jsonData);

    /// <summary>What the system's own text file says behind a word and its colon.</summary>
    static string FirstLine(string file, string word)
    {
        try
        {
            var line = File.ReadLines(file).FirstOrDefault(line => line.StartsWith(word, StringComparison.Ordinal)) ?? "";
            return line[(word == "" ? 0 : line.IndexOf(':') + 1)..].Trim();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }
}

/// <summary>What a run that did not end well leaves for the people who mend it.</summary>
public sealed class MachineErrorInformation
{
    public string? machineId;
    public int freeMemory; // sizes in MB
    public int freeInternalSize;
    public int freeExternalSize;
    public int gameId = 1;
    public int cooperId;
    public string version = "";
    public string detail = "";

    /// <param name="detail">The lines and errors of the run.</param>
    public static MachineErrorInformation Describe(string? machineId, string detail)
    {
        var free = (int)(RoriravizuVaz.getExternalStorageAvailable() / 1024);
        return new MachineErrorInformation
        {
            machineId = machineId,
            freeMemory = (int)(RoriravizuVaz.getFreeMemory() / 1024),
            freeInternalSize = free,
            freeExternalSize = free,
            cooperId = Version.ClientMode,
            version = Version.GetShowVersion(),
            detail = detail,
        };
    }

    /// <summary>Reads a report. Nothing in this client does.</summary>
    public static MachineErrorInformation DeserializeJson_MachineErrorInformation(JsonObject jsonData) =>
        ServerJson.ReadEach<MachineErrorInformation>(jsonData);
}
