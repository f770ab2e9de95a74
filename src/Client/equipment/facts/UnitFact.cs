using Foothold.Client.pell;
using Added = Foothold.Client.VillageUnitStats.UnitEquipStat;

namespace Foothold.Client;

/// <summary>The facts about a unit. These are the very numbers used in battle.</summary>
static class UnitFact
{
    /// <summary>
    /// The facts that the table lists for a unit, in its order, followed by those that only its equipment provides.
    /// </summary>
    public static IEnumerable<Fact> Of(SpecUnit.Info unit, Added? worn)
    {
        qz_infoSetter.InitSpec();
        worn ??= new();
        var items = qz_infoSetter.unitInfo.GetValueOrDefault(unit.id)?.statusList ?? [];
        foreach (var item in items.Concat(FromEquipment(items, unit, worn)))
            if (Read(item.parameter, unit, worn) is { } fact)
                yield return fact with
                {
                    Name = Lang.Get(item.string_tag),
                    Icon = item.icon,
                };
    }

    /// <summary>Values that equipment adds and that aren't in the unit's own list.</summary>
    static IEnumerable<qz_infoSetter.StatusItem> FromEquipment(List<qz_infoSetter.StatusItem> known, SpecUnit.Info unit, Added worn)
    {
        (string Name, float Value)[] stats =
        [
            ("def", worn.def),
            ("gasdamage", worn.gasdamage),
            ("unitSize", worn.unitSize),
            ("damageShot", DoesDamage(unit) ? worn.damageShot : 0),
            ("damageRange", worn.damageRange),
        ];
        foreach (var (stat, value) in stats)
            if (value > 0 && !known.Exists(item => item.parameter == stat) && SpecVars.GetParamEquip($"param_{stat}") is { } entry)
                yield return new(stat, entry.langKey!, entry.iconName!);
    }

    static Fact? Read(string parameter, SpecUnit.Info unit, Added worn)
    {
        return parameter switch
        {
            // This bonus doesn't make soldiers larger, but adds more of them to the squad
            "unitSize" => Constant(
                row => row.unitSize,
                worn.unitSize > 0
                    ? Lang.Get(
                        "stat_more_soldiers",
                        Fact.Share(worn.unitSize),
                        TFUtil.NumberFormat(UserData.instance!.CountAdded(unit, worn.unitSize))
                    )
                    : ""
            ),
            "trainTime" => Constant(row => row.trainTime) with { Show = seconds => TFUtil.ShownTime(seconds) },
            "Training Cost" => ByLevel([.. unit.trainCost.Select(cost => (float)cost)]) with { IsPrice = true },
            "HP" => ByLevel([.. unit.hp.Select(hp => (float)hp)], PercentBonus(worn.hp)),
            "moveSpeed" => Constant(row => row.moveSpeed, PercentBonus(worn.moveSpeed)) with { Show = _ => Lang.Get(unit.spd_tag) },
            "DPS" or "Subweapon_DPS" => ByLevel(unit.dps, PercentBonus(worn.damageShot)),
            "atkMaxRange" or "subweapon_atkMaxRange" => Constant(row => row.atkMaxRange, RangeBonus(worn.atkMaxRange)),
            "atkMinRange" or "subweapon_atkMinRange" => Constant(row => row.atkMinRange, RangeBonus(worn.atkMinRange)),
            "Add_Damage" => ByLevel(unit.addDamage, PercentBonus(worn.addDamage)),
            "Add_Damage_Time" => ByLevel(unit.addDamageTime) with { Show = TFUtil.ConvertShortFloat },
            "damageShot" or "subweapon_damageshot" => ByLevel(unit.damageShot, PercentBonus(worn.damageShot)),
            "damagerange" or "subweapon_damageRange" => Constant(row => row.damageRange, PercentBonus(worn.damageRange)),
            "attackDelay" or "subweapon_attackDelay" => Constant(row => row.atkDelay),
            "mainweapon_DPS" => SecondWeaponByLevel(row => row.dps),
            "mainweapon_damageshot" => SecondWeaponByLevel(row => row.damage_Shot),
            "mainweapon_atkMaxRange" => SecondWeapon(row => row.atkMaxRange),
            "mainweapon_atkMinRange" => SecondWeapon(row => row.atkMinRange),
            "mainweapon_damageRange" => SecondWeapon(row => row.damageRange),
            "mainweapon_attackDelay" => SecondWeapon(row => row.atkDelay),
            "def" => BonusOnly(worn.def),
            "gasdamage" => BonusOnly(worn.gasdamage),
            "damageRange" => BonusOnly(worn.damageRange),
            _ => null,
        };

        // Values that don't grow are compared with the best of all units
        Fact Constant(Func<SpecUnit.Info, float> read, string bonus = "") =>
            new("", "", [read(unit)], SpecUnit.GetAllSpecs().Max(read)) { Bonus = bonus };

        // Few units have a second weapon. It is compared with the main weapons of all units, and equipment adds nothing to it
        Fact? SecondWeapon(Func<ArmedRow, float> read) =>
            SpecSubWeapon.GetInfo(unit.id) is { } weapon ? Constant(read) with { Levels = [read(weapon)] } : null;

        Fact? SecondWeaponByLevel(Func<SpecSubWeaponLevel.LevelInfo, float> read) =>
            SpecSubWeapon.GetInfo(unit.id)?.levelInfo is { } levels
                ? ByLevel([
                    .. Enumerable.Range(1, unit.maxLevel).Select(level => levels.lv_info.TryGetValue(level, out var row) ? read(row) : 0),
                ])
                : null;
    }

    /// <summary>Medics and jammers do no damage, so damage bonuses don't apply to them.</summary>
    static bool DoesDamage(SpecUnit.Info unit) => unit.weaponType is not (WeaponType.Heal or WeaponType.Stun);

    static Fact ByLevel(float[] levels, string bonus = "") => new("", "", levels, levels[^1]) { Bonus = bonus };

    static Fact BonusOnly(float part) => new("", "", [part], 1) { Show = _ => "", Bonus = PercentBonus(part) };

    static string PercentBonus(float part) => part > 0 ? $"+{Fact.Share(part)}{World.Current.Language.PercentSign}" : "";

    static string RangeBonus(float cells) => cells > 0 ? $"+{Fact.Text(cells)}" : "";

    /// <summary>The difference in damage against soldiers, light vehicles, tanks and buildings, in percent.</summary>
    public static int[] Against(SpecUnit.Info unit, Added? worn)
    {
        if (!DoesDamage(unit))
            return new int[4];
        var property = Weapon.ConvertSpecUnitToWeapon(unit, worn, 1);
        return [Share(property.toMan), Share(property.toAC), Share(property.toTank), Share(property.toSteel)];

        // Targets that the table says nothing about are left out
        static int Share(float value) => value > 0 ? Fact.Percent(value) - 100 : 0;
    }
}
