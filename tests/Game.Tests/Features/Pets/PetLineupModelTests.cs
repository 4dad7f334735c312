/*
 * Checks how a line of three boxes behaves when pets of one, two or three boxes are placed,
 * replaced, removed or traded with another line. Line turns a short text into a model, the test
 * calls one operation, and Text turns the result back for comparison. Elements that no pet can use
 * because a larger one covers their room are left out of the text, so "M." stands for three boxes.
 * An index counts the letters of such a text: in "Ma", 1 is the small pet.
 */
namespace Game.Tests.Features;

/// <summary>Lines are written box by box: small letters for small pets, "M" and "N" for middle ones, "B" for a big one, "." for an empty box.</summary>
public class PetLineupModelTests
{
    /// <summary>
    /// A middle pet takes the chosen box and the one to its left: at 2 in "ab." it covers boxes 1
    /// and 2, at 1 boxes 0 and 1. At 0 there is nothing to the left, so it takes the right one.
    /// </summary>
    [Theory]
    [InlineData("...", "a", 2, "..a")]
    [InlineData("ab.", "M", 2, "aM")]
    [InlineData("ab.", "M", 1, "M.")]
    [InlineData("N.", "M", 1, ".M")]
    [InlineData(".N", "M", 0, "M.")]
    [InlineData("ab.", "B", 2, "B")]
    public void A_pet_takes_the_boxes_that_it_needs(string line, string pet, int index, string after)
    {
        var model = Line(line);
        model.Place(pet, SizeOf(pet[0]), index);
        Assert.Equal(after, Text(model));
    }

    /// <summary>
    /// Room that the newcomer doesn't need becomes empty boxes, as in "x.a". If it needs more,
    /// neighbours go too: M on the a of "Na" pushes out N and leaves box 0 empty.
    /// </summary>
    [Theory]
    [InlineData("abc", 1, "x", "axc")]
    [InlineData("abc", 2, "M", "aM")]
    [InlineData("Na", 1, "M", ".M")]
    [InlineData("Na", 0, "M", "Ma")]
    [InlineData("Na", 0, "x", "x.a")]
    [InlineData("aN", 1, "x", "ax.")]
    [InlineData("B", 0, "x", "x..")]
    [InlineData("B", 0, "M", "M.")]
    [InlineData("aN", 0, "B", "B")]
    public void Another_pet_leaves_the_rest_as_far_as_there_is_room(string line, int index, string pet, string after)
    {
        var model = Line(line);
        model.Replace(pet, SizeOf(pet[0]), index);
        Assert.Equal(after, Text(model));
    }

    /// <summary>
    /// The others don't move up: without its M, "Ma" becomes "..a" and not "a..".
    /// </summary>
    [Theory]
    [InlineData("abc", 1, "a.c")]
    [InlineData("Ma", 0, "..a")]
    [InlineData("aM", 1, "a..")]
    [InlineData("B", 0, "...")]
    public void A_pet_that_goes_leaves_its_boxes_empty(string line, int index, string after)
    {
        var model = Line(line);
        model.Remove(index);
        Assert.Equal(after, Text(model));
    }

    /// <summary>
    /// M from "My" comes to the c of "abc" and needs two boxes, so b and c both leave and fill the
    /// two that M had.
    /// </summary>
    [Theory]
    [InlineData("abc", 2, "My", 0, "aM", "bcy")]
    [InlineData("abc", 0, "My", 0, "Mc", "aby")]
    [InlineData("abc", 1, "yM", 1, "Mc", "yab")]
    [InlineData("yM", 1, "abc", 2, "ybc", "aM")]
    [InlineData("abc", 0, "xyz", 2, "zbc", "xya")]
    [InlineData("B", 0, "ab.", 1, "ab.", "B")]
    [InlineData("Ma", 1, "Nb", 0, "Nb", "Ma")]
    [InlineData("Ma", 1, "Nb", 1, "Mb", "Na")]
    public void Lines_trade_what_finds_room(string first, int from, string bench, int to, string firstAfter, string benchAfter)
    {
        var (one, other) = (Line(first), Line(bench));
        PetLineupModel.Exchange(one, from, other, to);
        Assert.Equal((firstAfter, benchAfter), (Text(one), Text(other)));
    }

    [Fact]
    public void A_line_of_the_record_gets_empty_boxes_for_the_room_that_is_left()
    {
        // The record has three fields. In ":M:" the first is the empty box and the last the
        // covered one that Text drops; the volume of 2 is that of the pet alone.
        Assert.Equal((":M:", 2, ".M"), (Line(".M").ToString(), Line(".M").totalVolume, Text(Line(".M"))));
        // A server that fills the first free place leaves the boxes apart.
        Assert.Equal("M:a:", Line("M.a").ToString());
        var model = Line("Ma");
        // One model is both sides of the trade, so the pets change places within their line.
        PetLineupModel.Exchange(model, 0, model, 1);
        Assert.Equal(("a:M:", "aM"), (model.ToString(), Text(model)));
        Assert.Equal("...", Text(PetLineupModel.Of(null)));
        // Two middle pets would need four boxes. Both are kept all the same.
        Assert.Equal("MN", Text(PetLineupModel.Of([Entry('M', 0), Entry('N', 1)])));
    }

    static int SizeOf(char pet) => pet switch { 'M' or 'N' => 2, 'B' => 3, _ => 1 };

    /// <summary>
    /// Dots are dropped, but a pet keeps its place among the letters as its position: "M.a" gives 0
    /// and 2.
    /// </summary>
    static PetLineupModel Line(string boxes) =>
        PetLineupModel.Of([.. boxes.Select(static (pet, position) => (pet, position)).Where(static box => box.pet != '.').Select(static box => Entry(box.pet, box.position))]);

    /// <summary>
    /// The letter is the id of the pet, so a letter should not occur twice in one case.
    /// </summary>
    static LineupPetDto Entry(char pet, int position) =>
        new() { position = position, petDto = new PetDto { id = pet.ToString(), pet = new Pet { population = SizeOf(pet) } } };

    static string Text(PetLineupModel model) => string.Concat(
        model.elements.Where(static element => element.status != PetLineupElement.Status_CanNotBePlaced).Select(static element => element.petId ?? "."));
}
