namespace Foothold.Client;

/// <summary>The two peoples of the coast, and what they paint their steel with. Tables call them "U" and "G".</summary>
public static class Nations
{
    public static readonly Coat Ulmira = new(
        Look.Hex(0x7C8A57),
        Look.Hex(0x66744A),
        Look.Hex(0x465232),
        Look.Hex(0x2C3420),
        Look.Hex(0x3F74A8),
        Look.Hex(0x2E5A86),
        "star"
    );
    public static readonly Coat Galdria = new(
        Look.Hex(0x7F8C93),
        Look.Hex(0x65737B),
        Look.Hex(0x444F56),
        Look.Hex(0x2A3237),
        Look.Hex(0x59636B),
        Look.Hex(0x7D8990),
        "plain"
    );

    /// <summary>The player's adjutant: he leads the tour and writes the server's letters. This is his picture's name, too.</summary>
    public static string Adjutant => IsGaldria ? Lund("lund") : "finch";
    public static string AdjutantName => Lang.Get(IsGaldria ? "ui_tutorial_gr_adjutant_name" : "ui_tutorial_us_adjutant_name");

    /// <summary>Whom the player fights for. Before anybody has said it, that is Ulmira.</summary>
    internal static bool IsGaldria => UserData.instance.OrNone()?.MyNation().Contains('G') == true;

    /// <summary>The letter of the player's nation, as rows and pictures know it.</summary>
    internal static string Own => IsGaldria ? "G" : "U";

    internal static string Other => IsGaldria ? "U" : "G";

    /// <summary>Her picture of this name. Some countries want to see neither her hair nor her neck.</summary>
    public static string Lund(string picture) => Talvo.ServerConfigure.s_useCensored ? $"{picture}-censored" : picture;

    /// <summary>The key of the name of whoever wears this coat.</summary>
    public static string NameOf(Coat coat) => coat == Galdria ? "ui_nation_g" : "ui_nation_u";

    public static Coat Of(string? nation) => nation?.Contains('G') == true ? Galdria : Ulmira;
}
