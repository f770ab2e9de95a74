namespace Foothold.Client;

/// <summary>Shows a village to players who enter it.</summary>
public sealed partial class VillageCamera
{
    /// <summary>The area of the screen that the interface leaves free, measured from the middle, as fractions of width and height.</summary>
    static readonly (Vector2 Low, Vector2 High) freeArea = (new(-0.4f, -0.28f), new(0.4f, 0.32f));

    /// <summary>
    /// Moves the camera to the command centre, or as far from it as necessary to show all buildings beside the interface. Visitors want
    /// to see the heart of a village, not its beach, and players everything that they have built.
    /// </summary>
    /// <param name="size">The size of the camera's view when it arrives: it may be zooming as well.</param>
    public void FocusOnVillage(float size)
    {
        if (UserData.instance!.GetExTypeBuildingSc(SpecBuilding.exType.COM) is not { } centre)
            return;
        // The harbour, the airfield and the yards have fixed places outside the village
        var buildings = Building.bldList.Where(building => FixedPlaces.Of(building.specBldInfo!.ex_type).Length == 0);
        var middle = MiddleOnScreen(centre);
        var places = buildings.Select(building => MiddleOnScreen(building) - middle).ToArray();
        // All distances are in pixels at the current zoom, and so is the size that the screen is going to have
        var screen = World.ScreenSize * size / villViewCamera.Size;
        var toLow = freeArea.Low * screen - places.Aggregate(Vector2.Min);
        var toHigh = freeArea.High * screen - places.Aggregate(Vector2.Max);
        // A village that is larger than the area fills all of it
        var way = Vector2.Clamp(Vector2.Zero, Vector2.Min(toLow, toHigh), Vector2.Max(toLow, toHigh));
        FocusOn(Bounded(centre.Object.Position + centre.Middle + GroundBetween(middle, middle - way)));
    }

    Vector2 MiddleOnScreen(Building building) => villViewCamera.ToScreen(building.Object.Position + building.Middle);
}
