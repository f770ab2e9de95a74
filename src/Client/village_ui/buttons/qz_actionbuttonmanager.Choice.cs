namespace Foothold.Client;

/// <summary>Decides which buttons a building has, depending on its owner, its kind and its work.</summary>
public sealed partial class qz_actionbuttonmanager
{
    const int MinCentreConversionLevel = 8;

    IEnumerable<SceneObject> ButtonsFor(Building selected)
    {
        var record = selected.infoJson;
        var lv = record?.Level ?? 0;
        var state = record?.ActionState ?? 0;
        if (TFGrid.instance!.isVisit)
            return [infoButton];
        if (selected.specShipInfo is { } ship)
            return state == ActState.Building ? [infoButton, speedUpButton, cancelButton]
                : lv < ship.levelLimit ? [infoButton, upgradeButton]
                : [infoButton];
        var row = selected.specBldInfo!;
        if (row.btn_type == SpecBuilding.btnType.RMO)
            return [dozerButton];
        if (record is null)
            return [];
        return state is >= ActState.Building and <= ActState.Voyage
            ? ButtonsAtWork(selected, row, state)
            : ButtonsAtRest(selected, row, lv, state);
    }

    IEnumerable<SceneObject> ButtonsAtWork(Building selected, SpecBuilding.Info row, int state)
    {
        if (state == ActState.Voyage)
            return [infoButton, transport];
        // Making a part can't be cancelled, and the button says so
        cancelButton.Require<Button>().ShownAs = state == ActState.Parts ? State.Disabled : null;
        if (state == ActState.Parts)
            return [infoButton, partsButton, speedUpButton, cancelButton];
        freeMark.Active = state == ActState.Building && FinishesFree;
        SceneObject[] own =
            state == ActState.Building && row.btn_type == SpecBuilding.btnType.NAS ? [shipArrangeButton]
            : selected.Get<qz_intelStatus>() is { isOnSpying: true } ? [intelOngoingButton]
            : [];
        return [infoButton, speedUpButton, cancelButton, .. own];
    }

    IEnumerable<SceneObject> ButtonsAtRest(Building selected, SpecBuilding.Info row, int lv, int state)
    {
        if (row.btn_type is SpecBuilding.btnType.AFH or SpecBuilding.btnType.FHQ or SpecBuilding.btnType.CFC)
            return [infoButton];
        if (row.btn_type == SpecBuilding.btnType.DFO)
            return [infoButton, swapDirection];
        SceneObject[] own = OwnButtons(selected, row, lv, state);
        return SpecBuilding.IsUpgradable(row, lv) ? [infoButton, upgradeButton, .. own] : [infoButton, .. own];
    }

    SceneObject[] OwnButtons(Building selected, SpecBuilding.Info row, int lv, int state) =>
        row.btn_type switch
        {
            SpecBuilding.btnType.COM when lv >= MinCentreConversionLevel => [weaponTypeButton],
            SpecBuilding.btnType.NAS => [shipArrangeButton],
            SpecBuilding.btnType.BAR or SpecBuilding.btnType.DFA when state == ActState.Idle => [unitCreateButton, tankCreateButton],
            SpecBuilding.btnType.CSH when state == ActState.Idle => [shipConstructButton],
            SpecBuilding.btnType.ACA when state == ActState.Idle => [academyResearchButton],
            SpecBuilding.btnType.FAC when state == ActState.Idle => [factoryResearchButton],
            SpecBuilding.btnType.PRT when state == ActState.Idle => [factoryResearchButton, partsButton],
            SpecBuilding.btnType.GRS => [HarvestButtonFor(row)],
            SpecBuilding.btnType.DFC when CheckTransformLevel(row, lv) => [weaponTypeButton],
            SpecBuilding.btnType.TRD => [transport],
            SpecBuilding.btnType.SCT => selected.Get<qz_intelStatus>() is { isOnSpying: true }
                ? [intelOngoingButton]
                : [intelButton, intelMechButton, intelShipButton],
            _ => [],
        };

    SceneObject HarvestButtonFor(SpecBuilding.Info row)
    {
        resButtonSprite.Picture = Res.Icons[row.resType];
        return harvestButton;
    }

    /// <summary>Whether a defence of this level can be converted to its counterpart.</summary>
    public bool CheckTransformLevel(SpecBuilding.Info spec, int lv)
    {
        var needed = spec.id switch
        {
            32 or 33 => 2, // howitzer, rocket battery
            25 or 26 or 35 or 36 or 204 or 205 => 3, // towers, dug-in vehicles
            27 or 28 or 29 or 206 or 207 => 4, // machine-gun nest, flame bunker, anti-tank gun
            39 or 40 => 6, // coast guns
            37 or 38 => 7, // fortress gun and flak
            41 or 42 => 1, // trenches
            _ => 0,
        };
        return lv >= needed;
    }
}
