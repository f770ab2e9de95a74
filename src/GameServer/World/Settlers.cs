using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// People who are there from one moment to the next, as if they had played for long: the neighbours of the coast, and players for
/// whoever tests the game. They follow the same limits as everybody.
/// </summary>
public sealed class Settlers(Game game)
{
    readonly VillageMaker maker = new(game);

    /// <summary>The face of an even account is a woman's.</summary>
    // csharpier-ignore
    static readonly string[] first =
    [
        "Mara", "Falk", "Ingrid", "Tomas", "Noor", "Elias", "Hanna", "Oskar", "Lena", "Viktor", "Ada", "Bruno", "Petra",
        "Jonas", "Selma", "Anton", "Ruth", "Emil", "Greta", "Hugo",
    ];
    static readonly string[] second = ["Reed", "Stone", "Holm", "Vale", "Marsh", "Brook", "Frost", "Ridge", "Thorn", "Wells"];

    /// <summary>
    /// Three neighbours of each nation for a level of the command centre, made when somebody first looks for them. They stand in the
    /// store at once, and alone: whoever looked may still be refused, and then nothing of what he did is kept.
    /// </summary>
    public void PeopleLevel(int centre) =>
        game.Store.Together(() =>
        {
            for (var i = 0; i < 6; i++)
            {
                var identity = Identity.OfNeighbour(centre, i);
                if (game.Store.AccountOf(identity) != 0)
                    continue;
                var account = game.Players.NextAccount();
                var dice = new Random(centre * 100 + i);
                // A player may have called himself so
                var name = Names(account).First(game.Store.IsNickFree);
                var player = Player.Create(game, account, name, i % 2 == 0 ? "U" : "G");
                player.Identity = identity;
                player.Tree["_simulated"] = true;
                Grow(player, centre, dice, centre + i * game.Tables.NeighbourPlans.Length / 6);
                game.Store.Write(player);
            }
        });

    /// <summary>What somebody may be called, the first choice in front. Neighbours aren't one family.</summary>
    static IEnumerable<string> Names(int account)
    {
        var own = first[account % first.Length];
        if (account < first.Length * second.Length)
            for (var i = 0; i < second.Length; i++)
                yield return $"{own} {second[(7 * account + account / first.Length + i) % second.Length]}";
        for (var number = account; ; number++)
            yield return $"{own} {number}";
    }

    /// <summary>Somebody real, with a village as if it had been played.</summary>
    public void Settle(string identity, string nick, string nation, int centre)
    {
        var player = Player.Create(game, game.Players.NextAccount(), nick, nation);
        player.Identity = identity;
        player.Muster();
        player.User["tutorial"] = Tour.Finished;
        if (centre > 1)
        {
            Grow(player, centre, new Random(centre), centre);
            Remember(player, centre);
        }
        game.Players.Add(player);
        game.Save();
    }

    /// <summary>What he must have done to come so far, and what his agents know of the first of the others.</summary>
    void Remember(Player player, int centre)
    {
        player.Recall();
        player.Count(Deed.units_trained, 60 * centre);
        player.Count(Deed.raids_won, 4 * centre);
        for (var resource = 0; resource < 4; resource++)
            player.Count(Deed.collected_gold + resource, (long)centre * player.User[$"res_{resource}"].Int);
        var foreign = game
            .Tables.SpyUnits.Where(row => player.Level(exType.SCB) >= row.spy_lv)
            .Where(row =>
                game.Tables.Unit(row.id) is { showList: true, isCash: not 1 } unit && !TableReader.Fits(unit.nation, player.Nation)
            )
            .Take(2)
            .ToArray();
        if (foreign.Length > 0)
        {
            var known = player.SpyFile(foreign[0].id, 1);
            known["spy_point"] = foreign[0].spy_point;
            known["spy_state"] = Player.Known;
            player.KnowUnit(foreign[0].id);
        }
        if (foreign.Length > 1)
            player.SpyFile(foreign[1].id, 1)["spy_point"] = foreign[1].spy_point / 3;
        player.Tree.Remove("_news");
    }

    /// <summary>
    /// The best of the coast are far apart, up to the last league: whoever has
    /// built everything still has somebody to catch up with.
    /// </summary>
    static int Lead(Player player, int centre) =>
        player.IsSimulated && centre == BuildingTable.HighestLevel ? 250 * (1 + player.Account % 6) : 0;

    /// <summary>His base and his army, as large as the command centre allows.</summary>
    /// <param name="plan">Another number, another plan.</param>
    void Grow(Player player, int centre, Random dice, int plan)
    {
        var user = player.User;
        user["hq_lv"] = centre;
        user["lv"] = centre + 2;
        player.AddMedals(centre * centre * 12 - 40 + dice.Next(80) + Lead(player, centre));
        user["exp"] = game.Tables.Levels.Start(centre + 2) + dice.Next(50);
        Build(player, centre, plan);
        var caps = player.Caps();
        for (var i = 0; i < 4; i++)
            user[$"res_{i}"] = (int)(caps[i] * (0.3 + 0.5 * dice.NextDouble()));
        // What the buildings have made known on the way up
        foreach (var school in (exType[])[exType.ACA, exType.FAC, exType.HAR])
            player.Grant(school);
        Muster(player, centre);
        // A player has learned what the schools below his centre teach
        foreach (var tech in player.Tree["tech_unit"])
        {
            var unit = game.Tables.Unit(tech["spec_unit_id"].Int)!;
            var learned = player.IsSimulated ? centre : Math.Min(centre - 1, unit.techBuildingLv.Count(needed => needed < centre));
            tech["tech_lv"] = Math.Clamp(learned, 1, unit.maxLevel);
        }
        Guard(player, centre);
    }

    void Build(Player player, int centre, int plan)
    {
        var (name, guarded) = game.Tables.NeighbourPlans[plan % game.Tables.NeighbourPlans.Length];
        guarded = player.IsSimulated ? Math.Min(1, guarded * game.Tables.Guarded(centre)) : 1;
        List<BuildingRow> wanted = [game.Tables.Buildings.First(row => row.ex_type == exType.COM)];
        foreach (var row in game.Tables.Orderable(player.Nation))
            wanted.AddRange(Enumerable.Repeat(row, Count(row)));
        maker.Build(player, wanted.Select(row => (row, VillageMaker.LevelAt(row, centre, player))), name);
        // Nobody can order the yard that everybody begins with
        var yard = game.Tables.Buildings.First(row => row.ex_type == exType.BAR);
        var (x, z) = FixedPlaces.Of(exType.BAR)[0];
        player.Buildings.Add(player.NewBuilding(VillageMaker.FirstIndex + player.Buildings.Count, yard.id, 1, (int)x, (int)z));

        int Count(BuildingRow row)
        {
            var all = row.refCount.At(centre - 1);
            return row.ex_type is exType.DFB or exType.DUB or exType.MIN or exType.DFO
                ? (int)Math.Round(guarded * all, MidpointRounding.AwayFromZero)
                : all;
        }
    }

    /// <summary>Every squad and every berth is filled, the newest kinds first.</summary>
    void Muster(Player player, int centre)
    {
        player.User["unit_capa"] = game.Tables.HighestArmyRoom(centre);
        var deck = player.Tree["unit_deck"];
        var fleet = player.Tree["ship_arrange"];
        var slot = 0;
        var units = game
            .Tables.Units.Where(unit => TableReader.Fits(unit.nation, player.Nation) && unit.techBuildingLv.At(0) <= centre)
            .OrderByDescending(unit => unit.techBuildingLv[0])
            .ToArray();
        for (var squad = 1; squad <= player.Squads; squad++)
        {
            var unit = units[(squad - 1) % units.Length];
            player.KnowUnit(unit.id);
            deck[$"id{squad}"] = unit.id;
            deck[$"n{squad}"] = player.SquadOf(unit);
        }
        var ships = game
            .Tables.Ships.Where(row => TableReader.Fits(row.nation, player.Nation) && row.maxLevel.At(0) <= player.Level(exType.SYD))
            .Reverse()
            .Take(game.Tables.Berths(player.Level(exType.HAR)));
        foreach (var row in ships)
        {
            player.KnowShip(row.id);
            var ship = player.Ship(row.id)!;
            ship["lv"] = Math.Clamp(centre / 2, 1, row.levelLimit);
            player.OpenSlots(ship);
            fleet[$"slot{slot++}"] = row.id;
        }
        FillPlaces(player);
    }

    /// <summary>A free place of a ship holds the first skill that fits there and that no other ship has.</summary>
    void FillPlaces(Player player)
    {
        var ships = player.Tree["ship_v2"];
        foreach (var ship in ships)
        {
            var usable = game.Tables.Ship(ship["spec_ship_id"].Int)!.usableSkills?.Select(id => game.Tables.Skills[id]) ?? [];
            for (var place = ship["base_open_slot"].Int + 1; place <= ship["add_open_slot"].Int; place++)
                if (usable.FirstOrDefault(skill => !ships.Any(other => Has(other, skill))) is { } free)
                {
                    ship[$"slot_{place}"] = free.uniqueId!;
                    player.KnowSkill(free.id);
                }
        }

        static bool Has(Json ship, SkillRow skill) =>
            Enumerable.Range(1, ShipTable.maxSkillCount).Any(place => ship[$"slot_{place}"].Text == skill.uniqueId);
    }

    void Guard(Player player, int centre)
    {
        foreach (var garrison in player.Of(exType.DUB))
        {
            var post = garrison["spec_bld_id"].Int;
            var guard = game.Tables.Units.FirstOrDefault(unit =>
                TableReader.Fits(unit.nation, player.Nation) && unit.trainbd_id?.Contains(post) == true
            );
            if (guard is not null)
                VillageMaker.Guard(player, garrison, guard, Math.Min(centre, guard.maxLevel));
        }
        player.Tree.Remove("_news");
    }
}
