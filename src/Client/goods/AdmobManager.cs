namespace Foothold.Client.pell;

/// <summary>Films that are paid for with goods.</summary>
public sealed partial class AdmobManager : Component
{
    public void Init() { }
}
