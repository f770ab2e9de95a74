namespace Foothold.Client;

/// <summary>A small plate with a person's face and name, and below them everything that can be done about them.</summary>
public sealed class PersonMenu : Component
{
    const float Width = 348;
    const float LineHeight = 63;
    const float Edge = 12;
    const double GrowSeconds = 0.15;
    static readonly Vector3 closedScale = new(0.3f);

    Surface face = null!;

    /// <summary>A touch that began beside the menu.</summary>
    int? touchBeside;

    public Label Name { get; private set; } = null!;

    /// <param name="parent">Belongs to the menu alone, and is destroyed with it.</param>
    public static PersonMenu Put(Thing parent)
    {
        var plate = parent.Surface(Recipes.Plate(18, 1), "Menu").AnchorAt(0, 0, Width, 0);
        plate.AsColumn(6, new(12, 12, 12, 15));
        return plate.Object.Add<PersonMenu>(menu =>
        {
            var head = plate.Row(15, new(6, 3), name: "Who").Height(72);
            menu.face = head.Person(size: 60);
            head.Group("Gap").Sized(3, 10);
            menu.Name = head.Text("", Theme.OnDark(Theme.Body, Weight.Heavy)).Growing();
        });
    }

    /// <summary>
    /// Closes the menu after a press beside it, or when the wheel may scroll the person away. The press isn't kept from what it hits:
    /// on another person, it moves the menu there. Answering a question in front of the menu doesn't close it.
    /// </summary>
    protected override void OnFrame()
    {
        var place = World.Interface.OnScreen(Object);
        foreach (var touch in World.Input.Touches)
            if (touch.Phase == TouchPhase.Began && !place.Contains(touch.Position) && IsInFront(place))
                touchBeside = touch.Id;
            else if (touch.IsOver && touch.Id == touchBeside)
            {
                touchBeside = null;
                // The second click of the double click that opened the menu is cancelled
                if (touch.Phase == TouchPhase.Ended)
                    Object.Parent!.Destroy();
            }
        if (World.Input.Wheel != Vector2.Zero && IsInFront(place))
            Object.Parent!.Destroy();
    }

    bool IsInFront(Area place) => World.Interface.At(place.Middle)?.Object.GetInParents<PersonMenu>() == this;

    public SceneObject Line(string icon, string words, Action press)
    {
        var line = this.Put<CardFace>(words).Height(LineHeight);
        line.Control = line.Object.Add<Button>();
        line.Object.Require<Button>().Clicked += press;
        var row = line.Row(15).Fill(15, 0, 12, 0);
        row.Picture(icon, 42);
        row.Text(Lang.Get(words), Theme.OnPaper(Theme.Body, Weight.Bold)).Growing();
        return line.Object;
    }

    public void Show(int account, int level, string nick)
    {
        face.ShowPerson(account, level);
        Name.Text = Markup.Escape(nick);
    }

    /// <summary>
    /// Places the menu's lower start corner, or another pivot, at this point. All of the menu stays on the screen.
    /// </summary>
    public void Place(Vector2 at, Vector2 pivot = default)
    {
        World.Interface.Arrange();
        var box = Object.Require<Box>();
        var room = Object.Parent!.Require<Box>().Area;
        var corner = at - pivot * new Vector2(box.Area.Width, box.Area.Height);
        box.Position = new(
            Math.Clamp(corner.X, Edge, Math.Max(Edge, room.Width - box.Area.Width - Edge)),
            Math.Clamp(corner.Y, Edge, Math.Max(Edge, room.Height - box.Area.Height - Edge))
        );
        World.Tweens.Scale(Object).From(closedScale, GrowSeconds, Ease.OutBack);
        // A slow double click neither closes the menu again nor presses a line of it unseen
        World.Interface.TurnPage();
    }
}
