namespace Foothold.Client;

/// <summary>What the village has to tell the player when he comes back to it.</summary>
public sealed partial class UserData
{
    /// <summary>Work that has ended while the player was away from his village is announced when he comes back.</summary>
    internal void RememberEndedWork(Json before, Json now)
    {
        if (before["act_state"].Int != ActState.Building || now["act_state"].Int == ActState.Building)
            return;
        var line = Json.NewObject();
        line["target_id"] = now["bd_idx"].Int;
        line["lv"] = now["lv"].Int;
        line["type"] = "B";
        data!["toast"][now["lv"].Int > 1 ? "Toast_Upgrade" : "Toast_BldComplete"].Add(line);
    }

    public Json? GetToasts() => data!["toast"] is { Exists: true } toast ? toast : null;

    public void ClearToast() => data!.Remove("toast");
}
