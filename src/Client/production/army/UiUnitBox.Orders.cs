namespace Foothold.Client;

/// <summary>Puts a unit into the selected squad.</summary>
public sealed partial class UiUnitBox
{
    const double CardInterval = 0.05;

    public void UnitInsert() => UnitInsert(info);

    void UnitInsert(SpecUnit.Info unitSpec)
    {
        // The squads may still change: this unit mustn't replace the one that an earlier press has ordered
        if (UserData.IsOrdered("/UnitDeck/"))
        {
            UserData.AfterOrders(() => UnitInsert(unitSpec), this, withArmy: true);
            return;
        }
        var screen = uiTotalDeployMent;
        var slot = screen.SlotFor(unitSpec);
        if (slot <= 0)
        {
            PopUp.ShowAlert(Lang.Get("ui_training_troop_slot_desc"));
            return;
        }
        var held = screen.deckList[slot];
        var room = screen.CountThatFits(unitSpec);
        if (held.id == unitSpec.id)
        {
            if (room > held.n)
                UnitMake(unitSpec, room - held.n, slot);
            else
                card!.Button.Refuse(Lang.Get("ui_toast_aldy_setting_forces", Lang.Get(unitSpec.name)));
        }
        else if (room <= 0)
            PopUp.ShowAlert(Lang.Get("ui_unit _cant_insert_slot"));
        else if (held.id < 0 || held.n <= 0)
            UnitMake(unitSpec, room, slot);
        else
            ReplaceQuestion.Ask(held.id, unitSpec, () => UnitMake(unitSpec, room, slot));
    }

    public void UnitMake(SpecUnit.Info unitSpec, int availableCount, int selectLayer)
    {
        makeCount = availableCount;
        var gold = availableCount * UserData.instance!.TrainCost(unitSpec);
        var screen = uiTotalDeployMent;
        var wasEmpty = screen.deckList[selectLayer].id < 0;
        VillageMain.res!.Order(
            gold,
            "UnitDeck/SetUnit_v2",
            new()
            {
                ["cash_type"] = 0,
                ["slot"] = selectLayer,
                UnitType = unitSpec.id,
                ["add_count"] = availableCount,
                ["client_cost_gold"] = gold,
            },
            "cash_type",
            () =>
            {
                // In the meantime, the player may have selected another squad, and this card may show another unit
                if (screen.selectDropLayer == selectLayer)
                {
                    if (!IsDestroyed && Object.ActiveInTree && info.id == unitSpec.id)
                        AnimCard();
                    // The next press fills another empty squad. After a squad was completed or replaced, that would surprise players
                    if (wasEmpty)
                        screen.checkSelectUnit = false;
                }
                if (!screen.IsDestroyed)
                {
                    screen.ReLoadUnitDeck();
                    // Unless it fills the next empty squad, the second click of a double click would only be told that there is no room
                    if (screen.deckList.GetValueOrDefault(screen.SlotFor(unitSpec)) is not { id: < 0 })
                        World.Interface.TurnPage();
                }
                VillageMain.instance!.SetBarracks(selectLayer);
            }
        );
    }

    public void AnimCard() => Run(CardInsertAnim(uiTotalDeployMent.GetSelectedFromListUnit(uiTotalDeployMent.selectDropLayer)));

    /// <summary>Lets cards fly to the squad, one more than there are new soldiers.</summary>
    public IEnumerator<Wait> CardInsertAnim(SceneObject? target)
    {
        if (target is null)
            yield break;
        var picture = info.icon!;
        var from = Object.MiddleOnScreen();
        SoundMng.Play("boots");
        for (var flown = 0; flown <= makeCount; flown++)
        {
            if (!target.ActiveInTree)
                yield break;
            qz_unitcardanimobject.Fly(picture, from, target);
            yield return Wait.Seconds(CardInterval);
        }
        SoundMng.Play("drop-land");
    }
}
