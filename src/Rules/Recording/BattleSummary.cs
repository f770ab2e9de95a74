namespace Foothold.Rules;

/// <summary>Who fought and how it ended, as stored in a recording's header.</summary>
public sealed class BattleSummary
{
    /// <summary>The loot that was available, by resource.</summary>
    public int[] Available = new int[4];

    /// <summary>The loot that was taken, by resource.</summary>
    public int[] Taken = new int[4];
    public string Attacker = "";
    public string Defender = "";

    // The letters of both nations. Older recordings don't have them
    public string AttackerNation = "";
    public string DefenderNation = "";
    public int AttackerLevel;
    public int AttackerLeague;
    public int DefenderLevel;
    public int DefenderMedals;

    /// <summary>The destroyed part of the base, in percent.</summary>
    public int Destroyed;

    /// <summary>The total weight of all buildings that count.</summary>
    public int TotalWeight;

    /// <summary>"Y" for each of the three missions that was completed.</summary>
    public string[] Missions = ["N", "N", "N"];

    /// <summary>The attacker's losses as a JSON text: [{"id":0,"dead":18}].</summary>
    public string Losses = "[]";

    // Medals at stake
    public int MedalsToWin;
    public int MedalsToLose;

    /// <summary>When the battle took place, in Unix seconds.</summary>
    public double Time;

    public Json ToJson()
    {
        var header = Json.NewObject();
        for (var type = 0; type < 4; type++)
            header[$"defenderres_{type}"] = Available[type];
        for (var type = 0; type < 4; type++)
            header[$"res_{type}"] = Taken[type];
        header["destroyedPctg"] = Destroyed;
        header["opponent_name"] = Defender;
        header["attacker_name"] = Attacker;
        header["attacker_level"] = AttackerLevel;
        header["attacker_league"] = AttackerLeague;
        header["defender_league"] = 0;
        header["defender_medals"] = DefenderMedals;
        header["defender_name"] = Defender;
        header["defender_level"] = DefenderLevel;
        header["attacker_nation"] = AttackerNation;
        header["defender_nation"] = DefenderNation;
        header["mission_a"] = Missions[0];
        header["mission_b"] = Missions[1];
        header["mission_c"] = Missions[2];
        header["deadUnit"] = Losses;
        header["winMedalDelta"] = MedalsToWin;
        header["loseMedalDelta"] = MedalsToLose;
        header["totaldestroyHP"] = TotalWeight;
        header["recordClientTime"] = Time;
        return header;
    }
}
