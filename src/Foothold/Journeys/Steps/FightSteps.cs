using System.Globalization;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Whole battles in one line each, for whoever wants to know how the numbers fight.</summary>
static class FightSteps
{
    const double WayHome = 30;

    public static void Add(Vocabulary words)
    {
        // The squads of the army, each as unit, level and how many: "10 2 3, 0 3 12". Then what they wear, by its number and level: "0 3 12 8/5 16/1"
        words.Steps["army"] = line =>
        {
            var squads = ReadArmy(line.Text("The squads"));
            return play => Equip(play, squads);
        };
        // The base of somebody who lives there: the level of his command centre, and which of the six
        words.Steps["field neighbour"] = line =>
        {
            var centre = (int)line.Number("The level of the command centre");
            var which = (int)line.Number("Which neighbour, from 1 to 6");
            return play => FieldSteps.Load(play, "battle", ready => Attack(play.ServerRoom.Server, centre, which, ready));
        };
        // Tells whom the search would show him: level, and which of the six
        words.Steps["opponents"] = _ => TellOpponents;
        // To the end, and home. Together at one place of the beach, or "anywhere", one squad after the other; "led": then he uses his ships,
        // and tells squads where to go; otherwise he only watches. How it went is written out, behind the name
        words.Steps["fight"] = line =>
        {
            var name = line.Text("The battle's name");
            float? beach = line.Take("anywhere") ? null : (float)line.Number("The place on the beach, from 0 to 52, or the word anywhere");
            var leads = line.Take("led");
            return play => Fight(play, name, new(play, beach, leads));
        };
        // How the last of them went
        words.Conditions["fought"] = line =>
        {
            var name = line.Text("What of it");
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
        play.ServerRoom.Server.Door.Between(players =>
        {
            var player = ServerSteps.Owner(play, players);
            Muster(player, squads);
            // The game knows it at once, without waiting for an answer that tells it
            foreach (var section in (string[])["unit_deck", "tech_unit", "user_equip_parts"])
                UserData.instance!.data![section] = player.Section(section);
            VillageUnitStats.ReCalcUnitEquipStat(true);
        });

    static void Attack(GameServer.LocalServer server, int centre, int which, Action ready)
    {
        var home = Json.NewObject();
        server.Door.Between(_ => home = server.Neighbour(centre, which).Village());
        UserData.instance!.pvpData = home;
        var found = Json.NewObject();
        found["user"] = home["user"];
        found["shard_no"] = home["shard_no"];
        var book = qz_battleresource.currentStageResource = new();
        book.InitPVP(found);
        qz_battleresource.instance.OrNone()?.InitMissionItems();
        FieldSteps.LoadBattle(
            "MyVillage",
            () =>
            {
                qz_demomanager.StartRecord();
                UI_VillageMenu.instance!.StartTimer((float)Fighting.Seconds);
                ready();
            }
        );
    }

    static void TellOpponents(Play play) =>
        play.ServerRoom.Server.Door.Between(players =>
        {
            var opponents = play.ServerRoom.Server.Game.Neighbours.Opponents(ServerSteps.Owner(play, players));
            Console.WriteLine($"opponents: {string.Join(' ', opponents.Select(one => ReadIdentity(one.Identity)))}");
        });

    static void Fight(Play play, string name, Commander commander)
    {
        play.Fought = commander.Fight();
        Console.WriteLine($"{name}: {string.Join(' ', play.Fought.Select(fact => $"{fact.Name} {fact.Value}"))}");
        // The server has been told, and the result is on the screen; or it wanted to know nothing, and says so
        play.Until(new(_ => PopUp.IsShown || play.World.All<UI_PopupResult>().Any(), _ => "The battle has no result."), WayHome);
        PopUp.PopupCancel();
        FieldSteps.Load(play, "home", ready => UI_VillageMenu.instance!.DoExitBattle(ready));
    }

    /// <summary>The level of a neighbour's command centre, and which of the six he is, from 1 on.</summary>
    static string ReadIdentity(string identity) =>
        identity.Split(':', '-') is [_, var level, var place] ? $"{level}/{int.Parse(place, CultureInfo.InvariantCulture) + 1}" : "0/0";

    readonly record struct Squad(int Unit, int Level, int Count, (int Row, int Level)[] Kit);

    static void Muster(GameServer.Player player, List<Squad> squads)
    {
        var deck = player.Tree["unit_deck"];
        for (var slot = 1; slot <= 10; slot++)
        {
            var (unit, level, count, kit) = slot <= squads.Count ? squads[slot - 1] : new(-1, 0, 0, []);
            deck[$"id{slot}"] = unit;
            deck[$"n{slot}"] = count;
            if (count == 0)
                continue;
            player.KnowUnit(unit, level);
            var tech = player.Tree["tech_unit"].First(tech => tech["spec_unit_id"].Int == unit);
            tech["tech_lv"] = level;
            for (var place = 0; place < Fitting.Slots; place++)
                tech[$"equip_idx{place}"] = place < kit.Length ? Wear(player, unit, kit[place].Row, kit[place].Level) : 0;
        }
    }

    /// <summary>A new piece that this unit wears; its number among those that the player has.</summary>
    static int Wear(GameServer.Player player, int unit, int row, int level)
    {
        var item = Json.NewObject();
        item["equip_parts_idx"] = player.NewIndex();
        item["spec_id"] = row;
        item["lv"] = level;
        item["grade"] = SpecEquipParts.GetSpecWithId(row).grade;
        item["bind_unit_id"] = unit;
        player.Tree["user_equip_parts"].Add(item);
        return item["equip_parts_idx"].Int;
    }

    static List<Squad> ReadArmy(string text) =>
        [
            .. text.Split(',')
                .Select(squad =>
                    squad.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                        is [var unit, var level, var count, .. { Length: <= Fitting.Slots } kit]
                        ? new Squad(Whole(unit), Whole(level), Whole(count), [.. kit.Select(ReadPiece)])
                        : throw new JourneyFailure(
                            $"A squad is its unit, its level and how many they are, as \"0 3 12\", and up to three things to wear, as \"8/5\", not \"{squad.Trim()}\"."
                        )
                ),
        ];

    static (int, int) ReadPiece(string text) =>
        text.Split('/') is [var row, var level]
            ? (Whole(row), Whole(level))
            : throw new JourneyFailure($"What a squad wears is its number and its level, as \"8/5\", not \"{text}\".");

    static int Whole(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new JourneyFailure($"{text} is no whole number.");
}
