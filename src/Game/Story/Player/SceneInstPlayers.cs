/*
 * Carries out the instructions that concern the scene as a whole: darkness, camera, shaking,
 * sound, tips and effects. Black screens and tips go to SceneStoryPlayer, which knows the clock
 * and the story's length; the others turn the instruction into the settings of a manager or
 * controller. An effect is started here but handed back to the story, which must clear it away at
 * the end.
 */
using System.Numerics;
using Game.Assets;
using Game.Fx;
using Game.UI;
using Game.World;
using Protocol.Stories;

namespace Game.Story;

sealed class BlackScreenInstPlayer : InstPlayer<BlackScreenInst>
{
    protected override void Play(SceneStoryPlayer story, BlackScreenInst inst) => story.PlayBlackScreen(inst);
}

sealed class CameraInstPlayer : InstPlayer<CameraInst>
{
    /// <summary>The hero is not in the picture, so no view follows him.</summary>
    protected override void Play(SceneStoryPlayer story, CameraInst inst) => LayerManager.getWorldCamera()?.Node.Get<CameraController>()?.Show(new CameraConfigInfo
    {
        lookAtPosition = new Vector3(inst.x, inst.y, inst.z),
        panAngle = inst.panAngle,
        tiltAngle = inst.tiltAngle,
        distance = inst.distance,
        movieFrameTime = inst.movieFrameTime,
        follow = false,
    });
}

sealed class ScreenShakeInstPlayer : InstPlayer<ScreenShakeInst>
{
    /// <summary>
    /// The delay is given in thousandths: 1500 becomes 1.5. Dividing by a float keeps the fraction.
    /// </summary>
    protected override void Play(SceneStoryPlayer story, ScreenShakeInst inst) => CameraShake.Instance.Launch(inst.delay / 1000f, inst.intensity);
}

sealed class SoundInstPlayer : InstPlayer<SoundInst>
{
    protected override void Play(SceneStoryPlayer story, SoundInst inst)
    {
        var option = new AudioOption { stayTime = inst.stayTime, fadeInTime = inst.fadeInTime, fadeOutTime = inst.fadeOutTime, isLoop = inst.isLoop };
        // Zero means music, and any other number is played as a sound. Loops are stopped by
        // CloseLines when the story ends or starts anew.
        if (inst.soundType == 0)
            AudioManager.Instance.PlayMusic(inst.sound ?? "", option);
        else
            AudioManager.Instance.PlaySound(inst.sound ?? "", option);
    }
}

sealed class TipsInstPlayer : InstPlayer<TipsInst>
{
    /// <summary>
    /// Stops the story's clock; the window gets PlayTime as the way to start it again.
    /// </summary>
    protected override void Play(SceneStoryPlayer story, TipsInst inst) => story.PlayTips(inst);
}

sealed class EffectInstPlayer : InstPlayer<EffectInst>
{
    const int AtPlace = 1;

    protected override void Play(SceneStoryPlayer story, EffectInst inst)
    {
        if (string.IsNullOrEmpty(inst.name))
            return;
        // Read in two ways: as a position on the land for AtPlace, otherwise as an offset from the
        // bone.
        var place = new Vector3(inst.x, inst.y, inst.z);
        // An effect type that the enum doesn't define is played as SCENE_EFFECT.
        var option = new EffectOption
        {
            effectType = Enum.IsDefined((EffectOption.EffectType)inst.effType) ? (EffectOption.EffectType)inst.effType : EffectOption.EffectType.SCENE_EFFECT,
            rotationVec = new Vector3(inst.rotX, inst.rotY, inst.rotZ),
            isLoop = inst.loop,
            loopTime = inst.loopCount,
            delayTime = inst.delayTime,
            scale = inst.scale,
        };
        if (inst.target == AtPlace)
            option.position = place;
        else if (BoneOf(story, inst) is { } bone)
        {
            option.effectTarget = EffectOption.EffectTarget.SKELETON;
            option.parent = bone;
            option.offsetVec = place;
        }
        else
            return;
        // The effect may arrive after the story has stopped; AddEffect then destroys it instead of
        // listing it.
        EffectManager.Instance.AddEffectAsync(inst.name, option, story.AddEffect, isAutoDestroy: true);
    }

    /// <summary>
    /// Null when the owner isn't on the scene, his model hasn't come or the bone isn't found. Each
    /// case is logged, and the effect is dropped without another try.
    /// </summary>
    static SceneObject? BoneOf(SceneStoryPlayer story, EffectInst inst)
    {
        if (story.GetNpc(inst.bindNpcID, inst.bindNpcExtendID) is not { } owner)
        {
            Log.Error("Preview : Can not find npc that id is " + inst.bindNpcID);
            return null;
        }
        // The name may be that of the model itself, so this is compared before searching below it.
        var bone = owner.npcObj?.Name == inst.bindNpcBipName ? owner.npcObj : owner.npcObj?.FindBelow(inst.bindNpcBipName);
        if (bone is null)
            Log.Error($"Can not find npcid : {inst.bindNpcID}, skeleton name :{inst.bindNpcBipName}");
        return bone;
    }
}
