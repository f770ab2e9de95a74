namespace Foothold.Client;

/// <summary>The wallet. It never takes anything away: what is left after paying comes with the server's answer.</summary>
public sealed partial class Res : Component
{
    const int Gems = 4;

    /// <summary>The pictures of gold, iron, gas and titanium.</summary>
    public static readonly string[] Icons = ["gold", "iron", "gas", "titanium"];

    /// <summary>Gold, iron, gas, titanium and gems.</summary>
    public static float[] resource = new float[5];

    /// <summary>What the counters show while they run after the real amounts.</summary>
    public static float[] dispRes = new float[5];
    public static float[] maxCapacity = new float[4];
    public static int[] mRes = new int[5];

    /// <summary>What something costs, without what it doesn't need.</summary>
    public static IEnumerable<Price> Prices(int[] costs) =>
        costs
            .Index()
            .Where(cost => cost.Item > 0)
            .Select(cost => new Price(Icons[cost.Index], TFUtil.NumberFormat(cost.Item), resource[cost.Index] < cost.Item));

    public static void ResetCapacity() => Array.Clear(maxCapacity);

    public static void ResetMres() => Array.Clear(mRes);

    public static float[] GetRes() => resource;

    public static int[] GetMinusRes() => mRes;

    /// <summary>True when a cost is higher than what is held.</summary>
    public bool CheckResource(int[] costs) => costs.Where((cost, i) => cost > MathF.Floor(resource[i])).Any();

    /// <summary>Whether the costs can be paid. Nothing is taken.</summary>
    public bool MinusRes(int[] costs, UserData? _ = null)
    {
        for (var i = 0; i < costs.Length; i++)
        {
            if (costs[i] == 0 || costs[i] <= resource[i])
                continue;
            Log.Debug($"Resource {i} is short");
            return false;
        }
        return true;
    }

    public static bool CheckDia(int gems) => resource[Gems] >= gems;

    /// <summary>Whether there is still room for the resource that is to come.</summary>
    public bool CheckMaxResource(int[] amounts) =>
        Array.FindIndex(amounts, amount => amount != 0) is >= 0 and var i && resource[i] < maxCapacity[i];

    public void AddRes(int[] amounts) { }

    public void AddExp(int amount) { }

    public void InsufficientDia() { }

    /// <summary>Adds up to the caps and tells what was taken in.</summary>
    public int[] AddResCheck(int[] amounts)
    {
        var accepted = new int[4];
        for (var i = 0; i < Math.Min(4, amounts.Length); i++)
        {
            if (amounts[i] == 0)
                continue;
            accepted[i] = Math.Min(amounts[i], Math.Max(0, (int)(maxCapacity[i] - resource[i])));
            resource[i] += accepted[i];
            if (accepted[i] != 0)
                UserData.instance!.SetChangeRes(i, accepted[i]);
        }
        if (accepted.Any(amount => amount != 0))
            RefreshResourceUI(true);
        return accepted;
    }

    public void SetResTest(int[] amounts) => resource = [.. amounts];

    public void ClearResInfo()
    {
        foreach (var values in (float[][])[resource, maxCapacity, dispRes])
            Array.Clear(values);
    }
}
