using System.Text.Json;

namespace Game.Core;

/// <summary>Where this build's assets come from, read once from its packaged settings.</summary>
public sealed class GameSetting
{
    const string DataPath = "Setting/GameSettingData";
    const string IndexMark = "GameAsset";
    const string FullPackageMark = "GameAssetFullIndexFix20260618ApkReadOnly";

    GameSettingData _data = new();
    bool _isVersionDataMissing;

    static GameSetting Current => Lifetime.Get<GameSetting>();

    /// <summary>Every asset is a packaged resource.</summary>
    public static bool IsLoadLocalAssets => Current._data.loadMode == 0;

    /// <summary>Assets are bundles from the remote roots.</summary>
    public static bool IsRemoteAssets => Current._data.loadMode == 1;

    /// <summary>The full package brings all its bundles along.</summary>
    public static bool IsLoadLocalBundleAssets => Current._data.loadMode == 2;

    /// <summary>A small package that fetches the rest as experience packs.</summary>
    public static bool IsExperiencePack => Current._data.loadMode == 3;

    public static string httpResPath => Current._data.resPath;

    public static string httpStaticPath => Current._data.httpPath;

    /// <summary>A small version file is asked for before the whole resource index.</summary>
    public static bool IsDirectResourceDataCheck => Current._data.directResourceDataCheck;

    public static bool IsCollectDebugInformation => Current._data.collectDebugInfo;

    /// <summary>The index of the packaged bundles still has to be made for this version.</summary>
    public static bool IsUpdateLocalPackage =>
        IsLoadLocalBundleAssets && !HasMark(FullPackageMark)
        || HasPackagedBundles && (!HasMark(IndexMark) || Current._isVersionDataMissing);

    static bool HasPackagedBundles => IsLoadLocalBundleAssets || IsExperiencePack;

    /// <summary>Reads the settings file; without a sound one the defaults stay.</summary>
    public static void Setup()
    {
        if (Resources.Load<TextAsset>(DataPath) is { } file)
            Current.Read(file.Bytes);
        Current._isVersionDataMissing = !File.Exists(Path.Combine(Folders.Persistent, "ResourceVersionData.bytes"));
        if (Current._isVersionDataMissing)
            Preferences.Delete(IndexMark + Version.ver);
    }

    /// <summary>Remembers that the index of the packaged bundles is made.</summary>
    public static void SetUpdateLocalPackageFlag()
    {
        if (!HasPackagedBundles)
            return;
        Preferences.Set(IndexMark + Version.ver, 1);
        if (IsLoadLocalBundleAssets)
            Preferences.Set(FullPackageMark + Version.ver, 1);
        Current._isVersionDataMissing = false;
    }

    public static void ResetVersionFlags() => Current._isVersionDataMissing = false;

    static bool HasMark(string mark) => Preferences.Has(mark + Version.ver);

    void Read(byte[] file)
    {
        if (Utility.DeserializeJsonBytes(file) is not { } json)
        {
            Log.Warning($"{DataPath} holds no settings");
            return;
        }
        try
        {
            _data = json.Deserialize<GameSettingData>()!;
        }
        catch (JsonException error)
        {
            Log.Error($" GameSettingData JSON 解析异常: {error.Message}，使用默认配置");
            return;
        }
        if (_data.clientVersion > 0)
            Version.ver = _data.clientVersion;
        Version.ClientMode = _data.clientMode;
        Version.Release = _data.release;
        GameDebuger.Log($" GameSettingData loadMode={_data.loadMode}");
    }
}
