using System.Globalization;
using SkiaSharp;

namespace Foothold.Client;

/// <summary>For developers: marks the village cells where nothing can be built, and saves them to a file.</summary>
public sealed class GridEditor : Component
{
    readonly Dictionary<string, SceneObject> buildingGrids = [];
    SceneObject cube = null!;
    Vector3 hitPosi;

    static string SavedFile => World.Current.Data.PathTo("VillageGrid.json");

    /// <summary>The cells that were marked and saved.</summary>
    internal static Json Saved => (File.Exists(SavedFile) ? Json.TryParse(File.ReadAllText(SavedFile)) : null)?["list"] ?? Json.NewArray();

    /// <summary>Starts or ends marking.</summary>
    public static void Toggle(SceneObject field)
    {
        if (World.Current.All<GridEditor>().FirstOrDefault() is { } open)
            open.Object.Destroy();
        else
            new SceneObject("Grid editor", field).Add<GridEditor>();
    }

    protected override void OnCreated()
    {
        cube = Cube(Theme.Brass, 0, 0);
        foreach (var cell in Saved)
            GetGridCube(cell["x"].Int, cell["y"].Int);
    }

    SceneObject Cube(SKColor colour, int x, int z)
    {
        var cell = new SceneObject("Cell", Object) { Position = new(x, 0, z) };
        cell.Add<GroundMark>(mark =>
        {
            mark.Shape = GroundMark.Box(.9f, .9f);
            mark.Fill = colour.Fade(.4f);
            mark.Line = colour;
            mark.Width = .06f;
        });
        return cell;
    }

    /// <summary>Marks a cell, or clears one that is marked.</summary>
    void GetGridCube(int x, int z)
    {
        var key = string.Create(CultureInfo.InvariantCulture, $"{x},{z}");
        if (buildingGrids.Remove(key, out var painted))
            painted.Destroy();
        else
            buildingGrids[key] = Cube(Theme.Bad, x, z);
    }

    protected override void OnFrame()
    {
        var camera = VillageCamera.instance!;
        var input = World.Input;
        var at = input.Hover ?? input.Touches.FirstOrDefault().Position;
        if (camera.ScreenHitGround(at) is not { } ground)
            return;
        hitPosi = new(MathF.Round(ground.X), 0, MathF.Round(ground.Z));
        cube.Position = hitPosi;
        if (
            input.Touches.Any(touch => touch.Phase == TouchPhase.Began && !camera.IsPointerOverUIObject(touch.Position))
            && hitPosi is { X: >= 0 and < TFGrid.mapWidth, Z: >= 0 and < TFGrid.mapHeight }
        )
            GetGridCube((int)hitPosi.X, (int)hitPosi.Z);
    }

    /// <summary>Saves the marked cells. From the next visit home on, nothing can be built there.</summary>
    public void Save()
    {
        var file = Json.NewObject();
        file["list"] = Json.NewArray(
            buildingGrids.Keys.Select(key =>
            {
                var cell = Json.NewObject();
                var place = key.Split(',');
                cell["x"] = place[0];
                cell["y"] = place[1];
                return cell;
            })
        );
        World.Data.Write(SavedFile, file.ToString());
        Log.Info($"{buildingGrids.Count} cells are in {SavedFile}");
        UI_VillageMenu.ShowToast(Path.GetFileName(SavedFile));
    }
}
