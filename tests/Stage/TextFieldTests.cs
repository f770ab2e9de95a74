/*
 * Plays keyboard and pointer input to a text field in a complete world, whose clock moves only
 * when a test moves it. The constructor puts one field of 400 by 66 on a canvas and focuses it; a
 * test then sends input through Type, Tap or the world's input itself, with a step of the world
 * after it, so that one input is handled before the next arrives. Results are read in two ways:
 * Seen draws the buffer with its caret and selection, and the list of heard events keeps changes
 * and endings in the order in which they came.
 */
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>
/// Keyboard input: each word is a key, 'letters' that arrive, (letters that are being composed), or @x for a tap at that
/// position. The result shows the caret as | and the selection in brackets.
/// </summary>
public sealed class TextFieldTests : IDisposable
{
    readonly ManualClock time = new(DateTimeOffset.UnixEpoch);
    readonly World world;
    readonly TextField entry;
    readonly List<string> heard = [];

    public TextFieldTests()
    {
        world = new(new Clock(time));
        var canvas = new SceneObject("canvas").Add<Canvas>().Object;
        entry = new SceneObject("field", canvas).Add<TextField>();
        entry.Object.Add<Box>().At(100, 100, 400, 66);
        entry.Changed += text => heard.Add($"changed {text}");
        entry.Ended += byEnter => heard.Add(byEnter ? "enter" : "left");
        entry.Focus();
        Wait();
    }

    public void Dispose() => world.Dispose();

    void Wait()
    {
        // The clock goes first, so that the world's step already finds the new time. Both must
        // move by the same second, or timers and steps would disagree.
        time.Advance(TimeSpan.FromSeconds(1));
        world.Advance(1);
    }

    void Type(string keys)
    {
        foreach (var word in keys.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // This is cut before the kind of the word is known, so even the name of a key needs at
            // least two characters. The underscore stands for a space because spaces separate the
            // words: '_c' types a space and a c.
            var letters = word[1..^1].Replace('_', ' ');
            if (word[0] == '\'')
            {
                // Finished letters take the place of those being composed. Without this, (한) '한'
                // would leave the composition open beside the typed syllable.
                world.Input.Composition = "";
                world.Input.Type(letters);
            }
            else if (word[0] == '(')
                world.Input.Composition = letters;
            else
                Press(word.Split('+'));
            Wait();
        }
    }

    /// <summary>
    /// The last part is the key and the parts before it are joined as flags, so Control+Shift+Z
    /// presses Z with both modifiers. A name that the enums don't know throws, which exposes a
    /// typing error in a case.
    /// </summary>
    void Press(string[] keys) =>
        world.Input.Press(Enum.Parse<Key>(keys[^1]), keys[..^1].Aggregate(Modifiers.None, (all, one) => all | Enum.Parse<Modifiers>(one)));

    /// <summary>
    /// The far end is inserted first, because an insertion at From would shift To. For Falk with
    /// From 0, To 2 and the caret at 2, "|]" goes in at 2, then "[" at 0, which gives [Fa|]lk.
    /// </summary>
    string Seen =>
        entry.Buffer is var now && now.From == now.To
            ? now.Text.Insert(now.Caret, "|")
            : now.Text.Insert(now.To, now.Caret == now.To ? "|]" : "]").Insert(now.From, now.Caret == now.From ? "[|" : "[");

    /// <summary>
    /// Left and Right move as seen on the screen: at the end of an Arabic word the caret is already
    /// leftmost, so Left does nothing and Right goes back one letter. Backspace removes a family
    /// picture whole, but only the last mark of a Thai letter. Undo goes by words: after 'a' 'b'
    /// '_c' 'd', one step takes back the space, c and d. While letters are being composed,
    /// Backspace and Left don't touch the finished 가.
    /// </summary>
    [Theory]
    [InlineData("'Falk' Left Left 'x'", "Fax|lk")]
    [InlineData("'Falk' Home Shift+Right Shift+Right", "[Fa|]lk")]
    [InlineData("'Falk' Home Shift+Right Shift+Right 'y'", "y|lk")]
    [InlineData("'Falk' Control+A Left", "|Falk")]
    [InlineData("'Falk' Home Delete End Backspace", "al|")]
    [InlineData("'Iron_Harbour' Control+Left", "Iron |Harbour")]
    [InlineData("'Iron_Harbour' Control+Backspace", "Iron |")]
    [InlineData("'ab' Control+A Control+X 'c' Control+V Control+V", "cabab|")]
    [InlineData("'ab' Control+A Control+C Control+V", "ab|")]
    [InlineData("'a' 'b' '_c' 'd' Control+Z", "ab|")]
    [InlineData("'ab' '_cd' Control+Z Control+Z Control+Z", "|")]
    [InlineData("'ab' Home Delete Control+Z Control+Shift+Z", "|b")]
    [InlineData("'a👨‍👩‍👧‍👦b' Left Backspace", "a|b")]
    [InlineData("'🇩🇪🇫🇷👍🏽' Left Left Shift+Left", "[|🇩🇪]🇫🇷👍🏽")]
    [InlineData("'ที่' Backspace", "ที|")]
    [InlineData("'سلام' Left", "سلام|")]
    [InlineData("'سلام' Right Shift+Right", "سل[|ا]م")]
    [InlineData("'가' (ㅎ) (한) Backspace Left", "가|")]
    [InlineData("'가' (ㅎ) (한) '한' Backspace", "가|")]
    public void Keys_become_text(string keys, string seen)
    {
        Type(keys);
        Assert.Equal(seen, Seen);
    }

    /// <summary>
    /// A limit of 0 means none. The limit counts what a reader sees as one character: two families
    /// and an a make 3, and a Thai mark that joins its letter adds nothing to a full field.
    /// Selected text makes room first, so of xyz only the x fits in place of the c. Digits of other
    /// scripts become plain ones.
    /// </summary>
    [Theory]
    [InlineData(true, 0, "'1a2٣-4.5'", "12345|")]
    [InlineData(false, 3, "'👨‍👩‍👧‍👦👨‍👩‍👧‍👦abc'", "👨‍👩‍👧‍👦👨‍👩‍👧‍👦a|")]
    [InlineData(false, 1, "'ที' '่' 'x'", "ที่|")]
    [InlineData(false, 4, "'abcd' Left Shift+Left 'xyz'", "abx|d")]
    [InlineData(false, 0, "'a\nb\tc\u0007'", "a b c|")]
    public void A_field_accepts_only_allowed_characters_up_to_its_limit(bool onlyDigits, int limit, string keys, string seen)
    {
        entry.OnlyDigits = onlyDigits;
        entry.Limit = limit;
        Type(keys);
        Assert.Equal(seen, Seen);
    }

    [Fact]
    public void Listeners_learn_of_every_change_and_of_the_end()
    {
        // Enter ends the input, so the letters after it reach nobody and cause no event.
        Type("'ab' Left Backspace Enter 'lost'");
        entry.Focus();
        Type("Control+A Control+A (한)");
        // Losing the focus finishes the open composition, so the change to 한 is heard before the
        // end.
        world.Interface.Focus = null;
        Wait();
        Assert.Equal("changed ab, changed b, enter, changed 한, left", string.Join(", ", heard));
        Assert.Null(world.Input.TextPlace);
    }

    [Fact]
    public void A_destroyed_field_releases_the_keyboard()
    {
        Type("'ab' (한)");
        // Unlike a lost focus, destruction drops the open composition: neither a change nor an end
        // is heard.
        entry.Object.Destroy();
        Wait();
        Assert.Equal((null, "", null), (world.Interface.Focus, world.Input.Composition, world.Input.TextPlace));
        Assert.Equal("changed ab", string.Join(", ", heard));
    }

    [Fact]
    public void Tab_leads_through_the_fields_of_a_window()
    {
        // With a single field, Tab comes back to it and leaves the text unselected, so y is added
        // to x.
        Type("'x' Tab 'y'");
        Assert.Equal("xy", entry.Text);
        var next = new SceneObject("next", entry.Object.Parent).Add<TextField>();
        next.Text = "old";
        // Arriving from another field selects the whole text: 'new' replaces old, and 'b' replaces
        // xy. The last two Tabs go once around, and End gives up the selection so that c is added.
        Type("Tab 'new' Shift+Tab 'b' Tab Tab End 'c'");
        Assert.Equal(("bc", "new"), (entry.Text, next.Text));
    }

    [Fact]
    public void The_typing_goes_on_after_clicks_beside_the_field_and_behind_a_window()
    {
        Type("'a'");
        Tap(new(10, 10));
        Type("'b'");
        // The window takes the keyboard, which the field reports as left. Once the window is gone,
        // typing continues in the field without a new tap.
        var question = new SceneObject("question").Add<Canvas>().Window(Window.Small, "Sure?", () => { });
        Wait();
        Type("'lost' Enter");
        question.Object.Parent!.Destroy();
        Wait();
        Type("'c'");
        Assert.Equal(("abc", "changed a, changed ab, left, changed abc"), (entry.Text, string.Join(", ", heard)));
    }

    [Theory]
    [InlineData("Falk", false)]
    [InlineData("Falk", true)]
    [InlineData("نادر", false)]
    [InlineData("نادر", true)]
    public void A_tap_on_the_empty_part_continues_the_text(string text, bool mirrored)
    {
        world.Language = Language.Of(mirrored ? "fa" : "en");
        entry.Text = text;
        var place = world.Interface.OnScreen(entry.Object, new(0, 0, 400, 66));
        Type("Home");
        // The tap lands 40 from the edge where lines end in this language, beyond the text. The
        // caret must go behind the last letter even if the text runs against the direction of the
        // layout.
        Tap(new(mirrored ? place.X + 40 : place.Right - 40, place.Middle.Y));
        Assert.Equal(text + "|", Seen);
    }

    void Tap(Vector2 at)
    {
        world.Input.Touch(Input.Mouse, TouchPhase.Began, at);
        // Press and release need a step each, so that the world sees the finger down before it is
        // up.
        Wait();
        world.Input.Touch(Input.Mouse, TouchPhase.Ended, at);
        Wait();
    }

    [Fact]
    public void A_read_only_field_can_be_copied_but_not_changed()
    {
        entry.Text = "CODE 7";
        entry.ReadOnly = true;
        Type("'x' Backspace Control+A Control+C Control+V");
        Assert.Equal(("CODE 7", "CODE 7"), (entry.Text, world.Device.Clipboard));
    }

    [Theory]
    [InlineData("Falk 7", false)]
    [InlineData("Falk 7", true)]
    [InlineData("نادر", true)]
    [InlineData("A long story of tanks, ships and planes that the entry is much too narrow for", false)]
    [InlineData("A long story of tanks, ships and planes that the entry is much too narrow for", true)]
    public void A_tap_places_the_caret_under_the_finger(string text, bool mirrored)
    {
        world.Language = Language.Of(mirrored ? "fa" : "en");
        entry.Text = text;
        // Moves the caret away from the end, so that a tap which merely goes to the end would
        // fail. The long text also has to be scrolled for its caret to lie within the field.
        Type("Left Left");
        var seen = Seen;
        var caret = world.Input.TextPlace!.Value;
        var place = world.Interface.OnScreen(entry.Object, new(0, 0, 400, 66));
        Assert.True(place.Contains(caret.Middle));
        world.Input.Touch(1, TouchPhase.Began, new(caret.Middle.X, place.Y + 10));
        // Moves the caret while the finger is still down, so that the second press below has to
        // bring it back.
        Type("Left Left Left");
        world.Input.Touch(1, TouchPhase.Ended, caret.Middle);
        Wait();
        world.Input.Touch(1, TouchPhase.Began, caret.Middle);
        Wait();
        Assert.Equal(seen, Seen);
        // Collects over both ends of the field, so it's enough if dragging to one of them selects
        // something.
        var selected = "";
        foreach (var x in (float[])[place.X + 20, place.Right - 20])
        {
            world.Input.Touch(1, TouchPhase.Moved, new(x, caret.Middle.Y));
            Wait();
            selected += entry.Buffer.Selected;
        }
        Assert.NotEqual("", selected);
        world.Input.Touch(1, TouchPhase.Ended, caret.Middle);
        world.Input.Touch(2, TouchPhase.Began, new(place.X - 50, place.Y));
        Wait();
        Assert.False(entry.IsFocused);
    }
}
