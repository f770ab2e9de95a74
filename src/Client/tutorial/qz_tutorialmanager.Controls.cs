namespace Foothold.Client;

/// <summary>Shows the buttons of the opening battle one after another, when the story needs them.</summary>
public sealed partial class qz_tutorialmanager
{
    public SceneObject exitButton => GetObject("RETREAT_BUTTON")!;
    static UI_VillageMenu Hud => UI_VillageMenu.instance!;
    static SceneObject allSelectButton => Hud.fight!.AllSquads;
    static SceneObject landUnits => Hud.UGUILandGrid;
    static SceneObject airdropUnits => Hud.UGUIAirGrid;
    static SceneObject skills => Hud.UIMenuSkill!.skillGrid;
    static SceneObject skillEnergy => Hud.UIMenuSkill!.energyPanel;

    public void ShowExit(bool show)
    {
        if (GetObject("RETREAT_BUTTON") is { } button)
            button.Active = show && !playIntro;
    }

    /// <summary>The kinds of tanks that land in the opening battle.</summary>
    static readonly int[] tanks =
    [
        UnitId.MediumTank,
        UnitId.TankHunter,
        UnitId.HeavyTank,
        UnitId.GaldrianLightTank,
        UnitId.GaldrianTankHunter,
        UnitId.GaldrianHeavyTank,
    ];

    static void ShowFleet(bool isSeen)
    {
        skills.Active = isSeen;
        skillEnergy.Active = isSeen;
    }

    /// <summary>
    /// Shows the buttons of squads that come by boat, by air, or both. If it shows neither, their plate is hidden, too.
    /// </summary>
    static void ShowArmy(bool land, bool air)
    {
        landUnits.Active = land;
        airdropUnits.Active = air;
        landUnits.Parent!.Active = land || air;
    }

    void ShowTanks(bool isSeen)
    {
        foreach (var kind in tanks)
            if (GetObject($"SEND_UNIT_{kind}") is { } squad)
                squad.Active = isSeen;
    }

    /// <param name="key">The button to press next.</param>
    void RevealControls(string key)
    {
        if (key.StartsWith("FLEET_", StringComparison.Ordinal))
            ShowFleet(true);
        switch (key)
        {
            case "SEND_UNIT_0" or "SEND_UNIT_25":
                ShowArmy(true, airdropUnits.Active);
                ShowTanks(false);
                break;
            case "SEND_UNIT_13" or "SEND_UNIT_36":
                ShowTanks(true);
                break;
            case "SEND_UNIT_3" or "SEND_UNIT_28":
                ShowArmy(landUnits.Active, true);
                MakeRunningUnitsInvincible();
                break;
            case "RETREAT_BUTTON":
                exitButton.Active = true;
                break;
        }
    }
}
