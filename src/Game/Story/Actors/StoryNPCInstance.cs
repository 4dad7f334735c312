/*
 * Keeps one story actor from the request for its model until that model goes back to the pool.
 * Load asks the pool, and the callback hands the model to Take, which dresses it, stores it and
 * places it through InitBaseProperty. Later commands reach the model through npcObj and do nothing
 * while there is no living one. Dispose may come before the model does, so the callback checks for
 * that first.
 */
using System.Numerics;
using Game.Assets;
using Game.Model;
using Game.UI;
using Game.World;
using Protocol.Stories;

namespace Game.Story;

/// <summary>Somebody who takes part in a story: the player's hero, or a person or creature of the tables.</summary>
public sealed class StoryNPCInstance(int id, int extendId)
{
    const ResourcePoolManager.PoolType Pool = ResourcePoolManager.PoolType.DESTROY_NO_REFERENCE;
    const float ShadowGirth = 0.5f, TalkTime = 2;

    SceneObject? _gameObj;
    HudText? _text;
    /// <summary>
    /// The latest placing. Take reads it, so a call to InitBaseProperty made before the model came
    /// still counts.
    /// </summary>
    NpcLocateInst? _locateInst;
    bool _isDisposed;

    public int id { get; } = id;

    public int extendId { get; } = extendId;

    /// <summary>Known when the model stands.</summary>
    public string name { get; private set; } = "";

    /// <summary>
    /// Null before the model has come, after Dispose, and also when something else has destroyed
    /// it.
    /// </summary>
    public SceneObject? npcObj => _gameObj.IsAlive() ? _gameObj : null;

    /// <summary>What he is to do as soon as his model has come.</summary>
    public string preloadAniamtion { get; set; } = "";

    /// <param name="onLoaded">Called also when there is no model for him.</param>
    public void Load(NpcLocateInst locateInst, Action onLoaded)
    {
        _locateInst = locateInst;
        var npc = id == NpcStoryInst.PLAYER_ID ? null : DataCache.getDtoByCls<Npc>(id);
        ResourcePoolManager.Instance.Spawn(PathOf(npc), asset =>
        {
            // The actor left while his model was loading: it goes straight back to the pool, and
            // onLoaded isn't called.
            if (_isDisposed)
            {
                ResourcePoolManager.Instance.Despawn(asset as SceneObject);
                return;
            }
            if (asset is SceneObject model)
                Take(model, npc);
            onLoaded();
        }, Pool);
    }

    /// <summary>Puts him where an instruction wants him.</summary>
    public void InitBaseProperty(NpcLocateInst locateInst)
    {
        _locateInst = locateInst;
        // The placing is remembered above; Take calls here again once there is a model.
        if (npcObj is not { } model)
            return;
        model.SetParent(LayerManager.getStoryLayer());
        (model.Position, model.Angles) = (new Vector3(locateInst.x, locateInst.y, locateInst.z), new Vector3(0, locateInst.rotateY, 0));
        // Pose, scale and ground belong to an appearance. Any other placing moves and turns him
        // and leaves these as they are.
        if (locateInst is not NpcAppearInst appear)
            return;
        DoAction(appear.defaultAnimatioin);
        model.LocalScale = new Vector3(appear.scale);
        // Replaces the shadow that Take gave him: a scale of 2 makes the girth 0.5 * 2 = 1.
        Utility.SetPetShadow(model, ShadowGirth * appear.scale);
        if (appear.isCloseTerrain)
            UpdateHeigh();
    }

    public void DoAction(string? actionName)
    {
        if (!string.IsNullOrEmpty(actionName))
            npcObj?.Get<AnimationManager>()?.PlayActoin(actionName, 1);
    }

    public void NpcMoveTo(NpcMoveInst moveInst) => npcObj?.Get<NpcInstPlayer>()?.NpcMoveTo(moveInst);

    public void UpdateHeigh() => npcObj?.Get<NpcInstPlayer>()?.UpdateHeigh();

    /// <summary>Shows a few words over his head.</summary>
    public void Talk(string msg)
    {
        if (npcObj is not { } model)
            return;
        // The text is made with his first words and used again until it is destroyed. If the
        // prefab, the root or a camera is missing, none is made.
        if (!_text.IsAlive() && ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/HUDText/HUDText") is { } template
            && HudTextRoot.Current is { } root && LayerManager.getWorldCamera() is { } world && LayerManager.getUICamera() is { } overlay)
        {
            var holder = root.Node.AddChild(template);
            holder.GetOrAdd<Follower>().Follow(model.FindBelow("Mount_HUD") ?? model, world, overlay);
            _text = holder.GetBelow<HudText>();
        }
        _text?.Add(msg, Colour.White, TalkTime);
    }

    public void FallSilent()
    {
        if (_text.IsAlive())
            _text.Node.Destroy();
    }

    public void Dispose()
    {
        // Set before the rest, for a model that is still on its way.
        _isDisposed = true;
        FallSilent();
        ResourcePoolManager.Instance.Despawn(_gameObj);
        _gameObj = null;
    }

    /// <summary>A person whose model is missing gets another one, here and wherever else he appears.</summary>
    string PathOf(Npc? npc)
    {
        if (id == NpcStoryInst.PLAYER_ID)
            return ModelPaths.GetHeroPrefabPath(PlayerModel.Instance.GetPlayer().gender);
        if (npc is null)
            return "";
        if (npc.type == Npc.NpcType_DoubleTeleport)
            return ModelPaths.GetCharacterPrefabPath("Teleport");
        // The style is changed in the row itself, so that SetNpcLook in Take gets the one that
        // belongs to the model. A missing style "pet_x" becomes "pet_301@1001", a missing "x"
        // becomes "common_08@02".
        if (!ResourceLoader.IsAssetExist(ModelPaths.GetCharacterPrefabPath(npc.style)))
            npc.style = npc.style.Contains("pet_") ? "pet_301@1001" : "common_08@02";
        return ModelPaths.GetCharacterPrefabPath(npc.style);
    }

    void Take(SceneObject model, Npc? npc)
    {
        if (npc is null)
        {
            var player = PlayerModel.Instance.GetPlayer();
            AppUtils.PlayerChangeClothAtGameStart(model, player.dress, player.gender);
            name = "player";
        }
        else
        {
            AppUtils.SetNpcLook(model, npc.style);
            name = npc.name;
        }
        Utility.SetPetShadow(model, ShadowGirth);
        _gameObj = model;
        if (AppUtils.AnimationOf(model) is { } animation)
        {
            animation.AnimatesOffScreen = true;
            model.GetOrAdd<AnimationManager>();
        }
        // Must be there before the placing below, which may call UpdateHeigh and would find nobody
        // to do it.
        model.GetOrAdd<NpcInstPlayer>();
        InitBaseProperty(_locateInst!);
    }
}
