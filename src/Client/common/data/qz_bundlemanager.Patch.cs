namespace Foothold.Client;

/// <summary>Compares the server's list of tables with the local ones, and downloads those that are missing or outdated.</summary>
public sealed partial class qz_bundlemanager
{
    public delegate void WebProgress(float progress);
    public delegate void WebListChanged(string text);
    public delegate void WebListCompleted(bool isComplete);

    const int ReplayAttempts = 5;

    public List<DownloadContent> m_dlcList = [];
    public Label? m_messageText;
    public string m_bundleFolder = "";

    public string GetLocalAssetFilePath(string assetCate, int version) =>
        GetLocalAssetFilePath(DownloadContent.MakeLocalFileName(assetCate, version));

    public string GetLocalAssetFilePath(string fileName) => World.Data.PathTo(m_bundleFolder, fileName);

    public static bool IsValidUpdateInfo(Json updateFileInfo) =>
        !((string[])["mp4", "AssetScene", "videoholder"]).Any(part => updateFileInfo["cate"].Text.Contains(part, StringComparison.Ordinal))
        && !updateFileInfo["tag"].Text.Contains('B');

    public void VerifyDownloadContents(
        Json patchInfoArray,
        WebProgress? progressCallback,
        WebListChanged? fileInfoCallback,
        WebListCompleted completedCallback
    )
    {
        m_messageText = World.Find("ListDown Msg")?.Get<Label>();
        m_dlcList = [];
        foreach (var entry in patchInfoArray.Where(IsValidUpdateInfo))
        {
            var content = new DownloadContent(entry);
            Log.Debug($"Check Version: {content.version}");
            var stored = World.Settings.GetInt(content.originalName, -1);
            if (stored != content.version && stored >= 0)
            {
                Log.Debug($"[Zarv] Bef version: {content.originalName} - {stored}");
                File.Delete(GetLocalAssetFilePath(content.originalName, stored));
            }
            content.download = stored != content.version || !File.Exists(GetLocalAssetFilePath(content.fileName));
            m_dlcList.Add(content);
        }
        var wanted = m_dlcList.Where(content => content.download).ToList();
        if (wanted.Count == 0)
        {
            completedCallback(true);
            return;
        }
        var total = wanted.Sum(content => (long)content.fileSize);
        var free = qz_socialhandler.GetDeviceFreeSpace();
        Log.Debug($"Device Free Space : {free}");
        if (free >= total)
            ShowDownPopup(Begin, Lang.Get("ui_patch_caution_celldata_desc"));
        else
        {
            var size = World.Language.Number(total / 1e6, "0.00");
            TranslateButtons(PopUp.ShowAlert(Lang.GetSystem("sys_device_out_of_freespace", size + " MB"), World.Quit));
        }

        void Begin()
        {
            qz_socialhandler.Instance?.AdbrixOneTimeExperiences("DWResources_start");
            fileInfoCallback?.Invoke(Lang.Get("sys_update_down_title"));
            Run(ListDownload(m_dlcList, 0, total, 0, progressCallback, completedCallback));
        }
    }

    static void TranslateButtons(SceneObject? box)
    {
        if (box is not null)
            PopUp.SetStrings(box, Lang.GetSystem("sys_popup_ok_btn_title"), Lang.GetSystem("sys_popup_cancel_btn_title"), "");
    }

    /// <summary>Keeps asking until the answer is yes: without the tables there is no game.</summary>
    public void ShowDownPopup(PopUp.OnCompleteDeleNoParams? del, string txt) =>
        PopUp.ShowPopUpWithOKCANCEL(
            1,
            txt,
            del,
            () =>
                Run(
                    delayAct(() =>
                        TranslateButtons(PopUp.ShowAlert(Lang.Get("ui_patch_caution_celldata_warn"), () => ShowDownPopup(del, txt)))
                    )
                )
        );

    static IEnumerator<Wait> delayAct(Action action)
    {
        yield return Wait.RealSeconds(0.1);
        action();
    }

    public IEnumerator<Wait> ListDownload(
        List<DownloadContent> dlcList,
        int dlcIndex,
        long totalSize,
        long curSize,
        WebProgress? progressCallback,
        WebListCompleted completedCallback
    )
    {
        for (var i = dlcIndex; i < dlcList.Count; i++)
        {
            yield return Wait.EndOfFrame;
            var content = dlcList[i];
            if (!content.download)
                continue;
            var line = $"{content.originalName} v{content.version} ({TFUtil.GetHumanBytes(content.fileSize)})\n{content.webFilePath}";
            if (m_messageText.Exists())
                m_messageText.Text = line;
            Log.Debug($"<b>[Zarv] Download file</b> - {line}");
            LoginMng.ShowLoadingCircle();
            var transfer = Fetch(content.webFilePath);
            while (transfer is { IsDone: false })
            {
                Show(curSize + transfer.Received);
                yield return Wait.Frame;
            }
            curSize += transfer?.Received ?? 0;
            Show(curSize);
            var isFetched = transfer is not null && IsTable(transfer);
            if (!isFetched || !Save(content, transfer!.Body))
            {
                if (!isFetched)
                    Log.Warning($"{content.originalName} could not be fetched: {transfer?.Error ?? $"status {transfer?.Status}"}");
                var at = i;
                var size = curSize;
                TranslateButtons(
                    PopUp.ShowAlert(
                        Lang.GetSystem(isFetched ? "sys_cant_write" : "ERR_NETWORK"),
                        () => Run(ListDownload(dlcList, at, totalSize, size, progressCallback, completedCallback))
                    )
                );
                yield break;
            }
            WWWHelper.LogTransferredSize(transfer.Body.Length);
            World.Settings.SetInt(content.originalName, content.version);
            content.download = false;
        }
        qz_socialhandler.Instance?.AdbrixOneTimeExperiences("DWResources_end");
        if (m_messageText.Exists())
            m_messageText.Text = "";
        completedCallback(true);

        void Show(long done) => progressCallback?.Invoke(totalSize > 0 ? (float)done / totalSize : 0);
    }

    bool Save(DownloadContent content, byte[] table)
    {
        try
        {
            World.Data.Write(GetLocalAssetFilePath(content.fileName), table);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{content.originalName} could not be saved: {e.Message}");
            return false;
        }
    }

    /// <summary>Downloads a file. Its address comes from the server, so only web addresses are accepted.</summary>
    Transfer? Fetch(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https"
            ? World.Transfers.Get(address, WWWHelper.REQ_TIMEOUT_LONG)
            : null;

    /// <summary>Whether the answer is a table. An error page must never be saved as one.</summary>
    static bool IsTable(Transfer transfer) => transfer is { Error: null, Status: 200 } && ReadTable(transfer.Text) is not null;

    /// <summary>Downloads a recording. Its name comes from the server, so only a plain one is accepted.</summary>
    public IEnumerator<Wait> DemoDownload(string filename, string url, Action<bool> comp, Action<float>? prog)
    {
        if (!qz_demomanager.IsName(filename))
        {
            Log.Warning("A replay with an invalid name was refused");
            comp(false);
            yield break;
        }
        for (var attempt = 0; attempt < ReplayAttempts; attempt++)
        {
            if (attempt > 0)
                yield return Wait.RealSeconds(1);
            if (Fetch(url) is not { } transfer)
                break;
            LoginMng.ShowLoadingCircle();
            while (!transfer.IsDone)
            {
                prog?.Invoke(transfer.Progress);
                yield return Wait.Frame;
            }
            if (transfer is { Error: null, Status: 200 } && qz_demomanager.SaveRecordRaw(transfer.Body, filename))
            {
                comp(true);
                yield break;
            }
            Log.Debug($"Replay download failed: {attempt}");
        }
        comp(false);
    }
}
