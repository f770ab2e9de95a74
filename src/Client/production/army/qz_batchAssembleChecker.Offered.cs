namespace Foothold.Client;

public sealed partial class qz_batchAssembleChecker
{
    /// <summary>Shows which soldiers are missing, unless new ones have already been ordered.</summary>
    public static void OpenAssemble()
    {
        if (!UserData.IsOrdered("UnitDeck/RestoreUnits"))
            RewordBatch();
    }

    /// <summary>Returns the idle guard posts that have room for more guards.</summary>
    public static List<Building> GetTargetBld() =>
        UserData
            .instance!.GetMultipleExTypeBuildingSc(SpecBuilding.exType.DUB)
            .FindAll(post => post.infoJson?.ActionState == ActState.Idle && post.Get<BuildingUnitMake>() is { availableCount: > 0 });

    /// <summary>Returns the guard posts whose training can be finished at once.</summary>
    public static List<Building> GetCompleteTargetBld() => qz_popupAssemblyComplete.GetTargetBld();

    public static bool CheckBlds() => GetTargetBld().Count > 0;

    public static bool CheckCompleteBlds() => GetCompleteTargetBld().Count > 0;

    /// <summary>Shows each button only if it has something to do.</summary>
    public static void Refresh()
    {
        VillageMain.instance!.CheckShowBatch();
        VillageMain.instance.CheckShowDefenceBatch();
        VillageMain.instance.CheckSkillUp();
    }
}
