using System.Numerics;
using PracticeServer.Modules;

namespace Game.Tests.App;

/// <content>All land there is to walk on.</content>
sealed partial class PicturedTour
{
    static readonly (int Id, string Name)[] Skies = [(2, "rain"), (3, "snow"), (4, "mist")];

    /// <summary>Behind its painting, by day and by night, the first three in rain, snow and mist as well.</summary>
    void ShowMaps()
    {
        var weather = new Queue<(int Id, string Name)>(Skies);
        // What has no ground for battles is seen only in stories.
        foreach (var scene in DataCache.getArrayByCls<SceneMap>()!.Where(scene => scene.gameMapId > 0 && IsWanted($"map {scene.id}")))
        {
            try
            {
                WorldManager.Instance.EnterWithSceneDto(Open(scene), 0);
            }
            catch (PracticeServer.Refusal refusal)
            {
                Complain($"map {scene.id}: {refusal.Message}");
                continue;
            }
            StepUntil(static () => SceneChangeEffect.changeEffect is { _uiTexture.Texture: not null });
            Keep($"map {scene.id} loading");
            AwaitHero();
            Clear();
            Keep($"map {scene.id} night", 2);
            Keep($"map {scene.id} day", 0);
            if (!weather.TryDequeue(out var sky))
                continue;
            Play.Server.Module<SceneModule>().ChangeWeather(sky.Id);
            Play.Step(120);
            Keep($"map {scene.id} {sky.Name}", 0);
            Play.Server.Module<SceneModule>().ChangeWeather(1);
        }
    }

    /// <summary>Some land lets in only who has earned it, or opens at its hour.</summary>
    /// <param name="place">Where he comes to stand; the land's own entrance unless given.</param>
    SceneDto Open(SceneMap scene, Vector2? place = null)
    {
        var (server, player) = (Play.Server, Play.Server.Player("百灵"));
        var scenes = server.Module<SceneModule>();
        switch (scene.sceneType)
        {
            case SceneMap.SceneType_Duplication:
                OpenDungeon(server.Tables.All<Copy>().First(copy => copy.easy.Contains(scene.id)));
                break;
            case SceneMap.SceneType_Maze:
                server.Module<MazeModule>().Open(player);
                // It leads into the first layer, whichever is wanted.
                Play.Step(30);
                AwaitHero();
                break;
            case SceneMap.SceneType_WorldBossActivity:
                server.Module<BossActivityModule>().Open();
                StepUntil(() => scenes.Present(scene.id).Count() > 7, seconds: 600);
                break;
            case SceneMap.SceneType_GuildBattlefield:
                StepUntil(() => server.Module<GuildBattleModule>().hasActivity(player) is GuildBattleForecast { remainTime: 0 }, seconds: 1200);
                break;
        }
        return scenes.Bring(player, scene.id, place?.X ?? scene.x, place?.Y ?? scene.y);

        void OpenDungeon(Copy dungeon)
        {
            var dungeons = server.Module<CopyModule>();
            if (dungeons.copys(player).keepCopyId > 0)
                dungeons.quitCopySchedule(player);
            player.Record.wealth!.point = dungeon.easyPoint;
            dungeons.challenge(player, dungeon.id, Copy.CopyDifficultyType_Easy);
            if (scene.id != dungeon.easy[0])
                foreach (var guard in dungeon.passPets.Select(id => server.Tables.Find<NpcMonster>(id)!).Where(guard => guard.sceneId != scene.id))
                    server.Module<PveModule>().Win(player, guard);
        }
    }
}
