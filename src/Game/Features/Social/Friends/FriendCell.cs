/*
 * Shows one player's name, level, gender and portrait, and passes a click on to the pane that owns
 * the row. The pane in turn calls SetSelect to mark it.
 */
using System.Globalization;

namespace Game.Features.Social;

/// <summary>Another player in a list of friends or strangers.</summary>
public sealed class FriendCell : Component
{
    FriendListPane? _parent;
    FriendRelationDto? _dto;

    [FromFile] public Label nameLabel;
    [FromFile] public Label lvLabel;
    [FromFile] public SceneObject selecteSprite;
    [FromFile] public Sprite genderSprite;
    [FromFile] public Sprite portrait;

    internal void setData(FriendRelationDto dto, FriendListPane parent)
    {
        (_parent, _dto) = (parent, dto);
        // The fields are already stored here, so getData and a click still work for a relation
        // without a player; just the labels and pictures stay as they were.
        if (dto.player is not { } player)
            return;
        nameLabel.Text = player.nickname;
        lvLabel.Text = "Lv " + player.grade.ToString(CultureInfo.InvariantCulture);
        (genderSprite.SpriteName, portrait.SpriteName) = player.gender == 0 ? ("nv", "head_girl") : ("nan", "head_boy");
    }

    public void SetSelect(bool b) => selecteSprite.Active = b;

    public FriendRelationDto? getData() => _dto;

    void OnClick()
    {
        if (_dto is not null)
            _parent?.showFriend(_dto);
    }
}
