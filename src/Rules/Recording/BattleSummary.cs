namespace Foothold.Rules;

/// <summary>Who fought and how it ended, as the head of a recorded battle tells it.</summary>
public sealed class BattleSummary
{
    /// <summary>By resource: what there was to take, and what was taken.</summary>
    public int[] Stock = new int[4], Taken = new int[4];
    public string Attacker = "", Defender = "";
    /// <summary>Their letters. Films from before they were told have none.</summary>
    public string AttackerNation = "", DefenderNation = "";
    public int AttackerLevel, AttackerLeague, DefenderLevel, DefenderMedals;
    /// <summary>In percent.</summary>
    public int Destroyed;
    /// <summary>What all that can fall is worth.</summary>
    public int All;
    /// <summary>"Y" for each of the three that was carried out.</summary>
    public string[] Missions = ["N", "N", "N"];
    /// <summary>A JSON text: [{"id":0,"dead":18}].</summary>
    public string Lost = "[]";
    /// <summary>Medals at stake.</summary>
    public int Win, Lose;
    /// <summary>Unix seconds.</summary>
    public double Time;

    public Json ToJson()
    {
        var said = Json.NewObject();
        for (var type = 0; type < 4; type++) said[$"defenderres_{type}"] = Stock[type];
        for (var type = 0; type < 4; type++) said[$"res_{type}"] = Taken[type];
        (said["destroyedPctg"], said["opponent_name"]) = (Destroyed, Defender);
        (said["attacker_name"], said["attacker_level"], said["attacker_league"]) = (Attacker, AttackerLevel, AttackerLeague);
        (said["defender_league"], said["defender_medals"], said["defender_name"], said["defender_level"]) = (0, DefenderMedals, Defender, DefenderLevel);
        (said["attacker_nation"], said["defender_nation"]) = (AttackerNation, DefenderNation);
        (said["mission_a"], said["mission_b"], said["mission_c"]) = (Missions[0], Missions[1], Missions[2]);
        (said["deadUnit"], said["winMedalDelta"], said["loseMedalDelta"], said["totaldestroyHP"], said["recordClientTime"]) = (Lost, Win, Lose, All, Time);
        return said;
    }
}
