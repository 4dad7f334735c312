using Game.Assets;
using Game.Model;
using Game.World;

namespace Game.Features.Activities;

/// <summary>A dungeon in one of its three difficulties.</summary>
/// <param name="Type">Of the CopyDifficultyType_.</param>
readonly record struct CopyDifficulty(Copy Copy, int Type)
{
    public int MinGrade => Of(Copy.minGrade, Copy.minHardGrade, Copy.minHellGrade);

    /// <summary>Energy for one visit.</summary>
    public int Point => Of(Copy.easyPoint, Copy.hardPoint, Copy.hellPoint);

    public List<int> Showcase => Of(Copy.easyItemIdShowcase, Copy.hardItemIdShowcase, Copy.hellItemIdShowcase);

    /// <summary>Its scenes, one behind the other; none where all of it is a single battle.</summary>
    public List<int> Layers => Of(Copy.easy, Copy.hard, Copy.hell);

    /// <summary>Of the place where it begins. Where there is only a battle, nobody can say what the place looks like: a mirror.</summary>
    public Texture? Painting => Layers is [var first, ..]
        ? SceneChangeEffect.PaintingOf(DataCache.getDtoByCls<SceneMap>(first))
        : ResourceLoader.Load<Texture>("Textures/Copy/mirror");

    /// <summary>The gates between them, by their ids.</summary>
    public List<int> Gates => Of(Copy.easyTeleport, Copy.hardTeleport, Copy.hellTeleport);

    /// <summary>The monsters that nobody gets past, by their ids.</summary>
    public List<int> Guards => Of(Copy.passPets, Copy.hardPassPets, Copy.hellPassPets);

    public bool IsGradeEnough => PlayerModel.Instance.GetPlayerGrade() >= MinGrade;

    public bool IsPointEnough => PlayerModel.Instance.GetWealth().point >= Point;

    /// <summary>The dungeon's name, with a word for the harder ways through it.</summary>
    public string Name => I18nMessagesManager.gettext(Copy.name) + Of("", $"[ff7f00]({I18nMessagesManager.gettext("困难")})[-]", $"[c080e0]({I18nMessagesManager.gettext("地狱")})[-]");

    T Of<T>(T easy, T hard, T hell) => Type switch { Copy.CopyDifficultyType_Hard => hard, Copy.CopyDifficultyType_Hell => hell, _ => easy };
}
