using System.Numerics;
using Game.Assets;
using Game.Model;

namespace Game.World;

/// <content>The load that he escorts, and over the hero what he is being led to.</content>
public sealed partial class PlayerNameAndTitle
{
    const float MarkScale = 0.02f;

    /// <summary>By the kind of the load, which begins at 1.</summary>
    static readonly string[] Loads = ["forageMark", "woodMark", "stoneMark", "clothMark", "pearlMark"];

    SceneObject? _heroTop;

    SceneObject? Marks => _hud?.FindChild("EscortAndGuideMark");

    public void DestroyEscortMark() => Marks?.FindChild("EscortMark")?.Destroy();

    /// <summary>Shows over the hero that he hunts ("autoHangUp") or is being led ("guildTexture").</summary>
    public void CallShowHeroTop(bool isShow, string spriteName)
    {
        if (!isShow)
        {
            if (_heroTop.IsAlive() && !PlayerModel.Instance.IsAutoHangUp())
                _heroTop.Active = false;
            return;
        }
        if (!_heroTop.IsAlive())
            _heroTop = AddMark("HeroTopPrefab", Folder + "HeroTopPrefab", 0);
        if (_heroTop is not { } mark)
            return;
        mark.Active = true;
        mark.GetBelow<HeroTopSprite>()?.ChangePictureSprtie(spriteName);
    }

    void ShowHunt(bool isOn) => CallShowHeroTop(isOn, "autoHangUp");

    /// <summary>Shows the hero's own load over him, with its wheels while he is on his way.</summary>
    public void CallShowEscortMark(bool isShow, bool isMove)
    {
        if (isShow)
            ShowLoad(PlayerModel.Instance.Escort?.toolIds ?? _dto?.escortId ?? 0);
        if (Marks?.FindChild("EscortMark") is not { } mark)
            return;
        mark.Active = isShow;
        foreach (var wheel in (ReadOnlySpan<string>)["zzLeft", "zzRight"])
            mark.FindBelow(wheel)?.Active = isMove;
    }

    void CheckPlayerInEscort()
    {
        DestroyEscortMark();
        if (IsOwn || WorldManager.Instance.worldModel?.sceneDto?.sceneMap?.sceneType == SceneMap.SceneType_Escort)
            ShowLoad(_dto!.escortId);
    }

    void ShowLoad(int load)
    {
        if (load < 1 || load > Loads.Length)
            return;
        var mark = Marks?.FindChild("EscortMark") ?? AddMark("EscortMark", "Prefabs/Module/EscortPrefab/EscortMark", 0.6f);
        if (mark?.FindBelow("Mark")?.Get<Sprite>() is { } picture)
            picture.SpriteName = Loads[load - 1];
    }

    SceneObject? AddMark(string name, string file, float height)
    {
        if (Marks is not { } marks || ResourcePoolManager.Instance.SpawnUIPrefab(file) is not { } template)
            return null;
        var mark = marks.AddChild(template);
        mark.Name = name;
        mark.LocalPosition = new Vector3(0, height, 0);
        mark.LocalScale = new Vector3(MarkScale, MarkScale, 0);
        mark.SetLayerBelow(Layers.Of("CustomOverlay"));
        return mark;
    }
}
