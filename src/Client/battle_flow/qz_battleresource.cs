namespace Foothold.Client;

/// <summary>What there is to win in a battle.</summary>
public sealed partial class qz_battleresource : Component
{
    public enum StealableType { REFINARY, PROTECTED_STORAGE, COMMANDCENTER }

    /// <summary>What can be carried away from one building, by resource.</summary>
    public sealed class Stealable
    {
        readonly int[] amounts = new int[4];

        public StealableType sType;
        public int bd_idx;

        public int this[int type] { get => amounts[type]; set => amounts[type] = value; }
        public int Total => amounts.Sum();
    }

    /// <summary>How far the base has fallen.</summary>
    public sealed class StageResource
    {
        public readonly List<Stealable> stealables = [];
        public bool isPVP;
        public float targetTotalHp, currentHpSum;

        public void CountBuilding(int id) { }
        public void CountFall(int id) { }
    }

    public static StageResource? currentStageResource;

    /// <summary>The stars that were won just now.</summary>
    public static int CheckConditionAll() => 0;

    /// <summary>The battle is over, and everybody goes home.</summary>
    public static void Report(UI_VillageMenu menu) => menu.DoExitBattle(null);
}
