using Game.Assets;

namespace Game.World;

/// <summary>Gives a model another one of its numbered textures. Nothing in this client has one: its models are painted without any.</summary>
public sealed class NPCAppearanceSwitcher : Component
{
    const string Textures = "ArtResources/Models/Character/NPC/Common/Textures/";

    SkinnedMeshRenderer? Body => Node.GetBelow<SkinnedMeshRenderer>();

    /// <returns>False when there is none with this number.</returns>
    public bool SetTexture(int num)
    {
        if (GetTextureName(num) is not { } name || ResourceLoader.Load<Texture>(Textures + name) is not { } texture)
            return false;
        Body?.Material?.SetTexture("_MainTex", texture);
        return true;
    }

    /// <summary>The material is called like the texture that it begins with, such as "fisher_01".</summary>
    /// <returns>Null without a material that has a name.</returns>
    public string? GetTextureName(int num)
    {
        if (Body?.SharedMaterial?.Name is not { Length: > 0 } name)
            return null;
        var end = name.LastIndexOf('_');
        return $"{(end < 0 ? name : name[..end])}_{num:00}";
    }
}
