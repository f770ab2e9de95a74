namespace Foothold.Client;

public sealed partial class UiFactory
{
    /// <summary>Orders the research of a unit's next level, without asking about the price.</summary>
    /// <param name="cost">Ignored, like the level: the server knows both.</param>
    public static void DoResearch(int[] cost, bool speed, int isCash, int lv, SpecUnit.Info info)
    {
        if (Laboratory?.Object.GetOrAdd<BuildingResearch>() is { } laboratory && qz_upgradeinfo.CanResearch(laboratory, info, null))
            qz_upgradeinfo.DoResearch(laboratory, info, speed, isCash);
    }
}
