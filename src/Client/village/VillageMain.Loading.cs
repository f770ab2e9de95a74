namespace Foothold.Client;

/// <summary>The only way to load a field.</summary>
public sealed partial class VillageMain
{
    Routine? loading;

    /// <summary>True from the request for a field until it is complete.</summary>
    public bool IsOnTheWay { get; private set; }

    public void LoadVillage(string sceneName, bool isMyData, TFGrid.LoadInfoCallback? cb, bool isPVP, bool isVisit)
    {
        SetDefaultFrame();
        TFGrid.instance!.isVisit = isVisit;
        UI_Manager.inst!.goHome.Active = isVisit;
        Log.Debug($"LoadVillage {sceneName} mine: {isMyData} pvp: {isPVP} visit: {isVisit}");
        FieldScene.Prepare(sceneName, TFGrid.instance.DataOf(sceneName, isMyData), isBattle: !isMyData && !isVisit);
        // Two loads at once would mix up their buildings: the latest request wins
        loading?.Stop();
        uiCommon!.Wait(InputBlock.Visit, isVisit);
        IsOnTheWay = true;
        qz_bundlemanager.Instance!.LoadScene(sceneName, 0, () => loading = Run(SceneLoadCompleted(sceneName, isMyData, cb)));
    }

    IEnumerator<Wait> SceneLoadCompleted(string sceneName, bool isMyData, TFGrid.LoadInfoCallback? cb)
    {
        yield return Wait.Frame;
        Log.Debug("[Zarv] SceneLoadCompleted");
        yield return Run(TFGrid.instance!.LoadVillage(sceneName, isMyData, cb));
        uiCommon!.Wait(InputBlock.Visit, false);
        IsOnTheWay = false;
    }

    /// <summary>The field is complete, and touches are accepted.</summary>
    public void FieldIsReady()
    {
        VillageCamera.instance!.controllable = Building.inputEnable = isReadyToPlay = true;
    }

    public void LevelChangePrepare()
    {
        VillageCamera.instance!.controllable = Building.inputEnable = isReadyToPlay = false;
    }
}
