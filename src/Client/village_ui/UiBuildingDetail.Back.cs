namespace Foothold.Client;

/// <summary>The back of the card tells what the building does, before it is paid.</summary>
public sealed partial class UiBuildingDetail
{
    const double HalfTurn = 0.1;

    public SceneObject detailBox = null!, infoBox = null!;
    public bool viewInfo;
    Label backName = null!, words = null!;
    readonly (SceneObject Line, Image Icon, Label Value)[] signs = new (SceneObject, Image, Label)[ItemCard.MostPrices];

    void BuildBack()
    {
        var back = this.Surface(Recipes.Card(), "Back");
        infoBox = back.Object;
        infoBox.Add<Button>().Clicked += StartBuild;
        var page = back.Column(12).Fill(18, 18, 18, 18);
        backName = page.Text("", Look.OnPaper(Look.Body, Weight.Heavy), Align.Center, Wrap.Twice);
        words = page.Text("", Look.OnPaper(Look.Small), Align.Center, Wrap.Words).Growing();
        var values = page.Grid(0, 36, 6, columns: 2);
        for (var i = 0; i < signs.Length; i++)
        {
            var line = values.Row(9, along: Align.Center);
            signs[i] = (line.Object, line.Picture("heart", 33), line.Text("", Look.OnPaper(Look.Body, Weight.Bold)));
        }
    }

    void FillBack()
    {
        TFUtil.SetUiText(backName, Lang.Get(buildingInfo.name), true, false);
        TFUtil.SetUiText(words, Lang.Get(buildingInfo.desc), true, false);
        var facts = BuildingFact.Signs(buildingInfo, 1);
        for (var i = 0; i < signs.Length; i++)
        {
            signs[i].Line.Active = i < facts.Count;
            if (i < facts.Count) (signs[i].Icon.Picture, signs[i].Value.Text) = (facts[i].Resource, facts[i].Amount);
        }
    }

    void TurnTo(bool back)
    {
        World.Tweens.Stop(Object);
        Object.LocalScale = Vector3.One;
        (viewInfo, detailBox.Active, infoBox.Active) = (back, !back, back);
    }

    public void ShowInfo()
    {
        FillBack();
        Turn(true);
    }

    public void HideInfo(bool ani) => Turn(false);

    void Turn(bool back) => World.Tweens.Scale(Object).To(new(0, 1, 1), HalfTurn).Then(() =>
    {
        TurnTo(back);
        World.Tweens.Scale(Object).From(new(0, 1, 1), HalfTurn);
    });
}
