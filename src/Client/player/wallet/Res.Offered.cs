namespace Foothold.Client;

/// <summary>
/// Members for a game that does its own accounting. Here the server does it, so most of them do little or nothing.
/// </summary>
public sealed partial class Res
{
    /// <summary>The amounts that were spent but not reported yet. They are always 0.</summary>
    public static ref int[] mRes => ref Session.Now.Of<SessionState>().mRes;

    public static void ResetMres() => Array.Clear(mRes);

    public static int[] GetMinusRes() => mRes;

    public static float[] GetRes() => resource;

    /// <summary>Whether the player can't afford the costs.</summary>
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

    /// <summary>Sets the amounts and shows them at once.</summary>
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
