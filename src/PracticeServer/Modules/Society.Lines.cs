/*
 * Supplies the words of the simulated players: one Tongue in Chinese and one in English, both
 * built once when Society is first used. Populate takes the names from whichever Tongue has a
 * person that the world already knows, English first, and otherwise from Speech, which follows the
 * server's language. All other texts are read through Speech at the moment of writing, so people
 * with Chinese names may answer in English. BuildUp deals out guilds and sends the Letters only in
 * a new world, where names and texts come from the same Tongue and each sender can therefore be
 * found by name.
 */
using System.Runtime.InteropServices;

namespace PracticeServer.Modules;

/// <content>What they are called, and what they write.</content>
[Spoken]
sealed partial class Society
{
    /// <summary>Somebody on the lands or in a well-known story has this name already. Worlds that began with a second one keep him.</summary>
    static readonly string[] Taken = ["宋砚", "萧蘅"];

    /// <summary>
    /// Eleven surnames times ten given names make 110 people. The three writers are among these
    /// combinations and are named again so that Mixed can give them fixed places. A new world has
    /// only 108, because Populate skips the two names in Taken. Girls holds endings, here five of
    /// the ten given names: 欧阳月白 ends with 月白 and becomes a girl, 林归舟 matches none and becomes a
    /// boy. Whoever changes a name makes older worlds get a new person for it, since people are
    /// found again by the account that Folk.AccountOf derives from the name.
    /// </summary>
    static readonly Tongue Chinese = new(
        Mixed(from surname in (string[])["林", "谢", "程", "陆", "裴", "温", "秦", "宋", "萧", "欧阳", "慕容"]
              from name in (string[])["知秋", "青禾", "砚", "暮雪", "怀瑾", "寻", "月白", "归舟", "见山", "蘅"]
              select surname + name, "林知秋", "谢暮雪", "欧阳月白"),
        ["知秋", "青禾", "暮雪", "月白", "蘅"],
        [
            "听松", "云阶", "镇灵", "山海", "踏歌", "浮生", "万卷", "青衫", "渡口", "长风", "百草", "观星",
            "竹里", "花阴", "铁马", "归鸿", "千里", "采薇", "一苇", "QINGXI", "星河", "烟雨", "行舟",
        ],
        "欢迎来到{0}帮。",
        "青溪",
        "帮战每半小时一场，圣树每天都口渴。新来的朋友先给它浇一瓢水，浇树根，别浇槐伯的鞋。青溪不涸，山河同行！",
        [
            ("林知秋", "好友信件", "上次说的听松林，我又去了一趟。雾薄的时候，能看见三棵树那么远。那只鹿还在原来的地方。"),
            ("谢暮雪", "帮战", "上一场帮战真热闹！我带治疗，你带那只会喷火的。我的眉毛，今天总算长齐了。"),
            ("欧阳月白", "好友信件", "云中谁寄锦书来？是我。\n\n这几日在云阶茶山帮婆婆采茶，学会了辨认明前的芽尖。山上的夜很静，能听见瀑布底下灵鲤翻身的声音。"
                + "我把新采的茶托行商带下山了。他说走到半路，茶香先到了茶馆。\n\n另外，你上次问的进化材料，斗阵商店里就有，拿凌云签去换。"
                + "输了也别急，我头三天连门都没摸着。\n\n听说翻过第三座山，就能闻到海上盐的味道。我翻了两座，闻到的是人家晾的咸鱼。\n\n纸短情长，先写到这里。妖灵们都好，勿念。"),
        ],
        "回复:",
        [
            "来信收到。我念给妖灵听了。它把信吃了。",
            "正在延维塔下打坐，回信迟了，见谅。腿麻了，是爬着来寄的。",
            "哈哈，好！我笑得太响，檐下的燕子都探出头来看。",
            "多谢挂念。最近在攒升星石，晚上数一遍，早上再数一遍，还是那么多。",
        ],
        [
            "总在村里遇见你，不如交个朋友？",
            "你的妖灵冲我的点了点头，它们好像已经认识了。我们呢？",
            "我在桥上数鸭子，你一走过，我就数乱了。赔我一个朋友吧。",
            "茶馆里都说你人不错，我想认识认识。",
            "我迷路的时候，你正好走在前面。谢谢你，交个朋友吧。",
        ],
        ("抱歉", "你的邀请我收到了。只是我一向独来独往，江湖路远，有缘再会。"));

    /// <summary>
    /// These names are used in the order in which they stand here, without Mixed, and in a new
    /// world each person draws from the seeded dice in turn, so moving a name changes what many of
    /// them get. Names must leave at least 63 people: 26 comrades, one founder for each of the 23
    /// guilds and 14 loners; with fewer, BuildUp would run past the end of its list. Befriend
    /// reaches for the eighth foreign guild, so Guilds may not shrink below eight. Girls repeats
    /// whole names, and each sender in Letters must also stand in Names.
    /// </summary>
    static readonly Tongue English = new(
        [
            "Acorn", "Alder", "Amber", "Badger", "Basil", "Beech", "Berry", "Birch", "Bramble", "Breeze", "Brook", "Bryony", "Canary", "Cinder",
            "Clay", "Clover", "Comet", "Coral", "Cricket", "Crumb", "Daisy", "Dapple", "Dewdrop", "Dove", "Drift", "Dusk", "Egret", "Elder",
            "Elm", "Fable", "Falcon", "Fennel", "Finch", "Flora", "Frost", "Garnet", "Ginger", "Gull", "Hawk", "Heath", "Heron", "Holly",
            "Honey", "Inky", "Ivy", "Jade", "Juniper", "Kestrel", "Lantern", "Laurel", "Lichen", "Lilac", "Magpie", "Mallow", "Marigold",
            "Meadow", "Minnow", "Mint", "Misty", "Mossy", "Myrtle", "Nettle", "Nutmeg", "Olive", "Opal", "Orchid", "Oriole", "Osprey", "Otter",
            "Pansy", "Pearl", "Pebble", "Pepper", "Petal", "Pine", "Pippin", "Plover", "Poppy", "Quill", "Quince", "Raven", "Rill", "Rook",
            "Rosemary", "Rush", "Saffron", "Sorrel", "Sparrow", "Spruce", "Starling", "Swift", "Tansy", "Teasel", "Thistle", "Thyme", "Tulip",
            "Violet", "Walnut", "Wisp", "Yarrow", "Zinnia", "Cobble", "Dawn", "Ferret", "Hare", "Jay", "Linnet", "Peony", "Snowdrop", "Toad",
        ],
        [
            "Amber", "Berry", "Breeze", "Bryony", "Canary", "Cinder", "Clover", "Coral", "Daisy", "Dapple", "Dawn", "Dewdrop", "Dove", "Fable",
            "Flora", "Garnet", "Ginger", "Holly", "Honey", "Ivy", "Jade", "Juniper", "Lilac", "Linnet", "Mallow", "Marigold", "Meadow", "Mint",
            "Misty", "Myrtle", "Olive", "Opal", "Orchid", "Pansy", "Pearl", "Peony", "Petal", "Poppy", "Rill", "Rosemary", "Saffron", "Snowdrop",
            "Tansy", "Tulip", "Violet", "Wisp", "Zinnia",
        ],
        [
            "PineHall", "CloudTea", "Wardens", "Seahills", "Singers", "Dawdlers", "Bookworm", "Bluecoat", "Ferrymen", "Longwind", "Herbhall",
            "Stargaze", "Bamboo", "Snoozers", "Iceriver", "Geese", "Farflung", "Fernfolk", "Reedboat", "QINGXI", "Starlit", "Rainmist", "Drifters",
        ],
        "Welcome to {0}.",
        "Brookies",
        "We fight every half hour. New? Water the tree first, and mind Uncle Ash's shoes. The brook runs on!",
        [
            ("Acorn", "The deer", "I went back to the pine wood that I told you about. When the fog is thin you can see three trees ahead, and the deer still stands where it stood."),
            ("Cinder", "Guild war", "What a fight that was! I brought a healer, you brought the one that spits fire. Today my eyebrows are whole again."),
            ("Violet", "From the tea hill", "Who sends a letter from the clouds? I do.\n\nI've been helping Granny to pick tea, and now I can tell the first buds of spring from all others. "
                + "The nights up here are so quiet that you can hear the carp turn over below the waterfall. I've sent some of the new tea down with the pedlar. "
                + "He says the tea house could smell it before he was there.\n\nYou asked what pets need to evolve. The arena's shop has it, for cloud lots. "
                + "Don't mind losing, I lost for three days on end.\n\nThey say you can smell the salt of the sea behind the third hill. I've crossed two, and smelled somebody's dried fish."
                + "\n\nThe paper is too short for the rest. All pets are well."),
        ],
        "Re: ",
        [
            "Got your letter. I read it to my pet. It ate it.",
            "Sorry for the late answer, I was deep in thought below the tower. My legs fell asleep, so I crawled to the post.",
            "Haha, good! I laughed so loudly that the swallows looked out of their nest.",
            "Kind of you to ask. I'm saving Star Stones. I count them at night and again in the morning. There are never more.",
        ],
        [
            "I keep meeting you in the village. Shall we be friends?",
            "Your pet nodded at mine. I think they know each other already. What about us?",
            "I was counting ducks on the bridge, you walked by, and I lost count. You owe me a friend.",
            "They speak well of you at the tea house. I'd like to know you.",
            "I was lost, and you walked ahead of me. Thank you. Shall we be friends?",
        ],
        ("Sorry", "Thank you for asking. But I have always walked alone. Perhaps we'll meet on the road."));

    /// <summary>In the same order in every world, with the collector's pen friends among his friends.</summary>
    static string[] Mixed(IEnumerable<string> people, params string[] writers)
    {
        // The writers come out first, or they would be in the list twice once they are inserted
        // below. Except also drops duplicates, so each name stays unique, as the accounts made
        // from them need. For the Chinese names 107 of 110 remain.
        var names = people.Except(writers).ToList();
        // The fixed seed gives the same order at each start. The span looks straight into the
        // list's own storage, so the shuffle changes the list itself; it must be finished before
        // the inserts, which may move that storage.
        new Random(1).Shuffle(CollectionsMarshal.AsSpan(names));
        // Three writers land at 0, 5 and 10, and Befriend makes friends of those whose place is a
        // multiple of CloseFriends. Going upwards matters: an insert pushes back only what lies
        // behind it, so writers already placed stay where they are. Insert throws when the place
        // is beyond the end, so the third writer needs at least ten names in the list by then.
        for (var i = 0; i < writers.Length; i++)
            names.Insert(i * CloseFriends, writers[i]);
        return [.. names];
    }

    /// <param name="Names">Comrades of the collector first, those without a guild last.</param>
    /// <param name="Girls">How the names of girls end.</param>
    /// <param name="Guilds">As players may write them: up to four characters or eight letters. Titles put 帮 behind the Chinese ones.</param>
    /// <param name="Welcome">What a guild's notice says, with the guild's name.</param>
    /// <param name="Letters">Lie in the collector's box from the beginning.</param>
    /// <param name="Answer">Before the subject of a letter that is answered.</param>
    /// <param name="Requests">From those who would like to be a friend.</param>
    /// <param name="Excuse">For whoever won't be a friend.</param>
    sealed record Tongue(string[] Names, string[] Girls, string[] Guilds, string Welcome, string CollectorsGuild, string CollectorsNotice,
        (string Sender, string Subject, string Body)[] Letters, string Answer, string[] Replies, string[] Requests, (string Subject, string Body) Excuse);
}
