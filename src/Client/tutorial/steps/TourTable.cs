namespace Foothold.Client;

/// <summary>All steps of the tour, in the order of play: each goes on to the one below it, unless it names another.</summary>
sealed partial class TourTable
{
    static readonly Vector3 anywhere = new(20, 20, 25);

    readonly bool isU;
    string checkpoint = "";
    bool canSkip;
    TutorialUnit? last;

    /// <param name="nation">Whose squads and ships are pointed at.</param>
    public TourTable(string nation)
    {
        isU = nation == "U";
        if (nation is "U" or "G")
            AddFirstBattle();
        AddArmy();
        AddLanding();
        AddVillage();
    }

    public Dictionary<string, TutorialUnit> Steps { get; } = [];

    /// <summary>Whoever leaves during the steps that follow comes back to this one.</summary>
    /// <param name="canSkip">Whether he can leave the tour there.</param>
    void Checkpoint(string step, bool canSkip = true)
    {
        if (!Tour.Knows(step))
            Log.Error($"The tour's checkpoint {step} isn't in src/Rules/Tour, so the server won't keep it");
        checkpoint = step;
        this.canSkip = canSkip;
    }

    /// <param name="words">The text that is said, if this step says anything.</param>
    /// <param name="tap">What is to be pressed, by the name that its key was taught.</param>
    /// <param name="thing">The building that it is about.</param>
    /// <param name="wait">What has to happen before it goes on.</param>
    /// <param name="look">Where the camera goes.</param>
    TutorialUnit Add(
        string key,
        TutorialType type,
        string words,
        string tap = "none",
        string thing = "none",
        string wait = "NORMAL",
        Vector3? look = null
    )
    {
        if (last is { nextKey: "" })
            last.SetNext(key);
        last = new(type, words, "", tap, thing, checkpoint, look ?? anywhere, wait, "none", "null") { canSkip = canSkip };
        if (!Steps.TryAdd(key, last))
            throw new ArgumentException($"Two steps of the tour are called {key}");
        return last;
    }
}
