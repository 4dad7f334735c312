namespace Game.Assets;

/// <content>The parts of the game that the player can download by themselves, as the table of sections numbers them.</content>
public sealed partial class MapAreasDataController
{
    /// <summary>Everything. The next three are kinds of assets, all others parts of the map.</summary>
    public const int AllSections = 10000;

    const int Models = 10001, Effects = 10002, Audio = 10003;

    public void MissingOf(int section, out int count, out uint size)
    {
        if (section == AllSections)
            TotalMissingResourceNumber(out count, out size);
        else if (KindOf(section) is { } kind)
            UnFinishAssignAssetsNumber(kind, out count, out size);
        else
            GetUnFinishAssetsNunmberFromSection(section, out count, out size);
    }

    public int TotalOf(int section) =>
        section == AllSections ? TotalGameResourcesNumber()
        : KindOf(section) is { } kind ? TotalAssignAssetsNumber(kind)
        : GetTotalAssetsNunmberFromSection(section);

    public IEnumerable<string> RefIdsOf(int section) =>
        (section == AllSections ? TotalMissingResource()
            : KindOf(section) is { } kind ? GetUnFinishAssignAssets(kind)
            : GetUnFinishAssetsRefIdFromSection(section)).Select(static asset => asset.refId);

    /// <summary>The name that the game gives to a kind of assets; null for a part of the map, which has its own.</summary>
    public static string? NameOfKind(int section) => KindOf(section) switch
    {
        ASSIGN_ASSET_TYPE.TYPE_MODEL => I18nMessagesManager.gettext("妖灵完整资源"),
        ASSIGN_ASSET_TYPE.TYPE_EFFECT => I18nMessagesManager.gettext("特效完整资源"),
        ASSIGN_ASSET_TYPE.TYPE_AUDIO => I18nMessagesManager.gettext("音乐完整资源"),
        _ => null,
    };

    static ASSIGN_ASSET_TYPE? KindOf(int section) => section switch
    {
        Models => ASSIGN_ASSET_TYPE.TYPE_MODEL,
        Effects => ASSIGN_ASSET_TYPE.TYPE_EFFECT,
        Audio => ASSIGN_ASSET_TYPE.TYPE_AUDIO,
        _ => null,
    };
}
