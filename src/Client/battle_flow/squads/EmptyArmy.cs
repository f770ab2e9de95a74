namespace Foothold.Client;

/// <summary>Nobody is left to fight.</summary>
static class EmptyArmy
{
    /// <summary>Says so, and offers to call everybody up again.</summary>
    public static void Tell(string words) => PopUp.ShowAlert(Lang.Get(words), () =>
    {
        if (VillageMain.instance!.CheckUnitReword()) qz_batchAssembleChecker.RewordBatch();
    });
}
