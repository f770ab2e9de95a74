namespace Foothold.Client;

/// <summary>A row for one attack on the player's base.</summary>
public sealed class qz_defencelogitem : Component
{
    public static readonly Template Template = new(
        "UI New/defencelogItem",
        root => root.GetOrAdd<Box>().Object.Add<qz_defencelogitem>().Build()
    )
    {
        Sample = root =>
            root.Require<qz_defencelogitem>()
                .Show(Json.Parse("""{"atk_nick":"Oberst Falk","atk_win":"Y","reg_time":1700000000,"def_delta_medal":-12}""")),
    };

    public Label nickname = null!;
    public Label result = null!;
    public Label time = null!;

    /// <summary>The amounts that the attacker took, by resource.</summary>
    readonly Label[] lost = new Label[Res.Icons.Length];

    Label medals = null!;

    void Build()
    {
        var card = this.Surface(Recipes.Card(), "Card");
        var who = card.Row(18, name: "Who").AtTop(12, 39, 24, 240);
        nickname = who.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy));
        time = who.Text("", Theme.Quiet(Theme.Small));
        var line = card.Row(18, name: "Line").AtTop(60, 36, 24, 24);
        for (var i = 0; i < lost.Length; i++)
        {
            var part = line.Row(3, name: Res.Icons[i]);
            part.Picture(Res.Icons[i], 36);
            lost[i] = part.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy).In(Theme.Bad));
        }
        var won = line.Row(3, name: "Medals");
        won.Picture("medal", 36);
        medals = won.Text("", Theme.OnPaper(Theme.Body, Weight.Bold));
        result = card.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy), Align.End).AnchorAt(1, 1, 210, 39, -24, -12);
    }

    public void Show(Json entry)
    {
        var isLost = entry["atk_win"].Text.Contains('Y');
        TFUtil.SetUiText(nickname, Markup.Escape(entry.AttackerNick));
        TFUtil.SetUiText(result, Lang.Get(isLost ? "ui_pvp_defense_lose_title" : "ui_pvp_defense_win_title"));
        time.ShowAge(entry["reg_time"].Double);
        var isRobbed = false;
        for (var i = 0; i < lost.Length; i++)
        {
            var amount = entry[$"stolen_res_{i}"].Int;
            lost[i].Object.Parent!.Active = amount > 0;
            lost[i].Text = "−" + TFUtil.NumberFormat(amount);
            isRobbed |= amount > 0;
        }
        // Nobody who was robbed wants to be congratulated
        if (isLost)
            result.Style = result.Style.In(Theme.Bad);
        else
            result.Style = result.Style.In(isRobbed ? Theme.InkSoft : Theme.Good);
        var change = entry.DefenderMedals;
        medals.Object.Parent!.Active = change != 0;
        qz_medalinfo.Show(medals, change);
    }
}
