using System.Numerics;
using Foothold.Client;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>
/// The battle player's plan for an army that consists of paratroopers only: it lands behind the guns, and attacks the command
/// centre.
/// </summary>
sealed partial class BattlePlayer
{
    /// <summary>The distance from the middle of the command centre at which the squads land: just outside its walls.</summary>
    const float LandingDistance = 6;

    /// <summary>The number of places around the command centre that are compared.</summary>
    const int LandingPlaces = 24;

    static bool IsAirborne => DropUnitButton.allUnitList.TrueForAll(squad => squad.holder.isAirdrop);

    static Building? CommandCentre =>
        World.Current.All<Building>().FirstOrDefault(building => building.specBldInfo?.isCommandCenter == true && Stands(building));

    static bool Stands(Building building) => building.Get<Health>() is { hasDestroyed: false };

    /// <summary>
    /// Finds the safest place beside the command centre: the one in range of the weakest guns, and among equal ones the
    /// farthest from any gun.
    /// </summary>
    static Vector3? SafestPlace()
    {
        if (CommandCentre is not { } centre)
            return null;
        var guns = Guns();
        return Enumerable
            .Range(0, LandingPlaces)
            .Select(i => MathF.Tau * i / LandingPlaces)
            .Select(angle => centre.Object.Position + LandingDistance * new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)))
            .OrderBy(place => guns.Sum(gun => Covers(gun, place, DangerMargin) ? Damage(gun, Health.Attribute.Man) : 0))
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
