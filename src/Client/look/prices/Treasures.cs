using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// The colours of what players earn and spend. The shapes of the icons are different, too, so that colour isn't the only clue.
/// </summary>
static class Treasures
{
    static readonly SKColor gold = Theme.Hex(0xFFC531);
    static readonly SKColor iron = Theme.Hex(0x8FB0C4);
    static readonly SKColor gas = Theme.Hex(0xF0603F);
    static readonly SKColor titanium = Theme.Hex(0xA08BEA);
    static readonly SKColor gem = Theme.Hex(0x2CCBB4);

    extension(Theme)
    {
        public static SKColor Gold => gold;
        public static SKColor Iron => iron;
        public static SKColor Gas => gas;
        public static SKColor Titanium => titanium;
        public static SKColor Gem => gem;

        public static SKColor Of(string resource) =>
            resource switch
            {
                "gold" => gold,
                "iron" => iron,
                "gas" => gas,
                "titanium" => titanium,
                _ => gem,
            };
    }
}
