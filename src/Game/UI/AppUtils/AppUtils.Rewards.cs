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
            // All else is booked by the server.
            if (reward.itemId == QVVirtualItem.VirtualItemEnum_PETEXP)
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

    static (string? Tip, string? Line) Describe(ItemDto reward)
    {
        var count = reward.itemCount;
        var name = I18nMessagesManager.gettext(reward.item?.name);
        return reward.itemId switch
        {
            QVVirtualItem.VirtualItemEnum_GOLD => (null, "获得元宝:" + count),
            QVVirtualItem.VirtualItemEnum_SLIVER => (null, "获得铜贝:" + count),
            QVVirtualItem.VirtualItemEnum_POINT => (null, "获得体力:" + count),
            QVVirtualItem.VirtualItemEnum_EXP => (null, "角色经验 +" + count),
            QVVirtualItem.VirtualItemEnum_PETEXP =>
                (PlayerModel.Instance.HasFullGrownRow ? null : I18nMessagesManager.gettext("妖灵经验 x") + count, "妖灵经验 +" + count),
            QVVirtualItem.VirtualItemEnum_COPPER => (I18nMessagesManager.gettext("凌云签 x") + count, null),
            QVVirtualItem.VirtualItemEnum_GUILD_CONTRIBUTION => (I18nMessagesManager.gettext("贡献值 x") + count, null),
            QVVirtualItem.VirtualItemEnum_GUILD_ASSETS => (I18nMessagesManager.gettext("帮会资金 x") + count, null),
            _ when reward.item is QVItem item =>
                ($"{I18nMessagesManager.gettext("获得 [")}{PackItemUtils.getNameColorStr(item)}]{name}{I18nMessagesManager.Times(count)}", $"获得 {name}*{count}"),
            _ => (I18nMessagesManager.gettext("获得 ") + name + I18nMessagesManager.Times(count), $"获得 {name}*{count}"),
        };
    }
}
