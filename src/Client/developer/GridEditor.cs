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
        cube = Cube(Theme.Brass, Vector3.Zero);
        foreach (var cell in Saved)
            GetGridCube(cell["x"].Int, 0, cell["y"].Int);
    }

    SceneObject Cube(SKColor colour, Vector3 place)
    {
        var cell = new SceneObject("Cell", Object) { Position = place };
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
    public void GetGridCube(int x, int y, int z)
    {
        var key = string.Create(CultureInfo.InvariantCulture, $"{x},{z}");
        if (buildingGrids.Remove(key, out var painted))
            painted.Destroy();
        else
            buildingGrids[key] = Cube(Theme.Bad, new(x, y, z));
    }

    /// <summary>The finger comes first: the mouse may still be where it was last used.</summary>
    Vector2 Pointer => World.Input.Touches is [var finger, ..] ? finger.Position : World.Input.Hover ?? Vector2.Zero;

    /// <summary>Whether the pointer is over a window or a button.</summary>
    public bool IsPointerOverUIObject() => VillageCamera.instance!.IsPointerOverUIObject(Pointer);

    protected override void OnFrame()
    {
        if (VillageCamera.instance!.ScreenHitGround(Pointer) is not { } ground)
            return;
        hitPosi = new(MathF.Round(ground.X), 0, MathF.Round(ground.Z));
        cube.Position = hitPosi;
        if (
            World.Input.Touches.Any(touch => touch.Phase == TouchPhase.Began)
            && !IsPointerOverUIObject()
            && hitPosi is { X: >= 0 and < TFGrid.mapWidth, Z: >= 0 and < TFGrid.mapHeight }
        )
            GetGridCube((int)hitPosi.X, 0, (int)hitPosi.Z);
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
