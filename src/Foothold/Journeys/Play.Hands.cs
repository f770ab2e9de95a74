using System.Numerics;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>The journey's fingers. They touch real places on the screen, like a player's.</summary>
sealed partial class Play
{
    /// <summary>How many seconds a player looks for something before giving up. Windows open faster than that.</summary>
    const double SearchTime = 2;
    const double TapTime = 0.08;
    const double DragTime = 0.4;
    const double RestAfterDrag = 0.2;

    /// <summary>How many seconds a player needs to see something new.</summary>
    const double ReactionTime = 0.32;

    /// <summary>How many seconds a player needs for something new in the place of the last click, which the game doesn't press earlier.</summary>
    const double ReadingTime = 0.85;

    /// <summary>How far apart two clicks in the same place can be.</summary>
    const float SamePlace = 30;

    /// <summary>How many seconds a slow connection may keep a button from being used.</summary>
    const double MaxPatience = 60;

    Vector2 lastTap;

    /// <summary>
    /// Presses the target at once, however briefly it has been there. Only a button that looks as if it has to wait is waited for.
    /// </summary>
    /// <returns>False if a message has just appeared in front of it, and was hit instead.</returns>
    public bool Hold(Target target, double seconds = TapTime)
    {
        var place = Reach(target);
        while (target.Find(this)?.Object?.GetInParents<Control>() is { IsResting: true })
        {
            Frame();
            place = Reach(target);
        }
        var ignored = ignoredClicks;
        World.Input.Touch(Input.Mouse, TouchPhase.Began, place);
        Wait(seconds);
        var pressed = target.Find(this);
        var isPressed = pressed?.Object?.GetInParents<Control>()?.IsPressed ?? CanUse(pressed);
        LetGo(place);
        lastTap = place;
        if (ignoredClicks > ignored)
            Report($"A click on {target.Name} was ignored, because it came right after another one.");
        return isPressed;
    }

    /// <summary>Taps the target as soon as it can be used and the player can have seen it. Messages in front are confirmed.</summary>
    public void PressSoon(Target target)
    {
        Until(new(_ => TryPress(), _ => target.Missing(this)), MaxPatience);

        bool TryPress()
        {
            if (!IsReady())
                return false;
            Wait(Vector2.Distance(Reach(target), lastTap) < SamePlace ? ReadingTime : ReactionTime);
            return IsReady() && Hold(target);
        }

        bool IsReady() => !TryConfirm(isQuestion: false) && CanReach(target);
    }

    /// <summary>Taps the first target that can be used until the goal is reached, and confirms any message that gets in the way.</summary>
    public void Insist(Condition goal, IReadOnlyCollection<Target> targets)
    {
        for (var end = Clock.Passed + TimeSpan.FromSeconds(MaxPatience); !goal.Holds(this); Wait(ReactionTime))
            if (Clock.Passed >= end)
                throw new JourneyException(goal.Instead(this));
            else if (!TryConfirm() && targets.FirstOrDefault(CanReach) is { } target)
                Hold(target);
    }

    /// <summary>Whether the target can be used once it is in view. A message may have kept the map from moving until now.</summary>
    bool CanReach(Target target)
    {
        target.Approach?.Invoke(this);
        return CanUse(target.Find(this));
    }

    /// <summary>Confirms a message, if one is in front.</summary>
    /// <param name="isQuestion">Whether to agree to questions, too.</param>
    bool TryConfirm(bool isQuestion = true)
    {
        if (World.All<Client.MessageBox>().LastOrDefault() is not { } message || !isQuestion && message.Cancel.Object.Active)
            return false;
        if (ScreenSearch.On(this, message.Confirm.Object) is { } button && CanUse(button))
            Tap(button.Position);
        return true;
    }

    /// <summary>Closes whatever is in front of the target.</summary>
    public void Uncover(Target target)
    {
        for (var end = Clock.Passed + TimeSpan.FromSeconds(MaxPatience); !CanUse(target.Find(this)); Wait(ReactionTime))
            if (Clock.Passed < end)
                Press(Key.Escape, default);
            else
                throw new JourneyException(target.Missing(this));
    }

    bool CanUse(Spot? spot) =>
        spot is not null
        && ScreenSearch.Obstacle(this, spot) is null
        && spot.Object?.GetInParents<Control>() is null or { Interactable: true, IsBusy: false };

    public void DoubleTap(Target target)
    {
        Hold(target);
        Wait(TapTime);
        Tap(lastTap);
    }

    public void Tap(Vector2 place)
    {
        World.Input.Touch(Input.Mouse, TouchPhase.Began, place);
        Wait(TapTime);
        LetGo(place);
    }

    /// <summary>Rests the mouse there, without pressing anything.</summary>
    public void Point(Target target)
    {
        World.Input.Hover = Reach(target);
        Frame();
        Frame();
    }

    public void Drag(Target target, Target to, double hold = 0)
    {
        // Once it has picked something up, a finger can't drag the map
        var from = Reach(target);
        Drag(from, Reach(to with { Approach = null }), hold);
    }

    public void Drag(Vector2 from, Vector2 goal, double hold = 0)
    {
        World.Input.Touch(Input.Mouse, TouchPhase.Began, from);
        Frame();
        Wait(hold);
        for (var way = 0.0; way < DragTime; way += Stage.Clock.Step)
        {
            World.Input.Touch(Input.Mouse, TouchPhase.Moved, Vector2.Lerp(from, goal, (float)(way / DragTime)));
            Frame();
        }
        // A finger that stops before letting go doesn't fling
        World.Input.Touch(Input.Mouse, TouchPhase.Moved, goal);
        Wait(RestAfterDrag);
        LetGo(goal);
    }

    public void Wheel(float notches)
    {
        World.Input.Hover ??= World.ScreenSize / 2;
        World.Input.TurnWheel(new(0, notches));
        Frame();
    }

    public void Press(Key key, Modifiers with, double seconds = 0)
    {
        World.Input.Press(key, with);
        Frame();
        Wait(seconds);
        World.Input.Release(key);
    }

    /// <summary>Types into the text field that has the focus. Messages take the keyboard until they are confirmed.</summary>
    public void Type(string text)
    {
        ConfirmMessages();
        if (World.Input.TextPlace is null)
            throw new JourneyException("No text field has the focus: tap one first.");
        foreach (var letter in text.EnumerateRunes())
        {
            ConfirmMessages();
            World.Input.Type(letter.ToString());
            Frame();
        }

        void ConfirmMessages() => Until(new(_ => !TryConfirm(isQuestion: false), _ => "A message stays open."), MaxPatience);
    }

    void LetGo(Vector2 place)
    {
        World.Input.Touch(Input.Mouse, TouchPhase.Ended, place);
        Frame();
        // The game reacts in this frame, the screen in the next
        Frame();
    }

    /// <summary>The target's position, once a finger can reach it.</summary>
    Vector2 Reach(Target target)
    {
        target.Approach?.Invoke(this);
        for (var end = Clock.Passed + TimeSpan.FromSeconds(SearchTime); ; Frame())
        {
            var spot = target.Find(this);
            var obstacle = spot is null ? target.Missing(this) : ScreenSearch.Obstacle(this, spot);
            if (obstacle is null)
                return spot!.Position;
            if (Clock.Passed >= end)
                throw new JourneyException(obstacle);
        }
    }
}
