using SkiaSharp;

namespace Foothold.Client;

/// <summary>The colours of what players earn and spend. The icon's shape tells each of them apart as well.</summary>
static class Treasures
{
    static readonly SKColor gold = Look.Hex(0xFFC531);
    static readonly SKColor iron = Look.Hex(0x8FB0C4);
    static readonly SKColor gas = Look.Hex(0xF0603F);
    static readonly SKColor titanium = Look.Hex(0xA08BEA);
    static readonly SKColor gem = Look.Hex(0x2CCBB4);

    extension(Look)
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
