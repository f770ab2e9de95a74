using System.Globalization;

namespace Foothold.Rules;

/// <summary>One division of a league.</summary>
public class LeagueRow
{
    public int id;
    public int ent_md;

    /// <summary>The number of medals from which a player belongs to the division.</summary>
    public int max_md;

    public int min_md;
    public int md_lmt;
    public float md_pcnt;

    // The bonus in percent by stars won, in display format: gold, iron, gas, titanium and parts
    public string[] star_bsgd;
    public string[] star_bsin;
    public string[] star_bsgs;
    public string[] star_bstm;
    public string[] star_pts;

    /// <summary>How many seconds an attack takes off the attacker's own shield, by the number of previous attacks.</summary>
    public float[] atdcnt;
    public string? league_name;
    public string? league_division;

    public LeagueRow(Json row)
    {
        id = row["id"].Int;
        ent_md = row["ent_md"].Int;
        max_md = row["max_md"].Int;
        min_md = row["min_md"].Int;
        md_pcnt = row["md_pcnt"].Float;
        md_lmt = row["md_lmt"].Int;
        string[] Stars(string kind) =>
            [
                "0",
                .. Enumerable
                    .Range(1, 3)
                    .Select(star => (row[$"star{star}_{kind}"].Float * 100).ToString("G7", CultureInfo.InvariantCulture)),
            ];
        star_bsgd = Stars("BSGD");
        star_bsin = Stars("BSIN");
        star_bsgs = Stars("BSGS");
        star_bstm = Stars("BSTM");
        star_pts = Stars("pts");
        atdcnt = [.. Enumerable.Range(1, 10).Select(i => row[$"atdcnt_{i}"].Float)];
        league_name = row.TextOrNull("league name");
        league_division = row.TextOrNull("league_divison");
    }
}
