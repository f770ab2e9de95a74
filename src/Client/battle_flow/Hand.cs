namespace Foothold.Client;

/// <summary>
/// What the player holds during a battle: nothing, a squad to land, a skill, or squads to lead. The next tap on the field is for that,
/// and everything shows it: its key, the shore, the rings below soldiers, and the line above the bars.
/// </summary>
public sealed class Hand
{
    readonly List<DropUnitButton> led = [];

    /// <summary>Of the squad that was called, or of the skill that was armed.</summary>
    BouncingKey? key;

    /// <summary>It lands where the next tap is.</summary>
    public DropUnitButton? Squad => key.OrNone() as DropUnitButton;

    /// <summary>The next tap casts it, and every tap after that.</summary>
    public UI_ButtonUseSkill? Skill => key.OrNone() as UI_ButtonUseSkill;

    /// <summary>They go where the next tap is, and every tap after that.</summary>
    public IReadOnlyList<DropUnitButton> Led => led;

    public VillageCamera.BattlePickMode Mode =>
        Squad is not null ? VillageCamera.BattlePickMode.DropActivated
        : Skill is not null ? VillageCamera.BattlePickMode.SkillActivated
        : led.Count > 0 ? VillageCamera.BattlePickMode.GroupMove
        : VillageCamera.BattlePickMode.NONE;

    /// <summary>A squad that waits for its boat or its plane.</summary>
    public void Take(DropUnitButton squad)
    {
        var isAir = squad.btnType == DropUnitButton.BtnType.air;
        if (isAir)
            Take(squad, "parachute", Lang.Get("ui_battle_hint_jump"));
        else if (TFGrid.instance!.isOcean)
            Take(squad, "boat", Lang.Get("ui_battle_hint_land"));
        else
            Take(squad, "flag", Lang.Get("ui_battle_hint_march"));
        TFGrid.SetAreaVisible(air: isAir, beach: !isAir);
    }

    public void Take(UI_ButtonUseSkill skill) => Take(skill, "target", Lang.Get("ui_battle_hint_skill", skill.Title));

    void Take(BouncingKey next, string icon, string hint)
    {
        PutDown();
        key = next;
        next.BounceOn();
        next.Show();
        UI_VillageMenu.ShowHint(icon, hint);
    }

    /// <summary>Squads that were sent. Who is led already stays in the hand with them.</summary>
    public void Take(IEnumerable<DropUnitButton> squads)
    {
        if (led.Count == 0)
            PutDown();
        foreach (var squad in squads.Except(led).ToArray())
        {
            led.Add(squad);
            squad.ShowLed(true);
        }
    }

    /// <summary>False when there was nothing to put down.</summary>
    public bool PutDown()
    {
        if (Mode == VillageCamera.BattlePickMode.NONE)
            return false;
        // Keys and squads ask the hand how they look: it is empty before they do
        var before = key.OrNone();
        var followers = led.ToArray();
        key = null;
        led.Clear();
        before?.BounceOff();
        before?.Show();
        foreach (var squad in followers)
            squad.EndOrder();
        TFGrid.SetAreaVisible(air: false, beach: false);
        UI_VillageMenu.ShowHint("", "");
        return true;
    }

    /// <summary>Nobody of this squad is left.</summary>
    public void Lose(DropUnitButton squad) => led.Remove(squad);
}
