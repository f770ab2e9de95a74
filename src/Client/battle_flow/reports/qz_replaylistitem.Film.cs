namespace Foothold.Client;

/// <summary>The way from a report to its film: from the disk, or else from the server.</summary>
public sealed partial class qz_replaylistitem
{
    string FilmName => demoId + demoshardId + demotime;

    public void ShowReplay()
    {
        if (!isActiveFile)
        {
            GiveUp("ui_toast_replay_delete_desc");
            return;
        }
        if (isDownloading)
            return;
        isDownloading = true;
        var name = FilmName;
        // What got damaged on the disk is fetched anew
        if (qz_demomanager.CheckReplayFileData(name))
            Play(name, () => Fetch(name));
        else
            Fetch(name);
    }

    void Fetch(string name) =>
        WWWHelper.Post2GameServer(
            "/Report/GetReplay",
            new() { ["replay_idx"] = demoId, ["replay_shard_no"] = demoshardId },
            answer =>
            {
                if (IsStill(name))
                    Download(name, answer.data["replay_info"]);
            },
            _ => isDownloading = false,
            this
        );

    void Download(string name, Json found)
    {
        var address = found["replay_url"].Text;
        if (found["replay_deleted"].Text.Contains('Y') || address.Length == 0)
            GiveUp("ui_toast_replay_delete_desc");
        else
            Run(qz_bundlemanager.Instance!.DemoDownload(name, address, isThere => Downloaded(name, isThere), null));
    }

    void Downloaded(string name, bool isThere)
    {
        if (isThere)
            Play(name, () => GiveUp("ui_replay_damaged"));
        else
            GiveUp("ERR_NETWORK");
    }

    /// <summary>By now the row may show another battle, or none.</summary>
    bool IsStill(string name) => !IsDestroyed && isDownloading && name == FilmName;

    /// <summary>The list closes when the file could be read.</summary>
    void Play(string name, Action isDamaged) =>
        qz_demomanager.ReplayPlay(
            name,
            attackerIsMe,
            data,
            began =>
            {
                if (began)
                    mainList.OrNone()?.Object.Destroy();
                else if (IsStill(name))
                    isDamaged();
            }
        );

    /// <summary>It can be tried again.</summary>
    void GiveUp(string why)
    {
        isDownloading = false;
        UI_VillageMenu.SayOverWindows(Lang.Get(why));
    }
}
