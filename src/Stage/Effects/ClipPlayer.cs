namespace Foothold.Stage;

/// <summary>
/// Plays clips on the SpriteView next to it, in game time. If there are several animations, each is named as a state, which
/// can call back at certain frames. After being disabled and enabled again, as in a pool, it starts from the beginning.
/// </summary>
public sealed class ClipPlayer : Component
{
    readonly Dictionary<string, State> states = [];
    State? now;
    double time;
    int reached;

    public sealed class State(SpriteClip clip)
    {
        readonly List<(int Frame, Action Action)> calls = [];

        public SpriteClip Clip => clip;

        /// <summary>Calls back each time a frame is reached; 0 is the first, the number of frames means the end.</summary>
        public State Call(int frame, Action action)
        {
            calls.Add((frame, action));
            return this;
        }

        internal void Reach(int frame)
        {
            var place = clip.Loops ? frame % clip.Frames.Count : frame;
            for (var i = 0; i < calls.Count; i++)
                if (calls[i].Frame == place)
                    calls[i].Action();
        }
    }

    /// <summary>The speed relative to the clip's own; 0 pauses it.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The length of the current clip; 0 if it loops.</summary>
    public float Seconds => now is { Clip.Loops: false } state ? state.Clip.Seconds : 0;

    public State Add(string name, SpriteClip clip)
    {
        var state = new State(clip);
        states[name] = state;
        return state;
    }

    /// <summary>Plays a state from its beginning.</summary>
    public void Play(string state) => Play(Find(state));

    /// <summary>Plays a clip that needs no state.</summary>
    public void Play(SpriteClip clip) => Play(new State(clip));

    void Play(State state)
    {
        now = state;
        time = 0;
        reached = -1;
        Step(0);
    }

    State Find(string name) =>
        states.TryGetValue(name, out var known) ? known : throw new ArgumentException($"{Object.Path} has no state called {name}.");

    protected override void OnDisabled()
    {
        time = 0;
        reached = -1;
        if (now is { } state && Get<SpriteView>() is { } view)
            view.Picture = state.Clip.Frames[0];
    }

    protected override void OnFrame() => Step(World.Clock.FrameTime * Speed);

    void Step(double passed)
    {
        if (now is not { } state)
            return;
        time += passed;
        var clip = state.Clip;
        // The index after the last frame means the end, which is reached once
        var frame = !clip.Loops && time >= clip.Seconds ? clip.Frames.Count : clip.FrameAt(time);
        if (Get<SpriteView>() is { } view)
            view.Picture = clip.Frames[clip.Loops ? frame % clip.Frames.Count : Math.Min(frame, clip.Frames.Count - 1)];
        while (reached < frame)
        {
            state.Reach(++reached);
            // The callback may have started something else
            if (now != state)
                return;
        }
    }
}
