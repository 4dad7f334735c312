/*
 * Sets skill buttons on a circle and turns drags into an angle that decides which of them show,
 * and where. Init builds the buttons and fixes maxAngle, OnDrag changes currentAngle, and
 * UpdateDial derives the bar, the ring and the buttons from both. A new angle therefore shows only
 * after UpdateDial.
 */
using System.Numerics;
using Game.Assets;
using Game.World;

namespace Game.Battle;

/// <summary>The skills of the pet that acts on a dial, which the player turns by dragging anywhere on the screen.</summary>
public sealed class UISelectSkillPanel : Component
{
    const int maxDisplaySkill = 4;
    const float segmentAngle = 60, radius = 110, Top = 90;

    readonly List<UISkillButton> skillButtonList = [];
    float currentAngle, maxAngle;

    [FromFile] public SceneObject ring;

    /// <summary>Takes the drags anywhere on the screen, behind all that can be clicked.</summary>
    [FromFile] public SceneObject dragArea;

    /// <summary>How far the dial is turned.</summary>
    [FromFile] public CircleProgressBar circleProgressBar;

    /// <summary>Shows a newcomer that it can be turned.</summary>
    [FromFile] public SceneObject guideSprite;

    /// <summary>
    /// Follows the ring and not the buttons, so a dial without skills still counts as open.
    /// </summary>
    public bool IsOpen => ring.Active;

    UILeftButtonPanel Panel => Node.GetAbove<UILeftButtonPanel>()!;

    public void Init(List<Skill> skillList)
    {
        DestroyAll();
        if (ResourcePoolManager.Instance.SpawnUIPrefab(UISkillButton.Template) is not { } template)
            return;
        // Seven skills give 60 * 3 = 180 degrees of travel; four or fewer give 0, and the dial
        // stays put.
        maxAngle = segmentAngle * Math.Max(0, skillList.Count - maxDisplaySkill);
        foreach (var skill in skillList)
        {
            var button = Node.AddChild(template).Get<UISkillButton>()!;
            button.SetupSkill(skill, skillButtonList.Count, Panel.Unit, isLastUsedSkill: false);
            (button.onSkillDrag, button.onSkillClick) = (OnDrag, UILeftButtonPanel.Choose);
            skillButtonList.Add(button);
        }
        Show(true);
        guideSprite.Active = WorldManager.Instance.worldModel is null;
        UpdateDial();
    }

    public void DestroyAll()
    {
        skillButtonList.ForEach(static button => button.Node.Destroy());
        skillButtonList.Clear();
        currentAngle = 0;
        guideSprite.Active = false;
        Show(false);
    }

    public void OnDrag(Vector2 delta)
    {
        if (delta == Vector2.Zero)
            return;
        // A drag of (10, -5) adds 15 degrees; UpdateDial then clamps the sum.
        currentAngle += delta.X - delta.Y;
        guideSprite.Active = false;
        UpdateDial();
    }

    protected override void OnCreated() => DestroyAll();

    void Show(bool isShown) => ring.Active = circleProgressBar.Node.Active = dragArea.Active = isShown;

    void UpdateDial()
    {
        currentAngle = Math.Clamp(currentAngle, 0, maxAngle);
        // Without travel the bar is full, which also avoids 0 / 0.
        circleProgressBar.percent = maxAngle == 0 ? 1 : currentAngle / maxAngle;
        circleProgressBar.RecalculateMesh();
        ring.LocalAngles = new Vector3(0, 0, currentAngle);
        for (var i = 0; i < skillButtonList.Count; i++)
        {
            var (node, place) = (skillButtonList[i].Node, segmentAngle * i);
            // Keeps one place before the current angle as well: at 0 skills 0 to 3 show, at 60
            // skills 0 to 4.
            node.Active = place >= currentAngle - segmentAngle && place < currentAngle + maxDisplaySkill * segmentAngle;
            // At angle 0 the first skill stands at 90 degrees, the top, and the second at 30,
            // clockwise from it. Turning to 60 brings the second to the top.
            var (sine, cosine) = MathF.SinCos((currentAngle + Top - place) * MathF.PI / 180);
            node.LocalPosition = new Vector3(radius * cosine, radius * sine, 0);
        }
    }
}
