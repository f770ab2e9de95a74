using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Paying and earning. A player who can't pay loses nothing.</summary>
public sealed partial class Player
{
    public int[] Resources => [.. Enumerable.Range(0, 4).Select(i => User[$"res_{i}"].Int)];
    public int Gems => User.BoughtGems + User.FreeGems;

    /// <summary>Returns the capacity of the stores for each resource.</summary>
    public int[] Caps()
    {
        var caps = new int[4];
        foreach (var building in Buildings)
            if (Row(building) is { ex_type: exType.COM or exType.RST } row)
                for (var i = 0; i < 4; i++)
                    caps[i] += row.Capacity(building.Level)[i];
        return caps;
    }

    /// <summary>Deducts a price in resources, using gems for what is missing if the player agreed to that.</summary>
    public ResultCode Pay(int[] price, Payment payment)
    {
        var held = Resources;
        var missing = new int[4];
        for (var i = 0; i < 4 && i < price.Length; i++)
            missing[i] = Math.Max(0, price[i] - held[i]);
        if (missing.Any(amount => amount > 0))
        {
            if (payment != Payment.WithGems)
                return ResultCode.ERR_NOT_ENOUGH;
            if (PayGems(GemPrices.OfResources(missing)).Refuses(out var refusal))
                return refusal;
        }
        for (var i = 0; i < 4 && i < price.Length; i++)
            User[$"res_{i}"] = held[i] - price[i] + missing[i];
        return ResultCode.RESULT_CODE_OK;
    }

    /// <summary>Pays for something that takes time. To have it at once, the player pays everything in gems.</summary>
    /// <param name="gems">The gem price of the whole duration.</param>
    public ResultCode Pay(int[] price, int gems, Payment payment) =>
        payment == Payment.AtOnce ? PayGems((long)GemPrices.OfResources(price) + gems) : Pay(price, payment);

    public ResultCode PayGold(long gold, Payment payment) =>
        gold > int.MaxValue ? ResultCode.ERR_NOT_ENOUGH : Pay([(int)gold, 0, 0, 0], payment);

    /// <summary>Deducts gems, the free ones first.</summary>
    public ResultCode PayGems(long price)
    {
        if (price < 0 || price > Gems)
            return ResultCode.ERR_NOT_ENOUGH_CASH;
        var free = Math.Min(User.FreeGems, (int)price);
        User.FreeGems -= free;
        User.BoughtGems -= (int)price - free;
        return ResultCode.RESULT_CODE_OK;
    }

    /// <summary>How much more of a resource fits into the stores.</summary>
    public int StoreRoom(int resource) => Math.Max(0, Caps()[resource] - User[$"res_{resource}"].Int);

    /// <summary>Adds an amount up to what the stores can hold, and returns how much that was.</summary>
    public int Earn(int resource, int amount)
    {
        var taken = Math.Clamp(amount, 0, StoreRoom(resource));
        User[$"res_{resource}"] = User[$"res_{resource}"].Int + taken;
        Count(Deed.collected_gold + resource, taken);
        return taken;
    }

    /// <summary>Refunds half of the price of something unfinished, even if the stores are full.</summary>
    public void Refund(int[] price)
    {
        for (var i = 0; i < 4 && i < price.Length; i++)
            User[$"res_{i}"] = Add(User[$"res_{i}"].Int, price[i] / 2);
    }

    /// <summary>Adds gems, as long as free and bought ones together are still a number that the game can read.</summary>
    public void EarnGems(int gems) => User.FreeGems = Add(User.FreeGems, gems, int.MaxValue - User.BoughtGems);

    static int Add(int held, int more, int limit = int.MaxValue) => (int)Math.Min((long)held + more, limit);

    public void GainExperience(int experience)
    {
        if (experience <= 0)
            return;
        User.Experience = Add(User.Experience, experience);
        User.Level = Math.Max(User.Level, game.Tables.Levels.LevelOf(User.Experience));
    }

    /// <summary>Deducts counted items such as parts or materials: all of them or none.</summary>
    public bool Take(string section, IEnumerable<(string Key, int Count)> wanted)
    {
        var all = wanted.ToList();
        if (all.Exists(want => tree[section][want.Key].Int < want.Count))
            return false;
        foreach (var (key, count) in all)
            tree[section][key] = tree[section][key].Int - count;
        return true;
    }

    public void Give(string section, string key, int count) => tree[section][key] = Add(tree[section][key].Int, count);

    /// <summary>The parts needed to upgrade a unit or a ship.</summary>
    public static IEnumerable<(string Key, int Count)> PartsFor(int[] ids, Dictionary<int, int[]> counts, int step) =>
        ids.Select((id, slot) => ($"p{id}", counts.TryGetValue(slot, out var levels) ? levels.At(step) : 0)).Where(part => part.Item2 > 0);

    /// <summary>The parts for researching a unit's next level in the academy or the laboratory.</summary>
    public static IEnumerable<(string Key, int Count)> PartsForResearch(UnitRow unit, int step) =>
        unit.ResearchParts(step).Select(part => ($"p{part.id}", part.num));
}
