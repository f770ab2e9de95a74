namespace Foothold.Client;

/// <summary>The wallet. It never deducts anything itself: the balance after a payment comes with the server's answer.</summary>
public sealed partial class Res : Component
{
    sealed class SessionState
    {
        public int[] mRes = new int[5];
        public float[] dispRes = new float[5];
        public float[] resource = new float[5];
        public float[] maxCapacity = new float[4];
    }

    /// <summary>The pictures of gold, iron, gas and titanium.</summary>
    public static readonly string[] Icons = ["gold", "iron", "gas", "titanium"];

    /// <summary>The pictures of the four resources and of gems.</summary>
    public static readonly string[] AllIcons = [.. Icons, "gem"];

    /// <summary>The text keys of the names of gold, iron, gas, titanium and gems.</summary>
    public static readonly string[] Names =
    [
        "ui_com_res_gd_title",
        "ui_com_res_in_title",
        "ui_com_res_gs_title",
        "ui_com_res_tn_title",
        "dia",
    ];

    /// <summary>How much gold, iron, gas, titanium and gems the player has.</summary>
    public static ref float[] resource => ref Session.Now.Of<SessionState>().resource;

    /// <summary>How much of each resource the stores can hold. Gems have no limit.</summary>
    public static ref float[] maxCapacity => ref Session.Now.Of<SessionState>().maxCapacity;

    public static void ResetCapacity() => Array.Clear(maxCapacity);

    public bool MinusRes(int[] costs, UserData? _ = null) => Holds(costs);

    /// <summary>Whether the player can afford the costs. Nothing is deducted.</summary>
    public static bool Holds(int[] costs)
    {
        for (var i = 0; i < costs.Length; i++)
        {
            if (costs[i] == 0 || costs[i] <= resource[i])
                continue;
            Log.Debug($"Not enough of resource {i}");
            return false;
        }
        return true;
    }

    public static bool CheckDia(int gems) => resource[Goods.Gems] >= gems;

    /// <summary>Whether there is still room for the resource about to be collected.</summary>
    public bool CheckMaxResource(int[] amounts)
    {
        var kind = Array.FindIndex(amounts, amount => amount != 0);
        return kind >= 0 && resource[kind] < maxCapacity[kind];
    }
}
