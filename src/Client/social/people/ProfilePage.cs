namespace Foothold.Client;

/// <summary>
/// A profile as a page: who somebody is, what can be done about him, and all that he has. Both windows that show a player put it
/// up.
/// </summary>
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
        var season = who["pvp_record_season"];
        var clan = who["clan"];
        var card = new PersonCard(page, high, deeds is not null);
        card.Show(
            who["account_idx"].Int,
            who["nick"].Text,
            who["lv"].Int,
            season["league_grade"].Int,
            who["match_score"].Int,
            season["best_score"].Int,
            clan["c_name"].Text,
            clan["c_mark"].Text,
            UiClan.GradeTitle(clan["member_grade"].Int)
        );
        card.ShowCode(who["player_code"].Text);
        if (deeds is not null)
            card.Offer(who, deeds);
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
        gallery.Show(
            kind == Ships
                ? Toys(
                    UserData.instance!.GetShipData("A").Select(ship => (ship.id, ship.Icon, ship.name, ship.nation)),
                    who["ship"],
                    "spec_ship_id",
                    "lv"
                )
                : Toys(
                    UserData
                        .instance!.GetUnitData("A", (SpecUnit.TechType)kind)
                        .Where(unit => unit.icon is { Length: > 0 })
                        .Select(unit => (unit.id, unit.icon!, unit.name, unit.nation)),
                    who["tech_unit"],
                    "spec_unit_id",
                    "tech_lv"
                )
        );
    }

    /// <summary>His own side's come first.</summary>
    IEnumerable<(string, string, string?, int)> Toys(
        IEnumerable<(int Id, string Icon, string? Name, string? Nation)> all,
        Json owned,
        string idKey,
        string levelKey
    )
    {
        var levels = new Dictionary<int, int>();
        foreach (var one in owned)
            levels[one[idKey].Int] = one[levelKey].Int;
        var side = who["nation"].Text;
        return all.OrderBy(toy => toy.Nation?.Contains(side, StringComparison.Ordinal) == true ? 0 : 1)
            .Select(toy => (toy.Icon, Lang.Get(toy.Name!), toy.Nation, levels.GetValueOrDefault(toy.Id)));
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
