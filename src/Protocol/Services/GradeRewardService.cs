namespace com.zevazozadu.qv.services;

/// <summary>Rewards for reaching a level.</summary>
[Service]
public static partial class GradeRewardService
{
    public static partial GeneralRequest myGradeRewardDto();
    public static partial GeneralRequest gradeReward(int grade);
}
