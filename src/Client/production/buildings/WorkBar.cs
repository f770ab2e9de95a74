namespace Foothold.Client;

/// <summary>The progress bar over a building at work. It checks once a second whether the work is finished.</summary>
public sealed partial class WorkBar : Component
{
    const double Pass = 1;

    public Routine? progressCoroutine;
    public UI_ProgressBarBuilding? progressBarUI;

    /// <summary>The product in progress, until it has been announced.</summary>
    int? awaited;

    /// <summary>The server was asked to complete the work, and hasn't answered yet.</summary>
    bool isAsking;

    Building Home => Object.Require<Building>();
    Json Record => Home.infoJson!;

    /// <summary>Follows the order in the building's record. If its time is already up, there is no bar.</summary>
    /// <param name="isOver">Asks the server to complete the work once it is due.</param>
    public void Follow(Func<bool> isOver)
    {
        awaited = Record["act_spec_id"].Int;
        // Something else may be in production now, and the bar shows its picture
        progressBarUI.OrNull()?.SetTargetBuilding(Home);
        if (progressCoroutine is { IsDone: false } || isOver())
            return;
        progressBarUI = progressBarUI.OrNull() ?? UI_ProgressBarBuilding.Over(Home);
        progressCoroutine = Run(Passes(isOver));
    }

    /// <summary>The same for work that finishes all at once.</summary>
    /// <param name="state">What the record calls this kind of work.</param>
    /// <param name="ended">Called when its time is up, or another answer has reported the end.</param>
    public void Follow(int state, Action ended) =>
        Follow(() =>
        {
            if (Record["act_state"].Int == state && Record["act_end"].Double > UserData.ServerTime())
                return false;
            ended();
            return true;
        });

    /// <summary>Follows an order that the server completes on request, or announces what it has produced.</summary>
    public void Settle(int state, Action<int> announce)
    {
        if (isAsking)
            return;
        if (Record["act_state"].Int == state)
            Follow(state, () => AskForEnd(state, announce));
        else
            Finish(announce);
        if (Home.isSelected)
            Home.ShowMenu();
    }

    void AskForEnd(int state, Action<int> announce)
    {
        if (Record["act_state"].Int != state)
        {
            Settle(state, announce);
            return;
        }
        isAsking = true;
        WWWHelper.PostQueue(
            "Building/Complete",
            new()
            {
                ["bd_idx"] = Record["bd_idx"],
                ["is_cash"] = 0,
                ["exp"] = 0,
            },
            _ =>
            {
                isAsking = false;
                Settle(state, announce);
            },
            _ =>
            {
                isAsking = false;
                Clear();
            },
            this
        );
    }

    IEnumerator<Wait> Passes(Func<bool> isOver)
    {
        do
        {
            // A later order may take a different time, so start and end are read again
            var start = Record["act_start"].Double;
            progressBarUI.OrNull()?.Show(start, (float)(Record["act_end"].Double - start));
            yield return Wait.Seconds(Pass);
        }
        // While another order is on its way to the server, the end may still change
        while (UserData.IsOrdered(Home) || !isOver());
    }

    /// <summary>The work is finished: removes the bar and notifies whoever is waiting, once.</summary>
    public void Finish(Action<int> announce)
    {
        var made = awaited;
        Clear();
        if (made is { } id)
            announce(id);
    }

    /// <summary>The picture and the name of what a building makes.</summary>
    internal static (string? Picture, string? Name) Subject(Json building)
    {
        var id = building["act_spec_id"].Int;
        switch (building["act_state"].Int)
        {
            case ActState.Research or ActState.Training:
                var unit = SpecUnit.GetSpecWithId(id);
                return (unit.icon, unit.name);
            case ActState.Ship:
                var ship = SpecShip.GetSpec(id);
                return (ship.Icon, ship.name);
            case ActState.Parts:
                var part = SpecParts.GetSpecWithId(id);
                return (part.icon_name, part.name);
            default:
                return (null, null);
        }
    }

    /// <summary>Removes the bar: there is nothing left to wait for.</summary>
    public void Clear()
    {
        awaited = null;
        progressCoroutine?.Stop();
        progressCoroutine = null;
        progressBarUI.OrNull()?.Object.Destroy();
        progressBarUI = null;
    }

    protected override void OnDestroyed() => Clear();
}
