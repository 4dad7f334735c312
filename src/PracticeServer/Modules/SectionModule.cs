namespace PracticeServer.Modules;

/// <summary>Thanks players for having downloaded a part of the game, once each.</summary>
sealed class SectionModule : Module
{
    sealed class Thanks
    {
        public readonly HashSet<int> Sections = [];
    }

    public void reward(Player player, int sectionId)
    {
        var section = Tables.Find<Section>(sectionId) ?? throw new Refusal("没有这份资源");
        if (!player.Part(static () => new Thanks()).Sections.Add(sectionId))
            throw new Refusal("已领取");
        Server.Module<BackpackModule>().Give(player, Tables.ItemsOf(section.itemConfigId), Trace.Present);
    }
}
