namespace Foothold.Client;

public sealed partial class qz_replayendpopup
{
    static readonly (float X, float Y, float Size, float Tilt)[] crown = [(-210, -33, 189, 12), (0, 6, 225, 0), (210, -33, 189, -12)];

    void Build()
    {
        this.Dim(.62f);
        winImage = this.Surface(Recipes.Burst(), "Light").Hang(.5f, 1, 1560, 1560, 0, 630).Object;
        loseImage = this.Tint(Look.Ink.Fade(.4f)).Fill().Object;
        var window = this.Case(new(1260, 744), Lang.Get("ui_replay_over"), closes: false);
        window.Object.Need<Box>().Position = new(0, -48);
        var signs = window.Group("Crown").Hang(.5f, 1, 900, 276, 0, 228);
        var won = new SceneObject[crown.Length];
        foreach (var i in (int[])[0, 2, 1])
        {
            var (x, y, size, tilt) = crown[i];
            var place = signs.Stars(0, 1, size).Hang(.5f, .5f, size, size, x, y);
            place.Object.LocalAngles = new(0, 0, tilt);
            won[i] = place.Stars(1, 1, size).Fill().Object;
        }
        star1 = won[0];
        star2 = won[1];
        star3 = won[2];
        var page = window.Page.Group().Fill(24, 18, 24, 24);
        var attacker = page.Surface(Recipes.Card(), "Attacker").At(0, 0, 456, 234);
        var defender = page.Surface(Recipes.Card(), "Defender").Hang(1, 1, 456, 234);
        (attackername, attackerlevel, attackermedal) = BuildSide(attacker, "ui_replay_attacker");
        (defendername, defenderlevel, defendermedal) = BuildSide(defender, "ui_replay_defender");
        (attacker_gold_left, attacker_iron_left, attacker_gas_left, attacker_titanium_left) = BuildStock(attacker);
        (defender_gold_left, defender_iron_left, defender_gas_left, defender_titanium_left) = BuildStock(defender);
        var middle = page.Group("Score").Hang(.5f, 1, 240, 234);
        winText = middle
            .Text(Lang.Get("ui_pvp_attack_win_title"), Look.OnPaper(Look.Title, Weight.Heavy).In(Look.Good), Align.Center)
            .AtTop(24, 60)
            .Object;
        loseText = middle
            .Text(Lang.Get("ui_pvp_attack_lose_title"), Look.OnPaper(Look.Title, Weight.Heavy).In(Look.Bad), Align.Center)
            .AtTop(24, 60)
            .Object;
        middle.Picture("ruin", 63).Hang(.5f, 1, 63, 63, 0, -96);
        destroypctg = middle.Text("", Look.OnPaper(Look.Heading, Weight.Heavy), Align.Center).AtTop(162, 48);
        page.Heading(Lang.Get("ui_result_losses")).AtTop(252, 30);
        deadUnitGrid = page.Row(15, name: "Lost").AtTop(291, ReplayUnitItem.High).Object;
        noLosses = page.Text(Lang.Get("ui_result_no_losses"), Look.Quiet(Look.Body)).AtTop(300, 42).Object;
        var keys = page.Row(18, name: "Keys").AtBottom(0, 108);
        keys.Key(Lang.Get("ui_replay_again"), Look.Steel, Replay, "again").Sized(420, 108);
        keys.Key(Lang.Get("ui_btn_leave"), Look.Green, Exit, "home", Look.Heading).Growing().High(108);
    }

    static (Label Name, Label Level, Label Medals) BuildSide(Surface card, string side)
    {
        var name = card.Text("", Look.OnPaper(Look.Strong, Weight.Heavy)).AtTop(12, 39, 72, 126);
        card.Text(Lang.Get(side), Look.Quiet(Look.Small)).AtTop(51, 27, 72, 126);
        var level = card.Badge("1", Look.Level);
        level.Object.Need<Box>().Hang(0, 1, 0, 36, 15, -21);
        var medals = card.Row(6, along: Align.End, name: "Medals").Hang(1, 1, 132, 48, -15, -18);
        medals.Picture("medal", 42);
        return (
            name,
            level.Object.GetInChildren<Label>(alsoInactive: true).First(),
            medals.Text("", Look.OnPaper(Look.Strong, Weight.Heavy))
        );
    }

    static (Label, Label, Label, Label) BuildStock(Surface card)
    {
        Label Amount(string resource, int i)
        {
            var row = card.Row(9, name: resource).At(21 + i % 2 * 213, 99 + i / 2 * 60, 207, 51);
            row.Picture(resource, 48);
            return row.Text("0", Look.OnPaper(Look.Strong, Weight.Bold));
        }
        return (Amount("gold", 0), Amount("iron", 1), Amount("gas", 2), Amount("titanium", 3));
    }
}
