using System.Globalization;
using System.Numerics;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>
/// Checks that clicking too often never costs anything: players who click a button several times pay once, even if they treat the
/// questions that follow in the same way.
/// </summary>
sealed class Impatience(Play play, IReadOnlyCollection<Target> way)
{
    /// <summary>The number of clicks, and the seconds between them: a quick triple click, and a slow double click.</summary>
    static readonly (int Clicks, double Pause)[] habits = [(3, 0.12), (2, 0.45)];

    /// <summary>The duration of the longest work that the player can begin.</summary>
    static readonly TimeSpan workTime = TimeSpan.FromHours(12);

    /// <summary>How much the player has of everything before each attempt.</summary>
    const int Plenty = 90_000;

    /// <summary>How many seconds a building shows off its new level, and can't be selected.</summary>
    const double CelebrationTime = 4;

    /// <summary>How many seconds a question needs to open.</summary>
    const double OpeningTime = 0.5;

    /// <summary>How many seconds the player has to wait at most for an answer.</summary>
    const double MaxSeconds = 20;

    /// <summary>The sections of the player's data that count parts, supplies and materials.</summary>
    static readonly string[] stores = ["parts", "ship_v2_skill_parts", "user_upgrade_parts", "material"];

    readonly List<string> faults = [];
    int clicks;
    double pause;
    float[] purse = [];

    /// <summary>What each payment since the first click has cost: all resources, and the number of parts.</summary>
    readonly List<float[]> payments = [];

    /// <summary>Whether the window has been opened before.</summary>
    bool isOpened;

    /// <summary>Tries every button of the window that may cost something.</summary>
    public void Check()
    {
        play.FramePassed += CountPayments;
        foreach (var habit in habits)
        {
            (clicks, pause) = habit;
            for (var i = 0; TryButton(i); i++) { }
        }
        play.FramePassed -= CountPayments;
        if (faults.Count > 0)
            throw new JourneyException(string.Join("\n  ", faults.Distinct()));
    }

    /// <returns>Whether the window has that many buttons.</returns>
    bool TryButton(int index)
    {
        ServerSteps.Change(play, player => Enrich(player.Tree));
        Enrich(UserData.instance!.data!);
        UserData.instance.SetmaxCapacity();
        if (!TryOpen() || Costly(play).ElementAtOrDefault(index) is not { Object: { } button } element)
        {
            WayHome.CloseEverything(play);
            return false;
        }
        var name = $"{button.Name} {ScreenSearch.Words(play, button)}".Trim();
        purse = Purse;
        payments.Clear();
        var known = play.World.All<Window>(alsoInactive: true).ToHashSet();
        Click(element.Place.Middle);
        // A click too many may open another window, but doesn't agree to what it asks
        while (payments.Count == 0 && Agreement(known) is { } place)
            Click(place);
        play.Until(new(_ => !UserData.HasOrders && !WWWHelper.IsWaiting, _ => "An order is never answered."), MaxSeconds);
        play.Wait(1);
        var result = string.Create(CultureInfo.InvariantCulture, $"Clicking \"{name}\" {clicks} times has cost {Describe(payments)}.");
        Log.Debug(result);
        // Players may want the same thing again, or something cheaper, but nobody has seen a higher price yet
        var isDearer = payments.Skip(1).Any(payment => WorthOf(payment) > WorthOf(payments[0]));
        if (isDearer || payments.Count == clicks && pause < Interface.DoubleClick)
            faults.Add(result);
        WayHome.CloseEverything(play);
        // Until the next attempt, everything that was begun is finished
        play.Skip(workTime);
        play.Wait(CelebrationTime);
        return true;
    }

    /// <returns>False if an earlier attempt has changed the way to the window, as a report from an agent does.</returns>
    bool TryOpen()
    {
        try
        {
            foreach (var target in way)
            {
                play.PressSoon(target);
                play.Wait(OpeningTime);
            }
            isOpened = true;
            return true;
        }
        catch (JourneyException) when (isOpened)
        {
            return false;
        }
    }

    static void Enrich(Json player)
    {
        for (var kind = 0; kind < Goods.Gems; kind++)
            player.User[$"res_{kind}"] = Plenty;
        player.User.FreeGems = Plenty;
        foreach (var store in stores)
        foreach (var key in player[store].Keys.ToArray())
            player[store][key] = Plenty;
    }

    /// <summary>All buttons with the sign of a resource or an upgrade, or the colour of an order, from top to bottom.</summary>
    static List<VisibleElement> Costly(Play play)
    {
        var front = play.World.Interface.FrontWindow?.Object.GetInParents<Canvas>();
        return
        [
            .. play
                .World.Interface.VisibleElements()
                .Where(element =>
                    element is { Enabled: true, Touchable: true }
                    && element.Object.Get<Button>() is not null
                    && element.Object.GetInParents<Canvas>() == front
                    && IsCostly(element.Object)
                )
                .OrderBy(element => element.Object.Path, StringComparer.Ordinal)
                .ThenBy(element => element.Place.Middle.X)
                .ThenByDescending(element => element.Place.Middle.Y),
        ];
    }

    static bool IsCostly(SceneObject button) =>
        button.Get<ButtonFace>() is { } face && IsOrder(face)
        || button.GetInChildren<Image>().Any(image => image.Picture == "up" || Res.AllIcons.Contains(image.Picture));

    static bool IsOrder(ButtonFace face) => face.Colours == Theme.Amber || face.Colours == Theme.Teal || face.Colours == Theme.Green;

    /// <summary>The button that agrees to a new question, if there is one.</summary>
    Vector2? Agreement(HashSet<Window> known)
    {
        play.Wait(OpeningTime);
        return play.World.Interface.FrontWindow is { } front && known.Add(front)
            ? Costly(play).Select(element => (Vector2?)element.Place.Middle).FirstOrDefault()
            : null;
    }

    void Click(Vector2 place)
    {
        for (var click = 0; click < clicks; click++)
        {
            play.Tap(place);
            play.Wait(pause);
        }
    }

    static float[] Purse
    {
        get
        {
            var player = UserData.instance!.data!;
            return [.. Res.resource, stores.Sum(store => player[store].Sum(held => held.Int))];
        }
    }

    void CountPayments()
    {
        var now = Purse;
        float[] payment = [.. purse.Zip(now, (before, after) => Math.Max(0, before - after))];
        if (payment.Any(amount => amount > 0))
            payments.Add(payment);
        purse = now;
    }

    /// <summary>What a payment is worth in gems. Each part counts as one.</summary>
    static float WorthOf(float[] payment) =>
        payment[^1] + payment[Goods.Gems] + TFUtil.GetRubyRes([.. payment.Take(Goods.Gems).Select(amount => (int)amount)]);

    static string Describe(List<float[]> payments) =>
        payments.Count == 0 ? "nothing" : string.Join(" and ", payments.Select(payment => string.Join('/', payment)));
}
