namespace Game.Assets;

/// <summary>Which assets the scenes of each area need, and those that belong to no area, by kind.</summary>
public sealed class MapAreasData
{
    public List<Area> areas { get; set => field = value ?? []; } = [];

    public ModelAssets? assets { get; set; }

    public ModelAssets? effs { get; set; }

    public ModelAssets? audios { get; set; }

    public sealed class Area
    {
        public int section { get; set; }

        public List<string> scenes { get; set => field = value ?? []; } = [];

        /// <summary>The numbers of the assets by that of their folder.</summary>
        public Dictionary<string, List<string>> assets { get; set => field = value ?? []; } = [];
    }

    public sealed class ModelAssets
    {
        public Dictionary<string, List<string>> assets { get; set => field = value ?? []; } = [];
    }
}
