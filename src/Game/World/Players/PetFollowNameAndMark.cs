using System.Numerics;
using Game.Assets;

namespace Game.World;

/// <summary>Floats over a pet that walks behind its master: what it is, and the sword that he bears in a battle.</summary>
public sealed class PetFollowNameAndMark : Component
{
    const string Prefab = "Prefabs/Module/MainView/TabView/TabPetContent/PetCage/PetFollowNameAndMark";
    const float Scale = 0.014f;

    [FromFile] public Label petNameLbl;
    [FromFile] public SceneObject fightting;

    string _playerId = "";

    /// <param name="follower">The pet, whose model is there.</param>
    /// <param name="isFighting">Its master is seen to be in a battle.</param>
    public static void Add(SceneObject follower, Pet pet, string playerId, bool isFighting)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(Prefab) is not { } template)
            return;
        var node = follower.AddChild(template);
        node.LocalScale = new Vector3(Scale, Scale, 0);
        node.SetLayerBelow(Layers.Of("CustomOverlay"));
        node.Add<FloatingName>().Home = NpcNameAndMissionMark.HeadOf(follower);
        node.Get<PetFollowNameAndMark>()?.InitNameAndMark(pet, playerId, isFighting);
    }

    protected override void OnCreated()
    {
        PetFollowers.Instance.OnBattleGameStart += ShowMark;
        PetFollowers.Instance.OnBattleGameFinish += HideMark;
    }

    protected override void OnDestroyed()
    {
        PetFollowers.Instance.OnBattleGameStart -= ShowMark;
        PetFollowers.Instance.OnBattleGameFinish -= HideMark;
    }

    void InitNameAndMark(Pet pet, string playerId, bool isFighting)
    {
        _playerId = playerId;
        I18nMessagesManager.SetRuntimeLabelText(petNameLbl, pet.name);
        fightting.Active = isFighting;
    }

    void ShowMark(string playerId) => Mark(playerId, true);

    void HideMark(string playerId) => Mark(playerId, false);

    void Mark(string playerId, bool isFighting)
    {
        if (playerId == _playerId)
            fightting.Active = isFighting;
    }
}
