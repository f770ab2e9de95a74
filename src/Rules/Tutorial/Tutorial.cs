using static Foothold.Rules.BuildingTable.exType;
using static Foothold.Rules.UnitId;

namespace Foothold.Rules;

/// <summary>New players' progress in the tutorial, as the game reports it and the server stores it.</summary>
public static class Tutorial
{
    public const string Finished = "END_1";
    public const string Skipped = "END_skip";

    /// <summary>The gems for players who complete the tutorial.</summary>
    public const int Gems = 50;

    /// <summary>All checkpoints, in the order of play.</summary>
    public static readonly Checkpoint[] Checkpoints =
    [
        new("1"),
        new("9"),
        new("14"),
        new("18"),
        new("29"),
        new("33"),
        new("43"),
        new("47", player => player.Level(COM) > 1),
        new("51", player => player.Level(ACA) > 1),
        new("63", player => player.TechLevel(Paratrooper(player)) > 0),
        new("67", player => player.HasSquad(Paratrooper(player))),
        new("73", player => player.SquadRoom > 1),
        new("t53", player => player.HasSquad(Tank(player))),
        new("r1_1"),
        new("r1"),
        new("i60"),
        new("i65", player => player.Level(SCB) > 0),
        new("i76", player => player.IsSpying),
        new("d1"),
        new("d11", player => player.Level(DFB) > 0),
        new("d16", player => player.Level(DUB) > 0),
        new("u1"),
    ];

    /// <summary>
    /// The four squads that the player is told to create, with as many men as fit in once the command centre has its second level.
    /// </summary>
    public static (int Unit, int Count)[] Army(string nation) =>
        nation == "U"
            ? [(Rifleman, 6), (Grenadier, 6), (UnitId.Paratrooper, 3), (LightTank, 1)]
            : [(GaldrianRifleman, 5), (GaldrianGrenadier, 5), (GaldrianParatrooper, 2), (GaldrianLightTank, 1)];

    static int Paratrooper(INewPlayer player) => Army(player.Nation)[2].Unit;

    static int Tank(INewPlayer player) => Army(player.Nation)[3].Unit;

    /// <summary>Whether the player has the loot of the first stage, which the next steps tell them to spend.</summary>
    public static bool HasLoot(Json parts) => parts["p0"].Int >= 10 && parts["p1"].Int >= 10 && parts["p9"].Int >= 10;

    public static bool IsOver(string progress) => progress is Finished or Skipped;

    /// <summary>Whether this is valid progress.</summary>
    public static bool IsValidProgress(string progress) => IsOver(progress) || IsCheckpoint(progress);

    public static bool IsCheckpoint(string step) => Array.Exists(Checkpoints, checkpoint => checkpoint.Step == step);

    /// <summary>
    /// Returns the step from which the player continues. A checkpoint is saved as soon as its task is given, so players who
    /// leave before doing it go back to where they are told again.
    /// </summary>
    public static string Resume(string progress, INewPlayer player)
    {
        var place = Array.FindIndex(Checkpoints, checkpoint => checkpoint.Step == progress);
        if (place < 0)
            return progress;
        while (!Checkpoints[place].IsOpen(player))
            place--;
        return Checkpoints[place].Step;
    }
}
