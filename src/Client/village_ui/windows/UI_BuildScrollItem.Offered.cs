namespace Foothold.Client;

/// <summary>A row for something to build, for lists that belong to a scene.</summary>
public sealed class UI_BuildScrollItem : Component
{
    public delegate void OnButtonActivate();

    public int type;
    public int specId;
    public OnButtonActivate? thisButtonAction;

    public void OnButton() => thisButtonAction?.Invoke();

    public void StartBuild() => UiBuildingDetail.StartBuild(SpecBuilding.GetSpec(specId));
}
