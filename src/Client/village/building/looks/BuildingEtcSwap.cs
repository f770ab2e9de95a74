namespace Foothold.Client;

/// <summary>Decorations that are different for each nation. The viewer's nation decides.</summary>
public sealed class BuildingEtcSwap : Component
{
    public SceneObject? usEtc;
    public SceneObject? gerEtc;

    protected override void OnCreated()
    {
        if (usEtc is not null)
            usEtc.Active = !Nations.IsGaldria;
        if (gerEtc is not null)
            gerEtc.Active = Nations.IsGaldria;
    }
}
