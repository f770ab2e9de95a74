using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What buildings produce: resources, units, knowledge.</summary>
public sealed partial class Player
{
    /// <summary>How much a mine or another producer holds.</summary>
    /// <param name="second">When; by default, now.</param>
    public double Produced(Json building, long? second = null)
    {
        var row = Row(building);
        var level = building.Level;
        if (level < 1)
            return 0;
        var centre = Of(exType.COM).FirstOrDefault();
        double bonus = centre is null || centre.Level < 1 ? 0 : Row(centre).produceIncrease!.At(centre.Level - 1);
        bonus += EquipmentBonus(building, "eq", EquipmentTable.Status.increaseoutput);
        // Whole seconds, as in the record: emptied again at once, a mine would otherwise produce the same fraction every time
        return Income.After(
            (second ?? game.Clock.Second) - building.LastUpdate,
            building.StoredAmount,
            row.HourlyOutput.At(level - 1),
            bonus,
            row.OwnCapacity.At(level - 1)
        );
    }

    /// <summary>
    /// Stores what the mines have produced so far. Whatever changes their output afterwards, such as equipment or a new level,
    /// only counts from then on.
    /// </summary>
    void CountOutput(double until)
    {
        var second = (long)until;
        foreach (var mine in Of(exType.RES).Where(mine => mine.LastUpdate < second))
        {
            mine.StoredAmount = Produced(mine, second);
            mine.LastUpdate = second;
        }
    }

    /// <summary>How much the whole equipment of a building or a kind of soldier adds to a value.</summary>
    /// <param name="slots">The prefix of its slot fields: "eq" or "equip_idx".</param>
    public float EquipmentBonus(Json wearer, string slots, EquipmentTable.Status status)
    {
        var sum = 0f;
        for (var slot = 0; slot < EquipmentRules.Slots; slot++)
            if (wearer[$"{slots}{slot}"].Int is > 0 and var worn && Item(worn) is { } item)
                sum += game.Tables.EquipParts.ElementAtOrDefault(item.ItemType)?.ValueOf(status, item.Level) ?? 0;
        return sum;
    }

    /// <summary>Raises a unit to its next level, for which the player gains experience.</summary>
    public Json UpgradeUnit(int unit)
    {
        UnlockUnit(unit);
        var tech = Tech(unit)!;
        var row = game.Tables.Unit(unit)!;
        tech.TechLevel = Math.Min(row.maxLevel, tech.TechLevel + 1);
        GainExperience(row.xp.At(tech.TechLevel - 1));
        return Clean(tech);
    }

    /// <summary>Adds the units that are ready by now to their garrison. They arrive one by one.</summary>
    /// <returns>Whether the last one has arrived, which ends the order.</returns>
    public bool CountArrivals(Json building, double until)
    {
        if (building.ActionState != ActState.Training)
            return false;
        var each = Math.Max(1, building.SecondsPerUnit);
        var end = building.ActionEnd;
        var ready =
            end <= until
                ? building.ActionCount
                : Math.Min(building.ActionCount, Training.Arrivals(until, building.LastUpdate, each, end).Arrived);
        if (ready <= 0)
            return false;
        building.GarrisonSize += ready;
        Count(Deed.units_trained, ready);
        building.ActionCount -= ready;
        building.LastUpdate += ready * each;
        if (building.ActionCount > 0)
            return false;
        EndAction(building);
        return true;
    }

    /// <summary>How many more of a unit a garrison takes.</summary>
    public int CountThatFits(Json garrison, UnitRow unit) =>
        Training.CountThatFits(
            unit.unitSize,
            (Row(garrison).unitCapacity ?? []).At(garrison.Level - 1),
            garrison.GarrisonType == unit.id ? garrison.GarrisonSize : 0
        );

    /// <summary>The gold for this many soldiers, at the player's current training level.</summary>
    public long TrainCost(UnitRow unit, int count) => (long)count * Training.Price(unit, TechLevel(unit.id));

    /// <summary>How many of a unit one squad of the army holds.</summary>
    public int SquadOf(UnitRow unit) => Training.CountThatFits(unit.unitSize, game.Tables.SquadRoom(User.ArmyRoom));

    /// <summary>Puts a new ship into the first free berth, if there is one.</summary>
    public void AssignBerth(int ship)
    {
        var fleet = Tree.Berths;
        if (fleet.Any(moored => moored.Int == ship))
            return;
        for (var slot = 0; slot < Math.Min(ShipTable.dockCount, game.Tables.Berths(Level(exType.HAR))); slot++)
            if (fleet[$"slot{slot}"].Int < 0)
            {
                fleet[$"slot{slot}"] = ship;
                return;
            }
    }

    public int Squads => game.Tables.Squads(User.CentreLevel);

    /// <summary>Draws the goods for the three slots of the next voyage. The same goods may be in several of them.</summary>
    public void OfferVoyage()
    {
        // The first ones are drawn while the dock is being built
        var dock = Math.Max(1, Level(exType.TRD));
        var offer = Json.NewObject();
        var chances = game.Tables.Voyages(dock);
        offer["state"] = "I";
        for (var slot = 0; slot < 3; slot++)
        {
            var goods =
                UsefulGoods.Draw(chances, game.Dice)
                ?? throw new InvalidDataException(
                    $"The tables know no voyage for a dock of level {dock}. Is the content older than the game?"
                );
            offer[$"id_{slot}"] = game.Rewards.Choose(this, goods["goods"].Text);
            offer[$"cnt_{slot}"] = goods["count"].Int;
        }
        tree.Cargo = offer;
    }
}
