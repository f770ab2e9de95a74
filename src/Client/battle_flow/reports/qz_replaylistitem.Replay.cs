namespace Foothold.Client;

/// <summary>Finds the replay of a report on disk or, if it isn't there, on the server.</summary>
public sealed partial class qz_replaylistitem
{
    string ReplayName => demoId + demoshardId + demotime;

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
        UserData.AfterOrders(FindReplay, this);
    }

    void FindReplay()
    {
        var name = ReplayName;
        // A file damaged on disk is downloaded again
        if (qz_demomanager.CheckReplayFileData(name))
            Play(name, () => RequestReplay(name));
        else
            RequestReplay(name);
    }

    void RequestReplay(string name) =>
        WWWHelper.Post2GameServer(
            "/Report/GetReplay",
            new() { ReplayId = data.ReplayId, ["replay_shard_no"] = demoshardId },
            answer =>
            {
                if (StillShows(name))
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
        {
            isDownloading = false;
            PopUp.ShowPopUp(1, Lang.GetSystem("ERR_NETWORK"), () => TryAgain(name));
        }
    }

    void TryAgain(string name)
    {
        if (!IsDestroyed && name == ReplayName)
            ShowReplay();
    }

    /// <summary>Whether the row still shows this battle: while the list scrolls, rows are reused.</summary>
    bool StillShows(string name) => !IsDestroyed && isDownloading && name == ReplayName;

    /// <summary>Starts the replay. The list closes once the file has been read.</summary>
    void Play(string name, Action isDamaged) =>
        qz_demomanager.ReplayPlay(
            name,
            attackerIsMe,
            data,
            began =>
            {
                if (began)
                    mainList.OrNull()?.Object.Destroy();
                else if (StillShows(name))
                    isDamaged();
            }
        );

    /// <summary>Tells the player why there is no replay. They can try again.</summary>
    void GiveUp(string why)
    {
        isDownloading = false;
        UI_VillageMenu.ShowToast(Lang.Get(why));
    }
}
