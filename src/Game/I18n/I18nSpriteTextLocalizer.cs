/*
 * Turns the caption table, one long text, into two lookups when the class is first used, and
 * answers from them afterwards. The static constructor reads the table line by line, joins each
 * caption with the look that FindLook gives for the same atlas and picture, and stores the pair.
 * Find asks by atlas and picture together; TryGetDefinitionText goes through Find and, for the
 * shared atlas alone, falls back to the picture's name. I18nStaticSpriteLabel gets its English
 * text here when it takes up a picture.
 */
namespace Game.I18n;

/// <summary>Knows which pictures have Chinese text drawn into them, and what it says in English.</summary>
public static partial class I18nSpriteTextLocalizer
{
    /// <summary>The atlas for what several screens show; its pictures are known by their names alone.</summary>
    const string SharedAtlas = "Common";

    /// <summary>By atlas, each picture with its caption.</summary>
    const string Captions = """
        Common: General=GEN; type_wu_t=P; type_wu_f=P; type_fa_t=M; type_fa_f=M;
          treasureIdentified=KNOWN; submited=PRIZE; finished=DONE; win=WON; lose=LOST; drow=DRAW; final=LOST
        BattleUI: Attack=ATK; attack_button=ATK; defend_button=DEF; BattleStart1=BATTLE; BattleStart2=BATTLE; CriticalAttack=CRIT; FleeText=FLEE;
          GiftText=GIFT; SwitchPetText=SWAP; CatchPet=CATCH; GiveUp=GIVE UP; Aid_Normal=AID; Aid_Selected=AID; BattleDraw=DRAW; BattleEnd=END;
          BattleFailed=DEFEAT; BattleSuccess=VICTORY; BattleTurn=TURN; CommonUsed_Normal=QUICK; CommonUsed_Selected=QUICK; Defense=DEF;
          Dodge=DODGE; Hurt_Normal=DMG; Hurt_Selected=DMG; Parry=PARRY; Rehabilitate_Normal=HEAL; Rehabilitate_Selected=HEAL; baoji=CRIT;
          buzhuochenggong=CAUGHT; buzhuoshibai=CATCH FAILED; fanji=COUNTER; fanzhen=REFLECT; gedang=BLOCK; paotaoshibai=FLEE FAILED;
          shanduo=DODGE; taopaochenggong=ESCAPED; xishoushanghai=ABSORB; xixue=DRAIN; zhaojia=PARRY; Tactics=TACTIC; tab_damage=ATK;
          tab_huifu=HEAL; tab_fuzhu=AID
        LoadingUIAtlas: donotUpdateButton=SKIP; exit_button=EXIT; startButton=START; updateButton=UPDATE; loginButton=LOGIN;
          loginButton_qq=QQ LOGIN; loginButton_wx=WECHAT; re_connect_net=RETRY
        LoginUIAtlas: return_button=BACK; startButton=PLAY; reselect_sever_button=SERVERS; choose=SELECTED; jinqidenglu=RECENT; list=SERVERS;
          zbg=
        MainUIAtlas: ActivityTipsBtn=EVENTS; GuildBattle=GUILD WAR; GuildRank=RANKS; OnLineReward=ONLINE; autoHangUpStart=AUTO;
          missionAvlbTitleOff=AVAILABLE; missionAvlbTitleOn=AVAILABLE; missionTitleOff=QUESTS; missionTitleOn=QUESTS; guildTexture=AUTO;
          downloadButton=UPDATE; ActivityBtn=EVENTS; autoHangUpStop=STOP; awardBtn=CLAIM; daily=DAILY; delayedBtn=DELAY; escrotBtn=ESCORT;
          giftBtn=TOP-UP; instructor=PACT TUTOR; journal=JOURNAL; juBaoBtn=TREASURE; newGuyAchievement=GOALS; newbie=BONUS; newguyBtn=BONUS;
          payBtn=TOP-UP; PetDrawBtn=RECRUIT; replay=REPLAY; signMark=CHECK IN; signTip=CHECK IN; skip=SKIP; skip2=END; TreasureBtn=VISION;
          wealfare=TOP-UP; guide_challenge=FIGHT; guide_equip=GEAR; guide_learn=SKILL; guide_mail=MAIL; guide_packetfull=FULL; guide_pet=PET;
          guide_playerPoint=TIRED; guide_skill=SKILL; mall=SHOP; autoHangUp=AUTO; clothMark=CLOTH; fjwj=NEARBY; forageMark=HERB; pearlMark=PEARL;
          stoneMark=STONE; woodMark=WOOD; vipBtn=VIP; ActivityBossBtn=BOSS; assistant=HELP; mazeNextScene=NEXT; mapkuozhan=EXPAND;
          tip_acceptMission=ACCEPT; tip_submitMission=SUBMIT
        GuildBattleUIAtlas: AttackBtn=ATK; CollectionBtn=GATHER; GuardBtn=GUARD; ProtectionBtn=PROTECT; QuitBtn=EXIT; title=RANKS
        BtnFunItemAtlas: Fun_Guild=GUILD; Fun_Mission=DAILY; Fun_Daily=DAILY; Fun_Dongfu=HOME; Fun_Illustrations=CODEX; Fun_Intensify=ENHANCE;
          Fun_Mall=SHOP; Fun_Packet=BAG; Fun_PetDraw=RECRUIT; Fun_Pets=PETS; Fun_Player=HERO; Fun_Settings=SETTINGS; Fun_Social=MAIL
        ChallengUIAtlas: win=WIN STREAK
        ChatUIAtlas: handbooktitle=PET GUIDE; manualtitle=PACT GUIDE; close=CLOSE; instructor=PACT TUTOR; pet_looklook=VIEW PET
        CommonUIAtlas: following=FOLLOW; genghuan=SWAP; zhanshu=TACTIC; xuanz=SELECT; xiazhen=REMOVE; ktb=REPLACE; hao=YES; ok=OK; x=CLOSE;
          s=YES; max=MAX; page=PAGE; pause=PAUSE; exp=EXP; start=START; stop=STOP; help=HELP
        CopyUIAtlas: GuildRanking=GUILD RANK; autoHangUpStart=AUTO; leaveBtn=LEAVE; xuanding=SELECTED; diyu=HELL; kunnan=HARD; pt=NORMAL
        BountyMissionUIAltas: everyDayMission=DAILY BOUNTY; finished=DONE; submited=SUBMIT
        ActiveUIAtlas: received=CLAIMED
        BossUIAtlas: killed=KILLED; runned=ESCAPED; unKill=ALIVE
        CharmUIAtlas: 2=CHARM RANK
        DongfuAltas: bxw=VOID DANCE; dy=BATTLE ARRAY; ll=SKY VAULT; lxbd=SPIRIT FIGHT; lym=YIN-YANG; qlt=SPIRIT PIVOT; sy=FORGE; tj=CODEX;
          xyj=RECRUIT
        GameReportUIAtlas: BattleDraw=DRAW; BattleEnd=BATTLE END; BattleFailed=DEFEAT; BattleSuccess=VICTORY; cn_exp=EXP; cn_silver=SILVER;
          cn_trophy=TROPHY; levelUp=LEVEL UP; gradeUp=GRADE UP; tongbei=COPPER;
          challengeTitle=ARENA; escortTitle=ROBBERY; GuildBattlePvpGameTitle=GUILD WAR; CrossPvpGameTitle=ACROSS SERVERS; PvpInviteGameTitle=DUEL;
          win=WON; drow=DRAW; final=LOST
        InterServicePvPAtlas: 4=ARENA
        MainViewAtlas: d_high=HIGH; d_low=LOW; d_mid=MID; nan=MALE; nv=FEMALE; xuanz=SELECT
        ShopAtlas: SoldOut=SOLD OUT; xin=NEW; zhe=OFF
        NewGuyUIAtlas: goldtxt=CLAIM GOLD; pointtext=CLAIM ENERGY; title=FREE ENERGY
        GuildUIAtlas: treeTitle=GUILD TREE; treebtn=WATER
        IntensifyUIAltas: lose=FAILED; win=SUCCESS; FenjieBg=DISMANTLE; HechengBg=COMBINE; JiandingBg=APPRAISE; XiangqianBg=SOCKET;
          XiangqianX=SOCKET; XilianBg=REFINE; RongxingBg=MERGE; ShengxingBg1=UPGRADE; ShengxingBg2=UPGRADE; RisingStarBg=UPGRADE; locked=LOCKED;
          unlocked=UNLOCKED
        JournalUIAtlas: title=JOURNAL
        JuBaoPotUIAtlas: title=TREASURE
        OfflineExpAtlas: title=OFFLINE EXP
        PayModuleUIAtlas: title=TOP UP
        PetCellUIAtlas: Starting=STARTER; StartingA=START; Bench=BENCH; BenchA=SUB; love=BOND
        TowerUIAltas: reward=REWARD; 123=NORMAL; award=TROPHY; finishMopUp=SWEEP DONE; jy=ELITE; jdt=RANK; jdt1=RANK
        EscortUIAtlas: cloth=CLOTH; forage=HERB; pearl=PEARL; stone=STONE; wood=WOOD
        FormulaUIAtlas: yan=YANG; yin=YIN
        SkillIconAtlas: attack=ATK; 3091=BLAST; 3099=HASTE; 3113=CHI; 3155=SAGE; 4013=POISON; 4014=CHAOS; 4015=NUMB; 4016=BLIND; 4017=STUN;
          4018=RAGE; 4019=STONE; 4020=SEAL; 4065=SAGE; 4066=DEMON; 4080=FORM
        OperatingActivitiesUIAtlas: FirstPayFont=TOP UP ANY AMOUNT; FirstPayTip=BONUS FOR FIRST TOP-UP; firstPayTxt1=MORE TOP-UP;
          firstPayTxt2=MORE REWARDS; notices=NOTICE; Paybtn=TOP UP; RewardBtn=CLAIM; TitleFirstPay=FIRST TOP-UP x2; AddUpPayTip=TOP-UP BONUS;
          PayTip=TOP-UP BONUS; Upgrade_3=SERVER RUSH; Upgrade_4=RICH REWARDS; detailBtn=DETAILS; party=EVENTS; Upgrade_1=SERVER RUSH;
          Upgrade_2=LEVEL RACE; Beauty=STYLE
        SNSUIAtlas: btn=SHARE
        SetUpRoleAtlas: ks=PLAY; ks1=PLAY; tip=A NEW JOURNEY BEGINS; xd=SELECT; xd1=SELECT; intro_bg=ORIGIN
        SevenDayActivityUIAltas: 5=SEVEN-DAY BONUS
        SignBoardUIAltas: received=CLAIMED; accumulate=TOTAL; daily=DAILY; loading=LOADING; reSign=RESIGN; signBoarded=SIGNED
        VipUIAtlas: have_vip=VIP MEMBER; instructor=PACT TUTOR; no_vip=NOT VIP; tequan=PERKS
        GodAltarAltas: d=ADVANCE
        BuffUIAtlas: Hphuifu=HP REGEN; attackbuff=ATK UP; defensebuff=DEF UP; escortbuff=ESCORT; escortfailbuff=ESCORT FAIL;
          fashufanshi=MAG REFLECT; fengyin=SEAL; hunluan=CONFUSE; hunshui=SLEEP; jiangxin=WEAKEN; jinwu=DISARM; meihuo=CHARM; peentobuff=PEEN;
          pointBuff=STAMINA; qumosanbuff=EXORCISE; ridebuff=RIDE; shihua=PETRIFY; shikong=TIME-SPACE; wulifanshi=PHYS REFLECT; xingyunlian=LUCKY;
          xishoudun=ABSORB; yunxuan=STUN; zhongdu=POISON
        PetSkillInfoUI: study=LEARN; reset=RESET; skillSelect=SELECT; skillSelected=SELECTED; suo=LOCKED
        LingxiBeidouAtlas: Linking=LINKING; c=LINK; countdown=COUNTDOWN; locked=LOCKED; unlocked=UNLOCKED
        PetMixAtlas: chose=SELECT; btn_mix=MIX; newPet=NEW PET; mix=MIX
        PetPropertyAtlas: max=MAX; upgrade=UP
        MapScenesViewAtlas: return=RETURN; myPosition=MY POS; selfPos=HERE
        QuestionUIAtlas: right-answer=CORRECT
        TooltipAtlas: selected=SEL
        PremiusUIAltas: unKnowItem=???
        """;

    /// <summary>
    /// Keyed by "atlas/sprite", case-sensitive, since one sprite name can say different things:
    /// "LoadingUIAtlas/startButton" is START, "LoginUIAtlas/startButton" is PLAY. Find builds its
    /// key the same way, so both must change together.
    /// </summary>
    static readonly Dictionary<string, Definition> ByPath = [];
    /// <summary>
    /// Keyed by the sprite's name alone, from whichever atlas lists it first. The order of atlases
    /// in the table therefore matters: "title" gives RANKS from GuildBattleUIAtlas, not JOURNAL,
    /// which comes later.
    /// </summary>
    static readonly Dictionary<string, string> ByName = [];

    /// <summary>
    /// Runs once, after all static field initializers, including Looks in the other part of the
    /// class, so FindLook can be called here. An exception in it makes the whole class unusable, so
    /// a malformed table entry breaks every lookup and not just its own.
    /// </summary>
    static I18nSpriteTextLocalizer()
    {
        // Lives outside the loop because an atlas may go on over several lines: those without a
        // name of their own belong to the last one named.
        var atlas = "";
        foreach (var line in Captions.Split('\n'))
        {
            // Takes off the indent of continued lines, and a carriage return if the source has
            // them. A name alone on its line would also lose the blank behind its colon and not be
            // recognized below, so its first entry must stand on the same line.
            var entries = line.AsSpan().Trim();
            // Colon and blank together mark an atlas name, so a caption on a continued line must
            // not contain them, or the text before them would be taken for a new atlas.
            if (entries.IndexOf(": ") is > 0 and var end)
            {
                // Copied into a string, as it has to outlast this line's span.
                atlas = entries[..end].ToString();
                // Skips the colon and the blank: in "Common: General=GEN" the colon is at 6, so
                // the entries begin at 8.
                entries = entries[(end + 2)..];
            }
            // Most lines end with a semicolon, which would otherwise leave an empty last entry
            // without an equals sign.
            foreach (var entry in entries.ToString().Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            {
                // Splits at the first equals sign: "BattleStart1=BATTLE" is cut at 12. Nothing
                // behind the sign is allowed and gives an empty caption, as for "zbg="; an entry
                // without the sign makes the slice throw.
                var (sprite, caption) = (entry[..entry.IndexOf('=')], entry[(entry.IndexOf('=') + 1)..]);
                // FindLook may return an instance that many pictures share, so "with" makes a copy
                // for the caption. "MainUIAtlas/payBtn" becomes TOP-UP with CropBottom and 0.28; a
                // picture without a look gets the defaults, HideSprite among them. A look whose
                // sprite has no entry in the table never gets here, which is why "zbg=" is listed
                // even without a caption.
                ByPath[atlas + "/" + sprite] = FindLook(atlas, sprite) with { Text = caption };
                // TryAdd keeps the first caption for a name, where the indexer above would let a
                // later one win.
                ByName.TryAdd(sprite, caption);
            }
        }
    }

    /// <param name="text">The caption in English, or "".</param>
    public static bool TryGetDefinitionText(string? atlasName, string? spriteName, out string text)
    {
        // Only null moves on to the next step, so a picture listed with an empty caption keeps it.
        // "Common/Starting" is not listed and gets STARTER by its name, from PetCellUIAtlas. The
        // name is replaced by "" when null, because a dictionary throws on a null key.
        text = Find(atlasName, spriteName)?.Text
            ?? (atlasName == SharedAtlas ? ByName.GetValueOrDefault(spriteName ?? "") : null)
            ?? "";
        // False covers both an unknown picture and a known one with an empty caption; Find tells
        // them apart. The text is not null in either case, so TakePicture can ignore the result.
        return text != "";
    }

    /// <summary>Null for a picture without text in it.</summary>
    public static Definition? Find(string? atlasName, string? spriteName) => ByPath.GetValueOrDefault(atlasName + "/" + spriteName);
}
