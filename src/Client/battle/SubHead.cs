namespace Foothold.Client.pell;

/// <summary>The smaller turrets of a large tank.</summary>
public sealed partial class SubHead : Component
{
    public void Init() { }
    public void RecordInit() { }
    public void PlayHeadMove(int index, int side) { }
    public void PlayHeadAttack(int index, int side, Vector3 goal) { }
}
