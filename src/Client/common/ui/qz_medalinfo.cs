namespace Foothold.Client;

/// <summary>What a battle against another player may bring, and what it may cost.</summary>
public sealed class qz_medalinfo : Component
{
    public static qz_medalinfo? instance;

    public Label earnMedal = null!, loseMedal = null!;

    /// <summary>It is hidden until there is an opponent.</summary>
    public static qz_medalinfo Put(Thing parent)
    {
        var plate = parent.Surface(Recipes.Plate(), "MedalInfo").Sized(300, 66);
        var row = plate.Row(12, new(18, 6), Align.Center).Fill();
        row.Picture("medal", 54);
        var earn = row.Text("", Look.OnDark(Look.Strong).In(Look.FillGood));
        var lose = row.Text("", Look.OnDark(Look.Strong).In(Look.FillBad));
        return plate.Object.Add<qz_medalinfo>(info => (info.earnMedal, info.loseMedal) = (earn, lose));
    }

    protected override void OnCreated() => instance = this;
    protected override void OnStarted() => Object.Active = false;
}
