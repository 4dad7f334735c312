using System.Numerics;

namespace Game.Assets;

/// <summary>
/// What stands in a scene that comes as a bundle: each object is an asset of its own. Who lays out a scene by hand makes the
/// records of its nodes, and <see cref="AssetJson.Write"/> the file.
/// </summary>
public sealed class SceneObjectsInfoSet
{
    public SceneObjectsInfoSet()
    {
    }

    public SceneObjectsInfoSet(string sceneID, SceneObject? skybox) =>
        (this.sceneID, skyboxData) = (sceneID, skybox is null ? null : new SceneSkyboxData(skybox));

    public string? sceneID { get; init; }

    /// <summary>By the path of the node, below the scene's root, that the objects come under.</summary>
    public Dictionary<string, SceneNode> sceneNodeDic { get; init => field = value ?? []; } = [];

    public SceneSkyboxData? skyboxData { get; init; }
}

public sealed class SceneNode
{
    public string? nodeName { get; init; }

    public Dictionary<string, SceneObjectData> sceneObjectDataDic { get; init => field = value ?? []; } = [];

    public Dictionary<string, SceneObjectData> colliderObjectDataDic { get; init => field = value ?? []; } = [];
}

/// <summary>One asset and all its places.</summary>
public sealed class SceneObjectData
{
    public string objectName { get; init => field = value ?? ""; } = "";

    public string objectPathName { get; init => field = value ?? ""; } = "";

    public string? parentName { get; init; }

    public List<SceneObjectTransFormData> objectTransFormDataList { get; init => field = value ?? []; } = [];
}

/// <summary>A place below a parent, with angles in degrees. What a file leaves out is 0, the scale too.</summary>
public class SubObjectTransformInfo
{
    public SubObjectTransformInfo()
    {
    }

    public SubObjectTransformInfo(SceneObject node)
    {
        positionX = node.LocalPosition.X;
        positionY = node.LocalPosition.Y;
        positionZ = node.LocalPosition.Z;
        rotationX = node.LocalAngles.X;
        rotationY = node.LocalAngles.Y;
        rotationZ = node.LocalAngles.Z;
        scaleX = node.LocalScale.X;
        scaleY = node.LocalScale.Y;
        scaleZ = node.LocalScale.Z;
    }

    public double positionX { get; init; }
    public double positionY { get; init; }
    public double positionZ { get; init; }
    public double rotationX { get; init; }
    public double rotationY { get; init; }
    public double rotationZ { get; init; }
    public double scaleX { get; init; }
    public double scaleY { get; init; }
    public double scaleZ { get; init; }

    internal void ApplyTo(SceneObject node)
    {
        node.LocalPosition = new Vector3((float)positionX, (float)positionY, (float)positionZ);
        node.LocalAngles = new Vector3((float)rotationX, (float)rotationY, (float)rotationZ);
        node.LocalScale = new Vector3((float)scaleX, (float)scaleY, (float)scaleZ);
    }
}

public sealed class SceneObjectTransFormData : SubObjectTransformInfo
{
    public SceneObjectTransFormData()
    {
    }

    public SceneObjectTransFormData(SceneObject node, SceneObjectLightmapInfo? lightmapInfo) : base(node) => this.lightmapInfo = lightmapInfo;

    /// <summary>By the name of the object's child.</summary>
    public Dictionary<string, SubObject> subObjects { get; init => field = value ?? []; } = [];

    public SceneObjectLightmapInfo? lightmapInfo { get; init; }
}

public sealed class SubObject
{
    public string? objectName { get; init; }

    public SceneObjectLightmapInfo? lightMapInfo { get; init; }

    public SubObjectTransformInfo? transformInfo { get; init; }
}

/// <summary>The part of a light map that a mesh has: scale (x, y) and offset (z, w).</summary>
public sealed class SceneObjectLightmapInfo
{
    public SceneObjectLightmapInfo()
    {
    }

    public SceneObjectLightmapInfo(Renderer? renderer)
    {
        if (renderer is null)
            return;
        lightmapIndex = renderer.LightMapIndex;
        x = renderer.LightMapPlace.X;
        y = renderer.LightMapPlace.Y;
        z = renderer.LightMapPlace.Z;
        w = renderer.LightMapPlace.W;
    }

    /// <summary>-1 for none.</summary>
    public int lightmapIndex { get; init; } = -1;

    public double x { get; init; }
    public double y { get; init; }
    public double z { get; init; }
    public double w { get; init; }

    internal void ApplyTo(SceneObject node)
    {
        if (node.Get<Renderer>() is not { } renderer)
            return;
        renderer.LightMapIndex = lightmapIndex;
        renderer.LightMapPlace = new Vector4((float)x, (float)y, (float)z, (float)w);
    }
}

/// <summary>Where the sky's two layers are; a scene may lack either.</summary>
public sealed class SceneSkyboxData
{
    public SceneSkyboxData()
    {
    }

    public SceneSkyboxData(SceneObject skybox)
    {
        x = skybox.Position.X;
        y = skybox.Position.Y;
        z = skybox.Position.Z;
        far = skybox.FindChild("skybox_far") is { } farLayer ? new SkyboxItem(farLayer) : null;
        near = skybox.FindChild("skybox_near") is { } nearLayer ? new SkyboxItem(nearLayer) : null;
    }

    public double x { get; init; }
    public double y { get; init; }
    public double z { get; init; }
    public SkyboxItem? far { get; init; }
    public SkyboxItem? near { get; init; }
}

/// <summary>Place, angles in degrees and scale of a layer.</summary>
public sealed class SkyboxItem
{
    public SkyboxItem()
    {
    }

    public SkyboxItem(SceneObject layer)
    {
        local_p_x = layer.LocalPosition.X;
        local_p_y = layer.LocalPosition.Y;
        local_p_z = layer.LocalPosition.Z;
        local_r_x = layer.LocalAngles.X;
        local_r_y = layer.LocalAngles.Y;
        local_r_z = layer.LocalAngles.Z;
        local_s_x = layer.LocalScale.X;
        local_s_y = layer.LocalScale.Y;
        local_s_z = layer.LocalScale.Z;
    }

    public double local_p_x { get; init; }
    public double local_p_y { get; init; }
    public double local_p_z { get; init; }
    public double local_r_x { get; init; }
    public double local_r_y { get; init; }
    public double local_r_z { get; init; }
    public double local_s_x { get; init; }
    public double local_s_y { get; init; }
    public double local_s_z { get; init; }
}
