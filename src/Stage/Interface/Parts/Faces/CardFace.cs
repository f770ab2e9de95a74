namespace Foothold.Stage;

/// <summary>The surface of a card that can be pressed, chosen or out of reach.</summary>
public sealed class CardFace : Graphic
{
    Recipe? recipe;
    (State State, bool IsSelected, bool IsOff) shown;

    /// <summary>Whose state it shows.</summary>
    public Control? Control { get; set; }

    public bool IsSelected { get; set; }

    /// <summary>It can't be had now, but answers all the same.</summary>
    public bool IsOff { get; set; }

    protected internal override void Paint(Painter painter, SKRect place)
    {
        var now = (State: Control?.State ?? State.Normal, IsSelected, IsOff);
        if (recipe is null || now != shown)
            recipe = Recipes.Card(now.State, IsSelected, IsOff);
        shown = now;
        painter.Paint(recipe, place);
    }
}
