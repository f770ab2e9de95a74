namespace Foothold.Client;

/// <summary>The one road to every field.</summary>
public sealed partial class VillageMain
{
    Routine? loading;

    /// <summary>From the wish for a field until all of it stands.</summary>
    public bool IsOnTheWay { get; private set; }

    public void LoadVillage(string sceneName, bool isMyData, TFGrid.LoadInfoCallback? cb, bool isPVP, bool isVisit)
    {
        SetDefaultFrame();
        TFGrid.instance!.isVisit = isVisit;
        UI_Manager.inst!.goHome.Active = isVisit;
        Log.Debug($"LoadVillage {sceneName} mine: {isMyData} pvp: {isPVP} visit: {isVisit}");
        FieldScene.Prepare(sceneName, TFGrid.instance.DataOf(sceneName, isMyData), isBattle: !isMyData && !isVisit);
        // Two loads at once would mix their buildings: the newest wish counts
        loading?.Stop();
        uiCommon!.Wait(Hold.Visit, isVisit);
        IsOnTheWay = true;
        qz_bundlemanager.Instance!.LoadScene(sceneName, 0, () => loading = Run(SceneLoadCompleted(sceneName, isMyData, cb)));
    }

    IEnumerator<Wait> SceneLoadCompleted(string sceneName, bool isMyData, TFGrid.LoadInfoCallback? cb)
    {
        yield return Wait.Frame;
        Log.Debug("[Zarv] SceneLoadCompleted");
        yield return Run(TFGrid.instance!.LoadVillage(sceneName, isMyData, cb));
        uiCommon!.Wait(Hold.Visit, false);
        IsOnTheWay = false;
    }

    /// <summary>The field stands, and fingers count.</summary>
    public void FieldIsReady()
    {
        VillageCamera.instance!.controllable = Building.inputEnable = isReadyToPlay = true;
    }

    public void LevelChangePrepare()
    {
        VillageCamera.instance!.controllable = Building.inputEnable = isReadyToPlay = false;
    }
}
