namespace Foothold.Client;

/// <summary>A row for something to build, in a list of a scene's own.</summary>
public sealed class UI_BuildScrollItem : Component
{
    public delegate void OnButtonActivate();

    public int type;
    public int specId;
    public OnButtonActivate? thisButtonAction;

    public void OnButton() => thisButtonAction?.Invoke();

    public void StartBuild() => UiBuildingDetail.StartBuild(SpecBuilding.GetSpec(specId));
}
