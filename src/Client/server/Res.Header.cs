namespace Foothold.Client;

/// <summary>The counters on top of the screen.</summary>
public sealed partial class Res
{
    public void SetRes(int[] amounts)
    {
        for (var i = 0; i < amounts.Length; i++) resource[i] = amounts[i];
    }

    public void RefreshResourceUI(bool doAnimate = false) { }
}
