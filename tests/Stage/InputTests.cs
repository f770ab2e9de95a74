using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed class InputTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The input before each frame, and what the game sees in that frame. Each word is a phase and the number of a finger: b(egan),
    /// m(oved), e(nded), c(ancelled) or s(tationary). In the input, a finger only gets to another place with f(ar). After "lost", the
    /// window receives no more events of any finger.
    /// </summary>
    [Theory]
    [InlineData("b1 e1 | |", "b1 | e1 |")] // down and up between two frames
    [InlineData("b1 m1 e1 | | |", "b1 | e1 | |")]
    [InlineData("b1 e1 b1 e1 | | | |", "b1 | e1 | b1 | e1 |")] // two quick taps stay two
    [InlineData("b1 f1 e1 | | |", "b1 | m1 | e1 |")] // a flick is no tap
    [InlineData("b1 | f1 e1 b1 f1 e1 | | | | |", "b1 | m1 | e1 | b1 | m1 | e1 |")] // two flicks stay two
    [InlineData("b1 b2 | m2 | e1 m2 | e2 |", "b1 b2 | s1 m2 | e1 m2 | e2 |")] // two fingers
    [InlineData("b1 b2 | lost | |", "b1 b2 | c1 c2 | |")]
    [InlineData("b1 lost | | |", "b1 | c1 | |")] // lost before the game saw the finger
    [InlineData("b1 | lost e1 | m1 |", "b1 | c1 | |")] // late events from a lost finger
    [InlineData("m1 | e1 |", "| |")] // a mouse that moves without its button
    public void Each_finger_has_one_phase_per_frame(string given, string expected)
    {
        var seen = new List<string>();
        var place = Vector2.One;
        foreach (var frame in given.Split('|')[..^1])
        {
            foreach (var word in frame.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                if (word == "lost")
                    world.Input.ReleaseAll();
                else
                    world.Input.Touch(
                        word[1] - '0',
                        word[0] switch
                        {
                            'b' => TouchPhase.Began,
                            'm' or 'f' => TouchPhase.Moved,
                            'c' => TouchPhase.Cancelled,
                            _ => TouchPhase.Ended,
                        },
                        place += word[0] == 'f' ? Vector2.One : Vector2.Zero
                    );
            world.Advance(0.02);
            seen.Add(string.Join(' ', world.Input.Touches.Select(touch => $"{char.ToLowerInvariant($"{touch.Phase}"[0])}{touch.Id}")));
        }
        Assert.Equal(expected.Split('|', StringSplitOptions.TrimEntries)[..^1], seen);
    }

    [Fact]
    public void A_held_key_counts_as_pressed_only_once()
    {
        world.Input.Press(Key.Escape);
        world.Advance(0.02);
        Assert.True(world.Input.Pressed(Key.Escape));
        world.Input.Press(Key.Escape, repeats: true);
        world.Advance(0.02);
        Assert.False(world.Input.Pressed(Key.Escape));
        Assert.Single(world.Input.Keys);
    }
}
