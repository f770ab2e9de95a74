namespace Foothold.Client;

/// <summary>
/// What the player is holding during a battle: nothing, a squad to land, a skill, or squads to lead. The next tap on the field
/// applies to it, and everything reflects it: its button, the shore, the rings under soldiers, and the line above the bars.
/// </summary>
public sealed class BattleSelection
{
    readonly List<DropUnitButton> led = [];

    /// <summary>The button of the selected squad or skill.</summary>
    PulsingButton? button;

    /// <summary>It lands where the player taps next.</summary>
    public DropUnitButton? Squad => button.OrNull() as DropUnitButton;

    /// <summary>The next tap casts it, and so does every tap after that.</summary>
    public UI_ButtonUseSkill? Skill => button.OrNull() as UI_ButtonUseSkill;

    /// <summary>They go where the player taps next, and again with every tap after that.</summary>
    public IReadOnlyList<DropUnitButton> Led => led;

    public VillageCamera.BattlePickMode Mode =>
        Squad is not null ? VillageCamera.BattlePickMode.DropActivated
        : Skill is not null ? VillageCamera.BattlePickMode.SkillActivated
        : led.Count > 0 ? VillageCamera.BattlePickMode.GroupMove
        : VillageCamera.BattlePickMode.NONE;

    /// <summary>Takes a squad that is waiting for its boat or plane.</summary>
    public void Select(DropUnitButton squad)
    {
        var isAir = squad.btnType == DropUnitButton.BtnType.air;
        if (isAir)
            Select(squad, "parachute", Lang.Get("ui_battle_hint_jump"));
        else if (TFGrid.instance!.isOcean)
            Select(squad, "boat", Lang.Get("ui_battle_hint_land"));
        else
            Select(squad, "flag", Lang.Get("ui_battle_hint_march"));
        TFGrid.SetAreaVisible(air: isAir, beach: !isAir);
    }

    public void Select(UI_ButtonUseSkill skill) => Select(skill, "target", Lang.Get("ui_battle_hint_skill", skill.Title));

    void Select(PulsingButton next, string icon, string hint)
    {
        Clear();
        button = next;
        next.BounceOn();
        next.Show();
        UI_VillageMenu.ShowHint(icon, hint);
    }

    /// <summary>Takes squads that have already been sent. Squads being led stay selected with them.</summary>
    public void Select(IEnumerable<DropUnitButton> squads)
    {
        if (led.Count == 0)
            Clear();
        foreach (var squad in squads.Except(led).ToArray())
        {
            led.Add(squad);
            squad.ShowLed(true);
        }
    }

    /// <summary>False if the hand was already empty.</summary>
    public bool Clear()
    {
        if (Mode == VillageCamera.BattlePickMode.NONE)
            return false;
        // Buttons and squads ask the hand how to look, so empty it first
        var before = button.OrNull();
        var followers = led.ToArray();
        button = null;
        led.Clear();
        before?.BounceOff();
        before?.Show();
        foreach (var squad in followers)
            squad.EndOrder();
        TFGrid.SetAreaVisible(air: false, beach: false);
        UI_VillageMenu.ShowHint("", "");
        return true;
    }

    /// <summary>Nobody in this squad is left.</summary>
    public void Remove(DropUnitButton squad) => led.Remove(squad);
}
