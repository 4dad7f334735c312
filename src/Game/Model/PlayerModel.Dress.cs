namespace Game.Model;

/// <content>The clothes that the player wears, one for each part of the body. His next scene may not have heard of a change yet.</content>
public sealed partial class PlayerModel
{
    public void UpdatePlayerDressDtoWhenDressOn(DressDto dressDto)
    {
        Wardrobe.PutOn(GetPlayer().dress ??= new PlayerDressDto { dress = [] }, dressDto);
        Wardrobe.UpdatePlayerDressDtoByDressDtoWhenDressOn(InScene(GetPlayerId()), dressDto);
    }

    public void UpdatePlayerDressDtoWhenDressOff(DressDto dressDto)
    {
        GetPlayer().dress?.dress.RemoveAll(worn => worn.part == dressDto.part);
        Wardrobe.UpdatePlayerDressDtoByDressDtoWhenDressOff(InScene(GetPlayerId()), dressDto);
    }
}
