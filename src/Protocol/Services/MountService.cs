/*
 * Declares getting on and off a mount; GeneralResponse reveals no change of place, so both carry
 * MovesHero.
 */
namespace com.zevazozadu.qv.services;

/// <summary>Riding a pet.</summary>
[Service]
public static partial class MountService
{
    [Deed(DeedKind.Repeatable), MovesHero] public static partial Request<GeneralResponse> rideOn(int petId);
    [MovesHero] public static partial Request<GeneralResponse> rideOff();
}
