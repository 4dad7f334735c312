using Game.Model;
using Game.World;

namespace Game.Features.Maps;

/// <summary>A place on the hero's way through the world; the one where he is now is marked.</summary>
public abstract class RouteButtonCell<T> : Component where T : class
{
    [FromFile] public Label nameLabel;
    [FromFile] public Sprite background;
    [FromFile] public SceneObject selectSprite;

    public T map { get; private set; } = null!;

    private protected static SceneMap? Here => WorldManager.Instance.worldModel?.sceneDto?.sceneMap;

    /// <summary>In the player's language.</summary>
    private protected abstract string NameOfMap { get; }

    private protected abstract bool IsHere { get; }

    public virtual void SetData(T map)
    {
        this.map = map;
        SetSelectMode(IsHere);
    }

    public void SetSelectMode(bool selected)
    {
        nameLabel.Text = Texts.createColorText(NameOfMap, selected ? "fecc6b" : "ffffff");
        background.SpriteName = selected ? "btn_select" : "btn_normal";
        selectSprite.Active = selected;
    }
}

/// <summary>A region.</summary>
public sealed class WorldSceneButtonCell : RouteButtonCell<AreaMap>
{
    private protected override string NameOfMap => I18nMessagesManager.gettext(map.name);

    private protected override bool IsHere => Here?.provinceMap?.areaMapId == map.id;
}

/// <summary>A province of a region.</summary>
public sealed class AreaSceneButtonCell : RouteButtonCell<ProvinceMap>
{
    private protected override string NameOfMap => I18nMessagesManager.gettext(map.name, "place");

    private protected override bool IsHere => Here?.provinceMapId == map.id;
}

/// <summary>A scene, with the levels for which it is meant.</summary>
public sealed class ZoneSceneButtonCell : RouteButtonCell<SceneMap>
{
    /// <summary>A scene so far below the player's level is easy, one so far above it dangerous.</summary>
    const int Easy = 10, Dangerous = 5;

    [FromFile] public Label lvLabel;

    private protected override string NameOfMap => I18nMessagesManager.gettext(map.name);

    private protected override bool IsHere => Here?.id == map.id;

    public override void SetData(SceneMap map)
    {
        base.SetData(map);
        var grade = PlayerModel.Instance.GetPlayerGrade();
        var colour = map.grade <= grade - Easy ? "00ff00" : map.grade > grade + Dangerous ? "ff0000" : "ffffff";
        lvLabel.Text = string.IsNullOrEmpty(map.gradeDescription) ? "" : Texts.createColorText(I18nMessagesManager.gettext(map.gradeDescription), colour);
    }
}
