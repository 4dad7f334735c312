using Game.Assets;
using Game.Model;

namespace Game.Features.Pets;

/// <summary>A whole pet on the paper of its card. A tap on one of the player's own lets him choose another, arrows turn to the next.</summary>
public sealed class PetFigure : Component
{
    Action? _turned;
    IDisposable? _viewer;
    bool _learns;

    [FromFile] public TextureWidget figure;

    /// <summary>Whether it fights with its body or with magic.</summary>
    [FromFile] public Sprite typeSprite;

    [FromFile] public SceneObject arrows;

    /// <summary>It can learn a skill.</summary>
    [FromFile] public SceneObject skillMark;

    static PetCageModel Cage => PetCageModel.Instance;

    public void Show(Pet? species)
    {
        Node.Active = species is not null;
        if (species is null)
            return;
        PetFigureLoader.LoadToUITexture(figure, species.id);
        typeSprite.SpriteName = species.type switch { Pet.PetType_Phy => "PetPhy", Pet.PetType_Magic => "PetMagic", _ => "" };
        typeSprite.Node.Active = typeSprite.SpriteName != "";
    }

    /// <param name="turned">Another pet is on show now.</param>
    public void Show(PetDto? pet, Action turned)
    {
        _turned = turned;
        _viewer ??= Cage.Viewers.Take(nameof(PetFigure));
        arrows.Active = Cage.GetPetsCount() > 1;
        Show(pet?.pet);
    }

    /// <summary>The same, where pets are marked that can learn something.</summary>
    public void ShowLearner(PetDto? pet, Action turned)
    {
        _learns = true;
        Show(pet, turned);
        MarkSkills();
    }

    public void MarkSkills()
    {
        var skills = PetLineupSkillUIInfoModel.Instance;
        skillMark.Active = Cage.CurrPet is { } pet && skills.JugdePetInLineup(pet.id) && skills.JudgeSkillInPet(pet);
    }

    protected override void OnDestroyed() => _viewer?.Dispose();

    void OnClick()
    {
        if (_turned is not null)
            ProxyChosePet.Open(Cage.getPets(), (pet, _) => TurnTo(pet), true, showSkillTipMark: _learns);
    }

    void OnPrevious() => Turn(-1);

    void OnNext() => Turn(1);

    void Turn(int step)
    {
        var pets = Cage.getPets();
        if (pets.Count > 0)
            TurnTo(pets[(pets.FindIndex(static pet => pet.id == Cage.CurrPet?.id) + step + pets.Count) % pets.Count]);
    }

    void TurnTo(PetDto? pet)
    {
        if (pet is null)
            return;
        Cage.CurrPet = pet;
        if (!IsDestroyed)
            _turned?.Invoke();
    }
}
