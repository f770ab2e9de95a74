namespace Foothold.Client;

public sealed partial class ArtEffect
{
    public void dustOff() => punchEff?.Stop();

    public void heatOff() => hotEff?.Stop();

    public void PrintFloat(float theValue) => Log.Debug($"PrintFloat is called with a value of {theValue}");
}
