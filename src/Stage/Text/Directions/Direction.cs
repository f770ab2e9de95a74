namespace Foothold.Stage;

/// <summary>What a character does to the direction of a line, by the names of Unicode's rules for mixed directions.</summary>
enum Direction : byte
{
    L,
    R,
    AL,
    EN,
    ES,
    ET,
    AN,
    CS,
    NSM,
    BN,
    WS,
    ON,
    LRE,
    RLE,
    LRO,
    RLO,
    PDF,
    LRI,
    RLI,
    FSI,
    PDI,
}
