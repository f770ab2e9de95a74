namespace Foothold.Client;

/// <summary>
/// An attack on another player, from the search to the first boat: their base is shown for half a minute, then the server
/// starts the battle.
/// </summary>
public sealed partial class qz_pvpbattle : Component
{
    sealed class SessionState
    {
        public bool isOnCommunitation;
    }

    /// <summary>The prices of a search, by the level of the command centre.</summary>
    public static readonly int[] costcheck = RaidRules.SearchPrices;

    public static qz_pvpbattle? s_instance => World.The<qz_pvpbattle>();

    /// <summary>Whether a search is under way.</summary>
    public static ref bool isOnCommunitation => ref Session.Now.Of<SessionState>().isOnCommunitation;

    protected override void OnDestroyed()
    {
        if (s_instance == this)
            Exited();
    }

    /// <summary>Whether the player is still looking at the base, and the raid hasn't begun.</summary>
    public static bool IsPreview => qz_battleresource.currentStageResource is { isPVP: true } && !BattleState.Now.isCurrentBattleStarted;

    /// <summary>If the raid hasn't begun yet, tells the player so, and returns true.</summary>
    public static bool MustWait()
    {
        if (IsPreview)
            UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get("ui_toast_need_battle_start"), 2);
        return IsPreview;
    }

    /// <summary>The price of a search for this player.</summary>
    public static int Cost
    {
        get
        {
            var centre = UserData.instance.OrNull()?.GetRefId(SpecBuilding.exType.COM) ?? 0;
            return costcheck[Math.Clamp(centre, 0, costcheck.Length - 1)];
        }
    }

    /// <summary>Goes home without a battle. Until the player has read why there is none, the preview stays as it is.</summary>
    static void Leave()
    {
        Exited();
        UI_VillageMenu.LeaveBattle();
    }

    /// <summary>Hides the interface of the raid and its preview.</summary>
    public static void Exited()
    {
        if (UI_VillageMenu.instance.OrNull() is { } menu)
            menu.timerLabel.Active = false;
        s_instance.OrNull()?.StopPreview();
    }
}
