namespace Foothold.Client;

/// <summary>The facts about a building, as windows and cards show them.</summary>
static class BuildingFact
{
    /// <summary>The facts that the table lists, in its order.</summary>
    public static IEnumerable<Fact> Of(SpecBuilding.Info row, Json worn) => All(row, worn).Select(one => one.Fact);

    /// <summary>
    /// The facts about a building, each with its parameter's name in the table. Values of zero are left out.
    /// </summary>
    static IEnumerable<(string Key, Fact Fact)> All(SpecBuilding.Info row, Json worn)
    {
        qz_infoSetter.InitSpec();
        foreach (var item in qz_infoSetter.buildingInfo.GetValueOrDefault(row.id)?.statusList ?? [])
        {
            var key = item.parameter.ToLowerInvariant();
            if (Read(row, key) is not { Length: > 0 } levels || levels[^1] <= 0)
                continue;
            // Values that don't grow are compared with the best of all buildings
            var max =
                levels.Length > 1
                    ? levels[^1]
                    : SpecBuilding.GetAllSpecs().Max(other => Read(other, key) is { Length: 1 } one ? one[0] : 0);
            var fact = new Fact(Lang.Get(item.string_tag), item.icon, levels, max) { Bonus = Bonus(key, worn) };
            if (key == "unitcapacity" && row.produceIncrease is not null)
                fact = fact with { Show = part => $"{Fact.Percent(part)}{World.Current.Language.PercentSign}" };
            if (key == "adddmagetime")
                fact = fact with { Show = TFUtil.ConvertShortFloat };
            yield return (key, fact);
        }
    }

    static float[]? Read(SpecBuilding.Info row, string key) =>
        key switch
        {
            "damageshot" => row.damageShot,
            "dps" => row.dps,
            "adddamage" => row.addDamage,
            "adddmagetime" => row.addDamageTime,
            "hp" => ToFloats(row.hp),
            "capacitygold" => ToFloats(row.capacityGold),
            "capacityiron" => ToFloats(row.capacityIron),
            "capacitygas" => ToFloats(row.capacityGas),
            "capacitytitanium" => ToFloats(row.capacityTitanium),
            "creategold" => ToFloats(row.createGold),
            "createiron" => ToFloats(row.createIron),
            "creategas" => ToFloats(row.createGas),
            "createtitanium" => ToFloats(row.createTitanium),
            "cargo" => SpecExplore.Cargo,
            "unitcapacity" => row.produceIncrease ?? ToFloats(row.unitCapacity),
            "atkdelay" => [row.atkDelay],
            "shootnum" => [row.shootNum],
            "atkminrange" => [row.atkMinRange],
            "atkmaxrange" => [row.atkMaxRange],
            "damagerange" => [row.damageRange],
            _ => null,
        };

    static float[]? ToFloats(int[]? levels) => levels is null ? null : [.. levels.Select(level => (float)level)];

    /// <summary>The text for what equipment adds to a value.</summary>
    static string Bonus(string key, Json worn) =>
        key switch
        {
            "creategold" or "createiron" or "creategas" or "createtitanium" => PercentBonus(worn[SpecEquipParts.C_increaseoutput].Float),
            "damagerange" => PercentBonus(worn[SpecEquipParts.C_damageRange].Float),
            "damageshot" or "dps" => PercentBonus(SmallestDamageBonus(worn)),
            "atkmaxrange" when worn[SpecEquipParts.C_atkMaxRange].Float > 0 => $"+ {Fact.Text(worn[SpecEquipParts.C_atkMaxRange].Float)}",
            _ => "",
        };

    /// <summary>The smallest of the damage bonuses against each target: all targets take at least this much more.</summary>
    static float SmallestDamageBonus(Json worn)
    {
        float[] parts = [worn[SpecEquipParts.C_toMan].Float, worn[SpecEquipParts.C_toAC].Float, worn[SpecEquipParts.C_toTank].Float];
        return parts.Min();
    }

    static string PercentBonus(float part) => part > 0 ? $"+ {Fact.Share(part)}{World.Current.Language.PercentSign}" : "";

    /// <summary>The targets that a building may be stronger or weaker against: soldiers, light vehicles, tanks.</summary>
    public static readonly (string Icon, string Words)[] Enemies =
    [
        (DamageModifiers.Targets[0].Icon, "ui_against_soldiers"),
        (DamageModifiers.Targets[1].Icon, "ui_against_cars"),
        (DamageModifiers.Targets[2].Icon, "ui_against_tanks"),
    ];

    /// <summary>The share of a building's damage that each target takes, in percent.</summary>
    public static int[] Strengths(SpecBuilding.Info row, Json worn) =>
        [
            Fact.Percent(row.toMan + worn[SpecEquipParts.C_toMan].Float),
            Fact.Percent(row.toAC + worn[SpecEquipParts.C_toAC].Float),
            Fact.Percent(row.toTank + worn[SpecEquipParts.C_toTank].Float),
        ];

    /// <summary>A building's most characteristic values, in a few lines.</summary>
    public static IReadOnlyList<(string Icon, string Value, string Name)> Highlights(SpecBuilding.Info row, int level)
    {
        var nothing = Json.NewObject();
        var facts = All(row, nothing).Where(one => !IsShared(one.Key)).ToList();
        if (!facts.Exists(IsOwn))
            return [.. facts.Select(Line)];
        var lines = facts.Where(IsOwn).Select(Line).ToList();
        var strengths = Strengths(row, nothing);
        var firstStrength = Math.Min(2, lines.Count);
        for (var i = strengths.Length - 1; i >= 0; i--)
            if (strengths[i] > 100)
                lines.Insert(
                    firstStrength,
                    (Enemies[i].Icon, $"+{strengths[i]}{World.Current.Language.PercentSign}", Lang.Get(Enemies[i].Words))
                );
        return [.. lines.Take(ItemCard.MaxPrices)];

        // All command centres have the same hit points and stores, and help production alike: only their weapons differ
        bool IsShared(string key) => row.isCommandCenter && (key == "hp" || key.Contains("capacity", StringComparison.Ordinal));

        // Every building has these two values
        static bool IsOwn((string Key, Fact) one) => one.Key is not ("hp" or "atkminrange");

        (string, string, string) Line((string, Fact Fact) one) => (one.Fact.Icon, one.Fact.Show(one.Fact.At(level)), one.Fact.Name);
    }
}
