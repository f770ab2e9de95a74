namespace Foothold.Client;

public sealed partial class qz_bundlemanager
{
    /// <summary>Whether a scene's sounds come from where they are played.</summary>
    public bool use3DSound;

    /// <summary>The icons of the resources. No name may contain another.</summary>
    static readonly string[] preloadedSpriteList = ["ResIcon0", "ResIcon1", "ResIcon2", "ResIcon3", "icon_dia"];

    /// <summary>Returns the first of the resources' icons whose name contains this text.</summary>
    public static Picture GetPreloadedSprite(string name) =>
        GetBundleSprite(Array.Find(preloadedSpriteList, one => one.Contains(name, StringComparison.Ordinal)) ?? name);

    /// <summary>Called by the phone's native wrapper.</summary>
    public void NativeCall_NotiPushReceived(string msg) => Log.Debug(msg);

    public void NativeCall_PermissionResult(string msg)
    {
        if (World.Find("ListDown Msg")?.Get<Label>() is { } label)
            label.Text = msg;
    }
}
