namespace Foothold.Client;

/// <summary>A profile as a page: who somebody is, what can be done about him, and all that he has.</summary>
sealed class ProfilePage
{
    const int Ships = 2;

    readonly Json who;
    readonly ToyCabinet gallery;

    /// <param name="who">His record, with his clan, his season and what he has.</param>
    /// <param name="deeds">What his keys lead to; nobody has any about himself.</param>
    public ProfilePage(Box page, float high, Json who, PersonCard.Deeds? deeds)
    {
        this.who = who;
        var card = new PersonCard(page, high, who, hasKeys: deeds is not null);
        card.ShowCode(who["player_code"].Text);
        if (deeds is not null)
            card.Offer(deeds);
        gallery = ToyCabinet.Put(page, high);
    }

    /// <summary>Another kind of toys was asked for.</summary>
    public event Action<int> Chosen
    {
        add => gallery.Chosen += value;
        remove => gallery.Chosen -= value;
    }

    /// <summary>0 shows the soldiers, 1 the vehicles, 2 the ships.</summary>
    public void Show(int kind)
    {
        if (gallery.IsDestroyed)
            return;
        if (gallery.Kind != kind)
        {
            gallery.Kind = kind;
            return;
        }
        // Those of his own nation come first
        var side = who["nation"].Text;
        var toys = kind == Ships ? HisShips() : HisUnits((SpecUnit.TechType)kind);
        gallery.Show(toys.OrderBy(toy => toy.Nation?.Contains(side, StringComparison.Ordinal) == true ? 0 : 1));
    }

    IEnumerable<ToyCabinet.Toy> HisShips()
    {
        var levels = Levels(who["ship"], "spec_ship_id", "lv");
        foreach (var ship in UserData.instance!.GetShipData("A"))
            yield return new(ship.Icon, Lang.Get(ship.name!), ship.nation, levels.GetValueOrDefault(ship.id));
    }

    IEnumerable<ToyCabinet.Toy> HisUnits(SpecUnit.TechType kind)
    {
        var levels = Levels(who["tech_unit"], "spec_unit_id", "tech_lv");
        foreach (var unit in UserData.instance!.GetUnitData("A", kind))
            if (unit.icon is { Length: > 0 } icon)
                yield return new(icon, Lang.Get(unit.name!), unit.nation, levels.GetValueOrDefault(unit.id));
    }

    static Dictionary<int, int> Levels(Json owned, string idKey, string levelKey)
    {
        var levels = new Dictionary<int, int>();
        foreach (var one in owned)
            levels[one[idKey].Int] = one[levelKey].Int;
        return levels;
    }

    /// <summary>The record of somebody else, from what the server says when it is asked for his profile.</summary>
    public static Json Read(Json profile)
    {
        var who = profile["user"].Copy();
        foreach (var part in (string[])["tech_unit", "ship", "pvp_record_season", "clan", "player_code"])
            if (profile.Has(part))
                who[part] = profile[part];
        return who;
    }

    /// <summary>The player's own.</summary>
    public static Json ReadOwn()
    {
        var own = UserData.StaticGetData("user")!.Copy();
        var tree = UserData.StaticGetData()!;
        own["tech_unit"] = UserData.instance!.MyTechUnit();
        own["ship"] = UserData.instance.MyShip();
        own["pvp_record_season"] = tree["user_pvp_record_season"];
        own["player_code"] = tree["player_code"];
        if (tree["clan"] is { Exists: true } clan)
            own["clan"] = clan.Copy();
        return own;
    }
}
