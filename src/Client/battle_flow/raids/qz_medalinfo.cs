using System.Globalization;

namespace Foothold.Client;

/// <summary>How many medals a battle against another player may win or cost.</summary>
public sealed class qz_medalinfo : Component
{
    public static qz_medalinfo? instance => World.The<qz_medalinfo>();

    public Label earnMedal = null!;
    public Label loseMedal = null!;

    public static qz_medalinfo Put(Thing parent)
    {
        var medals = parent.Row(12, name: "Medals");
        medals.Picture("medal", 54);
        var win = medals.Text("", Theme.OnDark(Theme.Heading, Weight.Heavy).In(Theme.GoodOnDark));
        medals.Text(Lang.Get("ui_battle_if_won"), Theme.OnDark(Theme.Small), wrap: Wrap.Twice).Growing();
        var lose = medals.Text("", Theme.OnDark(Theme.Strong, Weight.Heavy).In(Theme.BadOnDark));
        medals.Text(Lang.Get("ui_battle_if_lost"), Theme.OnDark(Theme.Small), wrap: Wrap.Twice);
        return medals.Object.Add<qz_medalinfo>(info =>
        {
            info.earnMedal = win;
            info.loseMedal = lose;
        });
    }

    /// <summary>Shows how many medals a battle has brought, in green, or cost, in red.</summary>
    public static void Show(Label label, int medals)
    {
        label.Text = Signed(medals);
        label.Style = label.Style.In(medals < 0 ? Theme.Bad : Theme.Good);
    }

    public static string Signed(int medals) => medals.ToString("+0;−0;0", CultureInfo.InvariantCulture);

    /// <summary>Hides the medals until there is an opponent.</summary>
    protected override void OnCreated() => Object.Active = false;
}
