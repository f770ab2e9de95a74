namespace Foothold.Client;

/// <summary>All steps of the tutorial, in order: each continues with the one below it, unless it names another.</summary>
sealed partial class TutorialTable
{
    static readonly Vector3 anywhere = new(20, 20, 25);

    readonly bool isUlmira;
    string checkpoint = "";
    bool canSkip;
    TutorialUnit? last;

    /// <param name="nation">The player's nation, which decides the squads that steps point at.</param>
    public TutorialTable(string nation)
    {
        isUlmira = nation == "U";
        if (nation is "U" or "G")
            AddFirstBattle();
        AddArmy();
        AddLanding();
        AddVillage();
    }

    public Dictionary<string, TutorialUnit> Steps { get; } = [];

    /// <summary>Sets the checkpoint for the following steps: players who leave during those continue from there.</summary>
    /// <param name="canSkip">Whether the tutorial can be skipped during those steps.</param>
    void Checkpoint(string step, bool canSkip = true)
    {
        if (!Tutorial.IsValidProgress(step))
            Log.Error($"The tutorial's checkpoint {step} isn't in src/Rules/Tutorial, so the server won't keep it");
        checkpoint = step;
        this.canSkip = canSkip;
    }

    /// <summary>
    /// Adds a step. In the programming interface, a step without a button, a building or a restart has "none" there, one without a
    /// frame "null", and one without a follower "".
    /// </summary>
    /// <param name="words">The key of the text, if the step says anything.</param>
    /// <param name="tap">The button or place that the player is to press. Buttons get these names with Taught.</param>
    /// <param name="thing">The building that the step is about, or "MAKE_ENEMY_" and the number of the group that attacks.</param>
    /// <param name="wait">What has to happen before the tutorial continues.</param>
    /// <param name="look">The position to which the camera moves.</param>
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
            throw new ArgumentException($"Two steps of the tutorial are called {key}");
        return last;
    }
}
