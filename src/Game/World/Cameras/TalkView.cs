using System.Numerics;
using Game.Assets;

namespace Game.World;

/// <summary>The world as seen by somebody who talks to one of its people: near, on that one's face, and in a light of its own.</summary>
sealed class TalkView
{
    /// <summary>The camera's place was made for somebody whose name stands at this height.</summary>
    const float UsualHeight = 1.75f;

    /// <summary>How much farther away than the partner others stand who are part of the view. Nearer, they would crowd him.</summary>
    const float Behind = 3.5f;

    /// <summary>Whoever stands in line with the partner to within this much would show only an arm or a hat beside him.</summary>
    const float Wide = 0.7f;

    /// <summary>Animals whose home is so near to the partner get in his way.</summary>
    const float Roaming = 1.7f;

    /// <summary>Things so near to the eye crowd the picture.</summary>
    const float Reach = 2.4f;

    /// <summary>Half the diagonal of a thing. What is larger than the one belongs to the land; what is smaller than the other won't be missed.</summary>
    const float Largest = 8, Small = 3.4f;

    readonly Camera _camera;
    readonly (Vector3 Place, Quaternion Turn) _before;
    readonly List<Renderer> _unseen = [];
    readonly List<TriggerNpcUnit> _hidden = [];
    readonly SceneObject? _lamp;
    readonly CloseLook? _closeLook;

    public TalkView(Camera camera, SceneObject hero, TriggerNpcUnit partner)
    {
        (_camera, _before) = (camera, (camera.Node.LocalPosition, camera.Node.LocalRotation));
        var pivot = camera.Node.Parent!.Get<CameraMove>()!;
        pivot.UpdateNow();
        pivot.Enabled = false;
        var place = partner.Node.Position;
        var height = NpcNameAndMissionMark.HeadOf(partner.Node).Y - place.Y;
        if (hero.FindBelow("npcCamPrivot_1") is { Parent: { } around } eye)
        {
            (around.Position, around.LocalScale) = (place, new Vector3(height / UsualHeight));
            (camera.Node.Position, camera.Node.Rotation) = (eye.Position, eye.Rotation);
            var (beside, angles) = (eye.LocalPosition, eye.LocalAngles);
            (eye.LocalPosition, eye.LocalAngles) = (beside with { X = -beside.X }, angles with { Y = -angles.Y });
            // A house at the camera's elbow would fill half of the picture; from the other side one sees as much of him.
            if (CrowdAround(eye.Position) < CrowdAround(camera.Node.Position))
                (camera.Node.Position, camera.Node.Rotation) = (eye.Position, eye.Rotation);
            (eye.LocalPosition, eye.LocalAngles) = (beside, angles);
            _lamp = around.FindChild("Lamp");
            _lamp?.Active = true;
            // The darker it is, the more the face needs it.
            _lamp?.Get<Light>()?.Intensity = 2 * (0.85f - Brightness(SceneLook.Current.Shade));
        }
        (camera.Focus, camera.IsCloseUp) = (place + new Vector3(0, height * 0.6f, 0), true);
        camera.Node.Get<VertMinusCameraFOV>()?.KeepsHeight = true;
        _closeLook = partner.GetNpcUnitGO() is { } model ? new CloseLook(model, partner.ModelPath) : null;
        foreach (var part in hero.Get<PlayerView>()?.heroModelObject?.GetAllBelow<Renderer>() ?? [])
            Hide(part);
        var distance = Vector3.Distance(camera.Node.Position, place);
        foreach (var near in ThingsAround(camera.Node.Position, distance))
            if (near.Size < Small && (near.Distance < distance / 2 || Vector3.Dot(near.Middle - camera.Node.Position, camera.Node.Forward) < distance * 0.9f))
                Hide(near.Thing);
        distance += Behind;
        var crowd = Wide * height / UsualHeight;
        bool Crowds(SceneObject other) => Vector3.Distance(camera.Node.Position, other.Position) < distance || IsBehind(place, other.Position, camera.Node.Position, crowd);
        foreach (var other in WorldManager.Instance.GetNpcView()?.GetNpcs().Values ?? [])
            if (other != partner && other.IsAlive() && other.Node.Active && Crowds(other.Node))
            {
                other.SetActiveUnit(false);
                _hidden.Add(other);
            }
        // Those who belong to the land are people too, as their faces tell. Birds that make room for the partner would hang in the air all the while.
        foreach (var other in WorldStage.Current.Land?.GetAllBelow<MeshRenderer>() ?? [])
            if (other.SharedMaterial is { } look && (look.GetTexture("face") is not null && Crowds(other.Node)
                || look.Shader.Name == "Paint/Roaming" && Vector3.Distance(place, other.Node.Position) < Roaming))
                Hide(other);
    }

    /// <summary>Back to how the world was seen before.</summary>
    public void End()
    {
        _lamp?.Active = false;
        foreach (var part in _unseen)
            if (part.IsAlive())
                part.IsLeftOut = false;
        foreach (var other in _hidden)
            if (other.IsAlive())
                WorldManager.Instance.GetNpcView()?.Return(other);
        _closeLook?.End();
        if (!_camera.IsAlive())
            return;
        (_camera.Node.LocalPosition, _camera.Node.LocalRotation) = _before;
        (_camera.Focus, _camera.IsCloseUp) = (null, false);
        _camera.Node.Get<VertMinusCameraFOV>()?.KeepsHeight = false;
        _camera.Node.Parent!.Get<CameraMove>()!.Enabled = true;
    }

    void Hide(Renderer part)
    {
        if (part.IsLeftOut)
            return;
        part.IsLeftOut = true;
        _unseen.Add(part);
    }

    /// <summary>The way from the eye to the other, seen from above, passes the partner.</summary>
    static bool IsBehind(Vector3 partner, Vector3 other, Vector3 eye, float width)
    {
        var (near, far) = (new Vector2(partner.X - eye.X, partner.Z - eye.Z), new Vector2(other.X - eye.X, other.Z - eye.Z));
        return far.LengthSquared() > near.LengthSquared() && (near - far * (Vector2.Dot(near, far) / far.LengthSquared())).Length() < width;
    }

    /// <summary>How much stands near a place, large things counting more.</summary>
    static float CrowdAround(Vector3 place) => ThingsAround(place, Reach).Sum(static near => near.Size * (Reach - near.Distance));

    static IEnumerable<(Renderer Thing, Vector3 Middle, float Size, float Distance)> ThingsAround(Vector3 place, float reach) =>
        from thing in WorldStage.Current.Land?.GetAllBelow<MeshRenderer>() ?? []
        let bounds = thing.WorldBounds
        let size = bounds.Extents.Length()
        let distance = Vector3.Distance(Vector3.Clamp(place, bounds.Min, bounds.Max), place)
        where size < Largest && distance < reach
        select ((Renderer)thing, bounds.Centre, size, distance);

    static float Brightness(Colour colour) => (colour.R + colour.G + colour.B) / 3;
}
