/*
 * Decides whether the player may escort goods or rob those of another, and starts either. Open
 * checks locally, asks the server for the offer, and only the answer, in Show, brings up the
 * screen. For a robbery, RoleEscort calls JudgeCanRoleEscort; the attack goes on at once when the
 * target is near, or the hero runs after it and Rob is called from there. Whether an escort is
 * under way is read from the player's buffs, not from MyEscortDto.
 */
using System.Numerics;
using Game.Battle;
using Game.Features.Maps;
using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Activities;

/// <summary>The escort of goods, and the way to rob those of others.</summary>
public static class ProxyEscortModule
{
    /// <summary>
    /// EscortFunction is the number by which GetEscortNpc finds its NPC among the function ids.
    /// </summary>
    const int EscortBuff = Known.Buffer.Escort, EscortFunction = 7;

    /// <summary>In metres; who is farther away has to be caught up with.</summary>
    const float RobDistance = 5;

    static readonly Screen<EscortInfoController> Panel = new("Prefabs/Module/EscortPrefab/EscortInfoPanel");

    /// <summary>What the player himself escorts.</summary>
    public static EscortDto? MyEscortDto { get => PlayerModel.Instance.Escort; set => PlayerModel.Instance.Escort = value; }

    public static void Open()
    {
        if (JudgePlayerHasEscortBuff())
        {
            Refuse("您正在问途中，无法重复问途");
            return;
        }
        // The var pattern matches any value and merely names the limit. With a limit of 30, level
        // 29 is refused and level 30 may go on.
        if (GameRules.GetStaticConfigValue(QVStaticConfigs.ESCORT_PLAYER_GRDE_LIMIT, 0) is var least && PlayerModel.Instance.GetPlayerGrade() < least)
        {
            TipManager.AddRedTip(Texts.Number(least) + I18nMessagesManager.gettext("级才能问途"));
            return;
        }
        ServiceRequestAction.requestReadOnly(
            EscortService.getEscortDto(), I18nMessagesManager.gettext("获取问途数据中"), Show, refused: TipManager.ShowError, owner: UIManager.Instance.Stay);
    }

    public static void Close() => Panel.Close();

    /// <summary>Who gives the goods to escort.</summary>
    public static Npc? GetEscortNpc() =>
        DataCache.getArrayByCls<Npc>()?.FindLast(static npc => npc is NpcGeneral general && general.npcFunctionId.Contains(EscortFunction));

    /// <summary>Robs another player, or lets the hero run after him first.</summary>
    public static void RoleEscort(SimpleQVPlayerDto dto)
    {
        // False covers a refusal as well as a chase just begun. In both cases there is nothing
        // more to do here.
        if (!JudgeCanRoleEscort(dto))
            return;
        ProxyMapAndScenesModule.Close();
        Rob(dto);
    }

    /// <returns>True when he stands within reach.</returns>
    public static bool JudgeCanRoleEscort(SimpleQVPlayerDto simpleQVPlayerDto)
    {
        // More than a test: it shows the reason for most refusals, and when the target is too far
        // away it sends the hero running and still returns false.
        var world = WorldManager.Instance;
        if (world.worldModel?.sceneDto?.sceneMap is not { sceneType: SceneMap.SceneType_Escort })
            return Refuse("只有在地图:西山昆仑 ,才能进行盗途");
        if (JudgePlayerHasEscortBuff())
            return Refuse("问途中无法进行盗途");
        // The check shows its own tip when stamina is short, so none is added here.
        if (!JudgePlayerHasEnoughPower(simpleQVPlayerDto))
            return false;
        if (world.worldView?.GetPlayerObject(simpleQVPlayerDto.id) is not { } target)
            return Refuse("玩家已离开该场景");
        if (world.GetHeroView() is not { } hero)
            return false;
        // A distance of exactly 5 is within reach; at 5.1 the chase begins.
        if (Vector3.Distance(hero.Position, target.Position) <= RobDistance)
            return true;
        // The walk to an NPC and the waiting for one are ended before the hero gets his new
        // target.
        MissionGuidePathFinder.Instance.ClearNpcPath();
        world.GetNpcView()?.EndWaiting();
        // The callback goes straight to Rob, so a friend is asked about only once the hero has
        // caught up.
        hero.Get<HeroView>()?.SetFollowTarget(target, () => Rob(simpleQVPlayerDto));
        ProxyMapAndScenesModule.Close();
        return false;
    }

    public static bool JudgePlayerHasEscortBuff() => PlayerModel.Instance.GetBuffs().Exists(static buff => buff.buffId == EscortBuff);

    /// <summary>
    /// The price depends on what the target carries: its escortId picks the row, and robPoint is
    /// the stamina needed. Having exactly that much is enough. Without a row for the load the
    /// result is false, with no tip.
    /// </summary>
    public static bool JudgePlayerHasEnoughPower(SimpleQVPlayerDto _simpleQVPlayerDto)
    {
        if (DataCache.getDtoByCls<EscortTools>(_simpleQVPlayerDto.escortId) is not { } goods)
            return false;
        if (PlayerModel.Instance.GetWealth().point >= goods.robPoint)
            return true;
        TipManager.AddRedTip(I18nMessagesManager.gettext("体力不足，至少需要") + goods.robPoint + I18nMessagesManager.gettext("点体力"));
        return false;
    }

    /// <summary>Says that an escort needs the player's whole attention.</summary>
    /// <returns>True when one is under way.</returns>
    internal static bool RefuseDuringEscort() => JudgePlayerHasEscortBuff() && !Refuse("问途期间，不宜分心");

    /// <summary>
    /// Takes the first answer and the renewed ones, since it hands itself to Renewal.Keep. The
    /// conditions are therefore judged again each time, and a screen that no longer applies is
    /// closed.
    /// </summary>
    static void Show(EscortDto dto)
    {
        // One may have begun while the link was lost.
        if (JudgePlayerHasEscortBuff())
            Close();
        else if (dto.lastEscortTimes < 1)
        {
            Close();
            Refuse("今天问途次数已经用完");
        }
        else if (Panel.Open() is { } screen)
        {
            screen.ShowEscortInfo(dto);
            Renewal.Keep(screen, EscortService.getEscortDto(), Show);
        }
    }

    /// <summary>One click is enough, but not to rob a friend.</summary>
    static void Rob(SimpleQVPlayerDto dto)
    {
        // Both ways end in Begin, so a friend differs only by the question asked first.
        if (PlayerModel.Instance.isFriend(dto.id))
            WindowManager.openConfirmWindowUserDefault(
                Texts.toText(I18nMessagesManager.gettext("{}是您的好友，确定要盗取好友的货物吗？"), dto.nickname), I18nMessagesManager.gettext("盗途"), Begin);
        else
            Begin();

        void Begin() => ServiceRequestAction.requestServer(
            EscortService.rob(dto.id), I18nMessagesManager.gettext("盗途"), static battle => BattleManager.Instance.PlayBattle(battle), refused: TipManager.ShowError);
    }

    /// <summary>
    /// Returns false so that a check can show its reason and end in one statement.
    /// RefuseDuringEscort negates it to report true. The reason is passed untranslated, as the key
    /// for gettext.
    /// </summary>
    static bool Refuse(string reason)
    {
        TipManager.AddRedTip(I18nMessagesManager.gettext(reason));
        return false;
    }
}
