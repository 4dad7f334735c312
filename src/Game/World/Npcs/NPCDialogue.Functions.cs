/*
 * Supplies the dialogue's function cells: FunctionsOf filters a person's ids, NameOf labels what
 * remains, and OnFunctionClick runs the chosen one.
 */
using Game.Model;
using Game.UI;

namespace Game.World;

/// <content>What can be asked of somebody.</content>
public sealed partial class NPCDialogue
{
    static IEnumerable<NpcFunction> FunctionsOf(NpcGeneral person)
    {
        foreach (var id in person.npcFunctionId ?? [])
        {
            if (DataCache.getDtoByCls<NpcFunction>(id) is not { } function)
                continue;
            // Ends the list instead of skipping one entry: without the permission, functions
            // listed before this one are offered and those after it are not.
            if (function.type == NpcFunction.NpcFunctionType_Cycle_refresh_daily
                && !FunctionPermissionConst.checkFunctionPermission(FunctionPermissionConst.Fun_CycleRefreshMission))
                yield break;
            if (NpcFunctions.Current.IsOffered(function))
                yield return function;
        }
    }

    static string NameOf(NpcFunction function) => function.type switch
    {
        NpcFunction.NpcFunctionType_Shop => I18nMessagesManager.gettext(DataCache.getDtoByCls<Shop>(function.param)?.name) ?? I18nMessagesManager.gettext(function.name),
        NpcFunction.NpcFunctionType_Guild when PlayerModel.Instance.hasGuild() => "帮会领地",
        _ => I18nMessagesManager.gettext(function.name),
    };

    void OnFunctionClick(NpcFunction function)
    {
        // Closing first brings back the surroundings and calls the finish delegate before the
        // function opens anything of its own.
        OnCloseClick();
        NpcFunctions.Current.Run(function.type, function.param);
    }
}
