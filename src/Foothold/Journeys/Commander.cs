using System.Numerics;
using Foothold.Client;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Fights a battle from the first boat to the end by itself, with the orders that a player could give.</summary>
/// <param name="beach">Where everybody lands together; null lands one squad after the other, anywhere.</param>
/// <param name="leads">He does something after the landing: his ships fire, and
/// squads are told where to go. Otherwise he only watches.</param>
sealed partial class Commander(Play play, float? beach, bool leads)
{
    const double Pause = 0.5;
    const double LatePause = 12;
    const double OrderPause = 1;
    const double Longest = 300;

    readonly List<Vector3> shore = [];

    /// <summary>His own, and the same in a battle with the same dice.</summary>
    readonly Random whims = new(play.World.Seed);
    int sent;

    /// <summary>What came of a battle, under the names that journeys have for it.</summary>
    public List<(string Name, int Value)> Fight()
    {
        var begin = play.Clock.Passed;
        var next = begin;
        var order = begin;
        while (!BattleCourse.Now.isShowPopUp)
        {
            // Somebody leads this battle, though he touches nothing
            VillageCamera.instance!.lastTouchTime = 0;
            if (play.Clock.Passed >= next && Next() is { } squad)
            {
                Land(squad);
                next = play.Clock.Passed + TimeSpan.FromSeconds(beach is null ? LatePause : Pause);
            }
            if (leads && play.Clock.Passed >= order)
            {
                Cast();
                Storm();
                order = play.Clock.Passed + TimeSpan.FromSeconds(OrderPause);
            }
            if ((play.Clock.Passed - begin).TotalSeconds > Longest)
                throw new JourneyFailure("The battle doesn't end.");
            play.Frame();
        }
        if (sent == 0)
            throw new JourneyFailure("Nobody was there to fight.");
        var book = qz_battleresource.currentStageResource!;
        var alive = DropUnitButton.allUnitList.Sum(squad => squad.controlUnits.Count);
        return
        [
            ("destroyed", book.DestroyedPercent),
            ("stars", book.StarsNow),
            ("seconds", (int)(play.Clock.Passed - begin).TotalSeconds),
            ("sent", sent),
            ("lost", sent - alive),
        ];
    }

    /// <summary>Armour goes first, and what shoots far comes last.</summary>
    static DropUnitButton? Next() =>
        DropUnitButton.allUnitList.Where(squad => !squad.droped).MinBy(squad => Turn(SpecUnit.GetSpecWithId(squad.holder.unitSpecId)));

    static int Turn(SpecUnit.Info row)
    {
        if (row.atkMinRange > 0)
            return 2;
        return row.attribute == "Man" ? 1 : 0;
    }

    void Land(DropUnitButton squad)
    {
        squad.ActivateDropButton();
        // The places that light up for this squad
        shore.Clear();
        foreach (var place in play.World.All<BoxCollider>())
            if (place.Object.Layer == Layers.Landing && place.Object.ActiveInTree)
                shore.Add(place.Object.Position + place.Centre);
        if (shore.Count == 0)
            throw new JourneyFailure("There is no shore to land on.");
        var goal = beach is { } z ? z + 6 * whims.NextSingle() - 3 : 4 + 44 * whims.NextSingle();
        VillageUnitStats.DropUnit(shore.MinBy(place => MathF.Abs(place.Z - goal)));
        sent += squad.unitCount;
    }
}
