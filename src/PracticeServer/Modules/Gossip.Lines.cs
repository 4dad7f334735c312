namespace PracticeServer.Modules;

/// <content>What they have to say.</content>
[Spoken]
sealed partial class Gossip
{
    static readonly Tongue Chinese = new(
        [
            [(0, "西山昆仑有人一起采青灵草吗", null), (1, "刚采完回来，溪边那一片最多", null), (0, "多谢！", "e01")],
            [(2, "谁的墨尾狸会写字啊，我的只会在账本上踩脚印", "e07"), (0, "喂点蟠桃，心情好了自己就写了", null), (2, "它写了个“饿”", "e06")],
            [(1, "延维塔三十层，来个会治疗的", null), (2, "荷盖蛙行不行，会回春", null), (1, "来来来，就等你了", "e02")],
            [(0, "今天的星图残卷又没找全，捉灯蛾捉得我眼睛都花了", "e12"), (1, "戌时以后再去，灯蛾都停在老槐树上", null)],
            [(2, "收三级蓝宝石两颗，价钱好说", null), (1, "我有一颗，晚点茶馆见", "e14")],
            [(1, "新来的朋友先去村口找柏翁，他备了行囊", null), (0, "顺便问问他桥是谁修的，能听半个时辰", "e10")],
            [(0, "有没有人看见我的梅角羊，白的，左边角上系着红绳", null), (2, "在茶园，正在吃别人家的茶", "e09"), (0, "完了完了，我这就去赔礼", "e07")],
            [(2, "下雨天的瀑布真好看，路过的都停一停吧，什么都不做也行", "e13")],
        ],
        [
            ("你好", "你好呀，刚来青溪村吗？"),
            ("在吗", "在的，正在溪边喂妖灵。"),
            ("组队", "好啊，我在石桥边等你。"),
            ("哪里", "出了村口往西，过了石桥就能看见。"),
            ("怎么", "先跟着左边的任务走，走着走着就会了。"),
            ("多少", "货担那里有价，比茶馆便宜一点。"),
            ("谢", "客气什么，都是契印师。"),
            ("再见", "慢走，有空常来青溪。"),
        ],
        ["哈哈，有道理。", "等我一下，妖灵又跑了。", "这个我也在琢磨。", "嗯，回头茶馆里细说。"],
        "今晚八点，青溪村口放河灯，各位契印师不见不散。",
        "，");

    static readonly Tongue English = new(
        [
            [(0, "Anyone up for gathering dewgrass at Kunlun?", null), (1, "Just back from there. Most of them grow by the brook", null), (0, "Thanks!", "e01")],
            [(2, "Whose Inktail Fox can write? Mine only leaves paw prints on my ledger", "e07"), (0, "Feed it a peach. In a good mood it writes by itself", null), (2, "It wrote \"hungry\"", "e06")],
            [(1, "Tower, floor 30, need a healer", null), (2, "Would a Lotus Frog do? It heals", null), (1, "Come on in, we only waited for you", "e02")],
            [(0, "Still no luck with the star chart, and my eyes hurt from chasing lamp moths", "e12"), (1, "Go after dusk. They all sit on the old locust tree", null)],
            [(2, "Buying two of Sapphire III, name your price", null), (1, "I have one. See you at the tea house", "e14")],
            [(1, "New here? See Old Bo at the village gate first, he has a pack for you", null), (0, "Ask him who built the bridge. He can go on for an hour", "e10")],
            [(0, "Has anyone seen my Plum Lamb? White, a red string on its left horn", null), (2, "In the tea garden, eating somebody's tea", "e09"), (0, "Oh no. I'm off to say sorry", "e07")],
            [(2, "The waterfall is lovely in the rain. Stop there for a while, even if only to look", "e13")],
        ],
        [
            ("hello", "Hello! New in the village?"),
            ("anyone", "Yes, down by the brook, feeding my pets."),
            ("team", "Sure, I'll wait for you at the stone bridge."),
            ("where", "Leave the village to the west. You can see it from the stone bridge."),
            ("how do", "Just follow the missions on the left. You'll pick it up on the way."),
            ("thank", "Don't mention it."),
            ("bye", "Take care, and come again."),
        ],
        ["Haha, true.", "One moment, my pet has run off again.", "I've been wondering about that, too.", "Let's talk about it over tea."],
        "River lanterns tonight at eight, at the village gate. See you all there.",
        ": ");

    /// <param name="Talks">Whole talks, as many in each tongue: who of them says what, and the emoji behind it.</param>
    /// <param name="Answers">The first word that fits decides.</param>
    /// <param name="Others">For whatever has no answer of its own.</param>
    /// <param name="News">Runs across everybody's screen.</param>
    /// <param name="Comma">Behind the name of the one who is spoken to.</param>
    sealed record Tongue((int Who, string Text, string? Emoji)[][] Talks, (string Word, string Answer)[] Answers, string[] Others, string News, string Comma);
}
