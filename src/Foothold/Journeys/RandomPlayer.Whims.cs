using System.Numerics;
using Foothold.Client;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>What the random player does: mostly single presses, but also everything that happens to a player by mistake.</summary>
sealed partial class RandomPlayer
{
    /// <summary>The length of a long pause, in which short work can finish.</summary>
    const double LongPause = 6;

    /// <summary>The longest pause in a double click.</summary>
    const double DoubleClick = 0.25;

    /// <summary>How many seconds a window needs to open or close.</summary>
    const double WindowTime = 0.4;

    const int MaxMinimised = 120;
    const int MaxSkipped = 4 * 3600;

    static readonly Key[] keys = [Key.Left, Key.Up, Key.Digit1, Key.Digit0, Key.Space];

    void Act()
    {
        // Escape often asks whether to quit the game
        var isLeaving = TFGrid.instance.OrNull() is { appTerminationPop: true };
        switch (isLeaving ? 0 : whims.Next(50))
        {
            case 0:
                Press(Key.Escape);
                break;
            case 1:
                Press(keys[whims.Next(keys.Length)]);
                break;
            // Presses the main button of a window: that is where orders are given
            case < 9:
                Press(Key.Enter);
                break;
            case 9:
                Note("drags", () => play.Drag(Anywhere(), Anywhere()));
                break;
            case 10:
                Note("turns the wheel", () => play.Wheel(whims.Next(-3, 4)));
                break;
            case < 13:
                Note("presses the field", () => play.Tap(Anywhere()));
                break;
            case < 20:
                UseBuilding();
                break;
            case 20:
                Note("waits", () => play.Wait(LongPause));
                break;
            case 21:
                Note("minimises the window", () => play.Minimise(TimeSpan.FromSeconds(whims.Next(MaxMinimised))));
                break;
            case 22:
                LetTimePass();
                break;
            case 23:
                PressAnd("loses the mouse on", LoseMouse);
                break;
            case < 28:
                PressAnd("double-clicks", DoubleTap);
                break;
            case < 31:
                PressAnd("takes back", TapAndEscape);
                break;
            default:
                PressAnd("presses", play.Tap);
                break;
        }
        if (play.World.Input.TextPlace is not null)
            Note("writes", () => play.Type(whims.Next(2) == 0 ? "Harper" : "<b>7 ’ü"));
        play.Wait(MaxPause * whims.NextDouble());
    }

    /// <summary>Selects any kind of building, presses one of its buttons, and agrees to whatever that leads to.</summary>
    void UseBuilding()
    {
        var kinds = play
            .World.All<Building>()
            .Where(building => IsInReach(PlaceOf(building)))
            .GroupBy(building => building.specBldInfo?.name ?? "ship")
            .ToArray();
        if (kinds.Length > 0 && kinds[whims.Next(kinds.Length)] is var kind)
            Note($"presses {kind.Key}", () => play.Tap(PlaceOf(kind.ElementAt(whims.Next(kind.Count())))));
        play.Wait(MaxPause);
        PressAnd("presses", play.Tap);
        play.Wait(MaxPause);
        Press(Key.Enter);

        static Vector2 PlaceOf(Building building) => VillageCamera.instance!.villViewCamera.ToScreen(building.Object.Position);

        bool IsInReach(Vector2 place) =>
            place == Vector2.Clamp(place, Vector2.Zero, play.World.ScreenSize) && play.World.Interface.At(place) is null;
    }

    /// <summary>
    /// Skips up to several hours, so that work ends while any window is open. Sometimes only the machine's clock is changed,
    /// which only the server notices.
    /// </summary>
    void LetTimePass()
    {
        if (!TFGrid.instance.Exists() || !TFGrid.gridMyVill)
            return;
        var time = TimeSpan.FromSeconds(whims.Next(MaxSkipped));
        if (whims.Next(3) > 0)
            Note("lets hours pass", () => play.Skip(time));
        else
            Note("changes the clock", () => play.Clock.Skip(time));
    }

    void PressAnd(string verb, Action<Vector2> act)
    {
        if (Choose() is var (place, name))
            Note($"{verb} {name}", () => act(place));
    }

    /// <summary>Lets another program take the focus while the mouse button is down.</summary>
    void LoseMouse(Vector2 place)
    {
        play.World.Input.Touch(Input.Mouse, TouchPhase.Began, place);
        play.Wait(WindowTime * whims.NextDouble());
        play.World.Input.ReleaseAll();
        play.Frame();
    }

    void DoubleTap(Vector2 place)
    {
        play.Tap(place);
        play.Wait(DoubleClick * whims.NextDouble());
        play.Tap(place);
    }

    void TapAndEscape(Vector2 place)
    {
        play.Tap(place);
        play.Wait(WindowTime * whims.NextDouble());
        play.Press(Key.Escape, default);
    }

    void Press(Key key) => Note($"presses {key}", () => play.Press(key, default));

    Vector2 Anywhere() => new(whims.NextSingle() * play.World.ScreenSize.X, whims.NextSingle() * play.World.ScreenSize.Y);
}
