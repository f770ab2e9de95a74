namespace Foothold.Client;

/// <summary>The progress bar over a building at work. It checks once a second whether the work is finished.</summary>
public sealed class WorkBar : Component
{
    const double CheckSeconds = 1;

    /// <summary>The pause before the server is asked again to complete an order. It doubles each time.</summary>
    const double RetrySeconds = 5;

    public Routine? progressCoroutine;
    public UI_ProgressBarBuilding? progressBarUI;

    /// <summary>The product in progress, until it has been announced.</summary>
    int? awaited;

    Building Building => Object.Require<Building>();
    Json Record => Building.infoJson!;

    bool IsDue => Record.ActionEnd <= UserData.ServerTime();

    /// <summary>Follows the order in the building's record. If its time is already up, there is no bar.</summary>
    /// <param name="isOver">Returns whether the work is over. Once it is due, also asks the server to complete it.</param>
    public void Follow(Func<bool> isOver)
    {
        awaited = Record.ActionTarget;
        // The building may be making something else by now, and the bar shows the product's picture
        progressBarUI.OrNull()?.SetTargetBuilding(Building);
        if (progressCoroutine is { IsDone: false } || isOver())
            return;
        progressCoroutine = Run(Watch(isOver));
    }

    /// <summary>
    /// Follows an order that the server completes on request, until its record shows the end. If the server refuses, it is
    /// asked again later: the building would stay busy otherwise.
    /// </summary>
    /// <param name="state">The kind of work, one of <see cref="ActState"/>.</param>
    /// <param name="ask">Asks the server to complete the order, and passes on its answer, even if it is a refusal.</param>
    /// <param name="ended">Called at the end, whichever answer has reported it.</param>
    /// <param name="isDue">Returns whether to ask now. Without it, the server is asked when the time is up.</param>
    public void Follow(int state, Action<UserData.dataComplete> ask, Action ended, Func<bool>? isDue = null)
    {
        var pause = RetrySeconds;
        var nextRequest = 0.0;
        Follow(IsOver);

        bool IsOver()
        {
            if (Record.ActionState != state)
            {
                ended();
                return true;
            }
            if ((isDue?.Invoke() ?? IsDue) && UserData.ServerTime() >= nextRequest)
                ask(Answered);
            return false;
        }

        void Answered(WWWHelper.Res answer)
        {
            if (IsDestroyed)
                return;
            nextRequest = UserData.ServerTime() + pause;
            pause *= 2;
            IsOver();
        }
    }

    /// <summary>
    /// Follows an order that the server completes on request, or announces the product if the order is already complete.
    /// </summary>
    public void Settle(int state, Action<int> announce)
    {
        if (Record.ActionState == state)
            Follow(state, AskForEnd, () => Settle(state, announce));
        else
            Finish(announce);
        if (Building.isSelected)
            Building.ShowMenu();
    }

    void AskForEnd(UserData.dataComplete answered) =>
        WWWHelper.PostQueue(
            "Building/Complete",
            new()
            {
                UniqueId = Record.UniqueId,
                PaymentType = 0,
                Experience = 0,
            },
            answered,
            answered,
            this
        );

    IEnumerator<Wait> Watch(Func<bool> isOver)
    {
        do
        {
            if (!IsDue)
                progressBarUI = progressBarUI.OrNull() ?? UI_ProgressBarBuilding.Over(Building);
            // A later order may take a different time, so start and end are read again
            var start = Record.ActionStart;
            progressBarUI.OrNull()?.Show(start, (float)(Record.ActionEnd - start));
            yield return Wait.Seconds(CheckSeconds);
        }
        // While another order is on its way to the server, the end may still change
        while (UserData.IsOrdered(Building) || !isOver());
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
        var id = building.ActionTarget;
        switch (building.ActionState)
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
