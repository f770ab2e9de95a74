namespace Foothold.Rules;

/// <summary>What a season brings by rank.</summary>
public class PrizeRow(Json row)
{
    public int rnk = row["rnk"].Int;
    public int crwd_pop = row["crwd_pop"].Int;
    public int prwd_amt = row["prwd_amt"].Int;
    public string? crwd_tp = row.TextOrNone("crwd_tp");
    public string? crwd_amt = row.TextOrNone("crwd_amt");
    public string? prwd_tp = row.TextOrNone("prwd_tp");
}
