namespace Game.Model;

/// <content>The clothes that the player wears, one for each part of the body.</content>
public sealed partial class PlayerModel
{
    public void UpdatePlayerDressDtoWhenDressOn(DressDto dressDto) => Wardrobe.PutOn(GetPlayer().dress ??= new PlayerDressDto { dress = [] }, dressDto);

    public void UpdatePlayerDressDtoWhenDressOff(DressDto dressDto) => GetPlayer().dress?.dress.RemoveAll(worn => worn.part == dressDto.part);
}
