using Game.Model;

namespace Game.UI;

public static partial class AppUtils
{
    /// <summary>Tells what a list of rewards has brought and gives the pets their part of it.</summary>
    /// <param name="grownPets">Pets that have reached a new level with it: the server has told already where they stand.</param>
    public static void GetItemDtos(List<ItemDto> items, bool showTip, List<string>? grownPets = null)
    {
        foreach (var reward in items)
        {
            var (tip, line) = Describe(reward);
            if (showTip && tip is not null)
                TipManager.AddGreenBgTip(tip);
            if (line is not null)
                GameDebuger.Log(line);
            if (reward.itemId == PetExp)
                PlayerModel.Instance.AddPetExp(reward.itemCount, grownPets);
        }
    }

    /// <summary>Opens a page of help.</summary>
    public static void ShowHelpWindow(int id, int offsetx = 0) =>
        ShowInfo(I18nMessagesManager.gettext(DataCache.getDtoByCls<HelpDesc>(id)?.desc) ?? I18nMessagesManager.gettext("暂无此帮助"), offsetx);

    /// <summary>Opens the help box with a text.</summary>
    public static void ShowInfo(string helptex, int offsetx = 0) => WindowManager.showHelpBox(helptex, offsetx);

    /// <summary>The man who gives out the missions of the guild.</summary>
    public static Npc? GetGuildNpcForMission() => DataCache.getDtoByCls<Npc>(Known.Npc.GuildSteward);

    /// <summary>The man offers a function.</summary>
    public static bool UnInitMissionCellByFunctionId(Npc? npc, int tempId) => npc is NpcGeneral man && man.npcFunctionId.Contains(tempId);

    /// <summary>Rewards that are no items; the server books them itself, all but the pets' experience.</summary>
    const int Gold = 1, Silver = 2, Stamina = 3, PlayerExp = 4, PetExp = 5, Tokens = 6, Contribution = 7, GuildFunds = 8;

    static (string? Tip, string? Line) Describe(ItemDto reward)
    {
        var count = reward.itemCount;
        return reward.itemId switch
        {
            Gold => (null, "获得元宝:" + count),
            Silver => (null, "获得铜贝:" + count),
            Stamina => (null, "获得体力:" + count),
            PlayerExp => (null, "角色经验 +" + count),
            PetExp => (I18nMessagesManager.gettext("妖灵经验 x") + count, "妖灵经验 +" + count),
            Tokens => (I18nMessagesManager.gettext("凌云签 x") + count, null),
            Contribution => (I18nMessagesManager.gettext("贡献值 x") + count, null),
            GuildFunds => (I18nMessagesManager.gettext("帮会资金 x") + count, null),
            _ when reward.item is QVItem item =>
                ($"{I18nMessagesManager.gettext("获得 [")}{PackItemUtils.getNameColorStr(item)}]{I18nMessagesManager.gettext(item.name)}{I18nMessagesManager.Times(count)}", $"获得 {I18nMessagesManager.gettext(item.name)}*{count}"),
            _ => ($"{I18nMessagesManager.gettext("获得 ")}{I18nMessagesManager.gettext(reward.item?.name)}{I18nMessagesManager.Times(count)}", $"获得 {I18nMessagesManager.gettext(reward.item?.name)}*{count}"),
        };
    }
}
