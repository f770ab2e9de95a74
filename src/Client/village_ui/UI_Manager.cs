namespace Foothold.Client;

/// <summary>The root of the village's interface.</summary>
public sealed partial class UI_Manager : Component
{
    public static UI_Manager? inst;
    public SceneObject? popup;
    public SceneObject[] disableVisitUi = [];

    public static void SetEquipUpdateMark(bool show) { }
}
