namespace PracticeServer.Modules;

/// <summary>What newcomers can claim from time to time; here nothing is left of it.</summary>
sealed class NewGuyModule : Module
{
    public GeneralResponse myNewGuyBenefit(Player player) => new NewGuyBenefitDto();
}
