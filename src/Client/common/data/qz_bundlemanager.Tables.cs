using System.Security.Cryptography;

namespace Foothold.Client;

/// <summary>Decrypts the stored tables into memory, one per frame.</summary>
public sealed partial class qz_bundlemanager
{
    static Dictionary<string, string> m_specTable => World.Current.Of<GameState>().m_specTable;

    /// <summary>Returns the text of a table, or null if there is none.</summary>
    public static string? GetCachedSpec(string specname) => m_specTable.GetValueOrDefault(specname);

    /// <summary>Reads all tables and texts at once, for parts of the game that run without a login.</summary>
    internal static void ReadAll(TableShelf shelf)
    {
        foreach (var (name, _, _) in shelf.Files)
            m_specTable[name] = shelf.Read(name).ToString();
        SpecTables.ForgetChanged();
        FirstTexts.Read();
        Lang.InitLanguage(GetCachedSpec("SpecLanguage"));
    }

    /// <summary>Returns the plain text of a stored table; null if it is damaged.</summary>
    static string? ReadTable(string stored)
    {
        try
        {
            var text = CryptoUtil.Decrypt(stored);
            return Json.TryParse(text) is null ? null : text;
        }
        catch (Exception e) when (e is FormatException or CryptographicException or ArgumentException)
        {
            return null;
        }
    }

    public void LoadDefaultBundles(WebProgress? progressCallback, WebListChanged fileInfoCallback, WebListCompleted completedCallback) =>
        Run(LoadBundles(m_dlcList, progressCallback, fileInfoCallback, completedCallback));

    IEnumerator<Wait> LoadBundles(
        List<DownloadContent> dlcList,
        WebProgress? progressCallback,
        WebListChanged fileInfoCallback,
        WebListCompleted completedCallback
    )
    {
        LoginMng.ShowLoadingCircle();
        yield return Wait.Seconds(0.5);
        fileInfoCallback(Lang.Get("ui_scene_loading_game_build"));
        progressCallback?.Invoke(0);
        long total = dlcList.Sum(SizeOf);
        long loaded = 0;
        var broken = new List<DownloadContent>();
        foreach (var content in dlcList)
        {
            var path = GetLocalAssetFilePath(content.fileName);
            Log.Debug($"[Zarv] Load spec - file: {path}");
            loaded += SizeOf(content);
            if (File.Exists(path) && ReadTable(File.ReadAllText(path)) is { } text)
                m_specTable[content.originalName] = text;
            else
                broken.Add(content);
            if (total > 0)
                progressCallback?.Invoke((float)loaded / total * 0.5f);
            yield return Wait.EndOfFrame;
        }
        if (broken.Count > 0)
        {
            Repair(broken, progressCallback, fileInfoCallback, completedCallback);
            yield break;
        }
        progressCallback?.Invoke(0.5f);
        yield return Wait.EndOfFrame;
        bldDefaultExplosionEff = GetSafePrefab("FX/Collapse");
        foreach (var name in m_defaultBundles)
            yield return Run(OpenBundle(name));
        SpecTables.ForgetChanged();
        Lang.InitLanguage(GetCachedSpec("SpecLanguage"));
        TFUtil.SetUiText(World.Find("ListDown Msg")?.Get<Label>(), Lang.Get("sys_msg_dl_complete_desc"));
        Log.Debug("Specs Information Memory");
        var unreadable = dlcList.FindAll(content => !SpecTables.CanRead(content.originalName));
        if (unreadable.Count > 0)
        {
            Repair(unreadable, progressCallback, fileInfoCallback, completedCallback);
            yield break;
        }
        yield return Wait.Frame;
        completedCallback(true);
    }

    long SizeOf(DownloadContent content)
    {
        var file = new FileInfo(GetLocalAssetFilePath(content.fileName));
        return file.Exists ? file.Length : 0;
    }

    /// <summary>Downloads tables again that were truncated or damaged on disk, before they can break the village.</summary>
    void Repair(
        List<DownloadContent> broken,
        WebProgress? progressCallback,
        WebListChanged fileInfoCallback,
        WebListCompleted completedCallback
    )
    {
        foreach (var content in broken)
        {
            Log.Warning($"The table {content.originalName} is damaged and will be fetched again");
            File.Delete(GetLocalAssetFilePath(content.fileName));
            World.Settings.Delete(content.originalName);
            content.download = true;
        }
        var total = broken.Sum(content => (long)content.fileSize);
        TranslateButtons(
            PopUp.ShowAlert(
                Lang.GetSystem("sys_table_damaged", broken[0].originalName),
                () =>
                    Run(
                        ListDownload(
                            m_dlcList,
                            0,
                            total,
                            0,
                            progressCallback,
                            _ => LoadDefaultBundles(progressCallback, fileInfoCallback, completedCallback)
                        )
                    )
            )
        );
    }

    /// <summary>A JSON text from the built-in content, by its case-insensitive name.</summary>
    public static Json? GetBundleJSONData(string assetname)
    {
        var place = Path.Combine(Game.Content, "texts", assetname.ToLowerInvariant() + ".json");
        return File.Exists(place) ? Json.TryParse(File.ReadAllText(place)) : null;
    }
}
