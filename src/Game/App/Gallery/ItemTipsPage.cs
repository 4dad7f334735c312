/*
 * Writes the descriptions of a sword, a dress and a gem into three labels, each over its own
 * plate. Fill first sets the tables and the player, since the items refer to properties, a star
 * and a pet by id. Each item then goes through Describe to ItemTipManager, which is handed the
 * label to write in.
 */
using Game.Goods;
using Game.Model;
using Game.Net;

namespace Game.App.Gallery;

/// <summary>What the game tells about items of several kinds, with as much as there can be to tell.</summary>
sealed class ItemTipsPage() : FilePage("Item tips")
{
    /// <summary>
    /// Each label starts 190 to the left of its plate's position: -480 - 190 is -670, and 480 - 190
    /// is 290. A plate that is moved needs its label moved with it.
    /// </summary>
    protected override string Xml => """
        <node name="ItemTips">
          <use name="1" at="-480,0" template="Prefabs/ui/Tip" size="440,800"/>
          <label name="Sword" at="-670,370" pivot="TopLeft" style="body" size="20" width="390"/>
          <use name="2" at="0,0" template="Prefabs/ui/Tip" size="440,800"/>
          <label name="Clothes" at="-190,370" pivot="TopLeft" style="body" size="20" width="390"/>
          <use name="3" at="480,0" template="Prefabs/ui/Tip" size="440,800"/>
          <label name="Gem" at="290,370" pivot="TopLeft" style="body" size="20" width="390"/>
        </node>
        """;

    protected override void Fill(SceneObject page)
    {
        QVProperty attack = new() { id = 1, name = "物攻" }, critical = new() { id = 2, name = "物理暴击", percent = true };
        var star = new EquipmentStar { id = 9, factor = 24000, fixValue = 12 };
        // Three tables come of the four rows, as both properties share a type.
        DataCache.setup(new object[] { attack, critical, star, new Pet { id = 11, name = "墨尾狸" } }
            .GroupBy(static row => row.GetType()).ToDictionary(static table => table.Key.FullName!, static table => new DataList { items = [.. table] }));
        // Grade 60 is below the sword's levelLowerLimit of 65, so the tip is made for a player who
        // doesn't yet reach it.
        PlayerModel.Instance.UpdateDto(new QVPlayerDto { id = "1", grade = 60, wealth = new() });
        // Arrays with the same prefix go together by position: property 1 has effect 480 and
        // property 2 has 900. The suit pairs needCount 2 with property 1 and needCount 4 with
        // property 2. The collectionPet "11" is the id of the Pet row above.
        var sword = new Equipment
        {
            name = "赤霄·照夜霜",
            quality = 5,
            partType = "0",
            levelLowerLimit = 65,
            extraCount = 3,
            mainPropertyId = [1, 2],
            mainPropertyEffect = [480, 900],
            factor1 = [1.01, 1],
            factor2 = [0, 0],
            factor3 = [1, 1],
            ignoreStarId = [],
            rankType = Equipment.RankType_Artifact,
            collectionPet = "11",
            collectionRace = "",
            power = 36,
            agility = 18,
            increaseGrade = [1, 2],
            suit = new Suit { name = "七星", needCount = [2, 4], propertyId = [1, 2], propertyEffect = [120, 1] },
            description = "剑出如虹，夜行千里而不迷其途。",
            salePrice = 12000,
        };
        // The star is given both by id and as an object. Two holes with an empty gem list leave
        // both holes unfilled.
        var worn = new EquipmentDto { equipment = sword, equipmentExtraDto = new() { nimbus = 65, starId = 9, star = star, holeCount = 2, embedGemList = [], extraPropertyList = [] } };
        // The pet wears the same sword twice; counted plainly, that reaches the suit's needCount
        // of 2 but not of 4.
        Describe(page, "Sword", new() { item = sword, extra = worn }, new PetDto { name = "墨尾狸", equipmentDtos = [worn, worn] });
        var dress = new Dress { part = 1, sex = 1, mainPropertyId = [1], mainPropertyValue = [40], factor1 = [1.02f], factor2 = [0] };
        // Runs out 5,400,000 milliseconds from now, which is ninety minutes.
        Describe(page, "Clothes", new()
        {
            item = new DressProp { name = "云中谁寄锦书来", itemType = QVItem.ItemType_Dress, quality = 4, dress = dress, description = "山海契印师的礼服。", salePrice = -1 },
            expireAt = SystemTimeManager.time + 90 * 60_000,
        });
        Describe(page, "Gem", new()
        {
            item = new Gem { name = "七级破军石", itemType = QVItem.ItemType_Gem, quality = 6, maxOverlay = 99, mainPropertyId = 2, mainPropertyEffect = 1250, description = "镶嵌后提高暴击。", salePrice = 800 },
        });
    }

    /// <summary>
    /// The pet is given for the sword alone; the clothes and the gem are described with null.
    /// </summary>
    static void Describe(SceneObject page, string label, PackItemDto item, PetDto? pet = null) =>
        ItemTipManager.Instance.showItem(item, page.FindChild(label)!.Get<Label>()!, pet);
}
