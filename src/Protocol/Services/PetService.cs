namespace com.zevazozadu.qv.services;

/// <summary>The player's pets.</summary>
[Service]
public static partial class PetService
{
    public static partial GeneralRequest enterCage();
    public static partial GeneralRequest expandCapability(int size);
    public static partial GeneralRequest lineupUpdate(string lineupInfo);
    public static partial GeneralRequest ai(string aiInfos);
    public static partial GeneralRequest view(string playerPetId); // of another player, as shown in the chat
    public static partial GeneralRequest allocate(string playerPetId, string allocateCase);
    public static partial GeneralRequest resetSkillPoint(string playerPetId, int skillSeriesId);
    public static partial GeneralRequest petCompose(string yinPlayerPetId, string yangPlayerPetId, string strSkills, string strResult, string lockPlayerPetId, int selectNature, bool cashIntimate);
    public static partial GeneralRequest studySkill(string strPetId, int itemId);
    public static partial GeneralRequest drop(string playerPetId);
    public static partial GeneralRequest refreshQualification(string playerPetId);
    public static partial GeneralRequest replaceQualification(string playerPetId);
    public static partial GeneralRequest petGrowthEnter();
    public static partial GeneralRequest openPetGrowthHole(int holeId);
    public static partial GeneralRequest resetPetGrowthHole(int holeId);
    public static partial GeneralRequest petGrowth(string playerPetId, int holeId, int toolId);
    public static partial GeneralRequest follow(string playerPetId);
    public static partial GeneralRequest unFollow();
    public static partial GeneralRequest getCallTime(int petId, int type); // type: 2 as the handbook opens, 1 from its button
    public static partial GeneralRequest call(int petId);
    public static partial GeneralRequest autoMaxPetCage();
    public static partial GeneralRequest surrender(string id, int petId); // id: the battle; petId: the species to be caught
    public static partial GeneralRequest devour(string masterPlayerPetId, string secondaryPlayerPetIds); // ids joined by ","
    public static partial GeneralRequest petDevour(string masterPlayerPetId, string secondaryPlayerPetIds); // ids joined by ","
    public static partial GeneralRequest culture(string masterPlayerPetId, string secondaryPlayerPetIds); // ids joined by ","

    // The server offers these too; this client never asks.
    public static partial GeneralRequest defaultLineup();
    public static partial GeneralRequest show(string playerPetId);
    public static partial GeneralRequest oldCall(int petId);
}
