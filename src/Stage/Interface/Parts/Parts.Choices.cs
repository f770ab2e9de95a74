namespace Foothold.Stage;

/// <summary>Switches, sliders, scroll bars and text fields.</summary>
public static partial class Parts
{
    extension(Thing parent)
    {
        public Toggle Switch(bool on)
        {
            var toggle = parent.Put<Toggle>("Switch", toggle => toggle.IsOn = on).Sized(96, 48);
            toggle.Object.Add<SwitchFace>();
            return toggle;
        }

        /// <summary>A switch with words beside it. Pressing the words, or the gap before them, does the same.</summary>
        public Toggle Switch(string words, TextStyle style)
        {
            var row = parent.Row(15, name: "Choice");
            row.Object.Add<Tint>(room => room.Colour = SKColors.Transparent);
            var toggle = row.Switch(false);
            row.Text(words, style);
            row.Object.Add<Button>().Clicked += () => toggle.IsOn = !toggle.IsOn;
            return toggle;
        }

        public Slider Slider(float value)
        {
            var slider = parent
                .Put<Slider>(set: slider =>
                {
                    slider.Value = value;
                    slider.Grip = SliderFace.Knob;
                })
                .Sized(240, 54);
            slider.Object.Add<SliderFace>();
            return slider;
        }

        public TextField Entry(string placeholder, string? icon = null) =>
            parent
                .Put<TextField>(
                    "Entry",
                    entry =>
                    {
                        entry.Placeholder = placeholder;
                        entry.Icon = icon;
                    }
                )
                .Sized(320, 66);

        /// <summary>Tabs for the strip of a window; the selected one merges with the page below.</summary>
        public Tabs Tabs(Action<int>? chosen, float width, params (string Words, string Icon)[] names)
        {
            var row = parent
                .Put<Row>(
                    "Tabs",
                    row =>
                    {
                        row.Spacing = 6;
                        row.Across = Align.End;
                    }
                )
                .Fill(24);
            var tabs = row.Object.Add<Tabs>();
            foreach (var (words, icon) in names)
                tabs.Add(words, icon, width);
            tabs.SelectionChanged += chosen;
            return tabs;
        }

        /// <summary>Shows the position of a scroll view, and can be dragged.</summary>
        public ScrollBar ScrollBar(ScrollView view) => parent.Put<ScrollBar>(set: bar => bar.View = view);
    }
}
