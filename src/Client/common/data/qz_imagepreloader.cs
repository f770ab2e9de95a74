namespace Foothold.Client;

/// <summary>Pictures for code that paints them itself. Everything else passes the name to an <see cref="Image"/>.</summary>
public static class qz_imagepreloader
{
    public static Picture GetSprite(string name) => qz_bundlemanager.GetBundleSprite(name);
}
