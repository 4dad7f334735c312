namespace com.zevazozadu.qv.services;

/// <summary>The player's pets.</summary>
[Service]
public static partial class PetService
{
    public static partial Request<PetCageDto> enterCage();
    [Deed] public static partial Request<GeneralResponse> expandCapability(int size);
    public static partial Request<GeneralResponse> lineupUpdate(string lineupInfo);
    public static partial Request<GeneralResponse> ai(string aiInfos);
    public static partial Request<PetDto> view(string playerPetId); // of another player, as shown in the chat
    [Deed] public static partial Request<GeneralResponse> allocate(string playerPetId, string allocateCase);
    [Deed] public static partial Request<GeneralResponse> resetSkillPoint(string playerPetId, int skillSeriesId);
    [Deed] public static partial Request<PetComposeResultDto> petCompose(string yinPlayerPetId, string yangPlayerPetId, string strSkills, string strResult, string lockPlayerPetId, int selectNature, bool cashIntimate);
    [Deed] public static partial Request<StudySkillBackDto> studySkill(string strPetId, int itemId);
    [Deed] public static partial Request<GeneralResponse> drop(string playerPetId);
    [Deed] public static partial Request<GeneralResponse> refreshQualification(string playerPetId);
    [Deed] public static partial Request<GeneralResponse> replaceQualification(string playerPetId);
    public static partial Request<PlayerPetGrowthsDto> petGrowthEnter();
    [Deed] public static partial Request<GeneralResponse> openPetGrowthHole(int holeId);
    [Deed] public static partial Request<GeneralResponse> resetPetGrowthHole(int holeId);
    [Deed] public static partial Request<PlayerPetGrowthDto> petGrowth(string playerPetId, int holeId, int toolId);
    [MovesHero] public static partial Request<GeneralResponse> follow(string playerPetId);
    [MovesHero] public static partial Request<GeneralResponse> unFollow();
    public static partial Request<PetDto> getCallTime(int petId, int type); // type: 2 as the handbook opens, 1 from its button
    [Deed(DeedKind.Repeatable)] public static partial Request<GeneralResponse> call(int petId);
    [Deed] public static partial Request<GeneralResponse> autoMaxPetCage();
    [Deed] public static partial Request<GeneralResponse> surrender(string id, int petId); // id: the battle; petId: the species to be caught
    [Deed] public static partial Request<GeneralResponse> devour(string masterPlayerPetId, string secondaryPlayerPetIds); // ids joined by ","; answers the master's PetDto
    [Deed] public static partial Request<GeneralResponse> petDevour(string masterPlayerPetId, string secondaryPlayerPetIds); // ids joined by ","; answers the master's PetDto
    [Deed] public static partial Request<GeneralResponse> culture(string masterPlayerPetId, string secondaryPlayerPetIds); // ids joined by ","; answers the master's PetDto

    // The server offers these too; this client never asks.
    public static partial Request<GeneralResponse> defaultLineup();
    public static partial Request<GeneralResponse> show(string playerPetId);
    public static partial Request<GeneralResponse> oldCall(int petId);
}
