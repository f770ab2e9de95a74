using System.Globalization;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Leading a battle, and querying its state.</summary>
static class BattleSteps
{
    const string Coast = "StageCoast";

    /// <summary>What "battle" can be asked about.</summary>
    static readonly SortedDictionary<string, Func<Play, double>> facts = new(StringComparer.Ordinal)
    {
        // Percent of the base
        ["destroyed"] = _ => qz_battleresource.currentStageResource?.DestroyedPercent ?? 0,
        ["stars"] = _ => MissionStar.GetStarCount(),
        // Who is ashore, and who guards the base
        ["ours"] = play => Alive(play, Health.Team.A),
        ["theirs"] = play => Alive(play, Health.Team.B),
        ["energy"] = _ => ShipBattle.energy,
        // What is left on the clock
        ["seconds"] = _ => UI_VillageMenu.instance.OrNull()?.TimeLeft ?? 0,
    };

    public static void Add(Vocabulary words)
    {
        // A base in one line: row, level and cell of each building, as "1 5 26 26, 25 3 20 20". A garrison also says who guards it
        // and how many: "45 1 20 26 0 8"
        words.Steps["field base"] = line => AttackBase(ReadBase(line.Text("The base")));
        // The next battle uses the dice that the log reported under this number
        words.Steps["dice"] = line =>
        {
            var seed = (int)line.Number("What they begin with");
            return play => play.World.NextSeed = seed;
        };
        words.Conditions["battle"] = Battle;
        // The button of a squad. Two of the same kind are told apart by their place in the army
        words.Targets["group"] = line => Squad(line.Text("The squad"));
        // The button of a ship's skill, by its code or its English name
        words.Targets["skill"] = line => Skill(line.Text("The skill"));
        // A unit in the battle; attackers are found before guards
        words.Targets["unit"] = line => Unit(line.Text("The unit"));
    }

    static Action<Play> AttackBase(Json village) =>
        play =>
        {
            var bundles = qz_bundlemanager.Instance!;
            bundles.useLocalStageJson = true;
            bundles.stageJsonString = village.ToString();
            FieldSteps.Load(play, "battle", ready => FieldSteps.Enter(Coast, 1, 1, ready));
            bundles.useLocalStageJson = false;
        };

    static Condition Battle(Words line)
    {
        var name = line.Text("Its property");
        if (!facts.TryGetValue(name, out var ask))
            throw new JourneyException($"A battle has no {name}. There are {string.Join(", ", facts.Keys)}.");
        var wanted = Comparison.Read(line);
        return new(play => wanted.Holds(Now(play)), play => $"It is {Now(play)}.");

        string Now(Play play) => ask(play).ToString(CultureInfo.InvariantCulture);
    }

    static Target Squad(string name)
    {
        return new(
            $"group {name}",
            play => DropUnitButton.allUnitList.Find(IsMeant) is { } squad ? ScreenSearch.On(play, squad.Object) : null,
            Known: _ => DropUnitButton.allUnitList.Select(squad => NameOf(squad.holder.unitSpecId))
        );

        bool IsMeant(DropUnitButton squad) =>
            squad.uniqueIdBuilding.ToString(CultureInfo.InvariantCulture) == name || IsCalled(name, squad.holder.unitSpecId);
    }

    static Target Skill(string name) =>
        new(
            $"skill {name}",
            play =>
            {
                if (
                    SpecSkill.GetSpec().FirstOrDefault(row => row.uniqueId == name || ScreenSearch.Says(name, Lang.Get(row.name!)))
                    is not { } row
                )
                    return null;
                var picture = string.Create(CultureInfo.InvariantCulture, $"btn_sk_{row.id:00}");
                var icons = UI_VillageMenu.instance!.UIMenuSkill.OrNull()?.Object.GetInChildren<Image>() ?? [];
                return icons.FirstOrDefault(icon => icon.Picture == picture) is { } icon ? ScreenSearch.On(play, icon.Object) : null;
            }
        );

    static Target Unit(string name) =>
        new(
            $"unit {name}",
            play =>
                Find(play, name) is { } unit
                    ? new(VillageCamera.instance!.villViewCamera.ToScreen(unit.Object.Position), unit.Object)
                    : null,
            play =>
            {
                if (Find(play, name) is { } unit)
                    FieldThings.Show(play, unit.Object.Position);
            },
            play => Fighting(play).Select(unit => NameOf(unit.specId))
        );

    static IEnumerable<UnitBattle> Fighting(Play play) =>
        play.World.All<UnitBattle>().Where(unit => unit is { battleStarted: true, isDead: false });

    static int Alive(Play play, Health.Team side) => play.World.All<UnitBattle>().Count(unit => !unit.isDead && unit.health.team == side);

    static UnitBattle? Find(Play play, string name) =>
        Fighting(play).Where(unit => IsCalled(name, unit.specId)).MinBy(unit => unit.health.team);

    /// <summary>
    /// Whether a name means this kind of unit. It can be the row's number or the name of its pictures: "rifleman".
    /// </summary>
    static bool IsCalled(string name, int unit) =>
        unit.ToString(CultureInfo.InvariantCulture) == name || ScreenSearch.Fits(name, NameOf(unit));

    static string NameOf(int unit)
    {
        var art = SpecUnit.GetSpecWithId(unit).art;
        return art[(art.IndexOf('-') + 1)..];
    }

    static Json ReadBase(string text)
    {
        var village = Json.NewObject();
        village.Buildings = Json.NewArray(text.Split(',').Select(ReadBuilding));
        return village;
    }

    static Json ReadBuilding(string text, int place)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length is not (4 or 6))
            throw new JourneyException(
                $"A building is its row, its level and its cell, as \"25 3 20 20\", and a garrison also its unit and how many, not \"{text.Trim()}\"."
            );
        var numbers = words.Select(word => Words.Whole(word, NumberStyles.AllowLeadingSign)).ToArray();
        var building = Json.NewObject();
        building.UniqueId = 1001 + place;
        building.BuildingType = numbers[0];
        building.Level = numbers[1];
        building.CellX = numbers[2];
        building.CellZ = numbers[3];
        building.GarrisonType = numbers.Length > 4 ? numbers[4] : -1;
        building.GarrisonSize = numbers.Length > 4 ? numbers[5] : 0;
        return building;
    }
}
