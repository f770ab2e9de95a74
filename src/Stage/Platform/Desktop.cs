using System.Globalization;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Foothold.Stage;

/// <summary>The player's own machine.</summary>
sealed class Desktop(string graphics) : Device
{
    const string ModelFile = "/sys/class/dmi/id/product_name";

    public override string Language { get; } = LanguageOf(CultureInfo.CurrentUICulture);
    public override string Region { get; } =
        RegionInfo.CurrentRegion.TwoLetterISORegionName is [>= 'A' and <= 'Z', >= 'A' and <= 'Z'] region and not "IV" ? region : "US";
    public override string Model { get; } = File.Exists(ModelFile) ? File.ReadAllText(ModelFile).Trim() : RuntimeInformation.OSDescription;
    public override string Name => Environment.MachineName;
    public override string GraphicsName => graphics;
    public override int MemoryInMegabytes => SDL_GetSystemRAM();

    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set
        {
            if (!SDL_SetClipboardText(value))
                Log.Warning($"Can't copy to the clipboard: {SDL_GetError()}");
        }
    }

    protected override void Launch(Uri address)
    {
        if (!SDL_OpenURL(address.AbsoluteUri))
            Log.Warning($"No program can open {address.AbsoluteUri}: {SDL_GetError()}");
    }
}
