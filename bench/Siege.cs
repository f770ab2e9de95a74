using System.Diagnostics;
using Foothold.Client;
using Foothold.GameServer;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Bench;

/// <summary>The real game at its hardest: 150 units against 80 buildings, and hardly anyone falls.</summary>
sealed class Siege : Home
{
    const int Units = 150;
    const int Buildings = 80;
    const int Squads = 10;

    /// <summary>The level of the command centre that allows this many squads.</summary>
    const int CentreLevel = 19;

    /// <summary>How many times their usual hit points units and buildings have, so that hardly any of them falls.</summary>
    const int UnitToughness = 1000;
    const int BuildingToughness = 300;
    const int Seed = 17;

    /// <summary>The length of a battle.</summary>
    const double Seconds = 180;

    /// <summary>How long the units need from the shore to the buildings.</summary>
    const double Approach = 40;

    /// <summary>The unit of each squad: on foot, on wheels and on tracks.</summary>
    static readonly int[] army = [0, 1, 0, 1, 2, 7, 8, 10, 10, 9];

    /// <summary>The kinds of buildings, by their numbers in SpecBuilding. Every other one shoots.</summary>
    static readonly int[] buildingIds = [25, 16, 26, 17, 27, 12, 31, 18, 28, 24, 29, 19, 30, 20, 32, 4];
    readonly string enemy = Base().ToString();

    /// <summary>Loads the game in developer mode, where a squad can have any number of units.</summary>
    public Siege(string content, Screen screen)
        : base(content, screen) => VillageMain.DEV_underDevMode = true;

    static Json Base()
    {
        var village = Json.NewObject();
        village.Buildings = Json.NewArray(
            Enumerable
                .Range(0, Buildings)
                .Select(i =>
                {
                    var building = Json.NewObject();
                    building.UniqueId = 1001 + i;
                    building.BuildingType = buildingIds[i % buildingIds.Length];
                    building.Level = 5;
                    building.CellX = 3 + i % 9 * 28 / 5;
                    building.CellZ = 3 + i / 9 * 28 / 5;
                    building.GarrisonType = -1;
                    return building;
                })
        );
        return village;
    }

    static void Arm(Json tree)
    {
        tree.User.CentreLevel = CentreLevel;
        for (var slot = 1; slot <= Squads; slot++)
        {
            tree.Army[$"id{slot}"] = army[slot - 1];
            tree.Army[$"n{slot}"] = Units / Squads;
        }
    }

    /// <summary>Starts a new battle and waits until everyone is ashore and fighting.</summary>
    public void StartBattle()
    {
        Change(tree =>
        {
            Arm(tree);
            tree.CurrentStage = "1001";
        });
        Arm(UserData.instance!.data!);
        var bundles = qz_bundlemanager.Instance!;
        var isLoaded = false;
        bundles.useLocalStageJson = true;
        bundles.stageJsonString = enemy;
        World.NextSeed = Seed;
        qz_battleresource.currentStageResource = new() { storyIndex = "1", stageIndex = "1" };
        VillageMain.instance!.LevelChangePrepare();
        VillageMain.instance.LoadVillage(
            "StageCoast",
            false,
            () =>
            {
                VillageMain.instance.ReadyToStartGame();
                isLoaded = true;
            },
            false,
            false
        );
        while (!isLoaded)
            Loop.Step();
        for (var squad = 0; squad < Squads; squad++)
        {
            DropUnitButton.allUnitList[squad].ActivateDropButton();
            VillageUnitStats.DropUnit(new(-10, 0, 3 + squad * 5));
        }
        BattleState.Now.Selection.Clear();
        foreach (var building in Building.bldList)
        {
            building.hp = building.hp * BuildingToughness;
            building.maxHp = building.maxHp * BuildingToughness;
        }
        Fight(Approach);
    }

    /// <summary>Continues the battle for this long without drawing.</summary>
    public void Fight(double seconds)
    {
        for (var i = 0; i < seconds / Clock.Step; i++)
        {
            if (i % 50 == 0)
                foreach (var unit in UnitBattle.unitList)
                    if (unit.maxHp < UnitToughness * 100)
                    {
                        unit.hp = unit.hp * UnitToughness;
                        unit.maxHp = unit.maxHp * UnitToughness;
                    }
            Loop.Step();
        }
    }

    /// <summary>
    /// Prints how long a whole battle takes without drawing. Three others come first, in which the runtime still compiles and optimises
    /// code.
    /// </summary>
    public void Report()
    {
        Fight(Seconds * 3);
        using var me = Process.GetCurrentProcess();
        var before = me.TotalProcessorTime;
        Fight(Seconds);
        me.Refresh();
        Console.WriteLine(
            $"{Seconds} s of battle without a picture, {UnitBattle.unitList.Count} units against {Building.bldList.Count} buildings: {(me.TotalProcessorTime - before).TotalSeconds:0.00} s (limit 2)"
        );
    }

    public void Frame()
    {
        World.Advance(1 / 30.0);
        Draw();
    }

    /// <summary>
    /// Prints how many objects and how much memory battles leave behind once the next one has begun. The first ones still fill caches.
    /// </summary>
    public void MeasureLeftovers(int first, int last)
    {
        var before = (Objects: 0, Memory: 0L);
        for (var i = 1; i <= last; i++)
        {
            StartBattle();
            var now = (Objects: World.Scenes.Roots.Sum(Count), Memory: GC.GetTotalMemory(forceFullCollection: true));
            if (i == first)
                before = now;
            if (i == last)
                Console.WriteLine(
                    $"from battle {first} to {last}: {now.Objects - before.Objects} more objects, {(now.Memory - before.Memory) / 1024 / (last - first)} KB more memory for each battle (limits 0 and 20)"
                );
        }
    }

    static int Count(SceneObject one) => 1 + one.Children.Sum(Count);
}
