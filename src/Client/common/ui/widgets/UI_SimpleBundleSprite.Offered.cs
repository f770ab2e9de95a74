namespace Foothold.Client;

/// <summary>Shows a picture that comes with the game's content.</summary>
public sealed class UI_SimpleBundleSprite : Component
{
    public string bundleSpriteName = "";

    protected override void OnStarted()
    {
        if (bundleSpriteName.Length > 0 && Get<Image>() is { } image)
            image.Picture = bundleSpriteName;
    }
}
