namespace Foothold.Client;

/// <summary>The radar that looks for an opponent.</summary>
public sealed partial class PvPSearch : Component
{
    public static readonly Template Template = new("UI/Final/PvP Searching", root =>
    {
        root.Add<Box>().Hang(.5f, .5f, 360, 360);
        root.Picture("target", 240).Hang(.5f, .5f, 240, 240);
        root.Add<PvPSearch>();
    });

    public void Init() { }
    public void StopRadar() { }
}
