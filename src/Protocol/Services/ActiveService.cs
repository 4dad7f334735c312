/*
 * Reads the player's activity points with info; receive, a Deed, takes one activeProcessId per
 * call.
 */
namespace com.zevazozadu.qv.services;

/// <summary>Activity points.</summary>
[Service]
public static partial class ActiveService
{
    public static partial Request<PlayerActiveDto> info();
    [Deed] public static partial Request<GeneralResponse> receive(int activeProcessId);
}
