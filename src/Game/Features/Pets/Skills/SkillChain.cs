using System.Globalization;
using System.Numerics;
using Game.Assets;

namespace Game.Features.Pets;

/// <summary>Where the arrow after a skill stands in its chain.</summary>
readonly record struct ArrowPlace(Vector3 At, float Turn, Vector3 Size);

/// <summary>The first skills of a series, with an arrow from each to the next one.</summary>
sealed class SkillChain
{
    const string SkillTemplate = "Prefabs/Module/MainView/TabView/TabPetContent/PetSkillContent/SkillItem";
    const string ArrowTemplate = "Prefabs/Module/MainView/TabView/TabPetContent/PetSkillContent/Skillarow";
    const int MostSkills = 10;
    const float FaintArrow = 0.5f;

    readonly List<SkillItemInfo> _items = [];
    readonly List<Sprite> _arrows = [];

    public SkillChain(SceneObject items, SceneObject arrows, Func<int, Vector3> placeOf, Func<int, ArrowPlace> arrowAfter, float scale = 1)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(SkillTemplate) is not { } skill || ResourcePoolManager.Instance.SpawnUIPrefab(ArrowTemplate) is not { } arrow)
            return;
        for (var i = 0; i < MostSkills; i++)
        {
            var item = items.AddChild(skill);
            item.Name = i.ToString(CultureInfo.InvariantCulture);
            item.LocalPosition = placeOf(i);
            item.LocalScale = new(scale, scale, 1);
            _items.Add(item.Get<SkillItemInfo>()!);
            if (i == MostSkills - 1)
                continue;
            var (next, place) = (arrows.AddChild(arrow), arrowAfter(i));
            next.LocalPosition = place.At;
            next.LocalAngles = new(0, 0, place.Turn);
            next.LocalScale = place.Size;
            _arrows.Add(next.Get<Sprite>()!);
        }
        Hide();
    }

    public SkillItemInfo? this[int place] => place >= 0 && place < _items.Count ? _items[place] : null;

    public void Hide()
    {
        foreach (var item in _items)
        {
            item.SetSelected(false);
            item.Node.Active = false;
        }
        _arrows.ForEach(static arrow => arrow.Node.Active = false);
    }

    /// <param name="showsAllKnown">No skill is faint; the arrows still tell how far the series has been learned.</param>
    /// <returns>The skills that are to be seen.</returns>
    public List<SkillItemInfo> Show(SkillSeriesDto series, Action<SkillItemInfo> onClick, bool showsAllKnown)
    {
        Hide();
        var (skills, points) = (series.skillSeries?.skillId ?? [], series.skillSeries?.skillPoint ?? []);
        for (var i = 0; i < _items.Count && i < skills.Count && i < points.Count; i++)
        {
            var isLearned = series.skillPoint >= points[i];
            _items[i].Node.Active = skills[i] != 0;
            // A gap in the series still counts for the skill after it.
            _items[i].SetData(points[i], DataCache.getDtoByCls<Skill>(skills[i]), series, onClick, isLearned || showsAllKnown, i);
            if (i == 0 || skills[i] == 0)
                continue;
            var arrow = _arrows[i - 1];
            arrow.Node.Active = true;
            (arrow.SpriteName, arrow.Alpha) = isLearned ? ("skillarowed", 1) : ("skillarow", FaintArrow);
        }
        return _items.FindAll(static item => item.Node.Active);
    }
}
