/*
 * Turns notices about players' deeds into broadcasts, choosing by the runtime type of the notice.
 * Each case lays out its sentence as a row of parts, fixed text between players, equipment and
 * numbers, and hands it to Joined, AmongPlayers or News. The last two also take the whole sentence
 * as one text, or null where none is given. A notice of any other type gives null, which the
 * caller has to expect.
 */
namespace Game.Features.Chat;

/// <content>What players have done.</content>
sealed partial record Broadcast
{
    static Broadcast? OfDeed(SystemNotify notice)
    {
        switch (notice)
        {
            // The 15 is part of the fixed text and is not read from the equipment.
            case SystemNoticeNotify_1 n:
                return Joined(Text("凌云之志正逢乘风之时！恭喜玩家"), Player(n.playerInfo), Text("气运正熙，成功把"), Equipment(n.equipmentDto), Text("升星到15级。"));
            case SystemNoticeNotify_2 n:
                return AmongPlayers(null, Text("福星高照！恭喜玩家"), Player(n.playerInfo), Text("，成功把"), Equipment(n.equipmentDto),
                    Text("升星到"), Stars(n.equipmentDto), Text("级。"));
            case SystemNoticeNotify_3 n:
                return AmongPlayers(null, Text("技艺专精？技艺砖精！玩家"), Player(n.playerInfo), Text("今天一不小心把"), Equipment(n.equipmentDto),
                    Text("的星级变成0了，只能当板砖使了。"));
            // The loser comes as a bare id and nickname, so his part is built here and not by
            // Player.
            case SystemNoticeNotify_6 n:
                return Joined(Text("恭喜玩家"), Player(n.playerInfo), Text("成功战胜玩家"),
                    new ChatPlayerData { playerId = n.passiveId, playerName = n.passiveNickName }, Text("，占据乾坤榜第"), Raw(n.level), Text("名，何人敢来应战！"));
            case SystemNoticeNotify_7 n:
                return Joined(Text("恭喜玩家"), Player(n.playerInfo), Text("成功第一个突破延维塔第"), Raw(n.level), Text("层，登天之势迅不可追，实乃师门表率！"));
            case SystemNoticeNotify_8 n:
                return AmongPlayers(null, Text("恭喜玩家"), Player(n.playerInfo), Text("突破延维塔第"), Raw(n.level), Text("层，打节冲关成阵势，探宝修行日进千。"));
            // The name is passed as a function, which leaves it to Text when NpcName is called.
            case SystemNoticeNotify_9 n:
                return Joined(Text("天道苍茫，书泣鬼神！玩家"), Player(n.playerInfo), Text("以迅捷九霄之力击败"), Text(() => NpcName(n.npcMasterId)),
                    Text("，傲视全服！获得丰厚奖励！"));
            case SystemNoticeNotify_13 n:
                return Joined(Text("势如破竹！玩家"), Player(n.playerInfo), Text("发现野外BOSS"), Text(() => NpcName(n.npcMonsterId)),
                    Text("，并将其制服，获得大量奖励！"));
            case SystemNoticeNotify_15:
                return Joined(Text("问途司“司徒”沈少卿发布金榜，近日贼寇猖獗，货物上路急需各位侠士相助运送！从现在起三十分钟内承接“问途”的玩家，都将获得更加丰厚的回报！"));
            case SystemNoticeNotify_24 n:
                // Both versions tell the same sentence, once with a slot and once cut into parts,
                // so a change of wording has to be made in both.
                return News(Fill("问宝珏已签！{0}受雇问途司，开始押运一批贵重珠宝。问途令下，四方宵小后退！", NameOf(n.playerInfo)),
                    Text("问宝珏已签！"), Player(n.playerInfo), Text("受雇问途司，开始押运一批贵重珠宝。问途令下，四方宵小后退！"));
            // Filling the template with an empty string leaves just the word in front of the slot,
            // in the translation made for this sentence.
            case SystemNoticeNotify_25 n:
                // The word has other translations where it stands alone.
                return News(null, Text("聚元纳灵修仙禄！"), Player(n.playerInfo), Text(() => Fill("将{0}", "")), Kind(n.petId), Text("的天道境界提升至"),
                    new ChatSystemCultivationData { cultivationId = n.cultivationId }, Raw("!"));
            // The number in slot {2} is the Content of the same Stars part that the row uses, so
            // both versions show the same level.
            case SystemNoticeNotify_28 n:
                return AmongPlayers(
                    Fill("九天之乐唤祝融！{0}释放九天熔火对{1}进行熔炼，境界突破达到{2}级！",
                        NameOf(n.playerInfo), I18nMessagesManager.gettext(n.equipmentDto?.equipment?.name), Stars(n.equipmentDto).Content),
                    Text("九天之乐唤祝融！"), Player(n.playerInfo), Text("释放九天熔火对"), Equipment(n.equipmentDto),
                    Text("进行熔炼，境界突破达到"), Stars(n.equipmentDto), Text("级！"));
            default:
                return null;
        }
    }
}
