/*
 * Holds the chat lines for the server's own people in two languages, one Tongue each, and the
 * record that gives them their shape. Speech picks the Tongue by the server's language whenever
 * something is to be said. Talk plays a whole entry of Talks, its lines five seconds apart, while
 * Listen searches Answers for a word in what a player wrote and falls back on a random entry of
 * Others. Talks are picked by a number drawn for the Chinese list, so both lists need the same
 * length; Answers and Others may differ.
 */
namespace PracticeServer.Modules;

/// <content>What they have to say.</content>
[Spoken]
sealed partial class Gossip
{
    /// <summary>
    /// The number before each line is a part in the talk, not a fixed person: it is taken modulo
    /// the count of people, so 0, 1 and 2 are three speakers only if there are at least three. The
    /// order of the answers matters, since the first word found in the message wins: "你好，去哪里组队"
    /// gets the answer to "你好", though "组队" and "哪里" fit as well.
    /// </summary>
    static readonly Tongue Chinese = new(
        [
            [(0, "云阶茶山有人一起采青灵草吗", null), (1, "刚采完回来，西边茶垄那一片最多", null), (0, "多谢！", "e01")],
            [(2, "谁的墨尾狸会写字啊，我的只会在账本上踩脚印", "e07"), (0, "喂点灵兽粮，心情好了自己就写了", null), (2, "它写了个“饿”", "e06")],
            [(1, "延维塔那一层，我怎么也上不去", null), (2, "带上荷盖蛙，它会回春", null), (1, "上去了！多谢", "e02")],
            [(0, "岁阴又把我的帽子吹跑了，我才挠了它一下", "e12"), (1, "一人挠一下，它就倒了。下回我也去", null)],
            [(2, "攒了三颗小蓝宝石，怎么变成大的", null), (1, "打开强化里的“合成”，三颗并一颗", "e14")],
            [(1, "新来的朋友先去客栈前找柏翁，他知道该从哪里开始", null), (0, "别问他桥是谁修的，我上回听到天黑", "e10")],
            [(0, "有没有人看见我的梅角羊，白的，左边角上系着红绳", null), (2, "在茶园，正在吃别人家的茶", "e09"), (0, "完了完了，我这就去赔礼", "e07")],
            [(2, "下雨天的瀑布真好看，路过的都停一停吧，什么都不做也行", "e13")],
        ],
        [
            ("你好", "你好呀，刚来青溪村吗？"),
            ("在吗", "在的，正在溪边喂妖灵。"),
            ("组队", "帮会里人最多。找老岳看看名录吧。"),
            ("哪里", "打开地图的“此地”，点一下名字，脚自己认得路。"),
            ("怎么", "先跟着左边的任务走，走着走着就会了。"),
            ("多少", "货担上都标着价，跟茶馆一个样。"),
            ("谢", "客气什么，都是契印师。"),
            ("再见", "慢走，有空常来青溪。"),
        ],
        ["哈哈，有道理。", "妖灵又跑了，我边追边想。", "这个我也在琢磨。", "我问了妖灵，它也不晓得。"],
        "老篙把渡口的灯数了一遍，一盏不少。灯蛾说，它没来过。",
        "，");

    /// <summary>
    /// Words are looked for anywhere in the message and without regard to case, so "thank" also
    /// catches "Thanks". "Is anyone in a team?" gets the answer to "anyone", which stands before
    /// "team". A message with one of these words is answered even without a question mark, so a
    /// very common word here would make the people reply to nearly everything.
    /// </summary>
    static readonly Tongue English = new(
        [
            [(0, "Anyone up for gathering dewgrass on Cloud Tea Hill?", null), (1, "Just back from there. Most of them grow beside the tea in the west", null), (0, "Thanks!", "e01")],
            [(2, "Whose Inktail Fox can write? Mine only leaves paw prints on my ledger", "e07"), (0, "Feed it a pet biscuit. In a good mood it writes by itself", null), (2, "It wrote \"hungry\"", "e06")],
            [(1, "I have been stuck in the Tower for days. Any ideas?", null), (2, "Take a Lotus Frog. It heals", null), (1, "I'm up! Thanks", "e02")],
            [(0, "Old Gloom blew my hat off again, and I had only scratched it", "e12"), (1, "If everybody scratches it, it falls. I'll come along next time", null)],
            [(2, "Three small sapphires. How do I get a big one?", null), (1, "Open the Forge, then Mix. Three make one", "e14")],
            [(1, "New here? See Old Bo by the inn first, he knows where to begin", null), (0, "Don't ask him who built the bridge. When he was done, it was dark", "e10")],
            [(0, "Has anyone seen my Plum Lamb? White, a red string on its left horn", null), (2, "In the tea garden, eating somebody's tea", "e09"), (0, "Oh no. I'm off to say sorry", "e07")],
            [(2, "The waterfall is lovely in the rain. Stop there for a while, even if only to look", "e13")],
        ],
        [
            ("hello", "Hello! New in the village?"),
            ("anyone", "Yes, down by the brook, feeding my pets."),
            ("team", "Guilds have the most people. Old Yue keeps the list of them."),
            ("where", "Open the map, then Here, and click a name. Your feet know the way."),
            ("how do", "Just follow the missions on the left. You'll pick it up on the way."),
            ("thank", "Don't mention it."),
            ("bye", "Take care, and come again."),
        ],
        ["Haha, true.", "My pet has run off again. I'm thinking while I run.", "I've been wondering about that, too.", "I asked my pet. It doesn't know either."],
        "Old Pole has counted the ferry's lamps: all there. The moth says it was never near them.",
        ": ");

    /// <param name="Talks">Whole talks, as many in each tongue: who of them says what, and the emoji behind it.</param>
    /// <param name="Answers">The first word that fits decides.</param>
    /// <param name="Others">For whatever has no answer of its own.</param>
    /// <param name="News">Runs across everybody's screen.</param>
    /// <param name="Comma">Behind the name of the one who is spoken to.</param>
    sealed record Tongue((int Who, string Text, string? Emoji)[][] Talks, (string Word, string Answer)[] Answers, string[] Others, string News, string Comma);
}
