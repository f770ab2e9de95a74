namespace Foothold.Stage;

/// <summary>What is switched, pushed, scrolled or typed into.</summary>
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

        /// <summary>Tabs for the strip of a window; the chosen one belongs to the page below.</summary>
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
            tabs.Chosen += chosen;
            return tabs;
        }

        /// <summary>Shows where a scroll view stands, and can be pulled.</summary>
        public ScrollBar ScrollBar(ScrollView view) => parent.Put<ScrollBar>(set: bar => bar.View = view);
    }
}
