namespace Game.Model;

/// <summary>Who leads monsters of one species has a coat of his own and is larger, so that players see whom to beat first.</summary>
public static class Chief
{
    /// <summary>How much larger than the others.</summary>
    public const float Size = 1.2f;

    /// <returns>Null where nobody would be taken for somebody else.</returns>
    public static Monster? Of(Tollgate? place)
    {
        if (place?.firstMonsterId is not [var first, .. var others] || DataCache.getDtoByCls<Monster>(first) is not { } chief)
            return null;
        foreach (var other in others)
            if (other != first && DataCache.getDtoByCls<Monster>(other)?.petId == chief.petId)
                return chief;
        return null;
    }

    /// <summary>Whether a monster of the map, which looks like one of this species, leads others of it.</summary>
    public static bool Leads(NpcMonster monster, int petId) => Of(monster.tollgate)?.petId == petId;
}
