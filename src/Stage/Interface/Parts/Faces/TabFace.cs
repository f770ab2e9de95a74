namespace Foothold.Stage;

/// <summary>A tab that is taller and paper-coloured while it is selected.</summary>
public sealed class TabFace : Graphic
{
    const float UnselectedHeight = 63;
    const float SelectedHeight = 72;
    Recipe? recipe;

    protected override void OnCreated()
    {
        var tab = Object.Require<Toggle>();
        // An earlier listener may already have selected another one
        tab.Changed += _ => Show(tab.IsOn);
        Show(tab.IsOn);
    }

    protected internal override void Paint(Painter painter, SKRect area) => painter.Paint(recipe!, area);

    void Show(bool on)
    {
        recipe = Recipes.Tab(World.Interface.SideColours, on);
        var box = Object.Require<Box>();
        box.Size = box.Size with { Y = on ? SelectedHeight : UnselectedHeight };
        var label = Object.GetInChildren<Label>(alsoInactive: true).First();
        label.Style = on ? Theme.OnPaper(Theme.Body, Weight.Heavy) : Theme.OnDark(Theme.Body).In(Theme.Cream);
    }
}
