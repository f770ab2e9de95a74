using System.Numerics;
using Foothold.Client;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Fights a whole battle by itself, using only orders that a player could give.</summary>
/// <param name="beach">Where everybody lands together; null to land the squads one by one, anywhere.</param>
/// <param name="leads">
/// Whether it acts after the landing: the ships fire, and squads are told where to go. Otherwise it only watches.
/// </param>
sealed partial class BattlePlayer(Play play, float? beach, bool leads)
{
    const double Pause = 0.5;
    const double LatePause = 12;
    const double OrderPause = 1;
    const double MaxSeconds = 300;

    readonly List<Vector3> shore = [];

    /// <summary>The battle player's own random numbers, the same for a battle with the same dice.</summary>
    readonly Random whims = new(play.World.Seed);
    int sent;

    /// <summary>Returns the results of the battle, under the names that journeys use for them.</summary>
    public List<(string Name, int Value)> Fight()
    {
        var begin = play.Clock.Passed;
        var next = begin;
        var order = begin;
        while (!BattleState.Now.isShowPopUp)
        {
            // Prevents the time-out, because the battle player gives its orders without touching the screen
            VillageCamera.instance!.lastTouchTime = 0;
            if (play.Clock.Passed >= next && NextSquad() is { } squad)
            {
                Land(squad);
                next = play.Clock.Passed + TimeSpan.FromSeconds(beach is null ? LatePause : Pause);
            }
            if (leads && play.Clock.Passed >= order)
            {
                Cast();
                if (IsAirborne)
                    TakeCentre();
                Storm();
                order = play.Clock.Passed + TimeSpan.FromSeconds(OrderPause);
            }
            if ((play.Clock.Passed - begin).TotalSeconds > MaxSeconds)
                throw new JourneyException("The battle doesn't end.");
            play.Frame();
        }
        if (sent == 0)
            throw new JourneyException("There was nobody to fight with.");
        return Results(play, begin, sent);
    }

    /// <summary>Returns the results of a battle, under the names that journeys use for them.</summary>
    /// <param name="sent">How many soldiers and vehicles have landed.</param>
    public static List<(string Name, int Value)> Results(Play play, TimeSpan begin, int sent)
    {
        var book = qz_battleresource.currentStageResource!;
        return
        [
            ("destroyed", book.DestroyedPercent),
            ("stars", book.StarsNow),
            ("seconds", (int)(play.Clock.Passed - begin).TotalSeconds),
            ("sent", sent),
            ("lost", Math.Max(0, sent - DropUnitButton.allUnitList.Sum(squad => squad.controlUnits.Count))),
        ];
    }

    /// <summary>Armour goes first, and long-range units last.</summary>
    static DropUnitButton? NextSquad() =>
        DropUnitButton
            .allUnitList.Where(squad => !squad.droped)
            .MinBy(squad => LandingOrder(SpecUnit.GetSpecWithId(squad.holder.unitSpecId)));

    static int LandingOrder(SpecUnit.Info row)
    {
        if (row.atkMinRange > 0)
            return 2;
        return row.attribute == "Man" ? 1 : 0;
    }

    void Land(DropUnitButton squad)
    {
        squad.ActivateDropButton();
        if (leads && IsAirborne && SafestPlace() is { } behind)
        {
            VillageUnitStats.DropUnit(behind);
            sent += squad.unitCount;
            return;
        }
        // The places on the shore that are highlighted for this squad
        shore.Clear();
        foreach (var place in play.World.All<BoxCollider>())
            if (place.Object.Layer == Layers.Landing && place.Object.ActiveInTree)
                shore.Add(place.Object.Position + place.Centre);
        if (shore.Count == 0)
            throw new JourneyException("There is no shore to land on.");
        var goal = beach is { } z ? z + 6 * whims.NextSingle() - 3 : 4 + 44 * whims.NextSingle();
        VillageUnitStats.DropUnit(shore.MinBy(position => MathF.Abs(position.Z - goal)));
        sent += squad.unitCount;
    }
}
