namespace Game.UI;

public static partial class AppUtils
{
    /// <summary>The colour of a pet's name, as "rrggbb": by its cultivation, or by its level when it can't be cultivated.</summary>
    public static string GetColorByPetQuality(Pet pet) => LookOf(pet.variety, pet.initCultivationId, pet.level).Colour;

    /// <inheritdoc cref="GetColorByPetQuality(Pet)"/>
    public static string GetColorByPetQuality(PetDto pet) => LookOf(VarietyOf(pet), pet.cultivationId, pet.level).Colour;

    /// <summary>A pet's name in its colour, and its level.</summary>
    public static string NameAndLevelOf(PetDto pet) =>
        Texts.createColorText(I18nMessagesManager.gettext(pet.name), GetColorByPetQuality(pet)) + I18nMessagesManager.WordGap + Texts.createColorText(LevelOf(pet.grade), 0xFFFFFF);

    public static string LevelOf(int grade) => $"Lv{I18nMessagesManager.WordGap}{grade}";

    public static string GetColorByCultivation(int cultivationId) => LookOf(1, cultivationId, 0).Colour;

    /// <summary>The sprite that frames a pet's picture.</summary>
    public static string GetPetQualityUIAtlasName(Pet pet) => LookOf(pet.variety, pet.initCultivationId, pet.level).Frame;

    /// <inheritdoc cref="GetPetQualityUIAtlasName(Pet)"/>
    public static string GetPetQualityUIAtlasName(PetDto pet) => LookOf(VarietyOf(pet), pet.cultivationId, pet.level).Frame;

    /// <summary>The colour word in the names of a pet's effects.</summary>
    public static string GetEffectColor(PetDto pet) => VarietyOf(pet) != 0
        ? pet.cultivationId switch { < 4 => "Green", < 7 => "Blue", < 10 => "Purple", < 13 => "Yellow", < 16 => "Red", _ => "Pink" }
        : pet.level switch { < 2 => "White", < 5 => "Green", 5 => "Blue", 6 => "Purple", < 9 => "Yellow", _ => "Red" };

    static int VarietyOf(PetDto pet) => pet.pet?.variety ?? pet.variety;

    static (string Colour, string Frame) LookOf(int variety, int cultivation, int level) => variety != 0
        ? cultivation switch
        {
            < 4 => ("62cc67", "sj_green"),
            < 6 => ("00b7e8", "sj_blue"),
            6 => ("e864b7", "sj_puple"),
            7 => ("f8b700", "sj_orange"),
            < 19 => ("ff0000", "sj_red"),
            _ => ("fa03f1", "sj_pink"),
        }
        : level switch
        {
            < 2 => ("ffffff", "white"),
            < 5 => ("62cc67", "green"),
            5 => ("00b7e8", "blue"),
            6 => ("e864b7", "puple"),
            < 9 => ("f8b700", "orange"),
            _ => ("ff0000", "red"),
        };
}
