namespace Foothold.Rules;

/// <summary>What a raid can take from a building of one level.</summary>
public class LootRow(Json row)
{
    /// <summary>The number used instead of a resource's, for a building that holds some of each.</summary>
    public const int Mixed = 4;

    public int id = row.Has("id") ? row["id"].Int : -1;
    public int lv = row["lv"].Int;
    public float st_ltpcnt_GD = row["st_ltpcnt_GD"].Float;
    public float st_ltpcnt_IN = row["st_ltpcnt_IN"].Float;
    public float st_ltpcnt_GS = row["st_ltpcnt_GS"].Float;
    public float st_ltpcnt_TM = row["st_ltpcnt_TM"].Float;
    public float cc_complv_00 = row["cc_complv_00"].Float;
    public float cc_complv_01 = row["cc_complv_01"].Float;
    public float cc_complv_02 = row["cc_complv_02"].Float;
    public float cc_complv_03 = row["cc_complv_03"].Float;
    public float cc_complv_04 = row["cc_complv_04"].Float;
    public float cc_complv_05 = row["cc_complv_05"].Float;
    public int st_ltlmt_GD = row["st_ltlmt_GD"].Int;
    public int st_ltlmt_IN = row["st_ltlmt_IN"].Int;
    public int st_ltlmt_GS = row["st_ltlmt_GS"].Int;
    public int st_ltlmt_TM = row["st_ltlmt_TM"].Int;
    public float pr_ltpcnt_GD = row["pr_ltpcnt_GD"].Float;
    public float pr_ltpcnt_IN = row["pr_ltpcnt_IN"].Float;
    public float pr_ltpcnt_GS = row["pr_ltpcnt_GS"].Float;
    public float pr_ltpcnt_TM = row["pr_ltpcnt_TM"].Float;

    /// <summary>The fraction of the player's stock of a resource that can be stolen.</summary>
    public float OfStock(int resource) =>
        resource switch
        {
            0 => st_ltpcnt_GD,
            1 => st_ltpcnt_IN,
            2 => st_ltpcnt_GS,
            _ => st_ltpcnt_TM,
        };

    /// <summary>The fraction of a producer's content that can be stolen.</summary>
    public float OfProducer(int resource) =>
        resource switch
        {
            0 => pr_ltpcnt_GD,
            1 => pr_ltpcnt_IN,
            2 => pr_ltpcnt_GS,
            _ => pr_ltpcnt_TM,
        };

    public int Limit(int resource) =>
        resource switch
        {
            0 => st_ltlmt_GD,
            1 => st_ltlmt_IN,
            2 => st_ltlmt_GS,
            _ => st_ltlmt_TM,
        };

    /// <summary>The fraction left for an attacker whose command centre is this many levels ahead.</summary>
    public float LevelFactor(int lead) =>
        lead switch
        {
            <= 0 => cc_complv_00,
            1 => cc_complv_01,
            2 => cc_complv_02,
            3 => cc_complv_03,
            4 => cc_complv_04,
            _ => cc_complv_05,
        };
}
