namespace Game.Features.Pets;

/// <summary>A place of one of the two lines, wherever they are shown.</summary>
readonly record struct LineupBox(PetLineupModel Line, int Index, bool IsFirst)
{
    public PetLineupElement Element => Line.elements[Index];

    /// <summary>Those who stand in both change places, unless nobody would be left to begin.</summary>
    public void Exchange(LineupBox other)
    {
        if (IsFirst && !other.IsFirst && !other.Element.HoldsPet && Line.totalVolume == Element.volume)
            TipManager.AddRedTip(I18nMessagesManager.gettext("首发不能是空"));
        else
            PetLineupModel.Exchange(Line, Index, other.Line, other.Index);
    }
}
