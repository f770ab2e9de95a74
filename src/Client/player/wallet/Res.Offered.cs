namespace Foothold.Client;

/// <summary>What the game would do if it did the accounting itself. In fact the server does.</summary>
public sealed partial class Res
{
    /// <summary>What was spent but not yet reported: always nothing.</summary>
    public static ref int[] mRes => ref Session.Now.Of<SessionState>().mRes;

    public static void ResetMres() => Array.Clear(mRes);

    public static int[] GetMinusRes() => mRes;

    public static float[] GetRes() => resource;

    /// <summary>True when a cost is higher than what is held.</summary>
    public bool CheckResource(int[] costs) => !MinusRes(costs);

    public void AddRes(int[] amounts) { }

    public void AddExp(int amount) { }

    public void InsufficientDia() { }

    /// <summary>Adds amounts up to the caps and returns how much was added.</summary>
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

    /// <summary>Previews what the counters would show with these amounts, without changing anything.</summary>
    public void AddTemporalRes(int[] amounts)
    {
        for (var i = 0; i < amounts.Length; i++)
            ShowAmount(i, resource[i] + amounts[i]);
    }

    public void UpdateExpUI() => RefreshResourceUI();
}
