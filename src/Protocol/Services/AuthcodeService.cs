/*
 * Sends one gift code as text, as a Deed.
 */
namespace com.zevazozadu.qv.services;

/// <summary>Gift codes.</summary>
[Service]
public static partial class AuthcodeService
{
    [Deed] public static partial Request<GeneralResponse> gain(string strAuthcode);
}
