namespace Foothold.Client;

/// <summary>Remembers what happened while the player was away from the village.</summary>
public sealed partial class UserData
{
    /// <summary>Remembers work that has ended, so that the village can announce it when the player returns.</summary>
    internal void RememberEndedWork(Json before, Json now)
    {
        if (before.ActionState != ActState.Building || now.ActionState == ActState.Building)
            return;
        var line = Json.NewObject();
        line["target_id"] = now.UniqueId;
        line.Level = now.Level;
        line["type"] = "B";
        data!["toast"][now.Level > 1 ? "Toast_Upgrade" : "Toast_BldComplete"].Add(line);
    }

    public Json? GetToasts() => data!["toast"] is { Exists: true } toast ? toast : null;

    public void ClearToast() => data!.Remove("toast");
}
