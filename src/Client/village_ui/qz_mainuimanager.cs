namespace Foothold.Client;

/// <summary>Contains the buttons of the selected building, and the developers' panel.</summary>
public sealed class qz_mainuimanager : Component
{
    public static qz_mainuimanager? _sInstance => World.The<qz_mainuimanager>();

    public SceneObject actionBtnGrid = null!;
    public SceneObject? devGroup;
    public qz_actionbuttonmanager actionBtnScript = null!;

    protected override void OnCreated() => actionBtnScript = actionBtnGrid.Require<qz_actionbuttonmanager>();

    /// <summary>Opens or closes the developers' panel beside the village.</summary>
    public void ShowCheats()
    {
        if (devGroup.Exists())
            devGroup.Destroy();
        else
            devGroup = UI_Manager.inst!.Open(qz_devspecs.Template.Path);
    }
}
