namespace PracticeServer.Modules;

/// <summary>Thanks players for having downloaded a part of the game, once each.</summary>
sealed class SectionModule : Module
{
    sealed class Thanks
    {
        public readonly HashSet<int> Sections = [];
    }

    /// <summary>Who asks again on another machine gets nothing more, and is told that it is done.</summary>
    public void reward(Player player, int sectionId)
    {
        var (section, thanked) = (Tables.Find<Section>(sectionId) ?? throw new Refusal("没有这份资源"), player.Part(static () => new Thanks()).Sections);
        if (thanked.Contains(sectionId))
            return;
        Server.Module<BackpackModule>().Give(player, Tables.ItemsOf(section.itemConfigId), Trace.Present);
        thanked.Add(sectionId);
    }
}
