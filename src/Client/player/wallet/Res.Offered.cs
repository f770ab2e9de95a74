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
        var added = new int[maxCapacity.Length];
        for (var i = 0; i < Math.Min(added.Length, amounts.Length); i++)
        {
            added[i] = Math.Min(amounts[i], Math.Max(0, (int)(maxCapacity[i] - resource[i])));
            resource[i] += added[i];
            UserData.instance!.SetChangeRes(i, added[i]);
        }
        RefreshResourceUI(doAnimate: true);
        return added;
    }

    public void SetResTest(int[] amounts) => resource = [.. amounts];

    /// <summary>Sets the amounts and shows them at once.</summary>
    public void SetRes_Back(int[] amounts)
    {
        amounts.CopyTo(resource, 0);
        amounts.CopyTo(dispRes, 0);
        RefreshResourceUI();
    }

    public void ClearResInfo()
    {
        SetResTest(new int[5]);
        Array.Clear(dispRes);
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
