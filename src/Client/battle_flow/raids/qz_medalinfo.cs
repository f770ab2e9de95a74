using System.Globalization;

namespace Foothold.Client;

/// <summary>What a battle against another player may bring, and what it may cost.</summary>
public sealed class qz_medalinfo : Component
{
    public static qz_medalinfo? instance => World.The<qz_medalinfo>();

    public Label earnMedal = null!;
    public Label loseMedal = null!;

    public static qz_medalinfo Put(Thing parent)
    {
        var medals = parent.Row(12, name: "Medals");
        medals.Picture("medal", 54);
        var win = medals.Text("", Look.OnDark(Look.Heading, Weight.Heavy).In(Look.GoodOnDark));
        medals.Text(Lang.Get("ui_battle_if_won"), Look.OnDark(Look.Small), wrap: Wrap.Twice).Growing();
        var lose = medals.Text("", Look.OnDark(Look.Strong, Weight.Heavy).In(Look.BadOnDark));
        medals.Text(Lang.Get("ui_battle_if_lost"), Look.OnDark(Look.Small), wrap: Wrap.Twice);
        return medals.Object.Add<qz_medalinfo>(info =>
        {
            info.earnMedal = win;
            info.loseMedal = lose;
        });
    }

    /// <summary>What a battle has brought: green if it was won, red if it was lost.</summary>
    public static void Show(Label label, int medals)
    {
        label.Text = Signed(medals);
        label.Style = label.Style.In(medals < 0 ? Look.Bad : Look.Good);
    }

    public static string Signed(int medals) => medals.ToString("+0;−0;0", CultureInfo.InvariantCulture);

    /// <summary>It is hidden until there is an opponent.</summary>
    protected override void OnCreated() => Object.Active = false;
}
