namespace Foothold.Client;

/// <summary>The two nations of the coast, and the colours they paint their steel. Tables call them "U" and "G".</summary>
public static class Nations
{
    public static readonly SideColours Ulmira = new(
        Theme.Hex(0x7C8A57),
        Theme.Hex(0x66744A),
        Theme.Hex(0x465232),
        Theme.Hex(0x2C3420),
        Theme.Hex(0x3F74A8),
        Theme.Hex(0x2E5A86),
        "star"
    );
    public static readonly SideColours Galdria = new(
        Theme.Hex(0x7F8C93),
        Theme.Hex(0x65737B),
        Theme.Hex(0x444F56),
        Theme.Hex(0x2A3237),
        Theme.Hex(0xE08A2C),
        Theme.Hex(0xB56A1C),
        "chevrons"
    );

    /// <summary>
    /// The player's adjutant, who leads the tutorial and signs the server's letters. Also the name of the adjutant's picture.
    /// </summary>
    public static string Adjutant => IsGaldria ? Covered("lund") : "finch";
    public static string AdjutantName => Lang.Get(IsGaldria ? "ui_tutorial_gr_adjutant_name" : "ui_tutorial_us_adjutant_name");

    /// <summary>Whether the player fights for Galdria. Until that is known, the game shows Ulmira.</summary>
    internal static bool IsGaldria => UserData.instance.OrNull()?.data?.User.Nation.Contains('G') == true;

    /// <summary>The letter of the player's nation, as used in rows and picture names.</summary>
    internal static string Own => IsGaldria ? "G" : "U";

    internal static string Other => IsGaldria ? "U" : "G";

    /// <summary>Returns a picture of a woman. Some countries require her hair and neck to be covered.</summary>
    public static string Covered(string picture) => Talvo.ServerConfigure.s_useCensored ? $"{picture}-censored" : picture;

    /// <summary>Returns the version of a painting in which the player's own nation attacks.</summary>
    public static string Attack(string painting) => IsGaldria ? $"{painting}-g" : painting;

    /// <summary>Returns the name of the nation with these colours, as a text key.</summary>
    public static string NameOf(SideColours colours) => colours == Galdria ? "ui_nation_g" : "ui_nation_u";

    public static SideColours Of(string? nation) => nation?.Contains('G') == true ? Galdria : Ulmira;
}
