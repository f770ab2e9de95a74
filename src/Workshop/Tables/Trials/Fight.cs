namespace Foothold.Workshop.Tables;

/// <summary>
/// A coarse battle: steady damage instead of shots, straight walks instead of ways. Good enough to see whether two sides are
/// even, and a thousand times faster than the real one.
/// </summary>
public sealed class Fight
{
    const double Step = 0.5, Limit = 180;

    /// <summary>What a real battle leaves of the damage in the tables: the rest of the time people and guns look, turn and walk.</summary>
    const double Effect = 0.65;

    readonly Realm realm;
    readonly Random dice;
    readonly int level;
    readonly List<Fighter> men = [], guards = [];
    readonly List<House> houses = [];
    readonly List<House> mines = [];
    readonly Row[] skills;
    readonly int[] casts;
    readonly double all;
    double clock, nextCast = 8, fallen, energy;

    sealed class House(Base.Part part)
    {
        public readonly BuildingKind Kind = part.Kind;
        public readonly int Level = part.Level;
        public readonly double X = part.X, Z = part.Z, Radius = part.Kind.Cells.Max() / 2.0, Damage = part.Kind.Shoots ? Effect * part.Kind.Damage[part.Level - 1] : 0;
        public double Health = part.Kind.Health[part.Level - 1], Stunned;
        public Fighter? Aim;
    }

    sealed class Fighter(UnitKind unit, int level, double x, double z, Random dice)
    {
        public readonly UnitKind Unit = unit;
        public readonly double Full = unit.Health[level - 1], Damage = Effect * unit.Damage[level - 1], Speed = unit.Speed * 0.005 * Step;
        public double Health = unit.Health[level - 1], X = x, Z = z, Lands;
        /// <summary>Nobody stands where another one stands.</summary>
        public readonly double AsideX = dice.Between(-2.5, 2.5), AsideZ = dice.Between(-2.5, 2.5);
        public House? Aim;
        public Fighter? Patient;

        public double To(double x, double z) => (X - x) * (X - x) + (Z - z) * (Z - z);
        public double To(Fighter other) => To(other.X, other.Z);
    }

    public readonly record struct Outcome(double Destroyed, double Seconds, double Lost, int Stars);

    Fight(Realm realm, List<Army.Squad> squads, List<Base.Part> parts, int level, Random dice)
    {
        (this.realm, this.level, this.dice) = (realm, level, dice);
        var beach = 14 + dice.NextDouble() * 24;
        foreach (var (unit, unitLevel, count) in squads)
        {
            // Armour first, guns last
            var late = (unit.Speed > 300 && unit.Target == Target.Men ? 4 : 0) + (unit.Near > 0 ? 6 : 0);
            for (var i = 0; i < count; i++) men.Add(new(unit, unitLevel, 0, beach + dice.Between(-6, 6), dice) { Lands = 3 + late + 0.2 * i });
        }
        foreach (var part in parts)
        {
            (part.Kind.Kind == "MIN" ? mines : houses).Add(new(part));
            if (part.Kind.Kind != "DUB") continue;
            var guard = realm.Units.Take(10).Where(unit => unit.Needs[0] <= level && unit.Weapon == "Direct" && !unit.Jumps).MaxBy(unit => unit.Needs[0])!;
            for (var i = 0; i < (int)part.Kind.Room[part.Level - 1] / guard.Size; i++) guards.Add(new(guard, Math.Max(1, level - (int)guard.Needs[0]), part.X, part.Z, dice));
        }
        all = houses.Sum(house => house.Kind.Share);
        energy = realm.FleetEnergy(level) * 0.85;
        // A fleet that fits the level: naval gun, guided barrage, field hospital
        skills = [.. ((int[])(level < 3 ? [0] : level < 8 ? [0, 2] : [0, 2, 15])).Select(id => realm.Row("SpecSkill", id))];
        casts = new int[skills.Length];
    }

    public static Outcome Play(Realm realm, List<Army.Squad> squads, List<Base.Part> parts, int level, Random dice) => new Fight(realm, squads, parts, level, dice).Play();

    Outcome Play()
    {
        var (start, whole, look, seen) = (men.Count, houses.Sum(house => house.Health), 45.0, 0.0);
        while (clock < Limit && men.Count > 0 && fallen < all)
        {
            clock += Step;
            if (clock >= look)
            {
                // Fifteen seconds without effect: the player withdraws
                var left = houses.Sum(house => Math.Max(0, house.Health));
                if (seen > 0 && (seen - left) / whole < 0.012) break;
                (look, seen) = (clock + 15, left);
            }
            var field = men.FindAll(man => man.Lands <= clock);
            var standing = houses.FindAll(house => house.Health > 0);
            foreach (var man in field) Act(man, field, standing);
            foreach (var guard in guards) Defend(guard, field);
            foreach (var house in standing) Shoot(house, field);
            foreach (var mine in mines.ToArray()) Trip(mine, field);
            if (clock >= nextCast && standing.Count > 0) Cast(field, standing);
            men.RemoveAll(man => man.Health <= 0);
        }
        var share = fallen / all;
        return new(share, clock, 1 - men.Count / (double)start, (houses[0].Health <= 0 ? 1 : 0) + (share >= 0.5 ? 1 : 0) + (share >= 1 ? 1 : 0));
    }

    void Act(Fighter man, List<Fighter> field, List<House> standing)
    {
        var (unit, heals) = (man.Unit, man.Unit.Weapon == "Heal");
        if (heals)
        {
            man.Patient = field.Where(friend => friend != man && friend.Health < friend.Full).MinBy(friend => friend.To(man)) ?? (field[0] != man ? field[0] : null);
            if (man.Patient is { } patient && man.To(patient) < 20)
            {
                patient.Health = Math.Min(patient.Full, patient.Health + man.Damage * Step);
                return;
            }
        }
        else if (man.Aim is not { Health: > 0 }) man.Aim = standing.MinBy(house => man.To(house.X, house.Z));
        var reach = 1.5 * unit.Far;
        var foe = heals ? man.Patient : guards.Find(guard => guard.Health > 0 && guard.To(man) < reach * reach);
        if (foe is null && man.Aim is null) return;
        var (dx, dz) = ((foe?.X ?? man.Aim!.X) + man.AsideX - man.X, (foe?.Z ?? man.Aim!.Z) + man.AsideZ - man.Z);
        var far = double.Hypot(dx, dz) - (foe is null ? man.Aim!.Radius : 0);
        if (far > unit.Far)
        {
            man.X += dx / (far + 1) * man.Speed;
            man.Z += dz / (far + 1) * man.Speed;
        }
        else if (unit.Weapon == "Stun")
        {
            if (foe is null) man.Aim!.Stunned = clock + 2;
        }
        else if (heals) return;
        else if (foe is not null) foe.Health -= man.Damage * unit.Against(foe.Unit.Target) * Step;
        else Hurt(man.Aim!, man.Damage * unit.AgainstBuildings * Step);
    }

    static void Defend(Fighter guard, List<Fighter> field)
    {
        if (guard.Health <= 0 || field.Count == 0) return;
        var foe = field.MinBy(man => man.To(guard))!;
        var far = Math.Sqrt(foe.To(guard));
        if (far < guard.Unit.Far) foe.Health -= guard.Damage * guard.Unit.Against(foe.Unit.Target) * Step;
        else if (far < 3 * guard.Unit.Far)
        {
            guard.X += (foe.X - guard.X) / far * guard.Speed;
            guard.Z += (foe.Z - guard.Z) / far * guard.Speed;
        }
    }

    void Shoot(House house, List<Fighter> field)
    {
        if (house.Damage <= 0 || house.Health <= 0 || house.Stunned > clock) return;
        var kind = house.Kind;
        bool Reaches(Fighter man) => man.To(house.X, house.Z) is var far && far >= kind.Near * kind.Near && far <= kind.Far * kind.Far;
        if (house.Aim is not { Health: > 0 } || !Reaches(house.Aim)) house.Aim = field.Find(man => man.Health > 0 && Reaches(man));
        if (house.Aim is not { } aim) return;
        var blast = kind.Blast * kind.Blast;
        // Units need room, so a small blast finds few
        foreach (var man in blast > 0 ? [.. field.Where(man => man.To(aim) <= blast).Take((int)(1 + 2 * blast))] : (Fighter[])[aim])
            man.Health -= house.Damage * kind.Against(man.Unit.Target) * Step;
    }

    void Trip(House mine, List<Fighter> field)
    {
        if (!field.Exists(man => man.To(mine.X, mine.Z) < 1.5 && !(mine.Kind.IgnoresMen && man.Unit.Target == Target.Men))) return;
        mines.Remove(mine);
        foreach (var man in field)
            if (man.To(mine.X, mine.Z) < mine.Kind.Blast * mine.Kind.Blast) man.Health -= mine.Kind.Shot[mine.Level - 1] * mine.Kind.Against(man.Unit.Target);
    }

    /// <summary>The player picks the gun that hurts most.</summary>
    void Cast(List<Fighter> field, List<House> standing)
    {
        var guns = standing.FindAll(house => house.Aim is not null && house.Damage > 0);
        for (var i = 0; i < skills.Length; i++)
        {
            var (skill, prices) = (skills[i], Value.List(skills[i].Get("costPenalty")));
            var price = Value.Number(prices[Math.Min(casts[i], prices.Count - 1)]);
            if (energy < price) continue;
            var power = skill.Numbers("damageShot")[0] * Math.Pow(Value.Number(realm.Book["strength"]), level - 1);
            if (skill.Text("weaponType") == "Heal")
            {
                if (field.Count(man => man.Health < 0.6 * man.Full) <= 5) continue;
                var worst = field.MinBy(man => man.Health / man.Full)!;
                foreach (var man in field.Where(man => man.To(worst) < 16)) man.Health = Math.Min(man.Full, man.Health + 10 * power);
            }
            else if (guns.Count == 0) continue;
            else
            {
                var (gun, shots) = (guns.MaxBy(house => house.Damage)!, skill.Whole("shootNum"));
                var near = standing.FindAll(house => (house.X - gun.X) * (house.X - gun.X) + (house.Z - gun.Z) * (house.Z - gun.Z) < 64);
                if (skill.Text("targetType") == "Single") Hurt(gun, shots * power);
                else
                    foreach (var house in Enumerable.Range(0, shots).Select(_ => near[(int)(dice.NextDouble() * near.Count)]).ToArray()) Hurt(house, power);
            }
            (energy, nextCast) = (energy - price, clock + 4);
            casts[i]++;
            return;
        }
    }

    void Hurt(House house, double damage)
    {
        if (house.Health <= 0) return;
        house.Health -= damage;
        if (house.Health > 0) return;
        fallen += house.Kind.Share;
        energy += house.Kind.Energy;
    }
}
