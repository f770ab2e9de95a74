namespace Foothold.Client;

/// <summary>What the game would do if it kept the accounts itself. The server does.</summary>
public sealed partial class Res
{
    /// <summary>What was taken and not told yet: never anything.</summary>
    public static ref int[] mRes => ref Session.Now.missing;

    public static void ResetMres() => Array.Clear(mRes);

    public static int[] GetMinusRes() => mRes;

    public static float[] GetRes() => resource;

    /// <summary>True when a cost is higher than what is held.</summary>
    public bool CheckResource(int[] costs) => !MinusRes(costs);

    public void AddRes(int[] amounts) { }

    public void AddExp(int amount) { }

    public void InsufficientDia() { }

    /// <summary>Adds up to the caps and tells what was taken in.</summary>
    public int[] AddResCheck(int[] amounts)
    {
        float[] before = [.. resource];
        PlusRes([.. amounts]);
        return [.. amounts.Select((_, i) => (int)(resource[i] - before[i]))];
    }

    public void SetResTest(int[] amounts) => resource = [.. amounts];

    /// <summary>The same, and shows it at once.</summary>
    public void SetRes_Back(int[] amounts)
    {
        SetResTest(amounts);
        RefreshResourceUI();
    }

    public void ClearResInfo()
    {
        SetResTest(new int[5]);
        ResetCapacity();
    }

    /// <summary>Shows what the counters would say with these amounts, and changes nothing.</summary>
    public void AddTemporalRes(int[] amounts)
    {
        for (var i = 0; i < amounts.Length; i++)
            ShowAmount(i, resource[i] + amounts[i]);
    }

    public void UpdateExpUI() => RefreshResourceUI();
}
