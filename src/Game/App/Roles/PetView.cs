using System.Numerics;
using Game.Assets;

namespace Game.App;

/// <summary>One of the pets to begin with: it stands on the stage, and its card stands below it.</summary>
public sealed class PetView : Component
{
    const string EffectPath = "ArtResources/Prefabs/Effect/Common/Eff_game/Eff_UI_SetUpRole_001";

    Action<int>? _callback;
    SceneObject? _effect;
    string _modelPath = "";
    AnimationPlayer? _model;

    [FromFile] public Label mLabName;
    [FromFile] public Label mLabIntro;
    [FromFile] public SceneObject mGoFocus;

    public int Index { get; private set; }

    public void InitPet(int index, Pet pet, string desc, Action<int> callback)
    {
        (Index, _callback) = (index, callback);
        mLabName.Text = I18nMessagesManager.gettext(pet.name);
        I18nMessagesManager.SetRuntimeLabelText(mLabIntro, desc);
        _modelPath = "Pet/pet_" + pet.style;
        ShowFocus(false);
    }

    /// <summary>Puts the pet on the stage, and the card below it.</summary>
    public void Stand(RoleStage stage, float right, float back, Camera overlay)
    {
        _model = stage.Invite(_modelPath, right, back);
        if (_model is not null && stage.Camera is { } camera)
            Node.GetOrAdd<Follower>().Follow(_model.Node, camera, overlay);
    }

    /// <summary>A pet that is chosen is glad.</summary>
    public void ShowFocus(bool visible)
    {
        mGoFocus.Active = visible;
        _effect?.Destroy();
        if (!visible || _model is null)
            return;
        if (ResourceLoader.Load<SceneObject>(EffectPath) is { } template)
        {
            _effect = Node.AddChild(template);
            (_effect.LocalPosition, _effect.LocalScale) = (new Vector3(0, 0, -1), new Vector3(100, 100, 1));
        }
        _model.CrossFade("win");
        _model.Queue("idle", 0.3f);
    }

    public void OnClick() => _callback?.Invoke(Index);

    protected override void OnDestroyed() => _model?.Node.Destroy();
}
