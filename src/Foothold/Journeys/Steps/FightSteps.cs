using System.Globalization;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Whole battles in one line each, for testing the balance.</summary>
static class FightSteps
{
    const double WayHome = 30;

    public static void Add(Vocabulary words)
    {
        // The squads of the army, each as unit, level and number: "10 2 3, 0 3 12", optionally followed by their equipment, as
        // number and level: "0 3 12 8/5 16/1"
        words.Steps["army"] = line =>
        {
            var squads = ReadArmy(line.Text("The squads"));
            return play => Equip(play, squads);
        };
        // A neighbour's base: the level of their command centre, and which of the six neighbours it is
        words.Steps["field neighbour"] = line =>
        {
            var centre = (int)line.Number("The level of the command centre");
            var which = (int)line.Number("Which neighbour, from 1 to 6");
            return play => FieldSteps.Load(play, "battle", ready => Attack(play.Backend.Server, centre, which, ready));
        };
        // The best fleet that the player's harbour allows, with every skill at its highest level
        words.Steps["fleet"] = _ => play => ServerSteps.Change(play, player => BuildFleet(player, play.Backend.Server.Game.Tables));
        // Lists whom the search would show the player: level, and which of the six
        words.Steps["opponents"] = _ => PrintOpponents;
        // Fights to the end and goes home. The troops land together at one place on the beach, or "anywhere", one squad after
        // another. With "led" the ships fire and squads get orders; otherwise the commander only watches. The result is logged
        // under the given name. With "fleet" instead of a place, nobody lands, and the ships fight alone
        words.Steps["fight"] = line =>
        {
            var name = line.Text("The battle's name");
            if (line.Take("fleet"))
                return play => Fight(play, name, new FleetPlayer(play).Fight);
            float? beach = line.Take("anywhere")
                ? null
                : (float)line.Number("The place on the beach, from 0 to 52, or the word anywhere or fleet");
            var leads = line.Take("led");
            return play => Fight(play, name, new BattlePlayer(play, beach, leads).Fight);
        };
        // The results of the last battle
        words.Conditions["fought"] = line =>
        {
            var name = line.Text("Its property");
            var wanted = Comparison.Read(line);
            return new(
                play => wanted.Holds(Result(play, name)),
                play => $"It is {(Result(play, name) is { Length: > 0 } now ? now : "unknown")}."
            );
        };
    }

    static string Result(Play play, string name) =>
        play.Fought.Where(fact => fact.Name == name).Select(fact => fact.Value.ToString(CultureInfo.InvariantCulture)).FirstOrDefault("");

    static void Equip(Play play, List<Squad> squads) =>
        ServerSteps.Change(
            play,
            player =>
            {
                SetArmy(player, squads);
                // After the login, the game is updated at once, without waiting for an answer to bring the change
                if (UserData.instance?.data is not { } data)
                    return;
                foreach (var section in (string[])["unit_deck", "tech_unit", "user_equip_parts"])
                    data[section] = player.Section(section);
                VillageUnitStats.ReCalcUnitEquipStat(true);
            }
        );

    static void Attack(GameServer.LocalServer server, int centre, int which, Action ready)
    {
        var home = Json.NewObject();
        server.Handler.BetweenRequests(_ => home = server.Neighbour(centre, which).Village());
        UserData.instance!.pvpData = home;
        var found = Json.NewObject();
        found.User = home.User;
        found.Shard = home.Shard;
        var book = qz_battleresource.currentStageResource = new();
        book.InitPVP(found);
        qz_battleresource.instance.OrNull()?.InitMissionItems();
        FieldSteps.LoadBattle(
            "MyVillage",
            () =>
            {
                qz_demomanager.StartRecord();
                UI_VillageMenu.instance!.StartTimer((float)BattleRules.MaxSeconds);
                ready();
            }
        );
    }

    static void PrintOpponents(Play play) =>
        ServerSteps.Change(
            play,
            player =>
            {
                var opponents = play.Backend.Server.Game.Neighbours.Opponents(player);
                play.Output.WriteLine($"opponents: {string.Join(' ', opponents.Select(one => ReadIdentity(one.Identity)))}");
            }
        );

    static void Fight(Play play, string name, Func<List<(string Name, int Value)>> fight)
    {
        play.Fought = fight();
        play.Output.WriteLine($"{name}: {string.Join(' ', play.Fought.Select(fact => $"{fact.Name} {fact.Value}"))}");
        // The server has been told, and the result is on the screen; or the server didn't want to know, and says so
        play.Until(new(_ => PopUp.IsShown || play.World.All<UI_PopupResult>().Any(), _ => "The battle has no result."), WayHome);
        PopUp.PopupCancel();
        FieldSteps.Load(play, "home", ready => UI_VillageMenu.instance!.DoExitBattle(ready));
    }

    /// <summary>
    /// Completes the harbour, and fills its berths with the ships that can do most, the other nation's included. All skills are at their
    /// highest level.
    /// </summary>
    static void BuildFleet(GameServer.Player player, GameServer.GameTables tables)
    {
        var harbour = player.Of(BuildingTable.exType.HAR).First();
        var yard = harbour.Level = player.Row(harbour).refLv.Count(centre => centre <= player.User.CentreLevel);
        player.Of(BuildingTable.exType.SYD).First().Level = yard;
        // The best skill turns towers against their own base, and the next ones do most damage for their price
        var skills = tables
            .Skills.OrderByDescending(skill => skill.weaponType == WeaponType.Disturb)
            .ThenByDescending(skill => skill.shootNum * skill.damageShot.At(skill.maxLevel - 1) / skill.costPenalty[0])
            .ToList();
        int LevelOf(ShipRow row) => row.maxLevel.Count(needed => needed <= yard);
        var best = tables
            .Ships.Where(row => row.usableSkills is not null && LevelOf(row) > 0)
            .OrderBy(row => skills.FindIndex(skill => row.usableSkills!.Contains(skill.id)))
            .ThenByDescending(row => row.Energy(LevelOf(row)))
            .Take(tables.Berths(yard))
            .ToArray();
        foreach (var (berth, row) in best.Index())
        {
            player.UnlockShip(row.id);
            var ship = player.Ship(row.id)!;
            ship.Level = LevelOf(row);
            player.OpenSlots(ship);
            for (var slot = ship.BuiltInSlots + 1; slot <= ShipTable.maxSkillCount; slot++)
                if (skills.Find(skill => row.usableSkills!.Contains(skill.id)) is { } skill)
                {
                    ship[$"slot_{slot}"] = skill.uniqueId!;
                    skills.Remove(skill);
                }
            player.Tree.Berths[$"slot{berth}"] = row.id;
        }
        foreach (var skill in tables.Skills)
            player.Tree.SkillLevels[$"s{skill.id}"] = skill.maxLevel;
    }

    /// <summary>
    /// Reads a neighbour's identity into the level of their command centre, and which of the six they are, counted from 1.
    /// </summary>
    static string ReadIdentity(string identity) =>
        identity.Split(':', '-') is [_, var level, var place] ? $"{level}/{int.Parse(place, CultureInfo.InvariantCulture) + 1}" : "0/0";

    readonly record struct Squad(int Unit, int Level, int Count, (int Row, int Level)[] Kit);

    static void SetArmy(GameServer.Player player, List<Squad> squads)
    {
        var deck = player.Tree.Army;
        for (var slot = 1; slot <= UnitTable.MaxSquads; slot++)
        {
            var (unit, level, count, kit) = slot <= squads.Count ? squads[slot - 1] : new(-1, 0, 0, []);
            deck[$"id{slot}"] = unit;
            deck[$"n{slot}"] = count;
            if (count == 0)
                continue;
            player.UnlockUnit(unit, level);
            var tech = player.Tree.Units.First(tech => tech.UnitType == unit);
            tech.TechLevel = level;
            for (var place = 0; place < EquipmentRules.Slots; place++)
                tech[$"equip_idx{place}"] = place < kit.Length ? Wear(player, unit, kit[place].Row, kit[place].Level) : 0;
        }
    }

    /// <summary>Gives the unit a new piece of equipment, and returns the piece's number.</summary>
    static int Wear(GameServer.Player player, int unit, int row, int level)
    {
        var item = Json.NewObject();
        item.ItemId = player.NewIndex();
        item.ItemType = row;
        item.Level = level;
        item.Grade = SpecEquipParts.GetSpecWithId(row).grade;
        item.WearerId = unit;
        player.Tree.Equipment.Add(item);
        return item.ItemId;
    }

    static List<Squad> ReadArmy(string text) =>
        [
            .. text.Split(',')
                .Select(squad =>
                    squad.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                        is [var unit, var level, var count, .. { Length: <= EquipmentRules.Slots } kit]
                        ? new Squad(Words.Whole(unit), Words.Whole(level), Words.Whole(count), [.. kit.Select(ReadPiece)])
                        : throw new JourneyException(
                            $"A squad is its unit, its level and how many they are, as \"0 3 12\", and up to three things to wear, as \"8/5\", not \"{squad.Trim()}\"."
                        )
                ),
        ];

    static (int, int) ReadPiece(string text) =>
        text.Split('/') is [var row, var level]
            ? (Words.Whole(row), Words.Whole(level))
            : throw new JourneyException($"What a squad wears is its number and its level, as \"8/5\", not \"{text}\".");
}
