/*
 * Adds the artifact part of an equipment tip; initUI calls addArtifact for pieces of artifact
 * rank. The names of the favoured races and pets are joined first, and whether the wearer is among
 * them decides isAwake. That flag then colours the heading, the attributes and the trick line:
 * green when awake, otherwise red for the heading's names and grey for the rest.
 */
namespace Game.Goods;

/// <content>Artifacts, which show their power only on certain pets.</content>
sealed partial class EquipmentTipGroup
{
    const string Green = "00FF00";

    /// <param name="wearer">Null for a piece that no pet wears.</param>
    void addArtifact(Equipment equip, PetDto? wearer)
    {
        var races = NamesOf<Race>(equip.collectionRace, static race => I18nMessagesManager.gettext(race.name));
        var pets = NamesOf<Pet>(equip.collectionPet, static pet => I18nMessagesManager.gettext(pet.name));
        // Ids that the cache doesn't know leave no name, so a list of only such ids counts as
        // empty here.
        if (races == "" && pets == "")
        {
            if (wearer is null)
                addTrick(equip, isAwake: false);
            return;
        }
        // Named pets take precedence: once there are any, the wearer's race is not asked. Both
        // sides are compared as translated names, so they must go through the same gettext call.
        var isAwake = wearer is not null && (pets != ""
            ? pets.Contains(I18nMessagesManager.gettext(wearer.name), StringComparison.Ordinal)
            : wearer.race is { } race && races.Contains(I18nMessagesManager.gettext(race.name), StringComparison.Ordinal));
        var (forRaces, forPets) = (Texts.toText(Translate("{} 有效"), races), Texts.toText(Translate("({} )有效"), pets));
        // The text for pets has its own brackets, the one for races gets them only when it stands
        // alone.
        var whom = races == "" ? forPets : pets == "" ? $"({forRaces})" : $"{forRaces} {forPets}";
        addRichText(Translate("神器属性 "), Heading, whom, isAwake ? Green : Red);
        AddAttributes(equip, isAwake ? Green : Grey);
        // Left out only for a worn piece that names both races and pets.
        if (wearer is null || races == "" || pets == "")
            addTrick(equip, isAwake);
    }

    void AddAttributes(Equipment equip, string colour)
    {
        Add("力量", equip.power);
        Add("敏捷", equip.agility);
        Add("智力", equip.intelligence);
        Add("耐力", equip.endurance);
        Add("精神", equip.spirit);

        // Hides the inherited Add inside this method. Attributes of zero get no line.
        void Add(string name, int value)
        {
            if (value != 0)
                addRichText(Translate(name), White, $"{I18nMessagesManager.WordGap}+{value}", colour);
        }
    }

    /// <summary>How far the artifact raises the pet's tricks.</summary>
    void addTrick(Equipment equip, bool isAwake)
    {
        // A missing list and steps that cancel out, such as 1 and -1, both read as no effect.
        var steps = equip.increaseGrade?.Sum() ?? 0;
        if (steps == 0)
        {
            addRichText(Translate("特技效果"), Heading, Translate(" 无"), Grey);
            return;
        }
        // The line break belongs to the translated key, so a translation has to keep it or the
        // next line runs on.
        Add(Texts.createColorText(Translate("特技效果\n"), Heading));
        // A negative sum brings its own sign: 3 gives +3, -2 gives -2.
        addRichText(Translate("所有特技等级"), "fafad2", (steps > 0 ? " +" : " ") + steps, isAwake ? Green : Grey);
    }

    /// <param name="ids">Joined by ",".</param>
    static string NamesOf<T>(string? ids, Func<T, string> name) where T : class =>
        string.Join(I18nMessagesManager.gettext(" ", "things"), (ids ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(id => DataCache.getDtoByCls<T>(id)).OfType<T>().Select(name));
}
