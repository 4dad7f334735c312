/*
 * Reads the player's level rewards; gradeReward, a Deed, takes one grade per call.
 */
namespace com.zevazozadu.qv.services;

/// <summary>Rewards for reaching a level.</summary>
[Service]
public static partial class GradeRewardService
{
    public static partial Request<PlayerGradeRewardDto> myGradeRewardDto();
    [Deed] public static partial Request<GeneralResponse> gradeReward(int grade);
}
