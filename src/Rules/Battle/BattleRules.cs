using System.Numerics;

namespace Foothold.Rules;

/// <summary>
/// The constants of a battle that aren't in the tables. The battles on the screen and the ones simulated on the server both use
/// them, so that players can learn from any replay.
/// </summary>
public static class BattleRules
{
    /// <summary>The maximum length of a raid.</summary>
    public const double MaxSeconds = 180;

    /// <summary>How long the last hit can be seen before the result covers it.</summary>
    public const double EndSeconds = 2;

    /// <summary>The speed in cells per second for each point of speed in the tables.</summary>
    public const float CellsPerSpeedPoint = 0.005f;

    /// <summary>How far a soldier extends from their centre.</summary>
    public const float ManRadius = 0.4f;

    /// <summary>How long one shot takes, not counting the pause after it.</summary>
    public const double ShotSeconds = 0.28;

    // The number of pictures in a shot's animation, and how long each of them is shown
    public const int ShotFrames = 4;
    public const float ShotFrameSeconds = (float)(ShotSeconds / ShotFrames);

    /// <summary>How long a medic's help goes on at one place.</summary>
    public const float HealSeconds = 2;

    /// <summary>The time between two doses of a medic's help.</summary>
    public const float HealInterval = 0.5f;

    // How long something burns, and the seconds between two losses of health. There is none at the end: by then the fire is out
    public const float BurnSeconds = 3;
    public const float BurnInterval = 0.5f;
    public const int Burns = (int)(BurnSeconds / BurnInterval) - 1;

    /// <summary>
    /// The seconds that each step of a gun's search takes: noticing that the target is gone, finding another, and firing at it.
    /// Without a target, guns don't reload.
    /// </summary>
    public const double GunSearchInterval = 1;

    /// <summary>How long a gun takes to turn by a sixteenth of a circle.</summary>
    public const double GunTurnSeconds = 0.05;

    /// <summary>The seconds between two checks of a mine whether an attacker is near.</summary>
    public const double MineCheckInterval = 0.5;

    /// <summary>
    /// How close an attacker has to come to a mine, in each direction. That is one and a half times the mine's size.
    /// </summary>
    public const float MineReach = 1.2f;

    /// <summary>The seconds until a mine explodes once an attacker is near.</summary>
    public const double FuseSeconds = 1;

    /// <summary>The seconds between two doses of gas.</summary>
    public const double GasInterval = 0.1;

    /// <summary>The seconds between two checks of barbed wire whether attackers are in it.</summary>
    public const double WireCheckInterval = 0.1;

    /// <summary>The fraction of an attacker's speed that is left in barbed wire.</summary>
    public const float WireSpeed = 0.5f;

    /// <summary>The fraction of their full health that soldiers in barbed wire lose with every check.</summary>
    public const float WireLoss = 0.02f;

    /// <summary>How many seconds barbed wire holds once a tank has driven into it.</summary>
    public const double WireTearSeconds = 1;

    // How far units look for enemy soldiers, in multiples of their weapon's range: while they have a target, and without one as an
    // attacker or as a guard
    public const float BusyRange = 1.5f;
    public const float AttackerRange = 2;
    public const float GuardRange = 3;

    /// <summary>Guards without a target return to their post if they are farther away from it.</summary>
    public const float PostRadius = 1.5f;

    /// <summary>For this long after stopping, a unit can still be pushed aside.</summary>
    public const double SettleSeconds = 1.2;

    /// <summary>How much faster units run while they retreat.</summary>
    public const float FleeSpeed = 1.5f;

    // The x in the sea towards which retreating units run, and how far before it they disappear
    public const float FleeX = -15;
    public const float FleeMargin = 2;

    /// <summary>How far from a building's centre its attackers aim, as a fraction of its size.</summary>
    public const float AimSpread = 0.25f;

    /// <summary>How far from the patient a medic may stay, as a fraction of the medic's range.</summary>
    public const float FollowDistance = 0.6f;

    /// <summary>How close to its target a unit may go to get out of barbed wire or of a crowd, as a fraction of its range.</summary>
    public const float ClosestPart = 0.6f;

    /// <summary>The seconds between two checks of a box of loot whether an attacker is near.</summary>
    public const double LootCheckInterval = 1;

    /// <summary>How near an attacker has to be to take loot.</summary>
    public const float LootReach = 4;

    // How far a boat travels, and in how many seconds. Then its ramp comes down step by step, and the soldiers jump out one by
    // one
    public const float BoatDistance = 20;
    public const double BoatSeconds = 3;
    public const double RampStepSeconds = 0.25;
    public const int RampSteps = 4;
    public const double JumpSeconds = 0.2;

    /// <summary>The speed of a ship's shell at the muzzle.</summary>
    public const float ShellSpeed = 24;

    /// <summary>The speed of a rocket when it is fired.</summary>
    public const float RocketSpeed = 14;

    /// <summary>The acceleration of shells and rockets, per second.</summary>
    public const float ShellAcceleration = 10;

    /// <summary>The time between two shells of a salvo.</summary>
    public const double ShellInterval = 0.2;

    // The attacker's ships lie off the left shore, one below another
    public static readonly Vector3 FirstShip = new(-24, 0, 46);
    public static readonly Vector3 NextShip = new(0, 0, -13);

    /// <summary>The fraction of damage by mines and gas that even the best protection lets through.</summary>
    const float MinTrapDamage = 0.1f;

    /// <summary>The damage that is left of a hit once the target's equipment has absorbed this fraction.</summary>
    public static float Absorb(float damage, float absorption) => damage * (1 - absorption);

    /// <summary>
    /// The damage of a mine or of gas once it has met a protected victim. It is no stronger for those it reaches afterwards: a
    /// protected unit shields them, too.
    /// </summary>
    public static float AbsorbTrap(float damage, float absorption) =>
        absorption > 0 ? damage * MathF.Max(1 - absorption, MinTrapDamage) : damage;

    /// <summary>The damage of each dose of gas from a mine that does this much in this time.</summary>
    public static float GasDose(float damage, float seconds) => damage * (float)GasInterval / seconds;

    /// <summary>How far a unit with this armour extends from its centre.</summary>
    public static float RadiusOf(Armour armour) =>
        armour switch
        {
            Armour.Man => ManRadius,
            Armour.Tank => 0.95f,
            _ => 0.72f,
        };

    /// <summary>How far from its centre a unit with this armour keeps others away.</summary>
    public static float SpacingOf(Armour armour) => RadiusOf(armour) * (armour == Armour.Man ? 1.15f : 1.3f);

    /// <summary>How long a shell or a rocket takes to cover a distance.</summary>
    /// <param name="speed">Its speed at the muzzle.</param>
    public static double FlightSeconds(float distance, float speed) =>
        (MathF.Sqrt(speed * speed + 2 * ShellAcceleration * distance) - speed) / ShellAcceleration;
}
