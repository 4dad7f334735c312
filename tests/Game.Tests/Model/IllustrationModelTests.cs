/*
 * Follows the pet book from the server's first list through later pushes, counting which pets are
 * met, owned or still news.
 */
namespace Game.Tests.Model;

public class IllustrationModelTests : ModelTest
{
    const int Met = PetIllustrationNotify.IllustrationStatus_Meet;
    const int Own = PetIllustrationNotify.IllustrationStatus_Own;

    static IllustrationModel Book => IllustrationModel.Instance;

    [Fact]
    public void Pets_are_met_owned_and_news_until_they_are_looked_at()
    {
        // The player's grade is 30, so unlockGrade 30 makes pet 2 owned and 31 leaves pet 3 merely
        // met. Pet 5 is owned without any entry; pet 1, with no unlockGrade, is not.
        Rows(
            new Pet { id = 1, raceId = 1 }, new Pet { id = 2, raceId = 1, unlockGrade = 30 }, new Pet { id = 3, raceId = 1, unlockGrade = 31 },
            new Pet { id = 4, raceId = 1 }, new Pet { id = 5, raceId = 2, unlockGrade = 1 });
        Answer("/illustration/pets", new DataList { items = [Entry(1, Met), Entry(2, Met), Entry(3, Met)] });
        Book.Start();
        Step();
        Assert.Equal([false, true, false, false, true], Enumerable.Range(1, 5).Select(Book.hasPet));
        Assert.Equal((2, 4, 0), (Book.ReceivedPetCount, Book.MetPetCount(), Book.NewPetCountInRace(2)));
        // The repeated push of pet 4 counts once, and the late Met doesn't take pet 1 away again:
        // owned are 1, 2, 4 and 5.
        Push(Entry(4, Own));
        Push(Entry(4, Own));
        Push(Entry(1, Own));
        Push(Entry(1, Met));
        Assert.Equal((4, true, 1, true), (Book.ReceivedPetCount, Book.petHasMet(1), Book.NewPetCountInRace(1), Book.IsNewPet(1, 4)));
        Book.RemovePetInRace(1, 4);
        Assert.Equal((0, false), (Book.NewPetCountInRace(1), Book.IsNewPet(1, 4)));
        Push(Entry(404, Own));
        Assert.Equal(5, Book.MetPetCount());
        Assert.Equal(["can not find pet,pet id = 404"], TakeErrors());
    }

    static PetIllustrationNotify Entry(int id, int status) => new() { id = id, status = status };
}
