namespace Foothold.Client;

/// <summary>Everything around a field: counters, menus and news; in a battle squads, skills and the clock.</summary>
public sealed partial class UI_VillageMenu : Component
{
    public static UI_VillageMenu? instance => World.The<UI_VillageMenu>();

    public SceneObject[] myVillageShowGroup = [];
    public SceneObject[] battleShowGroup = [];
    public Badge buildBadge = null!;
    public Badge armyBadge = null!;
    public Badge crateBadge = null!;
    public Label builders = null!;
    public UserData ud = null!;

    /// <summary>A message in the middle of the field.</summary>
    public SceneObject overlayMessage = null!;
    public Label overlayText = null!;
    public double overlayTime = double.PositiveInfinity;

    protected override void OnCreated()
    {
        overlayMessage.Active = timerLabel.Active = false;
        ud = UserData.instance!;
        // Resources that didn't fit into the stores are sent by mail
        this.Shows(() => ShowToast(Lang.Get("ui_rest_in_mail")), "rest_in_mail");
    }

    public void SetOverlayMessage(string msg, float time)
    {
        overlayMessage.Active = true;
        TFUtil.SetUiText(overlayText, msg);
        overlayTime = Clock.Time + time;
        World.Tweens.Stop(overlayMessage);
        overlayMessage.LocalScale = new(0.6f);
        World.Tweens.Scale(overlayMessage).To(Vector3.One, 0.2, Ease.OutBack);
    }

    protected override void OnLateFrame()
    {
        ShowUnread();
        PlaceWindowMessages();
        if (Clock.Time <= overlayTime)
            return;
        overlayMessage.Active = false;
        overlayTime = double.PositiveInfinity;
    }

    public void ShowBuildable(int count) => buildBadge.Count(count);

    public void ShowUpgradable(int count) => armyBadge.Count(count);

    public void ShowCrates(int count) => crateBadge.Count(count);

    /// <summary>
    /// Shows how many builders are free. The number is read every second, because orders change it before the server answers.
    /// </summary>
    public void ShowBuilders() => builders.ShowTime(() => TFUtil.OutOf(BuildingEditMode.FreeBuilders, BuildingEditMode.maxBldWorker));
}
