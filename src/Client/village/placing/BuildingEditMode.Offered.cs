namespace Foothold.Client;

public sealed partial class BuildingEditMode
{
    // The records say which builders are busy, and only the server decides whether one is free

    public static int busyBldWorker => UserData.instance!.WorkMan(ActState.Building);
    public static int busyShipWorker => UserData.instance!.WorkMan(ActState.Ship);
    public static int maxShipWorker => 1;

    /// <summary>The ship being built, or -1.</summary>
    public static int workingShipId =>
        UserData.instance!.data!.Buildings.FirstOrDefault(one => one.ActionState == ActState.Ship)?.ActionTarget ?? -1;

    public static void ResetState() { }

    public static void SetBldWorker() { }

    public static void UnsetBldWorker() { }

    public static void SetShipWorker(int shipSpecId) { }

    public static void UnsetShipWorker() { }

    public bool BuildingWorkerIdle() => true;

    public bool ShipWorkerIdle() => true;

    public void UnsetBuildFollowUI() => HideBuildFollowUI();

    /// <summary>Starts to place a building next to the previous one, at the end of this frame.</summary>
    public IEnumerator<Wait> frameWaitBuild(int type, int id)
    {
        yield return Wait.EndOfFrame;
        StartBuild(type, id, true);
    }

    // The server keeps the village

    public static void SaveMyVillage(Json? info) { }

    // Villages as files

    public static string GetVillageDataRoot() => World.Current.Data.PathTo(Folder, "x")[..^1];

    public string ReadVilllageFromDocument(string villageName) => File.ReadAllText(FileOf(villageName));

    public static void DeleteMyVillageData(string villageName)
    {
        File.Delete(FileOf(villageName));
        World.Current.Settings.Clear();
    }

    public static Json GetPVEData(string dataName) => qz_bundlemanager.GetBundleJSONData(dataName) ?? Json.NewObject();
}
