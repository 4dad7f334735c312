using System.Numerics;

namespace Game.Core;

public static partial class Utility
{
    const string Characters = "ArtResources/Prefabs/Model/Character/";

    /// <summary>The model that a style of a table means; what follows "@" only tells its look.</summary>
    public static string GetCharacterPrefabPath(string? style) => style?.Split('@')[0] switch
    {
        null or "" => GetDefaultPrefabPath(),
        "boy" => AppUtils.GetHeroPrefabPath(QVPlayerDto.Gender_Male),
        "girl" => AppUtils.GetHeroPrefabPath(QVPlayerDto.Gender_Female),
        var gate when gate.Contains("Teleport") => Characters + "NPC/Other/" + gate,
        var person when person.Contains("common") || person.Contains("collect") => Characters + "NPC/Common/" + person,
        var person when person.Contains("plot") => Characters + "NPC/Plot/" + person,
        var pet => GetPetPrefabPath(pet),
    };

    public static string GetPetPrefabPath(string stype) => $"{Characters}Pet/{(stype.Contains("pet") ? "" : "pet_")}{stype}";

    public static string GetDefaultPrefabPath() => Characters + "Pet/pet_12";

    /// <summary>Puts a spawned object below another, at its origin and on its layer.</summary>
    /// <returns>False, and a line in the log, when one of them is gone.</returns>
    public static bool AddPoolChild(SceneObject? parent, SceneObject? go)
    {
        if (!parent.IsAlive() || !go.IsAlive())
        {
            GameDebuger.Log("AddPoolChild Failed");
            return false;
        }
        go.SetParent(parent, keepWorldPlace: false);
        (go.LocalPosition, go.LocalRotation, go.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        go.SetLayerBelow(parent.Layer);
        return true;
    }

    /// <summary>Takes the effects of its species off a model, before the model goes back to its pool.</summary>
    public static void RemoveFollowTrail(SceneObject? go)
    {
        if (go?.Get<FollowTrail>() is { } trail)
            go.DestroyNow(trail);
    }

    /// <summary>Lays a soft shadow under a unit of the world.</summary>
    public static void SetPetShadow(SceneObject go, float girth) => (go.FindBelow("Mount_Shadow") ?? go).GetOrAdd<BlobShadow>().Girth = girth;
}
