namespace Foothold.Client;

/// <summary>Pictures for whoever paints with them. Everybody else gives the name to an <see cref="Image"/>.</summary>
public static class qz_imagepreloader
{
    public static Picture GetSprite(string name) => qz_bundlemanager.GetBundleSprite(name);
}
