using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// Creates people who seem to have been playing for a long time: the neighbours on the coast, and players for testing the
/// game. The usual limits apply to them.
/// </summary>
public sealed class PlayerFactory(Game game)
{
    /// <summary>How many kinds of armies neighbours have: infantry, cars and guns, or tanks.</summary>
    internal const int Tastes = 3;

    /// <summary>How many neighbours there are for each level, half of them from each nation.</summary>
    internal const int NeighboursPerLevel = 6;

    const int AmbitionStep = 800;
    internal const int HighestAmbition = AmbitionStep * NeighboursPerLevel;

    readonly VillageMaker maker = new(game);

    /// <summary>The first names. Accounts with an even number get a woman's name, to match their face.</summary>
    // csharpier-ignore
    static readonly string[] firstNames =
    [
        "Mara", "Falk", "Ingrid", "Tomas", "Noor", "Elias", "Hanna", "Oskar", "Lena", "Viktor", "Ada", "Bruno", "Petra",
        "Jonas", "Selma", "Anton", "Ruth", "Emil", "Greta", "Hugo",
    ];
    static readonly string[] lastNames = ["Reed", "Stone", "Holm", "Vale", "Marsh", "Brook", "Frost", "Ridge", "Thorn", "Wells"];

    /// <summary>
    /// Creates the neighbours for a level of the command centre, when somebody first looks for them. They are saved at once, and
    /// separately: the request itself may still be refused, and then nothing it did is kept.
    /// </summary>
    public void PopulateLevel(int centre) =>
        game.Store.InTransaction(() =>
        {
            for (var i = 0; i < NeighboursPerLevel; i++)
            {
                var identity = Identity.OfNeighbour(centre, i);
                if (game.Store.AccountOf(identity) != 0)
                    continue;
                var account = game.Players.NextAccount();
                var dice = new Random(centre * 100 + i);
                // A player may already have taken this name
                var name = Names(account).First(name => game.Store.IsNickFree(name));
                var player = Player.Create(game, account, name, i % 2 == 0 ? "U" : "G");
                player.Identity = identity;
                player.Tree.IsSimulated = true;
                var plan = centre + i * game.Tables.NeighbourPlans.Length / NeighboursPerLevel;
                // Neighbours who take somebody's place don't copy their base, and weren't here last season
                if (game.Store.SimulatedAccounts().Count >= NeighboursPerLevel * BuildingTable.HighestLevel)
                {
                    plan = account;
                    player.SettleResult();
                }
                else
                    GiveAmbition(player);
                Grow(player, centre, dice, plan);
                game.Store.Write(player);
            }
        });

    /// <summary>Lets a neighbour rise by a level, with a base and an army to match.</summary>
    public void Promote(Player neighbour)
    {
        neighbour.SettleResult();
        Grow(neighbour, neighbour.User.CentreLevel + 1, new Random(neighbour.Account), neighbour.Account);
    }

    /// <summary>Possible names for an account, the best first. Family names are distributed evenly among neighbours.</summary>
    static IEnumerable<string> Names(int account)
    {
        var own = firstNames[account % firstNames.Length];
        if (account < firstNames.Length * lastNames.Length)
            for (var i = 0; i < lastNames.Length; i++)
                yield return $"{own} {lastNames[(7 * account + account / firstNames.Length + i) % lastNames.Length]}";
        for (var number = account; ; number++)
            yield return $"{own} {number}";
    }

    /// <summary>Creates a real player, whose village looks as if it had been played.</summary>
    public void CreateVeteran(string identity, string nick, string nation, int centre)
    {
        var player = Player.Create(game, game.Players.NextAccount(), nick, nation);
        player.Identity = identity;
        player.CompleteArmy();
        player.User["tutorial"] = Tutorial.Finished;
        if (centre > 1)
        {
            Grow(player, centre, new Random(centre), centre);
            RecordDeeds(player, centre);
        }
        game.Players.Add(player);
        game.Save();
    }

    /// <summary>
    /// Records what the player must have done to get this far, and what their agents know about the first units of the other
    /// nation.
    /// </summary>
    void RecordDeeds(Player player, int centre)
    {
        player.ReconstructDeeds();
        player.Count(Deed.units_trained, 60 * centre);
        player.Count(Deed.raids_won, 4 * centre);
        for (var resource = 0; resource < 4; resource++)
            player.Count(Deed.collected_gold + resource, (long)centre * player.User[$"res_{resource}"].Int);
        var foreign = player.UnknownUnits.Take(2).ToArray();
        if (foreign.Length > 0)
        {
            var known = player.SpyFile(foreign[0].id, 1);
            known.SpyPoints = foreign[0].spy_point;
            known.SpyState = Player.Known;
            player.UnlockUnit(foreign[0].id);
        }
        if (foreign.Length > 1)
            player.SpyFile(foreign[1].id, 1).SpyPoints = foreign[1].spy_point / 3;
        player.Tree.UnreportedChanges = null;
    }

    /// <summary>
    /// Makes the first neighbours of the highest level the best on the coast. The extra medals that they want put them far apart, all
    /// the way up to the last league: players who have built everything still have somebody to catch up with.
    /// </summary>
    internal static void GiveAmbition(Player neighbour)
    {
        for (var i = 0; i < NeighboursPerLevel; i++)
            if (neighbour.Identity == Identity.OfNeighbour(BuildingTable.HighestLevel, i))
                neighbour.Tree.Ambition = AmbitionStep * (i + 1);
    }

    /// <summary>Gives the player a base and an army as large as the command centre allows.</summary>
    /// <param name="plan">Different numbers give different plans.</param>
    void Grow(Player player, int centre, Random dice, int plan)
    {
        var user = player.User;
        user.CentreLevel = centre;
        user.Level = centre + 2;
        player.AddMedals(centre * centre * 12 - 40 + dice.Next(80) + player.Tree.Ambition - user.Medals);
        if (player.IsSimulated)
            player.Tree.Strength = Math.Max(player.Tree.Strength ?? 0, user.Medals);
        user.Experience = game.Tables.Levels.ExperienceAt(centre + 2) + dice.Next(50);
        Build(player, centre, plan);
        var caps = player.Caps();
        for (var i = 0; i < 4; i++)
            user[$"res_{i}"] = (int)(caps[i] * (0.3 + 0.5 * dice.NextDouble()));
        // Unlocks what the buildings would have unlocked on the way up
        foreach (var school in (exType[])[exType.ACA, exType.FAC, exType.HAR])
            player.UnlockFor(school);
        FillArmy(player, centre);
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
        // Nobody can order the yard, because everybody begins with one
        var yard = game.Tables.Buildings.First(row => row.ex_type == exType.BAR);
        var (x, z) = FixedPlaces.Of(exType.BAR)[0];
        player.Buildings.Add(player.NewBuilding(VillageMaker.FirstIndex + player.Buildings.Count, yard.id, 1, x, z));

        int Count(BuildingRow row)
        {
            var all = row.refCount.At(centre - 1);
            return row.ex_type is exType.DFB or exType.DUB or exType.MIN or exType.DFO
                ? (int)Math.Round(guarded * all, MidpointRounding.AwayFromZero)
                : all;
        }
    }

    /// <summary>
    /// Fills every squad and every berth, the newest kinds first. Each neighbour has a taste: infantry, cars and guns, or tanks.
    /// </summary>
    internal void FillArmy(Player player, int centre)
    {
        player.User.ArmyRoom = game.Tables.HighestArmyRoom(centre);
        var deck = player.Tree.Army;
        var fleet = player.Tree.Berths;
        var slot = 0;
        var taste = 0;
        if (player.IsSimulated)
            player.Tree.Taste = taste = 1 + player.Account / 2 % Tastes;
        var units = game
            .Tables.Units.Where(unit => TableReader.Fits(unit.nation, player.Nation) && unit.techBuildingLv.At(0) <= centre)
            .OrderByDescending(unit => unit.techBuildingLv[0])
            // Every other squad is to the neighbour's taste
            .GroupBy(unit => unit.tech_group == taste)
            .SelectMany(kinds => kinds.Index())
            .OrderBy(kind => kind.Index)
            .ThenByDescending(kind => kind.Item.tech_group == taste)
            .Select(kind => kind.Item)
            .ToArray();
        for (var squad = 1; squad <= player.Squads; squad++)
        {
            var unit = units[(squad - 1) % units.Length];
            player.UnlockUnit(unit.id);
            deck[$"id{squad}"] = unit.id;
            deck[$"n{squad}"] = player.SquadOf(unit);
        }
        // Teaches players what the schools below this command centre level can teach, and neighbours more, but all kinds equally well
        var rank = player.IsSimulated ? 2 * (centre - 1) : centre - 1;
        foreach (var tech in player.Tree.Units)
            tech.TechLevel = Math.Max(1, game.Tables.Unit(tech.UnitType)!.techBuildingLv.Count(needed => needed <= rank));
        var ships = game
            .Tables.Ships.Where(row => TableReader.Fits(row.nation, player.Nation) && row.maxLevel.At(0) <= player.Level(exType.SYD))
            .Reverse()
            .Take(game.Tables.Berths(player.Level(exType.HAR)));
        foreach (var row in ships)
        {
            player.UnlockShip(row.id);
            var ship = player.Ship(row.id)!;
            ship.Level = Math.Clamp(centre / 2, 1, row.levelLimit);
            player.OpenSlots(ship);
            fleet[$"slot{slot++}"] = row.id;
        }
        FillPlaces(player);
    }

    /// <summary>Fills a ship's free slots, each with the first skill that fits and that no other ship has.</summary>
    void FillPlaces(Player player)
    {
        var ships = player.Tree.Ships;
        foreach (var ship in ships)
        {
            var usable = game.Tables.Ship(ship.ShipType)!.usableSkills?.Select(id => game.Tables.Skills[id]) ?? [];
            for (var place = ship.BuiltInSlots + 1; place <= ship.OpenSlots; place++)
                if (usable.FirstOrDefault(skill => !ships.Any(other => Has(other, skill))) is { } free)
                {
                    ship[$"slot_{place}"] = free.uniqueId!;
                    player.UnlockSkill(free.id);
                }
        }

        static bool Has(Json ship, SkillRow skill) =>
            Enumerable.Range(1, ShipTable.maxSkillCount).Any(place => ship[$"slot_{place}"].Text == skill.uniqueId);
    }

    void Guard(Player player, int centre)
    {
        foreach (var garrison in player.Of(exType.DUB))
        {
            var post = garrison.BuildingType;
            var guard = game.Tables.Units.FirstOrDefault(unit =>
                TableReader.Fits(unit.nation, player.Nation) && unit.trainbd_id?.Contains(post) == true
            );
            if (guard is not null)
                VillageMaker.Guard(player, garrison, guard, Math.Min(centre, guard.maxLevel));
        }
        player.Tree.UnreportedChanges = null;
    }
}
