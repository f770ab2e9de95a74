namespace Foothold.Client;

/// <summary>Loads fields. Every change of field goes through here.</summary>
public sealed partial class VillageMain
{
    Routine? loading;

    /// <summary>Whether a field is being loaded: from the request until it is complete.</summary>
    public bool IsLoadingField { get; private set; }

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
        IsLoadingField = true;
        qz_bundlemanager.Instance!.LoadScene(sceneName, 0, () => loading = Run(SceneLoadCompleted(sceneName, isMyData, cb)));
    }

    IEnumerator<Wait> SceneLoadCompleted(string sceneName, bool isMyData, TFGrid.LoadInfoCallback? cb)
    {
        yield return Wait.Frame;
        Log.Debug("[Zarv] SceneLoadCompleted");
        yield return Run(TFGrid.instance!.LoadVillage(sceneName, isMyData, cb));
        uiCommon!.Wait(InputBlock.Visit, false);
        IsLoadingField = false;
    }

    /// <summary>Accepts touches, now that the field is complete.</summary>
    public void FieldIsReady()
    {
        VillageCamera.instance!.controllable = Building.inputEnable = isReadyToPlay = true;
    }

    public void LevelChangePrepare()
    {
        VillageCamera.instance!.controllable = Building.inputEnable = isReadyToPlay = false;
    }
}
