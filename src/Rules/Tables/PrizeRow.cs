namespace Foothold.Rules;

/// <summary>The prize for a rank at the end of a season.</summary>
public class PrizeRow(Json row)
{
    public int rnk = row["rnk"].Int;
    public int crwd_pop = row["crwd_pop"].Int;
    public int prwd_amt = row["prwd_amt"].Int;
    public string? crwd_tp = row.TextOrNull("crwd_tp");
    public string? crwd_amt = row.TextOrNull("crwd_amt");
    public string? prwd_tp = row.TextOrNull("prwd_tp");
}
