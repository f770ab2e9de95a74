namespace Foothold.Stage;

/// <summary>A tab that is higher and paper-coloured while it is the chosen one.</summary>
public sealed class TabFace : Graphic
{
    const float Low = 63;
    const float High = 72;
    Recipe? recipe;

    protected override void OnCreated()
    {
        var tab = Object.Need<Toggle>();
        // Whoever hears of it first may have chosen another one already
        tab.Changed += _ => Show(tab.IsOn);
        Show(tab.IsOn);
    }

    protected internal override void Paint(Painter painter, SKRect place) => painter.Paint(recipe!, place);

    void Show(bool on)
    {
        recipe = Recipes.Tab(World.Interface.Coat, on);
        var box = Object.Need<Box>();
        box.Size = box.Size with { Y = on ? High : Low };
        var label = Object.GetInChildren<Label>(alsoInactive: true).First();
        label.Style = on ? Look.OnPaper(Look.Body, Weight.Heavy) : Look.OnDark(Look.Body).In(Look.Cream);
    }
}
