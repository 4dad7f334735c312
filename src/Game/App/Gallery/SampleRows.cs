/*
 * Keeps a small set of rows that stands in for the game's tables, so that pages can show pets and
 * prizes without a running game. The rows refer to each other by id, as the tables do. A page
 * calls Prepare before it opens a window; that sorts the rows into tables by type, hands them to
 * DataCache and gives PlayerModel a player. The pets and items are shared objects, so a change
 * made to one is seen by later pages too.
 */
using Game.Model;

namespace Game.App.Gallery;

/// <summary>Some pets and items of the tables, for pages that show what the player gets.</summary>
static class SampleRows
{
    /// <summary>
    /// Its race, tricks and skill series are ids of rows in Prepare; a new id here needs a row
    /// there.
    /// </summary>
    public static readonly Pet Fox = new()
    {
        id = 1001,
        name = "墨尾狸",
        style = "1001",
        raceId = 1,
        level = 6,
        population = 1,
        type = Pet.PetType_Magic,
        pact = 5,
        scale = 10000,
        trickId = [1, 2],
        skillSeriesId = [1, 2, 3],
    };

    /// <summary>
    /// Has more tricks and skills than the fox, and is the one with a cultivation, whose row 7 is
    /// in Prepare.
    /// </summary>
    public static readonly Pet Deer = new()
    {
        id = 1010,
        name = "弦月照影鹿",
        style = "1010",
        raceId = 1,
        variety = Pet.VarietyType_God,
        initCultivationId = 7,
        population = 3,
        type = Pet.PetType_Phy,
        pact = 120,
        scale = 10000,
        trickId = [1, 2, 3],
        skillSeriesId = [1, 2, 3, 4],
    };

    /// <summary>
    /// Must stay below Fox and Deer: static fields are set from top to bottom, and above them the
    /// array would hold two nulls.
    /// </summary>
    public static readonly Pet[] Pets =
    [
        Fox, Deer,
        new() { id = 1003, name = "蕈山熊", style = "1003", raceId = 1, level = 3, population = 2, type = Pet.PetType_Phy, scale = 10000 },
        new() { id = 1006, name = "梅角羊", style = "1006", raceId = 3, level = 5, population = 2, type = Pet.PetType_General, scale = 10000 },
        new() { id = 1002, name = "荷盖蛙", style = "1002", raceId = 2, level = 1, population = 1, type = Pet.PetType_Magic, scale = 10000 },
    ];

    /// <summary>
    /// The order counts, as pages take from the front: the prizes use the first five, the draw of
    /// ten the first three.
    /// </summary>
    public static readonly Props[] Items =
    [
        new() { id = 24001, name = "玉露葫芦", icon = "6003", quality = 2 },
        new() { id = 24002, name = "召灵符", icon = "6004", quality = 5 },
        new() { id = 24003, name = "云纹玉佩", icon = "6005", quality = 4 },
        new() { id = 24004, name = "九转妖灵经验丹", icon = "6007", quality = 6 },
        new() { id = 24005, name = "蟠桃", icon = "6010", quality = 3 },
        new() { id = 24011, name = "复活石", icon = "6012", quality = 3, buyPrice = 50 },
    ];

    /// <summary>
    /// Further rows are sorted in by their own type, next to the fixed ones. They must not be null,
    /// since the type is read from the object.
    /// </summary>
    public static void Prepare(params object[] more)
    {
        object[] rows =
        [
            new Race { id = 1, name = "兽族" }, new Race { id = 2, name = "羽族" }, new Race { id = 3, name = "鳞族" },
            new Cultivation { id = 7, name = "天仙初期", level = 1, icon = "star" },
            new Trick { id = 1, name = "闪避" }, new Trick { id = 2, name = "反击之势" }, new Trick { id = 3, name = "生生不息" },
            new SkillSeries { id = 1, name = "风火连环" }, new SkillSeries { id = 2, name = "惊雷" }, new SkillSeries { id = 3, name = "霜华满天" }, new SkillSeries { id = 4, name = "磐石守护" },
            .. Pets, .. more,
        ];
        // One table for each exact type, under its full name: the three Race rows become one list,
        // the five pets another.
        var tables = rows.GroupBy(static row => row.GetType()).ToDictionary(static table => table.Key.FullName!, static table => new DataList { items = [.. table] });
        // Props and virtual items belong together in this table, but grouping by type would part
        // them, so it is put together by hand. Props passed in through "more" therefore get a
        // table of their own and do not come here.
        tables[typeof(GeneralItem).FullName!] = new DataList
        {
            items =
            [
                .. Items, new QVVirtualItem { id = 2, name = "铜贝", icon = "silver" }, new QVVirtualItem { id = 4, name = "人物经验", icon = "exp" },
                new QVVirtualItem { id = 5, name = "宠物经验", icon = "exp" },
            ],
        };
        DataCache.setup(tables);
        PlayerModel.Instance.UpdateDto(new QVPlayerDto { id = "1", nickname = "云中谁寄锦书来", grade = 66, wealth = new() { gold = 3280, pact = 500 }, configDto = new() });
    }
}
