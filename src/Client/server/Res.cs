namespace Foothold.Client;

/// <summary>The wallet. It never takes anything away: what is left after paying comes with the server's answer.</summary>
public sealed partial class Res : Component
{
    /// <summary>Gold, iron, gas, titanium and gems.</summary>
    public static float[] resource = new float[5];
    public static float[] dispRes = new float[5];
    public static float[] maxCapacity = new float[4];
    public static int[] mRes = new int[5];
}
