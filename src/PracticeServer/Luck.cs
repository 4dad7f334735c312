using PracticeServer.Battles;

namespace PracticeServer;

/// <summary>What dice decide. The server throws those of <see cref="GameServer.Dice"/>, so that a test can bring about what it needs.</summary>
static class Luck
{
    extension(Random dice)
    {
        /// <param name="rate">In ten-thousandths.</param>
        public bool Happens(double rate) => dice.NextDouble() * Fighter.Whole < rate;

        /// <summary>Any of them.</summary>
        public T Pick<T>(IReadOnlyList<T> all) => all[dice.Next(all.Count)];

        /// <summary>The likelier ones more often.</summary>
        public T Pick<T>(IReadOnlyList<T> all, List<int> weights) => all[dice.Place(weights)];

        /// <summary>A place in a list, by the weights of all its places.</summary>
        public int Place(List<int> weights)
        {
            var luck = dice.Next(weights.Sum());
            return weights.FindIndex(weight => (luck -= weight) < 0);
        }

        /// <summary>One thing of a list, the likelier ones more often.</summary>
        public ItemDto Pick(FallItem list)
        {
            var place = dice.Place(list.itemRate);
            return new() { itemId = list.itemId[place], itemCount = list.itemCount[place] };
        }

        /// <summary>Each thing of a list by its own chance.</summary>
        public List<ItemDto> Roll(FallItem list) =>
        [
            .. from i in Enumerable.Range(0, list.itemId.Count)
               where dice.Happens(list.itemRate[i])
               select new ItemDto { itemId = list.itemId[i], itemCount = list.itemCount[i] },
        ];
    }
}
