namespace Foothold.Client;

/// <summary>The back of the card describes the building before it is bought.</summary>
public sealed partial class UiBuildingDetail
{
    const double HalfTurnSeconds = 0.1;

    sealed record FactLine(SceneObject Object, Image Icon, Label Name, Label Value);

    public SceneObject detailBox = null!;
    public SceneObject infoBox = null!;
    public bool viewInfo;
    Label backName = null!;
    Label words = null!;
    readonly FactLine[] facts = new FactLine[ItemCard.MaxPrices];

    void BuildBack()
    {
        var back = this.Surface(Recipes.Card(), "Back");
        infoBox = back.Object;
        infoBox.Add<Button>().Clicked += StartBuild;
        var page = back.Column(12).Fill(18, 18, 18, 18);
        backName = page.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy), Align.Center, Wrap.Twice);
        words = page.Text("", Theme.OnPaper(Theme.Small), Align.Center, Wrap.Words).Growing();
        var lines = page.Column(0);
        for (var i = 0; i < facts.Length; i++)
        {
            var line = lines.Row(9).Height(42);
            facts[i] = new(
                line.Object,
                line.Picture("heart", 33),
                line.Text("", Theme.Quiet(Theme.Small), wrap: Wrap.Twice).Growing(),
                line.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy), Align.End)
            );
        }
    }

    void FillBack()
    {
        TFUtil.SetUiText(backName, Lang.Get(buildingInfo.name));
        TFUtil.SetUiText(words, Lang.Get(buildingInfo.desc));
        var shownFacts = BuildingFact.Highlights(buildingInfo, 1);
        foreach (var line in facts)
            line.Object.Active = false;
        foreach (var (line, fact) in facts.Zip(shownFacts))
        {
            line.Object.Active = true;
            line.Icon.Picture = fact.Icon;
            line.Name.Text = fact.Name;
            line.Value.Text = fact.Value;
        }
    }

    void TurnTo(bool back)
    {
        World.Tweens.Stop(Object);
        Object.LocalScale = Vector3.One;
        viewInfo = back;
        detailBox.Active = !back;
        infoBox.Active = back;
    }

    public void ShowInfo()
    {
        FillBack();
        Turn(true);
    }

    public void HideInfo(bool ani) => Turn(false);

    void Turn(bool back) =>
        World
            .Tweens.Scale(Object)
            .To(new(0, 1, 1), HalfTurnSeconds)
            .Then(() =>
            {
                TurnTo(back);
                World.Tweens.Scale(Object).From(new(0, 1, 1), HalfTurnSeconds);
            });
}
