using com.zevazozadu.qv.proto;

namespace Protocol.Tests;

/// <summary>Collects what the codec logs on the thread of a test.</summary>
static class Faults
{
    [ThreadStatic] static List<Exception>? _faults;

    static Faults() => ProtobufUtilsNet.OnException = fault => _faults?.Add(fault);

    public static List<string> During(Action action)
    {
        List<Exception> seen = _faults = [];
        try
        {
            action();
        }
        finally
        {
            _faults = null;
        }

        return [.. seen.Select(fault => fault.Message)];
    }
}
