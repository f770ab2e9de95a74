namespace Foothold.Stage;

/// <summary>The background of a card that can be pressed, selected or unavailable.</summary>
public sealed class CardFace : Graphic
{
    Recipe? recipe;
    (State State, bool IsSelected, bool IsOff) shown;

    /// <summary>The control whose state it shows.</summary>
    public Control? Control { get; set; }

    public bool IsSelected { get; set; }

    /// <summary>Whether the card looks unavailable. It still reacts.</summary>
    public bool IsOff { get; set; }

    protected internal override void Paint(Painter painter, SKRect area)
    {
        var now = (State: Control?.State ?? State.Normal, IsSelected, IsOff);
        if (recipe is null || now != shown)
            recipe = Recipes.Card(now.State, IsSelected, IsOff);
        shown = now;
        painter.Paint(recipe, area);
    }
}
