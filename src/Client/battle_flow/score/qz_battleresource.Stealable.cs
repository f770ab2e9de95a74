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

    /// <summary>What one building holds for the attacker, and what has been taken, by resource.</summary>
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

        /// <summary>How much of a resource it still holds.</summary>
        public int this[int type]
        {
            get => posess[type];
            set => posess[type] = value;
        }

        public int Total => posess.Sum();

        public int Stolen(int type) => stolen[type];

        public void Steal(int type) => stolen[type] = posess[type];

        /// <summary>For the log: what was taken, and out of how much.</summary>
        public string StringReport() =>
            $"gold {stolen[0]}/{posess[0]}, iron {stolen[1]}/{posess[1]}, gas {stolen[2]}/{posess[2]}, titanium {stolen[3]}/{posess[3]}";
    }

    /// <summary>How many buildings of a kind there were, and how many have fallen.</summary>
    public sealed class MissionCheck(int genCount, int destroyCount)
    {
        public int genCount = genCount;
        public int destroyCount = destroyCount;
    }
}
