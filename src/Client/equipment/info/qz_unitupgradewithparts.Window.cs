namespace Foothold.Client;

public sealed partial class qz_unitupgradewithparts
{
    /// <summary>How wide the picture at the start of the page is.</summary>
    const float Portrait = 600;

    public Label title = null!, targetDesc = null!;
    public Image[] targetImage = [];
    public SceneObject flagUS = null!, flagGer = null!;
    /// <summary>What a visitor has no use for.</summary>
    public SceneObject[] visitEnable = [];

    /// <summary>The hero of the window, large and in its own surroundings. Beside it is room for everything else.</summary>
    (Box Stage, Box Side) BuildStage(Recipe ground, params (float X, float Y, float Size)[] figures)
    {
        this.Dim();
        var window = this.Case(Case.Full, "").PoppingIn();
        window.Closing += Close;
        title = window.Title;
        var stage = window.Page.Group("Stage").At(15, 15, Portrait, 870);
        stage.Surface(ground);
        targetImage = [.. figures.Select(figure => stage.Picture("info", figure.Size).Named("Figure").Hang(.5f, 1, figure.Size, figure.Size, figure.X, -figure.Y))];
        (flagUS, flagGer) = (Flag(Look.American), Flag(Look.German));
        targetDesc = stage.Plate("Words").AtBottom(108, 84, 15, 15).Text("", Look.OnDark(Look.Body, Weight.Medium), Align.Center, Wrap.Words).Fill(18, 6, 18, 6);
        return (stage, window.Page.Group("Side").Fill(Portrait + 39, 15, 24, 24));

        SceneObject Flag(Coat coat) => stage.Emblem(coat, 84).Hang(0, 1, 84, 84, 15, -15).Object;
    }

    void BuildUnit()
    {
        var (stage, side) = BuildStage(Recipes.Beach(), (-150, 255, 270), (150, 255, 270), (0, 243, 408));
        BuildLeverage(stage.Row(12, name: "Against").AtBottom(15, 78, 15, 15));
        covered = side.Group("Values");
        BuildStats(covered, 300, rows: 4, columns: 2);
        upgradeCost = BuildLevel(covered, 591, 636).Cost("gold", "", buy: ProceedUpgrade).Growing().High(96);
        BuildSlots(side);
    }

    void BuildShip()
    {
        var (stage, side) = BuildStage(Recipes.Harbour(), (0, 96, 600));
        covered = side.Group("Values");
        BuildStats(covered, 378, rows: 1, columns: 1);
        BuildLevel(covered, 327, 471);
        specificdata = Object.Add<qz_shipspecificdata>();
        specificdata.Build(stage, side, covered, next, ProceedUpgrade);
    }
}
