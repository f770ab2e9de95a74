namespace Foothold.Stage;

/// <summary>
/// The building blocks of screens. Each call adds a new part under an object, or under a component's object, and returns it so
/// that it can be placed and stored.
/// </summary>
public static partial class Parts
{
    extension(Thing parent)
    {
        public SceneObject Holder => parent as SceneObject ?? ((Component)parent).Object;

        /// <summary>A child with a box and one component.</summary>
        public T Put<T>(string? name = null, Action<T>? set = null)
            where T : Component, new()
        {
            var one = new SceneObject(name ?? typeof(T).Name, parent.Holder);
            one.Add<Box>().Fill();
            return one.Add(set);
        }

        /// <summary>A container for other parts.</summary>
        public Box Group(string name = "Group") => new SceneObject(name, parent.Holder).Add<Box>().Fill();

        public Label Text(string words, TextStyle style, Align align = Align.Start, Wrap wrap = Wrap.Never) =>
            parent
                .Put<Label>(
                    "Text",
                    label =>
                    {
                        label.Text = words;
                        label.Style = style;
                        label.Align = align;
                        label.Wrap = wrap;
                        label.StopsTouches = false;
                    }
                )
                .Fitting();

        public Image Picture(string name, float size = 48) =>
            parent
                .Put<Image>(
                    name,
                    image =>
                    {
                        image.Picture = name;
                        image.StopsTouches = false;
                    }
                )
                .Sized(size, size);

        public Surface Surface(Recipe recipe, string name = "Surface") => parent.Put<Surface>(name, surface => surface.Recipe = recipe);

        /// <summary>A plain colour: a line, or a shade over what is behind.</summary>
        public Tint Tint(SKColor colour, float radius = 0) =>
            parent.Put<Tint>(set: tint =>
            {
                tint.Colour = colour;
                tint.Radius = radius;
            });

        /// <summary>Children side by side.</summary>
        public Row Row(float spacing = Theme.Gap, Edges padding = default, Align along = Align.Start, string name = "Row") =>
            parent
                .Put<Row>(
                    name,
                    row =>
                    {
                        row.Spacing = spacing;
                        row.Padding = padding;
                        row.Along = along;
                    }
                )
                .Fitting();

        /// <summary>Children one below the other.</summary>
        public Column Column(float spacing = Theme.Gap, Edges padding = default, Align along = Align.Start, string name = "Column") =>
            parent
                .Put<Column>(
                    name,
                    column =>
                    {
                        column.Spacing = spacing;
                        column.Padding = padding;
                        column.Along = along;
                    }
                )
                .Fitting();

        public Grid Grid(float width, float height, float spacing = Theme.Gap, int columns = 0, string name = "Grid") =>
            parent
                .Put<Grid>(
                    name,
                    grid =>
                    {
                        grid.Cell = new(width, height);
                        grid.Spacing = new(spacing);
                        grid.Columns = columns;
                    }
                )
                .Fitting();

        /// <summary>A scrolling view of something larger. Add its content to Content.</summary>
        public ScrollView Scroll(bool vertical = true, string name = "Scroll")
        {
            var view = parent.Group(name).Object;
            view.Group("Content");
            return view.Add<ScrollView>(scroll =>
            {
                scroll.Vertical = vertical;
                scroll.Horizontal = !vertical;
            });
        }

        /// <summary>A list in a scroll view that only creates the visible rows. It has none until its Count is set.</summary>
        public RowList List(
            Template row,
            Action<SceneObject, int> show,
            float height,
            int lanes = 1,
            float spacing = Theme.Gap,
            Edges padding = default
        )
        {
            var view = parent.Scroll(name: "List");
            return view.Object[0]
                .Add<RowList>(list =>
                {
                    list.Template = row;
                    list.Show = show;
                    list.Cell = new(0, height);
                    list.Lanes = lanes;
                    list.Spacing = new(spacing);
                    list.Padding = padding;
                });
        }
    }
}
