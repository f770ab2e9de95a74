namespace Foothold.Workshop.Tables;

/// <summary>Gems: where they come from, and what they buy. Builders first, then whatever is short.</summary>
public sealed partial class Career
{
    /// <summary>He tidies up under a tree or a rock every morning, while there are any.</summary>
    const int Trees = 25, MostUnderATree = 3;

    readonly SpecStore.Info[] store;
    readonly SpecAdmobRewardList.Info[] crates;
    readonly Dictionary<int, int> crateLimits, opened = [];
    readonly bool saves;
    /// <summary>The shops have dice of their own: battles and voyages end as they would without them.</summary>
    readonly Random luck = new(11);
    double goldToday;
    int gemsToday;
    List<string> bought = [];

    /// <param name="Gold">Earned on this day, as are the gems.</param>
    /// <param name="Supplies">Pieces of equipment that could be improved if he had more of what they take.</param>
    /// <param name="SkillParts">How many are missing for the next level of every skill.</param>
    public sealed record ShopDay(int Day, double Gold, int Gems, int Held, List<string> Bought, int Supplies, int SkillParts);

    public List<ShopDay> Shop { get; } = [];

    /// <summary>The day on which the fourth builder came; 0: he never did.</summary>
    public int FourthBuilder { get; private set; }

    void EarnGems(int count)
    {
        gems += count;
        gemsToday += count;
    }

    /// <summary>The truck brings one crate while he is there, gems before everything else.</summary>
    void OpenCrate()
    {
        if (crates.LastOrDefault(crate => opened.GetValueOrDefault(crate.id) < crateLimits[crate.id]) is not { } crate) return;
        opened[crate.id] = opened.GetValueOrDefault(crate.id) + 1;
        foreach (var reward in crate.rewards) Take(Goods.Read(reward.id, luck.Next(reward.min, reward.max + 1)));
    }

    void Hire()
    {
        var next = Array.Find(store, item => item.code == $"EN010{builders}");
        if (next is null || next.IsForGold || gems < next.price) return;
        gems -= next.price;
        builders++;
        var name = realm.Row("SpecStoreItems", next.code).Text("name");
        news.Add(name);
        bought.Add(name);
        if (builders == 4) FourthBuilder = day;
    }

    /// <summary>Once a day he walks through the market. Whoever saves for a builder spends no gems there.</summary>
    void Stroll()
    {
        var tier = store.Where(item => item.IsOffer && item.centre <= Centre).Max(item => item.centre);
        var short_ = kit.Steps().Where(step => supplies.GetValueOrDefault(step.Supplies) < step.Count).Select(step => step.Supplies).ToHashSet();
        var lacking = SkillsLacking().ToDictionary(skill => skill.Id, skill => skill.Missing);
        foreach (var offer in Offers(item => item.IsForGold && item.centre == tier && short_.Contains(item.Goods.Number)).Where(offer => wallet[0] - offer.price > 0.3 * Caps()[0]))
        {
            wallet[0] -= offer.price;
            Buy(offer);
        }
        if (saves || builders < 3) return;
        var wanted = Offers(item => !item.IsForGold && lacking.ContainsKey(item.Goods.Number)).FirstOrDefault();
        if (wanted is null || gems < wanted.price) return;
        gems -= wanted.price;
        Buy(wanted);
    }

    void Buy(SpecStore.Info item)
    {
        Take(item.Goods);
        bought.Add($"{item.count} {realm.Row(item.Goods.Table, item.Goods.Number).Text("name")}");
    }

    /// <summary>Three of the day's offers that he could use.</summary>
    SpecStore.Info[] Offers(Func<SpecStore.Info, bool> fits)
    {
        SpecStore.Info[] all = [.. store.Where(item => item.IsOffer && fits(item))];
        luck.Shuffle(all);
        return [.. all.Take(3)];
    }

    IEnumerable<(int Id, int Missing)> SkillsLacking() =>
        from id in ships.Keys.SelectMany(ship => realm.Ships[ship].Ids("enskills")).Distinct()
        let row = realm.Row("SpecSkill", id)
        where skills.GetValueOrDefault(id) < row.Whole("maxLevel")
        let missing = (int)row.Numbers("numofparts")[skills.GetValueOrDefault(id)] - skillParts.GetValueOrDefault(id)
        where missing > 0
        select (id, missing);

    void EndDay()
    {
        Shop.Add(new(day, goldToday, gemsToday, gems, bought, kit.Steps().Count(step => supplies.GetValueOrDefault(step.Supplies) < step.Count), SkillsLacking().Sum(skill => skill.Missing)));
        (goldToday, gemsToday, bought) = (0, 0, []);
        opened.Clear();
    }
}
