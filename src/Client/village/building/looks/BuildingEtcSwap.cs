namespace Foothold.Client;

/// <summary>Decorations of which each nation has its own. The viewer's nation decides.</summary>
public sealed class BuildingEtcSwap : Component
{
    public SceneObject? usEtc;
    public SceneObject? gerEtc;

    protected override void OnCreated()
    {
        var isUlmira = UserData.instance!.MyNation().Contains('U');
        if (usEtc is not null)
            usEtc.Active = isUlmira;
        if (gerEtc is not null)
            gerEtc.Active = !isUlmira;
    }
}
