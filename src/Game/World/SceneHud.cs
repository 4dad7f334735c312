using System.Numerics;
using Game.Assets;
using Game.UI;

namespace Game.World;

/// <summary>What a dungeon, a maze, a boss's lair and the guilds' battlefield add to the main screen, in place of its upper right corner.</summary>
static class SceneHud
{
    /// <param name="Taker">The operation of the panel that takes the scene's record.</param>
    /// <param name="IsBeside">The usual corner stays.</param>
    readonly record struct Piece(int SceneType, string Name, string Parent, string Folder, Vector3 Place, string Taker = "SetData", bool IsBeside = false);

    const string Modules = "Prefabs/Module/", Corner = "TopRightCopyAnchor";

    static readonly Piece[] Pieces =
    [
        new(SceneMap.SceneType_Duplication, "TopRightCopy", Corner, "PlayerCopyPrefab", new(0, -21.5f, 0), "SetPetCount"),
        new(SceneMap.SceneType_Maze, "TopRightMaze", Corner, "PlayerMazePrefab", new(0, -21.5f, 0)),
        new(SceneMap.SceneType_WorldBossActivity, "TopRightBoss", Corner, "BossModulePrefab", new(-49, -43, 0)),
        new(SceneMap.SceneType_WorldBossActivity, "TopLeftBoss", "TopLeftAnchor", "BossModulePrefab", new(0, -322, 0)),
        new(SceneMap.SceneType_WorldBossActivity, "CenterBossBar", "Top", "BossModulePrefab", new(0, -98, 0)),
        new(SceneMap.SceneType_GuildBattlefield, "TopRightGuildBattle", Corner, "GuildModulePrefab", new(-49, -43, 0)),
        new(SceneMap.SceneType_Guild, "TopRightGuild", Corner, "GuildModulePrefab", new(-64, -308, 0), IsBeside: true),
    ];

    public static void Show(SceneDto scene)
    {
        if (UIManager.Instance.GetMainUIObj() is not { IsDestroyed: false } hud)
            return;
        var type = scene.sceneMap?.sceneType ?? 0;
        var isSpecial = false;
        foreach (var piece in Pieces)
            if (piece.SceneType == type)
                isSpecial |= Show(hud, piece, scene) && !piece.IsBeside;
            else
                hud.FindBelow(piece.Name)?.Destroy();
        if (hud.FindBelow("TopRightAnchor") is { } usual)
            usual.Active = !isSpecial;
    }

    /// <summary>Presses the button that leads out of such a scene, and asks first where something would be lost.</summary>
    /// <returns>False where there is none.</returns>
    public static bool Leave()
    {
        if (UIManager.Instance.GetMainUIObj()?.FindBelow("LeaveBtn") is not { ActiveInHierarchy: true } button)
            return false;
        InterfaceInput.Current.Click(button);
        return true;
    }

    static bool Show(SceneObject hud, Piece piece, SceneDto scene)
    {
        var panel = hud.FindBelow(piece.Name);
        if (panel is null)
        {
            if (hud.FindBelow(piece.Parent) is not { } parent
                || ResourcePoolManager.Instance.SpawnUIPrefab($"{Modules}{piece.Folder}/{piece.Name}") is not { } template)
                return false;
            panel = parent.AddChild(template);
            (panel.Name, panel.LocalPosition) = (piece.Name, piece.Place);
        }
        panel.SendBelow(piece.Taker, scene);
        return true;
    }
}
