namespace Foothold.Client;

/// <summary>A new player who has seen all screens of the login before: for whoever only wants to look at the game.</summary>
public static class Guest
{
    /// <summary>By the road that every login takes: tables installed, compared, read, then the player's own state.</summary>
    public static void Enter(World world, string nation, UserData.SettingComplete there)
    {
        Serve<qz_bundlemanager>();
        Serve<Talvo.SpecDataInstaller>(installer => installer.m_zipFiles = ["tables.zip"]);
        Talvo.SpecDataInstaller.Instance!.DoInstall(null, () => Post("/PatchInfo", [], answer =>
            qz_bundlemanager.Instance!.VerifyDownloadContents(answer.data["patchInfo"], null, null, _ =>
                qz_bundlemanager.Instance.LoadDefaultBundles(null, _ => { }, _ => Post("/User/Login", new()
                {
                    ["platform_type"] = "AN", ["platform_user_id"] = world.Settings.DeviceId, ["game_nation"] = nation, ["nick"] = world.Settings.DeviceId[..8],
                }, login => UserData.instance!.SetData(login.data, there))))), null);
    }

    static void Serve<T>(Action<T>? set = null) where T : Component, new() => new SceneObject(typeof(T).Name).Add(set).Object.Persist();

    static void Post(string path, WWWHelper.Form fields, Action<WWWHelper.Res> then) => WWWHelper.Post2GameServer(path, fields, answer => then(answer), null, true, null, 0);
}
