using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The intelligence office's files.</summary>
public sealed partial class Player
{
    public const string OnMission = "A";
    public const string Known = "E";
    public const string Resting = "W";

    public bool IsSpying => tree.SpyFiles.Any(file => file.SpyState == OnMission);

    /// <summary>Whether everything is known about a foreign unit or ship.</summary>
    /// <param name="type">1 unit, 2 ship.</param>
    public bool HasSpied(int id, int type) => File(id, type)?.SpyState == Known;

    /// <summary>The other nation's units that agents can still make known to the player.</summary>
    public IEnumerable<SpyRow> UnknownUnits =>
        game.Tables.SpyUnits.Where(row =>
            Level(exType.SCB) >= row.spy_lv
            && game.Tables.Unit(row.id) is { showList: true, isCash: not 1 } unit
            && !TableReader.Fits(unit.nation, Nation)
            && Tech(row.id) is null
        );

    /// <summary>Returns the file on a unit or ship, which is empty if no agent has investigated it yet.</summary>
    public Json SpyFile(int id, int type)
    {
        if (File(id, type) is { } known)
            return known;
        var file = Json.NewObject();
        file.SpyTarget = id;
        file.SpyTargetKind = type;
        file.SpyState = Resting;
        file.MissionStart = 0;
        file.MissionEnd = 0;
        file.ReportState = "Y";
        file.SpyPoints = 0;
        file.AgentGrade = SpyRow.Grades[0];
        for (var slot = 1; slot <= 3; slot++)
        {
            file[$"reward_slot_{slot}_kind"] = "";
            file[$"reward_slot_{slot}_amount"] = 0;
        }
        tree.SpyFiles.Add(file);
        return file;
    }

    /// <summary>Whether an agent has returned whom the player hasn't been told about.</summary>
    bool HasAgentBack()
    {
        if (
            tree.SpyFiles.FirstOrDefault(file => file.SpyState == OnMission && file.MissionEnd <= game.Clock.Now && !file.IsReturnAnnounced)
            is not { } back
        )
            return false;
        back.IsReturnAnnounced = true;
        return true;
    }

    Json? File(int id, int type) => tree.SpyFiles.FirstOrDefault(file => file.SpyTarget == id && file.SpyTargetKind == type);
}
