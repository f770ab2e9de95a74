using System.Globalization;

namespace Foothold.Client;

/// <summary>One thing that can be said about a building in numbers, as windows and cards show it. One value stands for all levels.</summary>
sealed record BuildingFact(string Key, string Name, string Icon, float[] Levels, float Most)
{
    bool IsShare { get; init; }

    /// <summary>What the table wants to be told about a building, in its order. What is nothing isn't worth a line.</summary>
    public static IReadOnlyList<BuildingFact> Of(SpecBuilding.Info row)
    {
        qz_infoSetter.InitSpec();
        var facts = new List<BuildingFact>();
        foreach (var item in qz_infoSetter.buildingInfo.GetValueOrDefault(row.id)?.statusList ?? [])
        {
            var key = item.parameter.ToLowerInvariant();
            if (Read(row, key) is not { Length: > 0 } levels || levels[^1] <= 0) continue;
            // What doesn't grow is compared with the best of all buildings
            var most = levels.Length > 1 ? levels[^1] : SpecBuilding.GetAllSpecs().Max(other => Read(other, key) is { Length: 1 } one ? one[0] : 0);
            facts.Add(new(key, Lang.Get(item.string_tag), item.icon, levels, most) { IsShare = key == "unitcapacity" && row.produceIncrease is not null });
        }
        return facts;
    }

    static float[]? Read(SpecBuilding.Info row, string key) => key switch
    {
        "damageshot" => row.damageShot, "dps" => row.dps, "adddamage" => row.addDamage, "adddmagetime" => row.addDamageTime, "hp" => Whole(row.hp),
        "capacitygold" => Whole(row.capacityGold), "capacityiron" => Whole(row.capacityIron), "capacitygas" => Whole(row.capacityGas), "capacitytitanium" => Whole(row.capacityTitanium),
        "creategold" => Whole(row.createGold), "createiron" => Whole(row.createIron), "creategas" => Whole(row.createGas), "createtitanium" => Whole(row.createTitanium),
        "unitcapacity" => row.produceIncrease ?? Whole(row.unitCapacity),
        "atkdelay" => [row.atkDelay], "shootnum" => [row.shootNum], "atkminrange" => [row.atkMinRange], "atkmaxrange" => [row.atkMaxRange], "damagerange" => [row.damageRange], _ => null,
    };

    static float[]? Whole(int[]? levels) => levels is null ? null : [.. levels.Select(level => (float)level)];

    public float At(int level) => Levels[Math.Clamp(level - 1, 0, Levels.Length - 1)];

    /// <summary>How long the bar of a value is. Values grow ever faster with the level, so that the first of them would hardly be seen.</summary>
    public float Length(float value) => Levels.Length > 1 ? MathF.Sqrt(value / Most) : value / Most;

    public string Show(float value) => IsShare ? $"{Percent(value)}%" : Text(value);

    /// <summary>What equipment adds to it.</summary>
    public string? Bonus(Json worn) => Key switch
    {
        "creategold" or "createiron" or "creategas" or "createtitanium" => More(worn["increaseoutput"].Float), "damagerange" => More(worn["damageRange"].Float),
        "atkmaxrange" when worn["atkMaxRange"].Float is > 0 and var far => $"+ {Text(far)}", _ => null,
    };

    static string? More(float part) => part > 0 ? $"+ {Text(part * 100)}%" : null;

    /// <summary>0.53 is 53: fractions like it are a little less in memory.</summary>
    public static int Percent(float part) => (int)MathF.Floor(part * 100 + 0.001f);

    public static string Text(float number) => number == MathF.Floor(number) ? TFUtil.NumberFormat(number) : number.ToString("0.##", CultureInfo.CurrentCulture);

    /// <summary>Whom a building can hurt more than others: soldiers, light vehicles, tanks.</summary>
    public static readonly (string Icon, string Words)[] Enemies = [(Leverage.Targets[0].Icon, "ui_against_soldiers"), (Leverage.Targets[1].Icon, "ui_against_cars"), (Leverage.Targets[2].Icon, "ui_against_tanks")];

    /// <summary>How much of its damage reaches each of them, in percent.</summary>
    public static int[] Strengths(SpecBuilding.Info row, Json worn) =>
        [Percent(row.toMan + worn["toMan"].Float), Percent(row.toAC + worn["toAC"].Float), Percent(row.toTank + worn["toTank"].Float)];

    /// <summary>What tells one building from another in a few lines: what it does, and against whom.</summary>
    public static IReadOnlyList<(string Icon, string Value, string Name)> Short(SpecBuilding.Info row, int level)
    {
        var facts = Of(row);
        var own = facts.Where(fact => fact.Key is not ("hp" or "atkminrange")).Select(Line).ToArray();
        var strengths = Strengths(row, Json.NewObject()).Index().Where(enemy => enemy.Item > 100).Select(enemy => (Enemies[enemy.Index].Icon, $"+{enemy.Item}%", Lang.Get(Enemies[enemy.Index].Words)));
        return own.Length == 0 ? [.. facts.Select(Line)] : [.. own.Take(2).Concat(strengths).Concat(own.Skip(2)).Take(ItemCard.MostPrices)];

        (string, string, string) Line(BuildingFact fact) => (fact.Icon, fact.Show(fact.At(level)), fact.Name);
    }
}
