namespace Foothold.Client;

public sealed partial class qz_devspecs
{
    public void ToggleDecal() => TogglePlants("rocks");

    public void ToggleDock() => TogglePlants("jetty");

    /// <summary>Hides everything of one kind that stands on the map, or shows it again.</summary>
    static void TogglePlants(string kind)
    {
        foreach (var plant in World.Current.Find("/_Map")?.Child("Plants")?.Children ?? [])
            if (plant.Name.StartsWith(kind, StringComparison.Ordinal))
                plant.Active = !plant.Active;
    }
}
