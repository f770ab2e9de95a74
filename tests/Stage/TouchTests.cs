/*
 * Checks which element receives a finger, the mouse, the wheel or Enter, and when a quick
 * repetition is ignored. The constructor builds the screen, Add makes buttons write to the shared
 * notes, and a case plays its input and compares the notes with the expected words in their order.
 * Time moves only through Wait, so the pauses in a case are exact. Drag measures from the top of a
 * screen 1080 high, while direct calls to the input measure from the bottom: "150,150" and (150,
 * 930) are the same place on A.
 */
using System.Globalization;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>
/// Fingers on a small screen with a button A, a list of buttons B0 to B9, a disabled button C, and sometimes a window over all of
/// them. Each case moves a finger, and expects a list of what happened.
/// </summary>
public sealed class TouchTests : IDisposable
{
    readonly ManualClock time = new(DateTimeOffset.UnixEpoch);
    readonly World world;
    readonly SceneObject screen;
    readonly ScrollView list;
    /// <summary>
    /// The buttons, the cases and the components of a test all add to this one list, so it also
    /// proves the order between them.
    /// </summary>
    readonly List<string> notes = [];

    public TouchTests()
    {
        world = new(new Clock(time));
        screen = new SceneObject("canvas").Add<Canvas>().Object;
        Add("A", screen).At(100, 100, 200, 100);
        list = screen.Scroll().At(400, 100, 200, 300);
        list.Content.Object.Add<Column>();
        // Ten rows of 100 in a list 300 high: B0 to B2 can be seen at the start, and 700 remain to
        // scroll.
        for (var i = 0; i < 10; i++)
            Add($"B{i}", list.Content.Object).Height(100);
        Add("C", screen).At(100, 300, 200, 100).Interactable = false;
        Wait();
    }

    public void Dispose() => world.Dispose();

    Button Add(string name, SceneObject parent)
    {
        var button = parent.Put<Button>(name);
        button.Object.Add<Tint>();
        button.Clicked += () => notes.Add(name);
        button.Entered += () => notes.Add($"over {name}");
        button.Left += () => notes.Add($"off {name}");
        // A alone reports a long press, so a case that holds a finger elsewhere gets no extra
        // note.
        if (name == "A")
            button.Held += () => notes.Add("held A");
        return button;
    }

    void Wait(double seconds = 0.1)
    {
        // The clock goes before the world, so that the step finds the new time. A step of 0.1
        // seconds is short enough for two gestures in a row to count as quick.
        time.Advance(TimeSpan.FromSeconds(seconds));
        world.Advance(seconds);
    }

    /// <summary>Moves a finger from place to place. They are measured from the upper left corner.</summary>
    void Drag(string way)
    {
        // The y is turned around here, because the input counts from the bottom. The culture is
        // fixed, as a comma could otherwise be a decimal sign and a point wouldn't be read.
        var places = way.Split(' ')
            .Select(at => at.Split(',').Select(n => float.Parse(n, CultureInfo.InvariantCulture)).ToArray())
            .Select(at => new Vector2(at[0], 1080 - at[1]))
            .ToArray();
        // A gesture takes one step per place and one after the release. A tap thus lasts 0.2
        // seconds: the release comes 0.1 after the press, and a gesture that follows at once
        // begins 0.1 after the release.
        world.Input.Touch(1, TouchPhase.Began, places[0]);
        Wait();
        foreach (var place in places[1..])
        {
            world.Input.Touch(1, TouchPhase.Moved, place);
            Wait();
        }
        world.Input.Touch(1, TouchPhase.Ended, places[^1]);
        Wait();
    }

    /// <summary>
    /// The window is added last and so lies in front. Its dimmed background fills the screen and
    /// catches what misses the button.
    /// </summary>
    void Cover()
    {
        var window = screen.Group("Window");
        window.Dim();
        Add("OK", window.Object).At(800, 500, 200, 100);
    }

    /// <summary>
    /// The cases are static and shared, so they get the test object as a parameter. xUnit makes a
    /// new one for each case, which gives it a fresh world and empty notes. The list moves only up
    /// and down, hence a finger that goes 100 sideways still taps B1, while one that goes 100
    /// upwards doesn't.
    /// </summary>
    public static TheoryData<string, Action<TouchTests>, string> Gestures =>
        new()
        {
            { "a tap", t => t.Drag("150,150"), "A" },
            { "a tap that trembles", t => t.Drag("150,150 160,155"), "A" },
            { "off the button", t => t.Drag("150,150 350,150"), "" },
            { "off and back again", t => t.Drag("150,150 350,150 200,150"), "A" },
            { "past the button", t => t.Drag("350,150 150,150"), "" },
            { "a button that is off", t => t.Drag("150,350"), "" },
            { "a tap in the list", t => t.Drag("450,250"), "B1" },
            { "a drag in the list is no tap", t => t.Drag("450,250 450,180 450,150"), "" },
            { "a drag across the list is a tap", t => t.Drag("450,250 550,250"), "B1" },
            { "the part of the list that isn't seen", t => t.Drag("450,450"), "" },
            {
                "on a plate of buttons, a miss goes to the nearest, and a press in an empty place to none",
                t =>
                {
                    var plate = t.screen.Surface(Recipes.Flat(Theme.Slate, 0), "Plate").At(800, 500, 400, 100);
                    plate.Object.Add<Tray>();
                    t.Add("left", plate.Object).At(10, 10, 80, 80);
                    t.Add("right", plate.Object).At(100, 10, 80, 80);
                    // The buttons cover 810 to 890 and 900 to 980. 893 is 3 from the left one and
                    // 7 from the right one, 897 is the reverse, and 984,595 misses a corner by 4
                    // and 5. 1150 is 170 away, too far for any button.
                    foreach (var place in new[] { "893,550", "897,550", "984,595", "1150,550" })
                    {
                        t.Drag(place);
                        // Without this pause, the next press would be so close in time and place
                        // that it could pass for a double click.
                        t.Wait(1);
                    }
                },
                "left right right"
            },
            {
                "behind a window",
                t =>
                {
                    t.Cover();
                    t.Drag("150,150");
                },
                ""
            },
            {
                "on the window",
                t =>
                {
                    t.Cover();
                    t.Drag("850,550");
                },
                "OK"
            },
            {
                "through a layer that can't be touched",
                t =>
                {
                    t.Cover();
                    // The layer applies to the whole window, its background included, so the tap
                    // falls through to A.
                    t.screen.Child("Window")!.Add<Layer>().Touchable = false;
                    t.Drag("150,150");
                },
                "A"
            },
            {
                "a canvas in front",
                t =>
                {
                    new SceneObject("front").Add<Canvas>(canvas => canvas.Order = 1).Dim();
                    t.Drag("150,150");
                },
                ""
            },
            {
                "in a mirror",
                t =>
                {
                    t.Mirror();
                    // Nothing is here any more: on a screen 1920 wide, A has moved to 1920 - 150 =
                    // 1770 and the list to 1920 - 450 = 1470.
                    t.Drag("150,150");
                    t.Drag("1770,150");
                    t.Drag("1470,250");
                },
                "A B1"
            },
            {
                "turned and twice as large",
                t =>
                {
                    // A grows around its middle at 200,150 and now covers 0 to 400 by 50 to 250,
                    // so both taps near its corners hit.
                    t.screen.Child("A")!.LocalScale = new(2);
                    t.Drag("20,70");
                    t.Drag("390,230");
                    // After a quarter turn, A covers 100 to 300 by -50 to 350. 250,280 is now
                    // inside and 20,70 outside, so three of the four taps count.
                    t.screen.Child("A")!.LocalAngles = new(0, 0, 90);
                    t.Drag("250,280");
                    t.Drag("20,70");
                },
                "A A A"
            },
            {
                "game time stands still",
                t =>
                {
                    // Touches have to work in a paused game, so they mustn't depend on the scaled
                    // time.
                    t.world.Clock.Scale = 0;
                    t.Drag("150,150");
                },
                "A"
            },
            {
                "a long press is no tap",
                t =>
                {
                    t.world.Input.Touch(1, TouchPhase.Began, new(150, 930));
                    // Holds the finger for 0.9 seconds. The long press is reported while it is
                    // still down, and the release at the end of Drag mustn't add a click.
                    for (var i = 0; i < 9; i++)
                        t.Wait();
                    t.Drag("150,150");
                },
                "held A"
            },
            {
                "the mouse comes and goes",
                t =>
                {
                    t.world.Input.Hover = new(150, 930);
                    t.Wait();
                    t.world.Input.Hover = new(450, 830);
                    t.Wait();
                    t.world.Input.Hover = null;
                    t.Wait();
                },
                "over A off A over B1 off B1"
            },
            {
                "a finger after the mouse, and the wheel after the finger",
                t =>
                {
                    t.world.Input.Hover = new(150, 930);
                    t.Wait();
                    // A finger anywhere ends the hovering, so A is left although the mouse hasn't
                    // moved.
                    t.world.Input.Touch(Input.Mouse + 1, TouchPhase.Began, new(800, 100));
                    t.world.Input.Touch(Input.Mouse + 1, TouchPhase.Ended, new(800, 100));
                    t.Wait();
                    t.Wait();
                    // The wheel shows that the mouse is in use again. Its last position still
                    // counts, so A is entered without a new one.
                    t.world.Input.TurnWheel(new(0, -1));
                    t.Wait();
                },
                "over A off A over A"
            },
            {
                "a window that opens under a resting mouse",
                t =>
                {
                    // This is where the OK button will appear.
                    t.world.Input.Hover = new(850, 530);
                    t.Wait();
                    t.Cover();
                    t.Wait();
                    t.notes.Add("later");
                    // A single unit of movement is enough. Until then the new button isn't
                    // entered, which the word "later" in the notes proves.
                    t.world.Input.Hover = new(851, 530);
                    t.Wait();
                },
                "later over OK"
            },
            {
                "where a row has nothing to show",
                t =>
                {
                    // A strip of no width lies across the middle of A, and the tap goes exactly
                    // there. It must not catch what it doesn't show.
                    t.screen.Tint(SkiaSharp.SKColors.White).At(200, 100, 0, 100).Object.Add<Row>();
                    t.Wait();
                    t.Drag("200,150");
                },
                "A"
            },
            {
                "off a sign in the world and back again",
                t =>
                {
                    t.screen.Child("A")!.Add<Marker>().Offset = new(0, 0, 0);
                    t.Wait();
                    // The marker decides where A is drawn, so its place has to be asked for, after
                    // a step that lets it move. The answer counts from the bottom, and Drag turns
                    // y around again, hence the 1080 - y.
                    var sign = t.world.Interface.OnScreen(t.screen.Child("A")!).Middle;
                    t.Drag($"{sign.X},{1080 - sign.Y}");
                    // Goes 50 to the side and back. The tap and this gesture together may give
                    // only one click.
                    t.Drag($"{sign.X},{1080 - sign.Y} {sign.X + 50},{1080 - sign.Y} {sign.X},{1080 - sign.Y}");
                },
                "A"
            },
            {
                "a window that closes under the finger",
                t =>
                {
                    // The screen vanishes during the press, so the release finds no button. There
                    // must be no click, and the button mustn't still look pressed when the screen
                    // returns.
                    t.screen.Child("A")!.Require<Button>().Pressed += () => t.screen.Active = false;
                    t.Drag("150,150");
                    t.screen.Active = true;
                    t.notes.Add(t.screen.Child("A")!.Require<Button>().State.ToString());
                },
                "Normal"
            },
            {
                "a button that is switched off under the finger",
                t =>
                {
                    var a = t.screen.Child("A")!.Require<Button>();
                    // The button is disabled between press and release, which cancels the click.
                    // Enabled again, it has to start from its normal state.
                    a.Pressed += () => a.Interactable = false;
                    t.Drag("150,150");
                    a.Interactable = true;
                    t.notes.Add(a.State.ToString());
                },
                "Normal"
            },
            {
                "a failing button",
                t =>
                {
                    // The exception must stop neither the click of A itself nor the next gesture
                    // on another button.
                    t.screen.Child("A")!.Require<Button>().Pressed += () => throw new InvalidOperationException("on purpose");
                    t.Drag("150,150");
                    t.Drag("450,250");
                },
                "A B1"
            },
            {
                "a button that goes away under the finger",
                t =>
                {
                    // The button is destroyed while its own press is being handled. The finger
                    // must not stay bound to it, or the tap on B1 would be lost.
                    t.screen.Child("A")!.Require<Button>().Pressed += () => t.screen.Child("A")!.Destroy();
                    t.Drag("150,150");
                    t.Drag("450,250");
                },
                "B1"
            },
        };

    /// <summary>Double clicks and other quick input. In some cases, a button E is behind the OK button of a window.</summary>
    public static TheoryData<string, Action<TouchTests>, string> QuickInput =>
        new()
        {
            {
                "a double click doesn't reach what is behind a window",
                t =>
                {
                    t.CloseWithOk();
                    t.Drag("850,550");
                    // Begins 0.1 seconds after the first release and only 5 units away, so it is
                    // the second half of a double click and doesn't reach E, which the closed
                    // window has uncovered.
                    t.Drag("855,545");
                    t.Wait(0.3);
                    t.Drag("850,550");
                },
                "OK E"
            },
            {
                "a slow click and a quick one",
                t =>
                {
                    t.CloseWithOk();
                    // Four places make the press last 0.4 seconds. The next one comes 0.5 after
                    // the first press but only 0.1 after the release, and it is still ignored: the
                    // pause counts from the release.
                    t.Drag("850,550 850,551 850,552 850,553");
                    t.Drag("850,550");
                },
                "OK"
            },
            {
                "two quick clicks at different places",
                t =>
                {
                    t.CloseWithOk();
                    t.Drag("850,550");
                    // Just as quick as a double click, but far from the first place, so it counts.
                    t.Drag("150,150");
                },
                "OK A"
            },
            {
                "a drag is no click",
                t =>
                {
                    t.CloseWithOk();
                    // Ends outside the OK button and therefore isn't a click. The quick press that
                    // follows at the place where it began is then not a second click, and E
                    // receives it.
                    t.Drag("850,550 700,450 850,550 700,450");
                    t.screen.Child("Window")!.Destroy();
                    t.Drag("850,550");
                },
                "E"
            },
            {
                "a button takes a double click for one",
                t =>
                {
                    t.Drag("150,150");
                    t.Drag("150,150");
                    // With the 0.1 after the release, the pause is 0.4 seconds, which is enough
                    // for a second click on the same button.
                    t.Wait(0.3);
                    t.Drag("150,150");
                },
                "A A"
            },
            {
                "clicks where a button that needs aim has appeared, until the player has seen it",
                t =>
                {
                    t.world.Input.Hover = new(850, 530);
                    t.Wait();
                    t.CloseWithOk();
                    t.screen.Child("E")!.Require<Button>().NeedsAim = true;
                    t.Drag("850,550");
                    // Even two seconds after E was uncovered, the next click doesn't count yet.
                    // The word "seen:" in the notes separates this ignored click from the one that
                    // is accepted.
                    t.Wait(2);
                    t.Drag("850,550");
                    t.notes.Add("seen:");
                    t.Wait(2);
                    t.Drag("850,550");
                },
                "OK seen: E"
            },
            {
                "a click just beside a button that needs aim, and one on it",
                t =>
                {
                    t.CloseWithOk();
                    t.screen.Child("Window")!.Destroy();
                    t.screen.Child("E")!.Require<Button>().NeedsAim = true;
                    // E begins at 800. This is 5 beside it, and a button that needs aim mustn't
                    // take such a miss, unlike the buttons on a plate. At 805, both the hovering
                    // and the click count.
                    t.world.Input.Hover = new(795, 530);
                    t.Drag("795,550");
                    t.Wait(0.5);
                    t.world.Input.Hover = new(805, 530);
                    t.Wait();
                    t.Drag("805,550");
                },
                "over E E"
            },
            {
                "slow double clicks that open a question about a price and close it, each followed by a third click",
                t =>
                {
                    // The price fills the screen, so the same place hits it before and after the
                    // question, and the button of the question in between.
                    t.Add("price", t.screen).Fill().Clicked += () => t.Question("buy");
                    t.Drag("700,430");
                    // The next press comes 0.5 seconds after the release. That would do for a
                    // button that stays, but here the click has changed what lies under the
                    // finger, so the second one is ignored.
                    t.Wait(0.4);
                    t.Drag("700,430");
                    t.notes.Add("read:");
                    t.Wait(0.4);
                    t.Drag("700,430");
                    // The same holds on the way back: the click that follows the closing is
                    // ignored, and only the one after it reaches the price again.
                    t.Wait(0.4);
                    t.Drag("700,430");
                    t.notes.Add("seen:");
                    t.Wait(0.4);
                    t.Drag("700,430");
                },
                "price read: buy seen: price"
            },
            {
                "a slow double click that closes something without a window, followed by a third click",
                t =>
                {
                    var reward = new SceneObject("reward").Add<Canvas>().Object;
                    // The whole background is the button. It isn't made by Add and so leaves no
                    // note, which is why the expected words begin with "seen:".
                    reward.Dim().Object.Add<Button>().Clicked += reward.Destroy;
                    t.Drag("150,150");
                    t.Wait(0.4);
                    t.Drag("150,150");
                    t.notes.Add("seen:");
                    t.Wait(0.4);
                    t.Drag("150,150");
                },
                "seen: A"
            },
            {
                "a number that is changed step by step counts each click",
                t =>
                {
                    // Turns off the protection against double clicks: three taps with 0.1 seconds
                    // between release and press give three clicks.
                    t.screen.Child("A")!.Require<Button>().CountsQuickClicks = true;
                    t.Drag("150,150");
                    t.Drag("150,150");
                    t.Drag("150,150");
                },
                "A A A"
            },
            {
                "Enter twice",
                t =>
                {
                    t.Question("first");
                    t.Question("second");
                    // Enter goes to the question in front. That closes and uncovers the first one,
                    // which the second Enter, 0.1 seconds later, must not answer unseen.
                    t.Enter();
                    t.Enter();
                    t.Wait(0.3);
                    t.Enter();
                },
                "second first"
            },
            {
                "Enter on a reward, which covers a window and has none itself",
                t =>
                {
                    // The window opens first and the reward after it, so the reward is in front,
                    // and Enter must find its button although no window surrounds it.
                    t.Question("window");
                    var reward = new SceneObject("reward").Add<Canvas>().Object;
                    reward.Dim();
                    reward.Button("OK", Theme.Amber, () => t.notes.Add("reward")).At(60, 60, 300, 90);
                    t.Enter();
                },
                "reward"
            },
            {
                "Enter twice in a text field that opens a question",
                t =>
                {
                    var entry = new SceneObject("entry", t.screen).Add<TextField>();
                    entry.Ended += _ => t.Question("question");
                    entry.Focus();
                    t.Wait();
                    t.Enter();
                    // The first Enter has ended the input and opened the question. This one
                    // follows too quickly to answer it, so "later" is noted first.
                    t.Enter();
                    t.notes.Add("later");
                    t.Wait(0.3);
                    t.Enter();
                },
                "later question"
            },
            {
                "Enter twice on the question of a text field that would ask it again",
                t =>
                {
                    var entry = new SceneObject("entry", t.screen).Add<TextField>();
                    entry.Ended += byEnter =>
                    {
                        // The question takes the focus from the field, which ends the input again,
                        // this time without Enter. Asking then too would open one question after
                        // another.
                        if (!byEnter)
                            return;
                        t.Question("question");
                        entry.Focus();
                    };
                    entry.Focus();
                    t.Wait();
                    t.Enter();
                    t.Wait(0.3);
                    t.Enter();
                    // The Enter before has answered and closed the question. This quick one
                    // mustn't reach the field behind it and ask again.
                    t.Enter();
                    t.notes.Add("later");
                    t.Wait(0.3);
                    // If this opens the question anew, nobody answers it, so it adds no note after
                    // "later".
                    t.Enter();
                },
                "question later"
            },
            {
                "the window loses the mouse",
                t =>
                {
                    t.world.Input.Touch(1, TouchPhase.Began, new(150, 930));
                    t.Wait();
                    // The finger is let go without a release on the button. Neither a click nor,
                    // after a minute, a long press may follow.
                    t.world.Input.ReleaseAll();
                    t.Wait(60);
                    t.Wait();
                },
                ""
            },
        };

    /// <summary>
    /// E is added before the window and at the place of its OK button, so that it lies exactly
    /// behind. The note of OK is registered before the closing, and is therefore written first.
    /// </summary>
    void CloseWithOk()
    {
        Add("E", screen).At(800, 500, 200, 100);
        Cover();
        var window = screen.Child("Window")!;
        window.Child("OK")!.Require<Button>().Clicked += window.Destroy;
    }

    /// <summary>
    /// Each question has a canvas of its own, so destroying it removes the background together with
    /// the window. The answer is noted first, then the canvas goes.
    /// </summary>
    void Question(string name)
    {
        var canvas = new SceneObject(name).Add<Canvas>().Object;
        canvas.Window(new(800, 600), name).Page.Button(name, Theme.Amber, () => notes.Add(name)).At(60, 60, 300, 90).Clicked +=
            canvas.Destroy;
    }

    /// <summary>
    /// The step lies between press and release, so the world sees the key go down. None follows the
    /// release: two calls in a row press the key 0.1 seconds apart.
    /// </summary>
    void Enter()
    {
        world.Input.Press(Key.Enter);
        Wait();
        world.Input.Release(Key.Enter);
    }

    void Mirror()
    {
        world.Language = Language.Of("ar");
        // The change of language needs a step before the elements lie in their mirrored places.
        Wait();
    }

    [Theory]
    [MemberData(nameof(Gestures))]
    [MemberData(nameof(QuickInput))]
    public void A_touch_reaches_the_element_in_front(string name, Action<TouchTests> play, string heard)
    {
        play(this);
        // The name stands on both sides only so that a failure tells which case it was.
        Assert.Equal($"{name}: {heard}", $"{name}: {string.Join(' ', notes)}");
    }

    [Fact]
    public void A_button_stays_pressed_while_its_own_action_runs()
    {
        var button = screen.Child("A")!.Require<Button>();
        button.BeginBusy(staysPressed: true);
        // Busy states are counted. This second one doesn't ask to stay pressed, but the first one
        // still holds, so the button keeps looking pressed until both have ended.
        button.BeginBusy();
        Drag("150,150");
        Assert.Empty(notes);
        button.EndBusy();
        Assert.Equal(State.Pressed, button.State);
        button.EndBusy();
        Assert.Equal(State.Normal, button.State);
        // Without the wish to stay pressed, a busy button looks disabled.
        button.BeginBusy();
        Assert.Equal(State.Disabled, button.State);
    }

    sealed class Filled : Component
    {
        /// <summary>
        /// The test puts its own list here before the component starts, so that the note lands
        /// among those of the buttons.
        /// </summary>
        public List<string> Notes { get; set; } = [];

        protected override void OnStarted() => Notes.Add($"filled, {Object.Require<Box>().Area.Width} wide");
    }

    [Fact]
    public void What_a_click_opens_knows_its_size_and_fills_itself_before_anybody_sees_it()
    {
        // At is called after the component has been created, yet the note must already show its
        // width of 300. The start therefore has to wait until the handler is done, but still come
        // within the steps of the same gesture.
        screen.Child("A")!.Require<Button>().Clicked += () => screen.Put<Filled>(set: one => one.Notes = notes).At(0, 0, 300, 200);
        Drag("150,150");
        Assert.Equal(["A", "filled, 300 wide"], notes);
    }

    [Fact]
    public void What_opens_by_itself_is_filled_before_anybody_sees_it_too()
    {
        // The delay of 0.05 is shorter than the step of 0.1, so the call and the start of what it
        // creates must both fit into a single step.
        list.CallAfter(0.05, () => screen.Put<Filled>(set: one => one.Notes = notes).At(0, 0, 300, 200));
        Wait();
        Assert.Equal(["filled, 300 wide"], notes);
    }

    [Fact]
    public void Something_that_explains_itself_under_the_mouse_leaves_presses_to_what_contains_it()
    {
        var picture = screen.Child("A")!.Put<Tint>("picture").Fill();
        // The picture covers A completely. Hovering enters both, the containing button first, but
        // the press passes through the picture to A.
        picture.Object.Add<Control>(control =>
        {
            control.OnlyExplains = true;
            control.Entered += () => notes.Add("explained");
        });
        Wait();
        world.Input.Hover = new(150, 930);
        Wait();
        Drag("150,150");
        Assert.Equal(["over A", "explained", "A"], notes);
    }

    /// <summary>Buttons and lists keep what has come down on them, and a finger that is left over from a pinch drags nothing.</summary>
    [Theory]
    [InlineData("Sign", Input.Mouse, true)]
    [InlineData("Sign", Input.Mouse + 1, false)]
    [InlineData("Plate", Input.Mouse, true)]
    [InlineData("Plate", Input.Mouse + 1, false)]
    [InlineData("B1", Input.Mouse, false)]
    [InlineData("C", Input.Mouse, false)]
    public void Only_the_mouse_can_drag_what_lies_behind_a_sign_or_a_plate(string from, int finger, bool expected)
    {
        screen.Tint(SkiaSharp.SKColors.White).Named("Plate").At(700, 100, 200, 100);
        Add("Sign", screen).At(0, 0, 60, 60).Object.Add<Marker>();
        Wait();
        // Some of the names are children of the screen and the rest are rows of the list, so the
        // second search is for B1.
        var at = world.Interface.OnScreen(screen.Child(from) ?? list.Content.Object.Child(from)!).Middle;
        world.Input.Touch(finger, TouchPhase.Began, at);
        Wait();
        // Both distances count from the first place, not from each other. Asking twice proves that
        // the answer doesn't change as the drag goes on. The finger stays down, because the test
        // needs no release.
        foreach (var way in (int[])[30, 40])
        {
            world.Input.Touch(finger, TouchPhase.Moved, at + new Vector2(0, way));
            Wait();
            Assert.Equal(expected, world.Interface.LetsThrough(world.Input.Touches[0]));
        }
    }

    [Fact]
    public void A_list_follows_the_finger_glides_on_and_springs_back()
    {
        Drag("450,350 450,300 450,250 450,200");
        // The finger has moved 150. The list may be farther already, as Drag lets one more step
        // pass after the release.
        var atRelease = list.Offset.Y;
        Assert.InRange(atRelease, 150, 400);
        for (var i = 0; i < 20; i++)
            Wait();
        Assert.InRange(list.Offset.Y, atRelease + 10, 700);
        // 1 is the top of the list and 0 its end, so 1.5 pulls it beyond the top by half of the
        // range: (1 - 1.5) * 700 = -350.
        list.Normalized = new(0, 1.5f);
        Assert.True(list.Offset.Y < -300);
        for (var i = 0; i < 60; i++)
            Wait();
        Assert.Equal(0, list.Offset.Y, 1.0);
        // The wheel turns what is under the mouse, so the mouse has to be over the list first. Two
        // notches of 160 each give 320, reached gradually over the steps that follow.
        world.Input.Hover = new(450, 900);
        world.Input.TurnWheel(new(0, -2));
        for (var i = 0; i < 30; i++)
            Wait();
        Assert.Equal(320, list.Offset.Y, 1.0);
    }

    [Fact]
    public void A_scroll_bar_takes_the_wheel_and_clicks_beside_its_thumb()
    {
        screen.ScrollBar(list).At(620, 100, 20, 300);
        world.Input.Hover = new(630, 900);
        Wait();
        world.Input.TurnWheel(new(0, -2));
        for (var i = 0; i < 30; i++)
            Wait();
        Assert.Equal(320, list.Offset.Y, 1.0);
        // The bar reaches from 100 to 400, so 399 is its lower end and shows the end of the list.
        // 250 is its middle and shows half of the range.
        Drag("630,399");
        Assert.Equal(list.Range.Y, list.Offset.Y, 1.0);
        Drag("630,250");
        Assert.Equal(list.Range.Y / 2, list.Offset.Y, 1.0);
    }

    [Fact]
    public void A_sideways_list_follows_both_wheels()
    {
        (list.Horizontal, list.Vertical) = (true, false);
        // The column would arrange the buttons and the fitting would size the content by them.
        // Both have to go before the width of 1000 can hold, which leaves 700 to scroll sideways.
        list.Content.Object.Get<Column>()!.Destroy();
        (list.Content.FitsWidth, list.Content.FitsHeight) = (false, false);
        list.Content.Size = new(1000, 300);
        world.Input.Hover = new(450, 900);
        // The offsets add up from call to call. One notch to the right moves 160, one notch down
        // on the ordinary wheel moves another 160, and two to the left lead back to 0.
        Turn(new(1, 0), 160);
        Turn(new(0, -1), 320);
        Turn(new(-2, 0), 0);

        void Turn(Vector2 notches, float offset)
        {
            world.Input.TurnWheel(notches);
            for (var i = 0; i < 30; i++)
                Wait();
            Assert.Equal(offset, list.Offset.X, 1.0);
        }
    }

    /// <summary>An automated player finds texts and positions, and can tell what a finger is able to reach.</summary>
    [Fact]
    public void Visible_elements_are_listed_with_their_place_and_state()
    {
        screen.Child("A")!.Text("Attack", Theme.OnPaper(Theme.Body)).Fill();
        // A snapshot: it must not contain the window that is added after it.
        var before = world.Interface.VisibleElements();
        Assert.True(before.Single(element => element.Object.Name == "A").Touchable);
        Wait();
        Cover();
        Wait();
        var now = world.Interface.VisibleElements();
        Assert.DoesNotContain(before, element => element.Object.Name == "OK");
        // The list begins with what is in front.
        Assert.Equal("OK", now[0].Object.Name);
        var attack = now.Single(element => element.Words == "Attack");
        var off = now.Single(element => element.Object.Name == "C");
        var hidden = now.Where(element => element.Object.Name == "B5");
        // Places count from the bottom: A begins at 100 from the top and is 100 high, so its lower
        // edge is at 1080 - 200 = 880. The text fills A and has the same place.
        Assert.Equal(new Area(100, 880, 200, 100), attack.Place);
        // Still visible through the dimmed background, but a finger there would meet the window.
        Assert.False(attack.Touchable);
        Assert.False(off.Enabled);
        // B5 begins 500 below the top of a list that shows 300, so it isn't listed at all.
        Assert.Empty(hidden);
        Assert.True(now[0].Touchable && now[0].Enabled);
    }
}
