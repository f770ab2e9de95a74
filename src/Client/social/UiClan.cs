namespace Foothold.Client;

/// <summary>Clans and players' profiles.</summary>
public sealed partial class UiClan : Component
{
    public void GetRankerData(Json data, Action? closeAction) { }
}
