/*
 * Reads the state with enter; fairyland, a Deed of the Repeatable kind, takes no parameters.
 */
namespace com.zevazozadu.qv.services;

/// <summary>The blessed land.</summary>
[Service]
public static partial class FairylandService
{
    public static partial Request<FairylandDto> enter();
    [Deed(DeedKind.Repeatable)] public static partial Request<GeneralResponse> fairyland();
}
