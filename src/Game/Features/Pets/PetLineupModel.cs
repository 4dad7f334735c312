using Game.Model;

namespace Game.Features.Pets;

/// <summary>
/// One line of the line-up: three boxes for small pets, of which a middle one takes two and a big one all. Whatever a move
/// leaves no room for goes out of the line.
/// </summary>
public sealed class PetLineupModel
{
    const int Middle = 2;

    /// <summary>By their places in the line, which are those that the server knows.</summary>
    public PetLineupElement[] elements { get; private set; } = [new(0), new(1), new(2)];

    /// <summary>The boxes that pets take.</summary>
    public int totalVolume => elements.Sum(static element => element.HoldsPet ? element.volume : 0);

    /// <summary>A player's line as his record has it.</summary>
    public static PetLineupModel Of(List<LineupPetDto>? line)
    {
        var model = new PetLineupModel();
        model.Take(line);
        return model;
    }

    /// <summary>Becomes the line of his record.</summary>
    public void Take(List<LineupPetDto>? line)
    {
        elements = [PetLineupElement.Empty, PetLineupElement.Empty, PetLineupElement.Empty];
        foreach (var entry in line ?? [])
            if (entry is { Pet: { } pet, position: >= 0 and < LineupEntries.Room })
                elements[entry.position] = PetLineupElement.Of(pet.id, entry.Volume);
        if (!IsAllSingle)
            CloseUp();
        Number();
    }

    public bool Holds(string? petId) => Array.Exists(elements, element => element.HoldsPet && element.petId == petId);

    /// <summary>Puts a pet where an empty box has been chosen.</summary>
    public void Place(string petId, int population, int index)
    {
        var pet = PetLineupElement.Of(petId, population);
        if (population == 1)
            Set(index, pet);
        else if (population == LineupEntries.Room)
            Set(pet, PetLineupElement.Covered, PetLineupElement.Covered);
        else if (population == Middle && IsAllSingle)
            Set(index < 2 ? pet : elements[0], index < 2 ? elements[2] : pet, PetLineupElement.Covered);
        else if (population == Middle)
            Set(index == 0 ? pet : PetLineupElement.Empty, index == 0 ? PetLineupElement.Empty : pet, PetLineupElement.Covered);
    }

    /// <summary>Puts a pet in the place of another one.</summary>
    public void Replace(string petId, int population, int index)
    {
        if (population is < 1 or > LineupEntries.Room)
            return;
        if (elements[index].volume == population)
            Set(index, PetLineupElement.Of(petId, population));
        else
        {
            if (elements[index].volume > population)
                Remove(index);
            Place(petId, population, index);
        }
    }

    /// <summary>Takes a pet out and leaves its boxes empty.</summary>
    public void Remove(int index)
    {
        var empty = PetLineupElement.Empty;
        if (elements[index].volume == LineupEntries.Room)
            Set(empty, empty, empty);
        else if (elements[index].volume == Middle)
            Set(index == 0 ? empty : elements[0], empty, index == 0 ? elements[1] : empty);
        else
            Set(index, empty);
    }

    /// <summary>
    /// Lets a pet trade places with another one or with an empty box. Between lines a middle pet trades with two boxes side
    /// by side, and where that finds no room the lines trade everything.
    /// </summary>
    public static void Exchange(PetLineupModel from, int fromIndex, PetLineupModel to, int toIndex)
    {
        var (volume, other) = (from.elements[fromIndex].volume, to.elements[toIndex].volume);
        if (from != to && volume != other && HaveNoRoom(from, to))
            (from.elements, to.elements) = (to.elements, from.elements);
        else if (from != to && volume == Middle && to.IsAllSingle)
            TradeMiddle(from, fromIndex, to, toIndex);
        else if (from != to && other == Middle && from.IsAllSingle)
            TradeMiddle(to, toIndex, from, fromIndex);
        else
        {
            (from.elements[fromIndex], to.elements[toIndex]) = (to.elements[toIndex], from.elements[fromIndex]);
            from.Number();
            to.Number();
        }
    }

    /// <summary>The ids of its pets, as the server reads them.</summary>
    public override string ToString() => string.Join(':', elements.Select(static element => element.petId ?? ""));

    bool IsAllSingle => Array.TrueForAll(elements, static element => element.volume == 1);

    bool HasMiddle => Array.Exists(elements, static element => element.volume == Middle);

    /// <summary>There is a big pet, or a middle one in both lines.</summary>
    static bool HaveNoRoom(PetLineupModel from, PetLineupModel to) =>
        from.elements[0].volume == LineupEntries.Room || to.elements[0].volume == LineupEntries.Room || from.HasMiddle && to.HasMiddle;

    static void TradeMiddle(PetLineupModel holder, int middleIndex, PetLineupModel singles, int index)
    {
        var (middle, own) = (holder.elements[middleIndex], holder.elements[1 - middleIndex]);
        var (a, b, c) = (singles.elements[0], singles.elements[1], singles.elements[2]);
        var (first, second, left) = index < 2 ? (a, b, c) : (b, c, a);
        singles.Set(index < 2 ? middle : left, index < 2 ? left : middle, PetLineupElement.Covered);
        holder.Set(middleIndex == 0 ? first : own, middleIndex == 0 ? second : first, middleIndex == 0 ? own : second);
    }

    /// <summary>Beside a larger pet only the boxes count that it leaves, and what it covers stands at the end, wherever the record has them.</summary>
    void CloseUp()
    {
        var boxes = elements.ToList();
        while (boxes.Sum(static box => box.volume) > LineupEntries.Room && boxes.FindLastIndex(static box => !box.HoldsPet) is >= 0 and var empty)
            boxes.RemoveAt(empty);
        elements = [.. boxes, .. Enumerable.Repeat(PetLineupElement.Covered, LineupEntries.Room - boxes.Count)];
    }

    void Set(int index, PetLineupElement element)
    {
        elements[index] = element;
        Number();
    }

    void Set(PetLineupElement first, PetLineupElement second, PetLineupElement third)
    {
        elements = [first, second, third];
        Number();
    }

    void Number()
    {
        for (var i = 0; i < elements.Length; i++)
            elements[i].position = elements[i].status == PetLineupElement.Status_CanNotBePlaced ? -1 : i;
    }
}
