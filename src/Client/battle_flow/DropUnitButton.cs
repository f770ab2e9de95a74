namespace Foothold.Client;

/// <summary>A squad that waits to be sent ashore.</summary>
public sealed partial class DropUnitButton : Component
{
    /// <summary>The squads that the next order is for.</summary>
    public static readonly List<DropUnitButton> clickUntList = [];

    public void Init(VillageUnitStats.UnitHolder squad) { }
    public static void Forget() => clickUntList.Clear();
    public static void MoveUnitGroup(DropUnitButton group, SceneObject? target, Vector3 goal) { }
}
