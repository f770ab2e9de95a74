namespace Foothold.Stage;

/// <summary>
/// Plays clips on the SpriteView beside it, by game time. A thing with several movements names each as a state, which may call
/// back when one of its frames comes. What is switched off and on again, as in a pool, begins anew.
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

        /// <summary>Calls back each time that a frame is reached; the first is 0, the number of frames is the end.</summary>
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

    /// <summary>1 is the clip's own speed, 0 holds it.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>How long the clip lasts that plays now; 0 for one that never ends.</summary>
    public float Seconds => now is { Clip.Loops: false } state ? state.Clip.Seconds : 0;

    public State Add(string name, SpriteClip clip)
    {
        var state = new State(clip);
        states[name] = state;
        return state;
    }

    /// <summary>Plays a state from its beginning.</summary>
    public void Play(string state) => Play(Find(state));

    /// <summary>Plays a clip that needs no name.</summary>
    public void Play(SpriteClip clip) => Play(new State(clip));

    void Play(State state)
    {
        now = state;
        time = 0;
        reached = -1;
        Step(0);
    }

    State Find(string name) =>
        states.TryGetValue(name, out var known) ? known : throw new ArgumentException($"{Object.Path} has no movement {name}.");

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
        // One past the last frame is the end, which is reached once
        var frame = !clip.Loops && time >= clip.Seconds ? clip.Frames.Count : clip.FrameAt(time);
        if (Get<SpriteView>() is { } view)
            view.Picture = clip.Frames[clip.Loops ? frame % clip.Frames.Count : Math.Min(frame, clip.Frames.Count - 1)];
        while (reached < frame)
        {
            state.Reach(++reached);
            // Whoever was called may have begun something else
            if (now != state)
                return;
        }
    }
}
