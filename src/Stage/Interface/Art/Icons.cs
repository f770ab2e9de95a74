using System.Collections.Concurrent;
using static Foothold.Stage.Shapes;

namespace Foothold.Stage;

/// <summary>The icons every interface needs, and the parts they are made of. A game adds its own to the picture book.</summary>
public static partial class Icons
{
    public static readonly SKColor Metal = Theme.Hex(0xB4C4CC);
    public static readonly SKColor Dark = Theme.Hex(0x5B6A72);
    public static readonly SKColor Wood = Theme.Hex(0xB9783C);
    public static readonly SKColor Snow = Theme.Hex(0xFFF6DE);
    public static readonly SKColor Red = Theme.Hex(0xE4523C);
    public static readonly SKColor Amber = Theme.Hex(0xFFC13A);
    public static readonly SKColor Green = Theme.Hex(0x7DBE3E);
    public static readonly SKColor Blue = Theme.Hex(0x5AA9D6);
    public static readonly SKColor Olive = Theme.Hex(0x7F8F55);
    static readonly ConcurrentDictionary<string, Part[]?> icons = [];

    /// <summary>The icon for unknown names.</summary>
    public static readonly Part[] Unknown =
    [
        new(Disc(48, 48, 42), Dark),
        new(Svg("M32 36a16 16 0 1 1 25 13c-5 4-4 6-4 11h-11c0-9 0-12 7-17a6 6 0 1 0-7-5z"), Snow, false),
        new(Disc(47.5f, 72, 7), Snow, false),
    ];

    public static Part[]? Find(string name) => icons.GetOrAdd(name, static name => Make(name));

    /// <summary>Some icons point in the reading direction and are mirrored with it; the others always look the same.</summary>
    internal static bool FollowsReadingDirection(string name) => name is "next" or "speed" or "send" or "sound";

    static Part[]? Make(string name) => Things(name) ?? Signs(name);
}
