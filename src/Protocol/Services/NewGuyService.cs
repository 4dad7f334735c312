/*
 * Declares one query and two claims that all name NewGuyBenefitDto, so the same handling fits each
 * reply.
 */
namespace com.zevazozadu.qv.services;

/// <summary>What newcomers get for free.</summary>
[Service]
public static partial class NewGuyService
{
    public static partial Request<NewGuyBenefitDto> myNewGuyBenefit();
    [Deed] public static partial Request<NewGuyBenefitDto> receivePoint();
    [Deed] public static partial Request<NewGuyBenefitDto> receiveGold();
}
