namespace Foothold.Client;

/// <summary>The progress bar over a building at work. It checks once a second whether the work is finished.</summary>
public sealed partial class WorkBar : Component
{
    const double CheckSeconds = 1;

    public Routine? progressCoroutine;
    public UI_ProgressBarBuilding? progressBarUI;

    /// <summary>The product in progress, until it has been announced.</summary>
    int? awaited;

    /// <summary>Whether the server was asked to complete the work, and hasn't answered yet.</summary>
    bool isAsking;

    Building Home => Object.Require<Building>();
    Json Record => Home.infoJson!;

    /// <summary>Follows the order in the building's record. If its time is already up, there is no bar.</summary>
    /// <param name="isOver">Returns whether the work is over. Once it is due, also asks the server to complete it.</param>
    public void Follow(Func<bool> isOver)
    {
        awaited = Record["act_spec_id"].Int;
        // The building may be making something else by now, and the bar shows the product's picture
        progressBarUI.OrNull()?.SetTargetBuilding(Home);
        if (progressCoroutine is { IsDone: false } || isOver())
            return;
        progressBarUI = progressBarUI.OrNull() ?? UI_ProgressBarBuilding.Over(Home);
        progressCoroutine = Run(Watch(isOver));
    }

    /// <summary>Follows work that finishes all at once.</summary>
    /// <param name="state">The kind of work, one of <see cref="ActState"/>.</param>
    /// <param name="ended">Called when the time is up, or another answer has reported the end.</param>
    public void Follow(int state, Action ended) =>
        Follow(() =>
        {
            if (Record["act_state"].Int == state && Record["act_end"].Double > UserData.ServerTime())
                return false;
            ended();
            return true;
        });

    /// <summary>
    /// Follows an order that the server completes on request, or announces the product if the order is already complete.
    /// </summary>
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

    IEnumerator<Wait> Watch(Func<bool> isOver)
    {
        do
        {
            // A later order may take a different time, so start and end are read again
            var start = Record["act_start"].Double;
            progressBarUI.OrNull()?.Show(start, (float)(Record["act_end"].Double - start));
            yield return Wait.Seconds(CheckSeconds);
        }
        // While another order is on its way to the server, the end may still change
        while (UserData.IsOrdered(Home) || !isOver());
    }

    /// <summary>Removes the bar of finished work, and announces the product once.</summary>
    public void Finish(Action<int> announce)
    {
        var made = awaited;
        Clear();
        if (made is { } id)
            announce(id);
    }

    /// <summary>The picture and the name of a building's current product.</summary>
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

    /// <summary>Removes the bar, and forgets the product in progress.</summary>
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
