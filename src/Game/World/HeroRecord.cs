using Game.Model;

namespace Game.World;

/// <summary>The hero's own record among those of a scene. Without it there would be nobody to play.</summary>
static class HeroRecord
{
    /// <summary>A hero whom the scene leaves out, or puts nowhere or into another one, comes in at its entrance.</summary>
    public static void Mend(SceneDto scene)
    {
        var player = PlayerModel.Instance.GetPlayer();
        var hero = scene.playerDtos.Find(other => other.id == player.id);
        if (hero is null)
            scene.playerDtos.Add(hero = Make(player));
        else if (hero.sceneId == scene.id && float.IsFinite(hero.x) && float.IsFinite(hero.y))
            return;
        Log.Warning($"Scene {scene.id} came without a place for the hero");
        hero.sceneId = scene.id;
        hero.x = scene.sceneMap?.x ?? 0;
        hero.y = scene.sceneMap?.y ?? 0;
    }

    static SimpleQVPlayerDto Make(QVPlayerDto player) => new()
    {
        id = player.id,
        nickname = player.nickname,
        grade = player.grade,
        moveSpeed = player.moveSpeed,
        gender = player.gender,
        heroId = player.heroId,
        vip = player.vip,
        shotId = -1,
        titleId = player.titleId,
        titleIds = [.. player.titleIds],
        mountDto = player.mountDto,
        dress = player.dress,
        charm = player.charm,
        guildId = player.guildId,
        guildName = player.guildName,
    };
}
