namespace Foothold.Client;

/// <summary>
/// The layout of windows about a single unit, ship or building: a large picture at the start, and all details at the end.
/// </summary>
sealed class InfoWindow
{
    const float SingleFigureSize = 510;
    const float LightSize = 840;
    const float LightCentre = 450;
    const double LightSeconds = 1.2;

    public Button Close { get; }
    public Label Title { get; }
    public Label Words { get; }
    public Box Stage { get; }
    public Box Side { get; }
    public Image[] Figures { get; }
    readonly SceneObject ulmira;
    readonly SceneObject galdria;
    readonly Surface board;

    public InfoWindow(Component screen, Action close, Recipe ground, params (float X, float Y, float Size)[] figures)
    {
        var window = screen.Window(Window.Full, "", close);
        Close = window.CloseButton!;
        Title = window.Title;
        Stage = window.Page.Group("Stage").At(15, 15, ArmySurfaces.PortraitWidth, ArmySurfaces.PortraitHeight);
        Stage.Surface(ground);
        Figures =
        [
            .. figures.Select(figure =>
                Stage.Picture("info", figure.Size).Named("Figure").AnchorAt(.5f, 1, figure.Size, figure.Size, figure.X, -figure.Y)
            ),
        ];
        ulmira = Flag(Nations.Ulmira);
        galdria = Flag(Nations.Galdria);
        board = Stage.Plate("Words");
        Words = board.Text("", Theme.OnDark(Theme.Body, Weight.Medium), Align.Center, Wrap.Words).Fill(18, 6, 18, 6);
        ShowSigns(true);
        Stage.Taught("UNIT_STAGE");
        Side = window.Page.Group("Side").Fill(ArmySurfaces.PortraitWidth + 39, 15, 24, 24);

        SceneObject Flag(SideColours colours) => Stage.Emblem(colours, 84).AnchorAt(0, 1, 84, 84, 15, -15).Object;
    }

    public void ShowNation(bool isUlmira)
    {
        ulmira.Active = isUlmira;
        galdria.Active = !isUlmira;
    }

    public void Show(string name, string words, string picture)
    {
        TFUtil.SetUiText(Title, name);
        TFUtil.SetUiText(Words, words);
        foreach (var figure in Figures)
            figure.Picture = picture;
    }

    /// <summary>Shows a single large picture, as for a vehicle, or several small ones, as for a squad of soldiers.</summary>
    public void ShowFigures(bool isSingle)
    {
        for (var i = 0; i < Figures.Length - 1; i++)
            Figures[i].Object.Active = !isSingle;
        if (isSingle)
            Figures[^1].AnchorAt(.5f, 1, SingleFigureSize, SingleFigureSize, 0, -198);
    }

    /// <summary>Makes room for the signs below the description, or moves the description down into their place.</summary>
    public void ShowSigns(bool hasSigns) => board.AtBottom(hasSigns ? 108 : 15, 84, 15, 15);

    /// <summary>Celebrates a new level: the picture swells for a moment, and light turns behind it.</summary>
    public void Celebrate()
    {
        var world = Stage.World;
        var light = Stage.Rays(LightSize, LightCentre).Object;
        var sky = light.Parent!;
        sky.Index = Figures[0].Object.Index;
        world.Tweens.Rotation(light).By(new(0, 0, 60), LightSeconds, Ease.Linear).InRealTime();
        world.Tweens.Alpha(sky.Require<Layer>()).From(0, LightSeconds / 4).InRealTime();
        sky.DestroyAfter(LightSeconds);
        foreach (var figure in Figures)
            world.Tweens.Scale(figure.Object).From(new(1.12f), .4, Ease.OutBack).InRealTime();
        SoundMng.Play("anvil");
    }

    /// <summary>Adds a row for a few signs at the bottom of the picture.</summary>
    public Row Signs(string name) => Stage.Row(12, name: name).AtBottom(15, 78, 15, 15);
}
