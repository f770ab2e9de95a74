using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed class ControlTests : IDisposable
{
    readonly World world = new(new Clock(new ManualClock(DateTimeOffset.UnixEpoch)));
    readonly SceneObject canvas = new SceneObject("canvas").Add<Canvas>().Object;

    public void Dispose() => world.Dispose();

    void Touch(TouchPhase phase, float x, float y)
    {
        world.Input.Touch(1, phase, new(x, 1080 - y));
        world.Advance(0.02);
    }

    [Fact]
    public void Toggles_of_a_group_switch_each_other_off()
    {
        var group = new ToggleGroup();
        var toggles = "abc".ToDictionary(
            name => name,
            name => canvas.Put<Toggle>(name.ToString(), toggle => toggle.Group = group).At((name - 'a') * 100, 0, 90, 90)
        );
        foreach (var toggle in toggles.Values)
            toggle.Tint(SKColors.White);
        var seen = new List<string>();
        foreach (var tap in "abbca")
        {
            Touch(TouchPhase.Began, (tap - 'a') * 100 + 40, 40);
            Touch(TouchPhase.Ended, (tap - 'a') * 100 + 40, 40);
            seen.Add(toggles.Values.SingleOrDefault(toggle => toggle.IsOn)?.Object.Name ?? "-");
        }
        Assert.Equal("a b b c a", string.Join(' ', seen));
    }

    /// <summary>The buttons are positioned by a row, and an impatient player taps again before the first shake is over.</summary>
    [Fact]
    public void A_refused_button_shakes_and_returns_to_its_place()
    {
        var row = canvas.Row().At(0, 0, 300, 90);
        var button = row.Button("a", Theme.Steel).Sized(90, 90);
        row.Button("b", Theme.Steel).Sized(90, 90);
        world.Advance(0.02);
        var home = button.Object.Require<Box>().Area;
        var beside = row.Object[1].Require<Box>().Area;
        for (var tap = 0; tap < 3; tap++)
        {
            button.Refuse();
            world.Advance(0.03);
            Assert.InRange(MathF.Abs(button.Object.Require<Box>().Area.X - home.X), 0.5f, 7);
            Assert.Equal(beside, row.Object[1].Require<Box>().Area);
        }
        for (var i = 0; i < 20; i++)
            world.Advance(0.02);
        Assert.Equal(home, button.Object.Require<Box>().Area);
    }

    [Theory]
    [InlineData("en", 0.25f, 0.9f)]
    [InlineData("ar", 0.75f, 0.1f)]
    public void A_slider_follows_the_finger_from_the_first_touch(string language, float first, float last)
    {
        world.Language = Language.Of(language);
        var values = new List<float>();
        // The slider is in the middle of the screen, so that it stays there when a language mirrors the interface. Its knob can
        // travel 400 units
        canvas.Slider(0.5f).AnchorAt(0.5f, 1, 454, 54).Changed += values.Add;
        Touch(TouchPhase.Began, 860, 20);
        Touch(TouchPhase.Moved, 1120, 300);
        Touch(TouchPhase.Ended, 1120, 300);
        Assert.Equal([first, last], values.Select(value => MathF.Round(value, 3)));
    }
}
