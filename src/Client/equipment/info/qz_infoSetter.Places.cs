namespace Foothold.Client;

/// <summary>The layout of picture, description and values in each kind of window.</summary>
public sealed partial class qz_infoSetter
{
    const float SkillSize = 72;

    /// <summary>
    /// Sets up a screen's window: the picture on one side, the values and the description beside it, and room for more
    /// below.
    /// </summary>
    internal static qz_infoSetter Put(Component screen, Action close, out Column page)
    {
        var window = screen.Window(new(Window.Medium.X, 0), "", close);
        page = window.Page.AsColumn(18, new(24));
        var head = page.Row(24, name: "Head");
        head.Stretches = true;
        var setter = head.Object.Add<qz_infoSetter>();
        setter.title = window.Title;
        setter.BuildModel(head.Group("Model").Sized(408, 303));
        var words = head.Column(12, name: "Words").Growing();
        setter.infoParent = words.Column(3, name: "Stats").Object;
        var sentence = words.Well().Height(96).Growing();
        setter.description = sentence.Text("", Theme.OnPaper(Theme.Body), wrap: Wrap.Words).Fill(24, 9, 24, 9);
        setter.sentence = sentence.Object;
        return setter;
    }

    /// <summary>Sets up the values in an <see cref="InfoWindow"/>, which has room for all of them, side by side.</summary>
    internal static qz_infoSetter Put(InfoWindow window, Box values, float top, int rows)
    {
        var setter = window.Stage.Object.Add<qz_infoSetter>();
        setter.title = window.Title;
        setter.description = window.Words;
        setter.figures = window.Figures;
        setter.maxWithBars = 2 * rows;
        setter.sentence = setter.description.Object.Parent!;
        var stats = values.Grid(0, 66, 0, 2, "Stats").AtTop(top, 66 * rows);
        stats.Spacing = new(42, 0);
        setter.infoParent = stats.Object;
        var tag = window.Stage.Surface(Recipes.Tag(), "Level").AnchorAt(1, 1, 0, 54, -15, -15);
        tag.AsRow(padding: new(18, 0));
        setter.level = tag.Text("", Theme.OnDark(Theme.Strong, Weight.Heavy));
        return setter;
    }

    void BuildModel(Box model)
    {
        mainImage = model.Surface(Recipes.Scene(null)).Fill(3, 3, 3, 66);
        mainImage.IsUpright = true;
        var plate = model.Tint(Theme.Slate, 12).AtBottom(0, 51);
        var levels = plate.Row(15, along: Align.Center).Fill();
        level = levels.Text("", Theme.OnDark(Theme.Body, Weight.Heavy));
        arrow = levels.Picture("next", 27).Object;
        nextLevel = levels.Text("", Theme.OnDark(Theme.Body, Weight.Heavy).In(Theme.GoodOnDark));
    }

    /// <summary>
    /// Sets up the part beside a list of units or ships to order: the selected one on a stage, with its most important facts
    /// below.
    /// </summary>
    internal static qz_infoSetter Put(Box stage, Column facts, bool atSea)
    {
        var setter = stage.Object.Add<qz_infoSetter>();
        stage.Surface(atSea ? ArmySurfaces.Harbour() : ArmySurfaces.Beach(), "Ground");
        var size = atSea ? 390 : 300;
        setter.figures = [stage.Picture("star", size).AnchorAt(.5f, 0, size, size, 0, atSea ? 24 : 75)];
        var plate = stage.Plate("Name").AtBottom(12, 78, 12, 12);
        setter.title = plate.Text("", Theme.OnDark(Theme.Strong, Weight.Heavy), Align.Center).AtTop(6, 36, 15, 15);
        var line = plate.Row(12, along: Align.Center, name: "Line").AtBottom(6, 30, 15, 15);
        setter.level = line.Text("", Theme.OnDark(Theme.Body));
        setter.arrow = line.Picture("next", 27).Object;
        setter.nextLevel = line.Text("", Theme.OnDark(Theme.Body, Weight.Heavy).In(Theme.GoodOnDark));
        setter.infoParent = facts.Column(3, name: "Stats").Object;
        setter.maxRows = MaxBesideList;
        setter.description = facts.Text("", Theme.OnPaper(Theme.Body), Align.Center, Wrap.Words).Height(66);
        setter.sentence = setter.description.Object;
        if (!atSea)
            return setter;
        var skills = facts.Row(15, along: Align.Center, name: "Skills");
        setter.skillInfoList = [.. Enumerable.Range(0, SpecShip.maxSkillCount).Select(_ => qz_skillinfoObject.Put(skills, SkillSize))];
        return setter;
    }
}
