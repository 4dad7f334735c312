/*
 * Trades a typed code for the items listed in Codes, keeping each player's spent codes in his own
 * Used part.
 */
namespace PracticeServer.Modules;

/// <summary>Gift codes; each player can use each of them once.</summary>
sealed class AuthcodeModule : Module
{
    static readonly Dictionary<string, (int Item, int Count)[]> Codes = new(StringComparer.OrdinalIgnoreCase)
    {
        ["QINGXI888"] = [(2, 8888), (20003, 8), (21064, 2)],
        ["SHANHE2026"] = [(20036, 1), (24120, 5), (1, 66)],
    };

    public void gain(Player player, string strAuthcode)
    {
        if (!Codes.TryGetValue(strAuthcode, out var gifts))
            throw new Refusal("礼包码不正确");
        var used = player.Part(() => new Used()).Codes;
        if (used.Contains(strAuthcode))
            throw new Refusal("这个礼包码已经用过了");
        Server.Module<BackpackModule>().Give(player, [.. gifts.Select(static gift => new ItemDto { itemId = gift.Item, itemCount = gift.Count })], Trace.Present);
        // Noted only after Give returns, so a throw there leaves the code unspent.
        used.Add(strAuthcode);
    }

    sealed class Used
    {
        /// <summary>
        /// Ignores case as the table does, or "qingxi888" would pay again after "QINGXI888".
        /// </summary>
        public readonly HashSet<string> Codes = new(StringComparer.OrdinalIgnoreCase);
    }
}
