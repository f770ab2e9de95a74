namespace Foothold.Rules;

/// <summary>
/// How a battle goes, beside what the tables say. Players fight on the screen, made-up neighbours only in the server's head: with the
/// same numbers, or watching one wouldn't teach anybody how to fight.
/// </summary>
public static class Fighting
{
    /// <summary>How long a raid lasts at most.</summary>
    public const double Seconds = 180;

    /// <summary>How long the last hit is seen before the result covers it.</summary>
    public const double EndSeconds = 2;

    /// <summary>Cells a second for each step of the tables' speed.</summary>
    public const float Pace = 0.005f;

    /// <summary>What one shot takes besides the pause behind it.</summary>
    public const double Shot = 0.28;

    // Meanwhile it is seen in so many pictures, one after the other
    public const int ShotFrames = 4;
    public const float ShotFrame = (float)(Shot / ShotFrames);

    /// <summary>How long it does good to stand where a medic helps.</summary>
    public const float HealSeconds = 2;

    /// <summary>How often it does meanwhile.</summary>
    public const float HealEvery = 0.5f;

    /// <summary>How often a gun without a target looks for one.</summary>
    public const double GunLook = 1;

    /// <summary>What it takes to turn by a sixteenth.</summary>
    public const double GunTurn = 0.05;

    /// <summary>How often a mine looks who is near.</summary>
    public const double MineLook = 0.5;

    /// <summary>What is left to run away from it.</summary>
    public const double Fuse = 1;

    /// <summary>How often loot looks who is near.</summary>
    public const double LootLook = 1;

    /// <summary>How near that is.</summary>
    public const float LootReach = 4;

    // A boat comes so far, in so many seconds. Then its ramp goes down step by step, and they jump out one by one
    public const float BoatWay = 20;
    public const double BoatSeconds = 3;
    public const double Ramp = 0.25;
    public const int RampSteps = 4;
    public const double Jump = 0.2;

    /// <summary>The speed of a ship's shell at the muzzle.</summary>
    public const float ShellSpeed = 24;

    /// <summary>What it gains in a second.</summary>
    public const float ShellGain = 10;

    /// <summary>The time between two shells of a salvo.</summary>
    public const double BetweenShells = 0.2;

    /// <summary>How long a shell takes over a distance.</summary>
    public static double Flight(float far) => (MathF.Sqrt(ShellSpeed * ShellSpeed + 2 * ShellGain * far) - ShellSpeed) / ShellGain;
}
