namespace Foothold.Client;

public sealed partial class qz_battleresource
{
    public enum StealableType
    {
        STORAGE,
        REFINARY,
        PROTECTED_STORAGE,
        COMMANDCENTER,
    }

    /// <summary>The loot of one building, and how much of it has been taken.</summary>
    public sealed partial class Stealable
    {
        readonly int[] posess = new int[4];
        readonly int[] stolen = new int[4];

        public int bd_idx;
        public StealableType sType;

        public int gold_stolen => stolen[0];
        public int iron_stolen => stolen[1];
        public int gas_stolen => stolen[2];
        public int titanium_stolen => stolen[3];

        /// <summary>The amount of a resource that the building holds for the attacker.</summary>
        public int this[int type]
        {
            get => posess[type];
            set => posess[type] = value;
        }

        public int Total => posess.Sum();

        public int Stolen(int type) => stolen[type];

        public void Steal(int type) => stolen[type] = posess[type];

        /// <summary>Describes for the log how much of each resource was taken, and out of how much.</summary>
        public string StringReport() =>
            $"gold {stolen[0]}/{posess[0]}, iron {stolen[1]}/{posess[1]}, gas {stolen[2]}/{posess[2]}, titanium {stolen[3]}/{posess[3]}";
    }

    /// <summary>How many buildings or guards of a kind there were, and how many have fallen.</summary>
    public sealed class MissionCheck(int genCount, int destroyCount)
    {
        public int genCount = genCount;
        public int destroyCount = destroyCount;
    }
}
