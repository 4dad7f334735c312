namespace PracticeServer.Modules;

/// <summary>A player of another server, with the species that he fights with.</summary>
sealed record Rival(ShortQVPlayerDto Record, int Score, int[] Pets);

/// <summary>Those whom players meet in the battles across servers.</summary>
[Spoken]
sealed class Rivals
{
    const int BestScore = 2500, Gap = 25, FirstId = 90001, Close = 6, Team = 3;

    static readonly (string[] First, string[] Second)
        Chinese = (["燕", "霍", "柳", "凤", "墨", "冷", "闻人", "司空"], ["无涯", "惊鸿", "枕石", "照影", "长歌", "踏雪", "听涛"]),
        English = (["Red", "Dusk", "Iron", "Ash", "Snow", "Wild", "Lone", "Fern"], ["wing", "fang", "song", "blade", "step", "leaf", "wind"]);

    /// <summary>From the best on.</summary>
    public List<Rival> All { get; } = [];

    /// <param name="species">Those with which they fight. Three of them have to stand in a row.</param>
    public Rivals(bool isEnglish, List<int> species)
    {
        var (firsts, seconds) = isEnglish ? English : Chinese;
        var dice = new Random(5);
        string[] names = [.. firsts.SelectMany(first => seconds.Select(second => first + second))];
        dice.Shuffle(names);
        foreach (var (place, name) in names.Index())
            All.Add(new(
                new() { id = (FirstId + place).ToString(CultureInfo.InvariantCulture), nickname = name, grade = 60 - place / 2, gender = place % 2 },
                BestScore - place * Gap,
                [.. Enumerable.Range(0, Team).Select(_ => dice.Pick(species))]));
    }

    /// <summary>Somebody of about that score.</summary>
    public Rival Near(int score, Random dice) => All.OrderBy(rival => Math.Abs(rival.Score - score)).ElementAt(dice.Next(Close));
}
