namespace Foothold.Client;

public sealed partial class qz_battleresource
{
    public static SceneObject? objectinstance => instance.OrNull()?.Object;

    /// <summary>Adds up what was taken, and lets sparks of this resource fly from the building that held it.</summary>
    public static void RefreshResources(SceneObject? tr, int restype)
    {
        RefreshResources();
        if (tr.Exists() && currentStageResource?.Gained.Sum() > 0)
            Effect.Instance.ResourceAction(restype, tr.Position);
    }

    public sealed partial class Stealable
    {
        public int gold_posess
        {
            get => posess[0];
            set => posess[0] = value;
        }
        public int iron_posess
        {
            get => posess[1];
            set => posess[1] = value;
        }
        public int gas_posess
        {
            get => posess[2];
            set => posess[2] = value;
        }
        public int titanium_posess
        {
            get => posess[3];
            set => posess[3] = value;
        }
    }
}
