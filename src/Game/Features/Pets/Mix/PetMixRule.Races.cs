/*
 * Works out the ordinary children of two pets from their race, level, degree and worth. Pets of
 * different races give up to three candidates, pets of one race at most one. The searches rely on
 * OfRace sorting by resultValue, since Next takes the first pet that is good enough. Degrees and
 * grades depend on Last, so mix sets DegreeChange and the experience before it calls in here;
 * GoTogether only counts the results, which Last doesn't affect.
 */
namespace Game.Features.Pets;

/// <content>What comes of any two pets: one more like the first, one more like the second, and one of a new race.</content>
public static partial class PetMixRule
{
    /// <summary>
    /// Used when no row of the race table fits the two parents.
    /// </summary>
    const int FirstRace = 1;

    /// <summary>
    /// Both parents must have their species loaded; mix and GoTogether check that first. The list
    /// can be empty, as for two different species of one race with equal materialValue.
    /// </summary>
    static List<PetDto> petGeneralRaceCompose(PetDto positive, PetDto negative)
    {
        var (lhs, rhs) = (positive.pet!, negative.pet!);
        // The search aims one above the better parent: worths of 3 and 5 look for a resultValue of
        // 6.
        var best = Math.Max(lhs.materialValue, rhs.materialValue);
        List<PetDto?> found;
        if (positive.raceId != negative.raceId)
            found =
            [
                Child(getDifferentRaceMaxByOld(positive, best + 1), positive.level, positive.degree),
                Child(getDifferentRaceMaxByOld(negative, best + 1), negative.level, negative.degree),
                petGeneralRaceCompose_new(positive, negative),
            ];
        else if (lhs.materialValue != rhs.materialValue)
        {
            // The child takes after the parent of higher level, then of higher degree; on a full
            // tie it is the negative one.
            var heir = positive.level > negative.level || positive.level == negative.level && positive.degree > negative.degree ? positive : negative;
            found = [Child(getSameRaceMax(lhs, rhs, best + 1), heir.level, heir.degree)];
        }
        else
            found = positive.petId == negative.petId ? [Child(lhs, lhs.level, Math.Max(positive.degree, negative.degree))] : [];
        // Drops the searches that found nothing, and species with a materialValue of 0.
        return [.. found.OfType<PetDto>().Where(static pet => pet.pet!.materialValue != 0)];
    }

    static PetDto? petGeneralRaceCompose_new(PetDto positive, PetDto negative)
    {
        // Race ids count from 1 and the list from 0, so a negative parent of race 3 reads element
        // 2. Rows too short for that are passed over, and the last fitting one wins.
        var race = DataCache.getArrayByCls<PetGeneralRaceCompose>()?.FindLast(row => row.id == positive.raceId && row.raceId.Count >= negative.raceId)
            ?.raceId.ElementAtOrDefault(negative.raceId - 1) ?? FirstRace;
        var level = Math.Min(positive.level, negative.level);
        var (least, most) = (Math.Min(positive.degree, negative.degree), Math.Max(positive.degree, negative.degree));
        // Here the weaker parent sets worth and level. With degrees 40 and 60 and a DegreeChange
        // of 15, a pet above that level gets 25, any other gets 60, without the extra one that
        // Child adds.
        return getDifferentRaceMaxByNew(race, Math.Min(positive.pet!.materialValue, negative.pet!.materialValue), level) is { } pet
            ? createPetDto(pet, Math.Clamp(level < pet.level ? least - Last.DegreeChange : most, 0, MostDegree))
            : null;
    }

    /// <summary>A higher tier than the parent's takes from the degree, any other adds one.</summary>
    static PetDto? Child(Pet? pet, int level, int degree) => pet is null
        ? null
        : createPetDto(pet, Math.Clamp(level < pet.level ? degree - Last.DegreeChange : degree + 1, 0, MostDegree));

    /// <summary>
    /// When the race has nothing as good as value, takes the pet whose materialValue equals the
    /// larger of the parent's own and the race's highest resultValue; null if there is none.
    /// </summary>
    static Pet? getDifferentRaceMaxByOld(PetDto parent, int value)
    {
        var pets = OfRace(parent.raceId);
        if (Next(pets, value) is { } next)
            return next;
        var best = Math.Max(parent.pet!.materialValue, pets.LastOrDefault()?.resultValue ?? 0);
        return pets.Find(pet => pet.materialValue == best);
    }

    /// <summary>
    /// Without a pet of that worth or better, falls back to the least worthy one of the given level
    /// that has a materialValue; null if there is none.
    /// </summary>
    static Pet? getDifferentRaceMaxByNew(int race, int value, int level)
    {
        var pets = OfRace(race);
        return Next(pets, value) ?? pets.Where(pet => pet.level == level && pet.materialValue != 0).MinBy(static pet => pet.materialValue);
    }

    /// <summary>
    /// Falls back to the worthier parent, so it never gives null. The caller comes here only when
    /// the two worths differ.
    /// </summary>
    static Pet? getSameRaceMax(Pet lhsPet, Pet rhsPet, int value) =>
        Next(OfRace(lhsPet.raceId), value) ?? (lhsPet.materialValue > rhsPet.materialValue ? lhsPet : rhsPet);

    /// <summary>The pet of exactly that worth, else the next better one.</summary>
    static Pet? Next(List<Pet> pets, int value) => pets.Find(pet => pet.resultValue == value) ?? pets.Find(pet => pet.resultValue > value);

    /// <summary>The pets of a race, the least first.</summary>
    static List<Pet> OfRace(int race) =>
        [.. (DataCache.getArrayByCls<Pet>() ?? []).Where(pet => pet.raceId == race).OrderBy(static pet => pet.resultValue)];
}
