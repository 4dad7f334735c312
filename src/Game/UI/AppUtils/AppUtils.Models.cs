using System.Numerics;
using Game.Assets;
using Game.Fx;
using Game.Net;

namespace Game.UI;

public static partial class AppUtils
{
    const string Looks = "ArtResources/Models/Character/";
    const float WholeScale = 10000;

    /// <summary>What clothes cover, by the numbers of the records, which begin at 1.</summary>
    static readonly string[] BodyParts = ["body", "face", "hair"];

    /// <summary>The picture of a hero's face, by the gender in a player's record.</summary>
    public static string GetHeroFaceName(int? gender) => gender == QVPlayerDto.Gender_Female ? "nvzhu" : "nanzhu";

    /// <summary>Dresses a hero in what he wears; where he wears nothing, or it has expired, he has his own clothes.</summary>
    /// <param name="isGlad">He laughs, until he is dressed again.</param>
    public static void PlayerChangeClothAtGameStart(SceneObject go, PlayerDressDto? dress, int gender, bool isGlad = false)
    {
        var (who, ending) = gender == QVPlayerDto.Gender_Male ? ("boy", "001") : ("girl", "01");
        for (var part = 0; part < BodyParts.Length; part++)
        {
            if (go.FindBelow($"{who}_{BodyParts[part]}_{ending}")?.Get<Renderer>() is not { } renderer)
                continue;
            var worn = dress?.dress.Find(worn => worn.part == part + 1);
            var isFresh = worn is not null && worn.expireAt > SystemTimeManager.time;
            var look = HeroLook(who, BodyParts[part], isFresh ? worn?.dressProp?.dress?.texture : null);
            SetMaterial(renderer, isGlad && BodyParts[part] == "face" ? look + "_glad" : look);
        }
    }

    /// <summary>Gives a person the look that follows the model in his style, as in common_08@02.</summary>
    public static void SetNpcLook(SceneObject npc, string styleStr)
    {
        if (styleStr.Split('@') is not [var model, var look, ..] || npc.GetBelow<Renderer>() is not { } renderer)
            return;
        var folder = styleStr.Contains("common") ? "Common" : "Plot";
        SetMaterial(renderer, styleStr.Contains("pet") ? $"{Looks}Pet/Materials/pet_tex_{look}" : $"{Looks}NPC/{folder}/Materials/{model}_{look}");
    }

    /// <summary>Gives a pet's model the look of its species, as well as its size and effects where they are wanted.</summary>
    public static void SetPetLook(SceneObject pet, int petId, bool scale_, bool displayEff, bool battlePet)
    {
        var look = petId > 10000 ? petId - 10000 : petId;
        foreach (var part in pet.Children)
            if (part.Name.Contains("pet_") && !ModelPaths.IsOfChief(part.Name) && part.Get<Renderer>() is { } renderer)
                SetMaterial(renderer, $"{Looks}Pet/Materials/pet_tex_{look}");
        if (DataCache.getDtoByCls<Pet>(petId) is not { } species)
            return;
        if (displayEff && species.effects is [_, ..])
            pet.GetOrAdd<FollowTrail>().SetEffectsAndRefresh(species.effects);
        if (scale_ && (battlePet ? species.scale : species.followScale) is not 0 and var size)
            pet.LocalScale = new Vector3(size / WholeScale);
    }

    /// <summary>Makes a model a pet that somebody rides.</summary>
    public static void SetMountLook(SceneObject model, Pet pet, PetMount mount)
    {
        SetPetLook(model, pet.id, scale_: false, displayEff: true, battlePet: false);
        if (mount.rideScale > 0)
            model.LocalScale = new Vector3(mount.rideScale / WholeScale);
    }

    /// <summary>How the rider sits or stands on it.</summary>
    public static string PoseOn(PetMount mount) => mount.rideAction switch
    {
        1 => "SceneStandby",
        2 => "keepSit",
        3 => "zuoqi",
        4 => "stand",
        _ => "idle",
    };

    /// <summary>Paints a part of a model anew.</summary>
    /// <param name="name">A child of the model; the one that is called like the model when it is empty.</param>
    /// <returns>What the part was painted with; null when the part or the material is missing.</returns>
    public static Material? ChangeMaterial(SceneObject? go, string? name, string materialUrl)
    {
        if (go is null || materialUrl == "")
        {
            Log.Error("Neither a model nor a material can be missing: " + materialUrl);
            return null;
        }
        var part = string.IsNullOrEmpty(name) ? go.Name : name;
        if (go.Children.FirstOrDefault(child => child.Name == part) is { } found)
            return ChangeSelfMaterial(found, materialUrl);
        Log.Error($"{go.Path} has no part {part}");
        return null;
    }

    /// <inheritdoc cref="ChangeMaterial"/>
    public static Material? ChangeSelfMaterial(SceneObject trans, string materialUrl)
    {
        if (trans.Get<Renderer>() is not { } renderer)
        {
            Log.Error(trans.Path + " can't be painted");
            return null;
        }
        if (ResourceLoader.Load<Material>(materialUrl) is not { } material)
        {
            GameDebuger.Log("asset not found!,path:" + materialUrl);
            return null;
        }
        var old = renderer.SharedMaterial;
        renderer.SharedMaterial = material.Copy();
        return old;
    }

    /// <summary>The same for the part that is called like the model. Nothing in this client paints only that.</summary>
    public static Material? ChangePetMaterial(SceneObject? go, string materialUrl) => ChangeMaterial(go, null, materialUrl);

    /// <summary>The whole window as it is now. Nothing in this client keeps such a picture.</summary>
    public static Texture CaptureScreenToTexture2D() => Texture.OfScreen();

    static string HeroLook(string who, string part, string? texture)
    {
        var folder = who == "boy" ? "Boy" : "Girl";
        return $"{Looks}Hero/{folder}/{char.ToUpperInvariant(part[0])}{part[1..]}/Materials/{who}_{part}_tex_{(string.IsNullOrEmpty(texture) ? "001" : texture)}";
    }

    /// <summary>A look that is not there leaves the model as it is.</summary>
    static void SetMaterial(Renderer renderer, string path)
    {
        if (ResourceLoader.IsAssetExist(path, isCollectAsset: true))
            ResourcePoolManager.Instance.Spawn(path, asset =>
            {
                if (asset is Material material && renderer.IsAlive())
                    renderer.SharedMaterial = material;
            }, ResourcePoolManager.PoolType.DESTROY_CHANGE_SCENE);
    }
}
