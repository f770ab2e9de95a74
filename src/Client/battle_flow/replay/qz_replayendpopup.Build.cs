using SkiaSharp;

namespace Foothold.Client;

public sealed partial class qz_replayendpopup
{
    void Build()
    {
        winImage = this.Surface(Recipes.Burst(), "Light").AnchorAt(.5f, 1, 1560, 1560, 0, 630).Object;
        loseImage = this.Tint(Theme.Ink.Fade(.4f)).Fill().Object;
        var window = this.Window(new(1260, 744), Lang.Get("ui_replay_over"), dim: .62f);
        window.Object.Require<Box>().Position = new(0, -48);
        var stars = ResultStars.Put(window);
        star1 = stars[0];
        star2 = stars[1];
        star3 = stars[2];
        var page = window.Page.Group().Fill(24, 18, 24, 24);
        BuildAttacker(page.Surface(Recipes.Card(), "Attacker").At(0, 0, 456, 234));
        BuildDefender(page.Surface(Recipes.Card(), "Defender").AnchorAt(1, 1, 456, 234));
        BuildScore(page.Group("Score").AnchorAt(.5f, 1, 240, 234));
        page.Heading(Lang.Get("ui_replay_end_losses")).AtTop(252, 30);
        deadUnitGrid = page.Row(15, name: "Lost").AtTop(291, ReplayUnitItem.Height).Object;
        noLosses = page.Text(Lang.Get("ui_result_no_losses"), Theme.Quiet(Theme.Body)).AtTop(300, 42).Object;
        var buttons = page.Row(18, name: "Buttons").AtBottom(0, 108);
        buttons.Button(Lang.Get("ui_replay_again"), Theme.Steel, Replay, "again").Sized(420, 108);
        buttons.Button(Lang.Get("ui_btn_leave"), Theme.Green, Exit, "home", Theme.Heading).Growing().Height(108);
    }

    void BuildAttacker(Surface card)
    {
        attackername = BuildName(card, Lang.Get("ui_replay_attacker"));
        attackerlevel = BuildLevel(card);
        attackermedal = BuildMedals(card);
        attacker_gold_left = BuildAmount(card, "gold", 21, 99);
        attacker_iron_left = BuildAmount(card, "iron", 234, 99);
        attacker_gas_left = BuildAmount(card, "gas", 21, 159);
        attacker_titanium_left = BuildAmount(card, "titanium", 234, 159);
    }

    void BuildDefender(Surface card)
    {
        defendername = BuildName(card, Lang.Get("ui_replay_defender"));
        defenderlevel = BuildLevel(card);
        defendermedal = BuildMedals(card);
        defender_gold_left = BuildAmount(card, "gold", 21, 99);
        defender_iron_left = BuildAmount(card, "iron", 234, 99);
        defender_gas_left = BuildAmount(card, "gas", 21, 159);
        defender_titanium_left = BuildAmount(card, "titanium", 234, 159);
    }

    static Label BuildName(Surface card, string side)
    {
        card.Text(side, Theme.Quiet(Theme.Small)).AtTop(51, 27, 72, 126);
        return card.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy)).AtTop(12, 39, 72, 126);
    }

    static Label BuildLevel(Surface card)
    {
        var badge = card.Badge("1", Theme.Level);
        badge.Object.Require<Box>().AnchorAt(0, 1, 0, 36, 15, -21);
        return badge.Object.GetInChildren<Label>(alsoInactive: true).First();
    }

    static Label BuildMedals(Surface card)
    {
        var medals = card.Row(6, along: Align.End, name: "Medals").AnchorAt(1, 1, 132, 48, -15, -18);
        medals.Picture("medal", 42);
        return medals.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy));
    }

    static Label BuildAmount(Surface card, string resource, float x, float y)
    {
        var row = card.Row(9, name: resource).At(x, y, 207, 51);
        row.Picture(resource, 48);
        return row.Text("0", Theme.OnPaper(Theme.Strong, Weight.Bold));
    }

    void BuildScore(Box middle)
    {
        winText = BuildVerdict(middle, "ui_pvp_attack_win_title", Theme.Good);
        loseText = BuildVerdict(middle, "ui_pvp_attack_lose_title", Theme.Bad);
        middle.Picture("ruin", 63).AnchorAt(.5f, 1, 63, 63, 0, -96);
        destroypctg = middle.Text("", Theme.OnPaper(Theme.Heading, Weight.Heavy), Align.Center).AtTop(162, 48);
    }

    static SceneObject BuildVerdict(Box middle, string words, SKColor colour) =>
        middle.Text(Lang.Get(words), Theme.OnPaper(Theme.Title, Weight.Heavy).In(colour), Align.Center).AtTop(24, 60).Object;
}
