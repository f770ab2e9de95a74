using System.Numerics;
using System.Runtime.CompilerServices;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What the base does: guns fire, mines go off, houses fall, and what lay in them is carried away.</summary>
sealed partial class Fight
{
    /// <summary>Whoever comes so near to a mine has stepped on it.</summary>
    const float OnMine = 0.7f;

    void Act(House house)
    {
        if (house.Box >= 0 && house.Loot is not null)
            Guard(house);
        if (house.HasFallen)
            return;
        if (house.Repair > 0)
            Mend(house);
        if (clock < house.Ready)
            return;
        if (house.HasGun)
            Shoot(house);
        else if (house.IsMine && house.Level > 0)
            Lurk(house);
    }

    void Shoot(House gun)
    {
        var arms = gun.Arms;
        if (gun.Aim is not { IsThere: true } || !arms.Reaches(gun.Aim.To(gun.Place)))
            gun.Aim = First(gun.Place, arms);
        if (gun.Aim is not { } aim)
        {
            gun.Ready = clock + Fighting.GunLook;
            return;
        }
        var side = SideOf(aim.Place - gun.Place);
        if (side != gun.Side)
        {
            Write(
                new()
                {
                    recordType = RecordType.MOVE_BUILDING_HEAD,
                    recordId = gun.Number,
                    subDir = side,
                }
            );
            var turn = side - gun.Side & 15;
            gun.Side = side;
            gun.Ready = clock + Fighting.GunTurn * Math.Min(turn, 16 - turn);
            return;
        }
        gun.Ready = clock + arms.Pause;
        if (--gun.Magazine <= 0)
        {
            gun.Magazine = arms.Salvo;
            gun.Ready = gun.Ready + arms.Reload;
        }
        Write(
            new()
            {
                recordType = RecordType.ACT_BUILDING,
                recordId = gun.Number,
                targetPosition = aim.Place,
                subDir = side,
            }
        );
        Hurt(men, aim, arms, gun.Level);
    }

    /// <summary>The first that came is the first that is shot at.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Fighter? First(Vector3 place, Arms arms)
    {
        foreach (var man in men)
            if (man.IsThere && arms.Reaches(man.To(place)))
                return man;
        return null;
    }

    /// <summary>Somebody steps near it, and a second later it goes off.</summary>
    void Lurk(House mine)
    {
        var arms = mine.Arms;
        if (mine.Aim is null)
        {
            foreach (var man in men)
                if (man.IsThere && !(arms.SparesMen && man.Row.attribute == "Man") && man.To(mine.Place) < OnMine)
                    mine.Aim = man;
            mine.Ready = clock + (mine.Aim is null ? Fighting.MineLook : Fighting.Fuse);
            if (mine.Aim is not null)
                WriteMine(mine);
            return;
        }
        foreach (var man in men)
            if (man.IsThere && man.To(mine.Place) < arms.Blast)
            {
                Hurt(man, arms.Damage(mine.Level, man.Row.attribute));
                if (mine.Row.Mine == MineKind.Shock)
                    man.Ready = man.Free = clock + arms.Lasts;
            }
        Fall(mine);
    }

    void Hurt(House house, float damage)
    {
        if (house.HasFallen)
            return;
        house.Health -= damage * (1 - house.Cover);
        if (house.Health <= 0)
            Fall(house);
        else
            Tell(house);
    }

    void Mend(House house)
    {
        house.Health = Math.Min(house.Full, house.Health + house.Repair * (float)Step);
        Tell(house);
    }

    void Tell(House house)
    {
        if (IsWorthTelling(house.Health / house.Full, ref house.Told))
            Write(
                new()
                {
                    recordType = RecordType.HP_BUILDING,
                    recordId = house.Number,
                    health = house.Told,
                }
            );
    }

    void Fall(House house)
    {
        house.HasFallen = true;
        house.Health = 0;
        fallen[house.Row.id] = fallen.GetValueOrDefault(house.Row.id) + 1;
        weight += BattleClaim.Weight(house.Row);
        energy += house.Row.destroyPoint;
        var before = stars;
        stars = BattleClaim.StarsOf(tables, fallen, all == 0 ? 0 : Math.Min(1, (float)weight / all));
        Write(
            new()
            {
                recordType = RecordType.DESTROY_BUILDING,
                recordId = house.Number,
                extraData = $"{Text(weight)}|{Text(stars - before)}",
            }
        );
        if (house.IsMine)
            return;
        ground.Wall(house.Row.cells, house.Place, false);
        if (house.Loot is null)
            return;
        house.Box = number++;
        house.BoxLook = clock + Fighting.LootLook;
        var kind = house.Row.isCommandCenter || house.Row.resType is < 0 or > LootRow.Mixed ? LootRow.Mixed : house.Row.resType;
        Write(
            new()
            {
                recordType = RecordType.RES_BOX,
                recordId = house.Box,
                objectPosition = house.Place,
                extraData = Text(kind),
            }
        );
    }

    /// <summary>Loot lies there until one of the raiders comes by.</summary>
    void Guard(House ruin)
    {
        if (clock < ruin.BoxLook)
            return;
        ruin.BoxLook = clock + Fighting.LootLook;
        if (Nearest(men, ruin.Place, Fighting.LootReach) is null)
            return;
        for (var i = 0; i < taken.Length; i++)
            taken[i] += ruin.Loot![i];
        ruin.Taken = ruin.Loot!.Sum();
        ruin.Loot = null;
        Write(
            new()
            {
                recordType = RecordType.RES_BOX_DEAD,
                recordId = ruin.Box,
                extraData = string.Join('|', taken.Select(Text)),
            }
        );
    }

    /// <summary>A sixteenth of a turn, as the game counts them.</summary>
    static int SideOf(Vector3 way) => (int)MathF.Round(MathF.Atan2(way.X - way.Z, way.X + way.Z) * 8 / MathF.PI) & 15;
}
