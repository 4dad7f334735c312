namespace Game.Assets;

/// <summary>Knows which areas of the world, and which kinds of assets, still lack something.</summary>
public sealed partial class MapAreasDataController
{
    const string AreasFile = "Set/areas.bytes";

    readonly Dictionary<int, List<AssetNeeds>> _sections = [];

    /// <summary>Of the areas that name a scene, the first one counts.</summary>
    readonly Dictionary<string, AssetNeeds> _scenes = [];

    readonly AssetNeeds[] _kinds = [new([]), new([]), new([])];
    readonly List<AssetNeeds> _areas = [];
    readonly List<Action> _waiting = [];
    AssetNeeds _all = new([]);
    bool _isSetup;

    public static MapAreasDataController Instance => Lifetime.Get<MapAreasDataController>();

    /// <summary>A check has been asked for and has not run yet.</summary>
    public bool isChecking { get; private set; }

    /// <summary>Takes the table that came with an index, and keeps it for the next start. Without one the last table stays.</summary>
    /// <exception cref="InvalidDataException">The block is damaged.</exception>
    public void Setup(byte[] block)
    {
        if (AssetJson.UnpackAny<MapAreasData>(block) is not { } data)
            return;
        Setup(data);
        Utility.SaveFileIfChanged(Path.Combine(Folders.Persistent, AreasFile), block);
    }

    /// <summary>Takes the table of the last run, unless there is one already.</summary>
    public void Setup()
    {
        if (!_isSetup && AssetsConfig.ReadStored<MapAreasData>(AreasFile) is { } data)
            Setup(data);
    }

    public void Setup(MapAreasData data)
    {
        _sections.Clear();
        _scenes.Clear();
        _areas.Clear();
        foreach (var area in data.areas)
        {
            var needs = AssetNeeds.Of(area.assets);
            _areas.Add(needs);
            if (!_sections.TryGetValue(area.section, out var section))
                _sections.Add(area.section, section = []);
            section.Add(needs);
            foreach (var scene in area.scenes)
                _scenes.TryAdd(scene, needs);
        }
        _kinds[(int)ASSIGN_ASSET_TYPE.TYPE_MODEL] = AssetNeeds.Of(data.assets?.assets);
        _kinds[(int)ASSIGN_ASSET_TYPE.TYPE_EFFECT] = AssetNeeds.Of(data.effs?.assets);
        _kinds[(int)ASSIGN_ASSET_TYPE.TYPE_AUDIO] = AssetNeeds.Of(data.audios?.assets);
        _isSetup = true;
    }

    /// <summary>
    /// Compares everything with what the client has by now, in the next frame. With packaged resources only there is
    /// nothing to check, and a second check joins the first; neither calls back then, <see cref="WaitChecking"/> does.
    /// </summary>
    /// <param name="fristCheck">Lists anew what is missing in all.</param>
    public void Check(bool fristCheck, Action? finishCallBack = null)
    {
        if (GameSetting.IsLoadLocalAssets || isChecking)
            return;
        isChecking = true;
        if (finishCallBack is not null)
            _waiting.Add(finishCallBack);
        GameLoop.Current.Post(() => RunCheck(fristCheck));
    }

    /// <summary>Calls back when no check is under way: at once, or when the running one ends.</summary>
    public void WaitChecking(Action finishCallBack)
    {
        if (isChecking)
            _waiting.Add(finishCallBack);
        else
            finishCallBack();
    }

    /// <summary>Whether the scene can be entered without a download.</summary>
    public bool IsAreaComplete(string sceneId)
    {
        if (GameSetting.IsLoadLocalAssets || GameSetting.IsLoadLocalBundleAssets)
            return true;
        if (_scenes.TryGetValue(sceneId, out var area))
        {
            area.Check(Missing);
            return area.IsComplete;
        }
        TipManager.AddRedTip(string.Format(I18nMessagesManager.gettext(" 无法找到场景<{0}>， 所对应的区域信息 >"), sceneId));
        Log.Error($"MapAreasDataController < Can not find any GameArea contain scene : {sceneId} >");
        return false;
    }

    /// <summary>"" for a scene that belongs to no area.</summary>
    public string GetAreaName(string sceneId) =>
        _scenes.ContainsKey(sceneId) ? I18nMessagesManager.gettext(DataCache.getDtoByCls<SceneMap>(sceneId)?.name) ?? "" : "";

    /// <summary>While a check runs it is one asset of size 0, so that the way to the downloads stays open.</summary>
    public void TotalMissingResourceNumber(out int count, out uint size)
    {
        (count, size) = (1, 0);
        if (!isChecking)
            Sum(_all.Missing, out count, out size);
    }

    public IReadOnlyList<GameRefIdCom> TotalMissingResource() => _all.Missing;

    public int TotalGameResourcesNumber() => AssetsConfig.Current.Missing.totalGameResNumber;

    public void UnFinishAssignAssetsNumber(ASSIGN_ASSET_TYPE type, out int count, out uint size) =>
        Sum(GetUnFinishAssignAssets(type), out count, out size);

    public int TotalAssignAssetsNumber(ASSIGN_ASSET_TYPE type) => _kinds[(int)type].Total;

    public IReadOnlyList<GameRefIdCom> GetUnFinishAssignAssets(ASSIGN_ASSET_TYPE type) => _kinds[(int)type].Missing;

    public int GetTotalAssetsNunmberFromSection(int section) => AreasOf(section).Sum(area => area.Total);

    public void GetUnFinishAssetsNunmberFromSection(int section, out int count, out uint size) =>
        Sum(GetUnFinishAssetsRefIdFromSection(section), out count, out size);

    public List<GameRefIdCom> GetUnFinishAssetsRefIdFromSection(int section) =>
        [.. AreasOf(section).Where(area => !area.IsComplete).SelectMany(area => area.Missing)];

    public void GetUnFinishAssetsNumFormScene(string sceneId, out int count, out uint size) =>
        Sum(GetUnFinishAssetsRefIdFormScene(sceneId), out count, out size);

    public IReadOnlyList<GameRefIdCom> GetUnFinishAssetsRefIdFormScene(string sceneId) =>
        _scenes.TryGetValue(sceneId, out var area) && !area.IsComplete ? area.Missing : [];

    static Dictionary<string, AssetPrefab> Missing => AssetsConfig.Current.Missing.missingAssets;

    List<AssetNeeds> AreasOf(int section) => _sections.GetValueOrDefault(section) ?? [];

    internal void RunCheck(bool isFirst)
    {
        try
        {
            foreach (var refId in Missing.Keys)
                if (AssetPathReferenceManager.Instance.GetAssetPath(refId) is { } path && BundleFiles.IsHeld(path))
                    Missing.Remove(refId);
            if (isFirst)
                _all = new AssetNeeds(Missing.Keys);
            foreach (var needs in (IEnumerable<AssetNeeds>)[.. _areas, .. _kinds, _all])
                needs.Check(Missing);
        }
        finally
        {
            isChecking = false;
            foreach (var callBack in _waiting)
                GameLoop.Current.Post(callBack);
            _waiting.Clear();
        }
    }

    static void Sum(IReadOnlyList<GameRefIdCom> assets, out int count, out uint size)
    {
        count = assets.Count;
        size = 0;
        foreach (var asset in assets)
            size += asset.size;
    }
}
