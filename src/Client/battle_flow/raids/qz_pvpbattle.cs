namespace Foothold.Client;

/// <summary>
/// An attack on another player, from the search to the first boat: his base is shown for half a minute, then the server opens
/// the battle.
/// </summary>
public sealed partial class qz_pvpbattle : Component
{
    /// <summary>What a search costs, by the level of the command centre.</summary>
    public static readonly int[] costcheck = RaidTerms.SearchPrices;

    public static qz_pvpbattle? s_instance => World.The<qz_pvpbattle>();

    /// <summary>A search is under way.</summary>
    public static ref bool isOnCommunitation => ref Session.Now.searches;

    protected override void OnDestroyed()
    {
        if (s_instance != this)
            return;
        isOnCommunitation = false;
        Exited();
    }

    /// <summary>A base is only looked at yet.</summary>
    public static bool IsAhead => qz_battleresource.currentStageResource is { isPVP: true } && !BattleCourse.Now.isCurrentBattleStarted;

    /// <summary>Tells whoever is in a hurry that the battle is still ahead.</summary>
    public static bool MustWait()
    {
        if (IsAhead)
            UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get("ui_toast_need_battle_start"), 2);
        return IsAhead;
    }

    /// <summary>The price of a search for this player.</summary>
    public static int Cost
    {
        get
        {
            var centre = UserData.instance.OrNone()?.GetRefId(SpecBuilding.exType.COM) ?? 0;
            return costcheck[Math.Clamp(centre, 0, costcheck.Length - 1)];
        }
    }

    /// <summary>Nothing of a raid is seen any more.</summary>
    public static void Exited()
    {
        if (UI_VillageMenu.instance.OrNone() is { } menu)
            menu.timerLabel.Active = false;
        s_instance.OrNone()?.StopPreview();
    }
}
