/*
 * Shows a trick's icon and level in one place, or an empty background when there is none.
 * SetSprite and SetTrickNull switch between the two looks, and the stored trick decides whether a
 * click is passed on. SetSelect marks the chosen item by shrinking its icon a little.
 */
using System.Numerics;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>The picture of a trick that a pet knows, or an empty place for one.</summary>
public sealed class TrickItem : Component
{
    const float IconSize = 128, ChosenIconSize = 124, SelectTime = 0.3f;

    Trick? trick;
    int trickLv;
    Action<TrickItem>? SetTrickItem;

    /// <summary>Shown while the place is empty.</summary>
    [FromFile] public Sprite bgSprite;

    [FromFile] public Sprite trickIcon;
    [FromFile] public Label trickLvlbl;

    public Trick? GetTrick() => trick;

    public int GetGrade() => trickLv;

    /// <param name="setTrickItem">Gets this item when it is clicked.</param>
    public void SetSprite(Trick trick, int trickLv, Action<TrickItem>? setTrickItem)
    {
        this.trick = trick;
        this.trickLv = trickLv;
        SetTrickItem = setTrickItem;
        trickIcon.Node.Active = true;
        trickIcon.Node.GetOrAdd<IconAtlasSprite>().UpdateIcon(trick.icon);
        // Level 0 leaves the label blank.
        trickLvlbl.Text = trickLv == 0 ? "" : AppUtils.LevelOf(trickLv);
        bgSprite.SpriteName = "C_1";
        bgSprite.Node.Active = false;
        SetSelect(false);
    }

    public void SetSelect(bool b)
    {
        if (b)
            ScaleTween.Begin(trickIcon.Node, SelectTime, new Vector3(ChosenIconSize, ChosenIconSize, 1));
        else
        {
            // The tween is stopped first, since one still running could overwrite the full size
            // set on the next line.
            trickIcon.Node.Get<ScaleTween>()?.Enabled = false;
            trickIcon.Size = new Vector2(IconSize);
        }
    }

    public void SetTrickNull()
    {
        Forget();
        bgSprite.Node.Active = true;
        bgSprite.Node.LocalPosition = bgSprite.Node.LocalPosition with { Z = -1 };
    }

    void Forget()
    {
        trick = null;
        bgSprite.SpriteName = "A_12";
        trickIcon.Node.Active = false;
        trickLvlbl.Text = "";
    }

    void OnClick()
    {
        // SetTrickNull leaves the old callback in place, so this check is what keeps an empty
        // place from answering a click.
        if (trick is not null)
            SetTrickItem?.Invoke(this);
    }
}
