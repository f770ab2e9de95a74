using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The intelligence office's files.</summary>
public sealed partial class Player
{
    public const string OnMission = "A";
    public const string Known = "E";
    public const string Resting = "W";

    public bool IsSpying => tree["tech_unit_spy"].Any(file => file["spy_state"].Text == OnMission);

    /// <summary>Whether everything is known about a foreign unit or ship.</summary>
    /// <param name="type">1 unit, 2 ship.</param>
    public bool HasSpied(int id, int type) => File(id, type)?["spy_state"].Text == Known;

    /// <summary>Returns the file on a unit or ship, which is empty if no agent has investigated it yet.</summary>
    public Json SpyFile(int id, int type)
    {
        if (File(id, type) is { } known)
            return known;
        var file = Json.NewObject();
        file["spec_unit_id"] = id;
        file["spy_type"] = type;
        file["spy_state"] = Resting;
        file["spy_s_dt"] = 0;
        file["spy_e_dt"] = 0;
        file["reward_state"] = "Y";
        file["spy_point"] = 0;
        file["spy_kind"] = SpyRow.Grades[0];
        for (var slot = 1; slot <= 3; slot++)
        {
            file[$"reward_slot_{slot}_kind"] = "";
            file[$"reward_slot_{slot}_amount"] = 0;
        }
        tree["tech_unit_spy"].Add(file);
        return file;
    }

    /// <summary>Whether an agent has returned whom the player hasn't been told about.</summary>
    bool HasAgentBack()
    {
        if (
            tree["tech_unit_spy"]
                .FirstOrDefault(file =>
                    file["spy_state"].Text == OnMission && file["spy_e_dt"].Double <= game.Clock.Now && !file["_told"].Bool
                )
            is not { } back
        )
            return false;
        back["_told"] = true;
        return true;
    }

    Json? File(int id, int type) =>
        tree["tech_unit_spy"].FirstOrDefault(file => file["spec_unit_id"].Int == id && file["spy_type"].Int == type);
}
