namespace Foothold.Client;

/// <summary>
/// What the player has selected in a battle: nothing, a squad to land, a skill, or squads that are already on the field. The
/// next tap on the field is for this selection. Its button, the marks on the shore, the rings under soldiers and the hint
/// above the buttons show what is selected.
/// </summary>
public sealed class BattleSelection
{
    readonly List<DropUnitButton> commanded = [];

    /// <summary>The button of the selected squad or skill.</summary>
    PulsingButton? button;

    /// <summary>The selected squad that hasn't landed yet. It lands where the player taps next.</summary>
    public DropUnitButton? Squad => button.OrNull() as DropUnitButton;

    /// <summary>The selected skill. Every tap on the field casts it.</summary>
    public UI_ButtonUseSkill? Skill => button.OrNull() as UI_ButtonUseSkill;

    /// <summary>The selected squads that are already on the field. Every tap sends them to a new place or target.</summary>
    public IReadOnlyList<DropUnitButton> Commanded => commanded;

    public VillageCamera.BattlePickMode Mode =>
        Squad is not null ? VillageCamera.BattlePickMode.DropActivated
        : Skill is not null ? VillageCamera.BattlePickMode.SkillActivated
        : commanded.Count > 0 ? VillageCamera.BattlePickMode.GroupMove
        : VillageCamera.BattlePickMode.NONE;

    /// <summary>Selects a squad that is waiting for its boat or plane.</summary>
    public void Select(DropUnitButton squad)
    {
        var isAir = squad.btnType == DropUnitButton.BtnType.air;
        var hint =
            isAir ? "ui_battle_hint_jump"
            : TFGrid.instance!.isOcean ? "ui_battle_hint_land"
            : "ui_battle_hint_march";
        Select(squad, squad.Arrival, Lang.Get(hint, squad.Title));
        TFGrid.SetAreaVisible(air: isAir, beach: !isAir);
    }

    public void Select(UI_ButtonUseSkill skill) =>
        Select(skill, "target", Lang.Get(skill.HurtsFriends ? "ui_battle_hint_fire" : "ui_battle_hint_skill", skill.Title));

    void Select(PulsingButton next, string icon, string hint)
    {
        Clear();
        button = next;
        next.BounceOn();
        next.Show();
        UI_VillageMenu.ShowHint(icon, hint);
    }

    /// <summary>Selects squads that have already been sent, in addition to those already selected.</summary>
    public void Select(IEnumerable<DropUnitButton> squads)
    {
        if (commanded.Count == 0)
            Clear();
        foreach (var squad in squads.Except(commanded).ToArray())
        {
            commanded.Add(squad);
            squad.ShowCommanded(true);
        }
    }

    /// <summary>Clears the selection. Returns false if nothing was selected.</summary>
    public bool Clear()
    {
        if (Mode == VillageCamera.BattlePickMode.NONE)
            return false;
        // Buttons and squads look at the selection when they redraw, so clear that first
        var before = button.OrNull();
        var followers = commanded.ToArray();
        button = null;
        commanded.Clear();
        before?.BounceOff();
        before?.Show();
        foreach (var squad in followers)
            squad.EndOrder();
        TFGrid.SetAreaVisible(air: false, beach: false);
        UI_VillageMenu.ResetHint();
        return true;
    }

    /// <summary>Deselects a squad that has been lost.</summary>
    public void Remove(DropUnitButton squad) => commanded.Remove(squad);
}
