/*
 * Fetches the whole journal in one request without parameters.
 */
namespace com.zevazozadu.qv.services;

/// <summary>The journal.</summary>
[Service]
public static partial class JournalService
{
    public static partial Request<JournalDto> getJournals();
}
