namespace Foothold.Rules;

/// <summary>Who fought and how it ended, as stored in a recording's header.</summary>
public sealed class BattleSummary
{
    /// <summary>The loot that was available, by resource.</summary>
    public int[] Stock = new int[4];

    /// <summary>The loot that was taken, by resource.</summary>
    public int[] Taken = new int[4];
    public string Attacker = "";
    public string Defender = "";

    // Their letters. Older recordings don't have them
    public string AttackerNation = "";
    public string DefenderNation = "";
    public int AttackerLevel;
    public int AttackerLeague;
    public int DefenderLevel;
    public int DefenderMedals;

    /// <summary>The destroyed part of the base, in percent.</summary>
    public int Destroyed;

    /// <summary>The total value of everything that can fall.</summary>
    public int All;

    /// <summary>"Y" for each of the three missions that was completed.</summary>
    public string[] Missions = ["N", "N", "N"];

    /// <summary>The attacker's losses as a JSON text: [{"id":0,"dead":18}].</summary>
    public string Lost = "[]";

    // Medals at stake
    public int Win;
    public int Lose;

    /// <summary>When the battle took place, in Unix seconds.</summary>
    public double Time;

    public Json ToJson()
    {
        var said = Json.NewObject();
        for (var type = 0; type < 4; type++)
            said[$"defenderres_{type}"] = Stock[type];
        for (var type = 0; type < 4; type++)
            said[$"res_{type}"] = Taken[type];
        said["destroyedPctg"] = Destroyed;
        said["opponent_name"] = Defender;
        said["attacker_name"] = Attacker;
        said["attacker_level"] = AttackerLevel;
        said["attacker_league"] = AttackerLeague;
        said["defender_league"] = 0;
        said["defender_medals"] = DefenderMedals;
        said["defender_name"] = Defender;
        said["defender_level"] = DefenderLevel;
        said["attacker_nation"] = AttackerNation;
        said["defender_nation"] = DefenderNation;
        said["mission_a"] = Missions[0];
        said["mission_b"] = Missions[1];
        said["mission_c"] = Missions[2];
        said["deadUnit"] = Lost;
        said["winMedalDelta"] = Win;
        said["loseMedalDelta"] = Lose;
        said["totaldestroyHP"] = All;
        said["recordClientTime"] = Time;
        return said;
    }
}
