using System.Numerics;
using Foothold.Client;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>How he leads an army that comes by parachute as a whole: behind the guns, and straight to the command centre.</summary>
sealed partial class BattlePlayer
{
    /// <summary>How far from the middle of the command centre the squads come down: just outside its walls.</summary>
    const float Beside = 6;

    /// <summary>The number of places around the command centre that he compares.</summary>
    const int Compared = 24;

    static bool IsAirborne => DropUnitButton.allUnitList.TrueForAll(squad => squad.holder.isAirdrop);

    static Building? CommandCentre =>
        World.Current.All<Building>().FirstOrDefault(building => building.specBldInfo?.isCommandCenter == true && Stands(building));

    static bool Stands(Building building) => building.Get<Health>() is { hasDestroyed: false };

    /// <summary>The place beside the command centre that the fewest guns reach, and of several the one farthest from any gun.</summary>
    static Vector3? Behind()
    {
        if (CommandCentre is not { } centre)
            return null;
        var guns = Guns();
        return Enumerable
            .Range(0, Compared)
            .Select(i => MathF.Tau * i / Compared)
            .Select(angle => centre.Object.Position + Beside * new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)))
            .OrderBy(place => guns.Sum(gun => Covers(gun, place, Soon) ? Damage(gun, Health.Attribute.Man) : 0))
            .ThenByDescending(place => guns.Select(gun => Vector3.Distance(gun.Object.Position, place)).DefaultIfEmpty(0).Min())
            .First();
    }

    /// <summary>Sends everybody against the command centre.</summary>
    static void TakeCentre()
    {
        if (CommandCentre is not { } centre)
            return;
        foreach (var squad in DropUnitButton.dropedUnitList)
            if (squad is { allDead: false, targetHit: null, controlUnits.Count: > 0 })
                squad.MoveUnitGroup(centre.Get<Health>(), centre.Object.Position);
    }
}
