using Game.Model;

namespace Game.Features.Pets;

/// <summary>The pets of the handbook, race by race in its order, with what the player knows of them.</summary>
public sealed class IllustrationManager
{
    const int Races = 9;

    readonly Dictionary<int, List<int>> mPetDict = [];
    int mTotalCount;
    bool _isBuilt;

    public static IllustrationManager Instance => Lifetime.Get<IllustrationManager>();

    /// <summary>Asks for the player's handbook.</summary>
    public void SetUp()
    {
        if (!_isBuilt)
            CreatePetMap();
        GetIllustrationModel().Start();
    }

    public int PetCount(int raceId) => mPetDict.GetValueOrDefault(raceId)?.Count ?? 0;

    /// <summary>The pet at a place of its race, which must be below <see cref="PetCount"/>; 0 for a race without pets.</summary>
    public int GetPetId(int raceId, int index) => mPetDict.GetValueOrDefault(raceId)?[index] ?? 0;

    public int PetTotalCount() => mTotalCount;

    public IllustrationModel GetIllustrationModel() => IllustrationModel.Instance;

    /// <summary>For developers: the player has met every pet.</summary>
    public void OpenAllPets()
    {
        foreach (var pet in DataCache.getArrayByCls<Pet>() ?? [])
            if (pet.guideOrder != 0)
                GetIllustrationModel().UpDatePetIllustration(
                    new PetIllustrationNotify { id = pet.id, status = PetIllustrationNotify.IllustrationStatus_Meet }, isNew: true);
    }

    /// <summary>For developers: lists the pets of each race in the log.</summary>
    public void PrintAllPetInfo()
    {
        for (var race = 1; race <= Races; race++)
            if (mPetDict.TryGetValue(race, out var pets))
                GameDebuger.Log($"raceId = {race} ==== {string.Concat(pets.Select(static pet => $",{pet}"))}");
    }

    void CreatePetMap()
    {
        if (DataCache.getArrayByCls<Pet>() is not { } all)
        {
            Log.Error("petDict == null");
            return;
        }
        _isBuilt = true;
        // Equal ones keep the order of their table.
        var listed = all.Where(static pet => pet.guideOrder != 0).OrderBy(static pet => pet.guideOrder).ToList();
        mTotalCount = listed.Count;
        foreach (var race in listed.GroupBy(static pet => pet.raceId))
            mPetDict.Add(race.Key, [.. race.Select(static pet => pet.id)]);
    }
}
