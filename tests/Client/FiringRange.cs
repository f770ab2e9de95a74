using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Tests;

/// <summary>
/// A firing range: a flat field with a base given as a line of text, where any unit can be sent against anything.
/// </summary>
sealed partial class FiringRange : IDisposable
{
    readonly TestClient client = new();

    /// <param name="buildings">
    /// Row, level and cell of each building: "25 3 20 20, 1 5 26 26". For a garrison, the guards' unit and number follow: "45 1
    /// 20 20 0 8".
    /// </param>
    public FiringRange(string buildings = "", string nation = "U")
    {
        client.EnterVillage(nation);
        Load(buildings);
    }

    /// <summary>Loads another base for a new battle.</summary>
    public void Load(string buildings)
    {
        qz_bundlemanager.Instance!.useLocalStageJson = true;
        qz_bundlemanager.Instance.stageJsonString = Base(buildings).ToString();
        qz_battleresource.currentStageResource = new();
        var loaded = false;
        VillageMain.instance!.LoadVillage("StagePlain", false, () => loaded = true, false, false);
        client.Until(() => loaded, "the field");
        client.Play(0.1);
    }

    public World World => client.World;

    public event Action<LogLevel, string> Logged
    {
        add => client.Logged += value;
        remove => client.Logged -= value;
    }

    /// <summary>Returns a base in the format of the server's records.</summary>
    public static Json Base(string buildings)
    {
        var village = Json.NewObject();
        var list = village.Buildings = Json.NewArray();
        foreach (var words in buildings.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var n = Array.ConvertAll(words.Split(' '), int.Parse);
            var building = Json.NewObject();
            building.UniqueId = 1001 + list.Count;
            building.BuildingType = n[0];
            building.Level = n[1];
            building.CellX = n[2];
            building.CellZ = n[3];
            building.ActionState = 0;
            if (n.Length > 4)
            {
                building.GarrisonType = n[4];
                building.GarrisonSize = n[5];
            }
            list.Add(building);
        }
        village.Obstacles = Json.NewArray();
        village.User.Nation = "G";
        return village;
    }

    public static Building Find(int row) => World.Current.All<Building>().First(building => building.specId == row);

    public UnitBattle Send(int unit, int level, float x, float z, Health.Team team = Health.Team.A) =>
        Send(
            new()
            {
                unitSpecId = unit,
                lv = level,
                count = 1,
                originalCount = 1,
                uniqueIdBuilding = 1,
            },
            x,
            z,
            team
        );

    public UnitBattle Send(VillageUnitStats.UnitHolder squad, float x, float z, Health.Team team = Health.Team.A)
    {
        var one = TFGrid.GetUnitPrefab(squad.unitSpecId)!.Make<UnitBattle>(UnitBattle.unitContainner);
        one.Object.Position = new(x, 0, z);
        one.health.team = team;
        one.Init(squad);
        one.StartBattle(null);
        return one;
    }

    public void Play(double seconds) => client.Play(seconds);

    public void Until(Func<bool> condition, string what, double seconds = 60) => client.Until(condition, what, seconds);

    public void Dispose()
    {
        qz_battleresource.currentStageResource = null;
        client.Dispose();
    }
}
