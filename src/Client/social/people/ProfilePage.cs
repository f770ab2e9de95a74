namespace Foothold.Client;

/// <summary>A person's profile as a page: their card with its buttons, and all soldiers, vehicles and ships they have.</summary>
sealed class ProfilePage
{
    const int Ships = 2;

    readonly Box place;
    readonly float height;
    readonly PersonCard.PersonActions? actions;
    readonly ToyCabinet gallery;
    Json person;

    public PersonCard Card { get; private set; } = null!;

    /// <param name="person">The person's record, including clan, season and possessions.</param>
    /// <param name="actions">The actions of the buttons; null for the player's own profile.</param>
    public ProfilePage(Box page, float height, Json person, PersonCard.PersonActions? actions)
    {
        this.person = person;
        this.height = height;
        this.actions = actions;
        place = page.Group("Card");
        ShowCard();
        gallery = ToyCabinet.Put(page, height);
    }

    /// <summary>Updates the page when the player's own record changes.</summary>
    public void Follow(Func<Json> read) =>
        gallery.Shows(
            () =>
            {
                person = read();
                TFUtil.DestroyChildren(place.Object);
                ShowCard();
                gallery.Refresh(ToysOf(gallery.Kind));
            },
            "user",
            "user_pvp_record_season",
            "clan",
            "tech_unit",
            "ship"
        );

    void ShowCard()
    {
        Card = new(place, height, person, hasButtons: actions is not null);
        Card.ShowCode(person["player_code"].Text);
        if (actions is not null)
            Card.AddButtons(actions);
    }

    /// <summary>Raised when another kind of toy was selected.</summary>
    public event Action<int> SelectionChanged
    {
        add => gallery.SelectionChanged += value;
        remove => gallery.SelectionChanged -= value;
    }

    /// <summary>Shows the soldiers (0), the vehicles (1) or the ships (2).</summary>
    public void Show(int kind)
    {
        if (gallery.IsDestroyed)
            return;
        if (kind is < 0 or > Ships)
            gallery.Show([]);
        else if (gallery.Kind != kind)
            gallery.Kind = kind;
        else
            gallery.Show(ToysOf(kind));
    }

    /// <summary>The toys of a kind. Those of the person's own nation come first.</summary>
    IEnumerable<ToyCabinet.Toy> ToysOf(int kind)
    {
        var side = person.Nation;
        var toys = kind == Ships ? OwnedShips() : OwnedUnits((SpecUnit.TechType)kind);
        return toys.OrderBy(toy => toy.Nation?.Contains(side, StringComparison.Ordinal) == true ? 0 : 1);
    }

    IEnumerable<ToyCabinet.Toy> OwnedShips()
    {
        var levels = Levels(person["ship"], "spec_ship_id", "lv");
        foreach (var ship in UserData.instance!.GetShipData("A"))
            yield return new(ship.Icon, Lang.Get(ship.name!), ship.nation, levels.GetValueOrDefault(ship.id));
    }

    IEnumerable<ToyCabinet.Toy> OwnedUnits(SpecUnit.TechType kind)
    {
        var levels = Levels(person.Units, "spec_unit_id", "tech_lv");
        foreach (var unit in UserData.instance!.GetUnitData("A", kind))
            if (unit.icon is { Length: > 0 } icon)
                yield return new(icon, Lang.Get(unit.name!), unit.nation, levels.GetValueOrDefault(unit.id));
    }

    static Dictionary<int, int> Levels(Json owned, string idKey, string levelKey)
    {
        var levels = new Dictionary<int, int>();
        foreach (var item in owned)
            levels[item[idKey].Int] = item[levelKey].Int;
        return levels;
    }

    /// <summary>Another player's record, from the server's answer about their profile.</summary>
    public static Json Read(Json profile)
    {
        var person = profile.User.Copy();
        foreach (var part in (string[])["tech_unit", "ship", "pvp_record_season", "clan", "player_code"])
            if (profile.Has(part))
                person[part] = profile[part];
        return person;
    }

    /// <summary>The player's own record, in the same form.</summary>
    public static Json ReadOwn()
    {
        var own = UserData.StaticGetData("user")!.Copy();
        var tree = UserData.StaticGetData()!;
        own.Units = UserData.instance!.MyTechUnit();
        own["ship"] = UserData.instance.MyShip();
        own["pvp_record_season"] = tree.Season;
        own["player_code"] = tree["player_code"];
        if (tree.Clan is { Exists: true } clan)
            own.Clan = clan.Copy();
        return own;
    }
}
