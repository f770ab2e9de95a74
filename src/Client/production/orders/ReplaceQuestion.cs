namespace Foothold.Client;

/// <summary>Asks whether other soldiers should take the place of a squad or of the guards.</summary>
static class ReplaceQuestion
{
    public static void Ask(int held, SpecUnit.Info wanted, UI_ConfirmDial.ConfirmCB confirmed)
    {
        var old = SpecUnit.GetSpecWithId(held);
        // Both nations have riflemen
        var isSame = Lang.Get(old.name) == Lang.Get(wanted.name);
        VillageMain.uiCommon!.ShowDial(
            Lang.Get("ui_popup_unit_swap_title"),
            Lang.Get("ui_popup_unit_brkup_desc", Name(old), Name(wanted)),
            confirmed,
            null
        );

        string Name(SpecUnit.Info unit) =>
            isSame ? $"{Lang.Get(unit.name)} ({Lang.Get(Nations.NameOf(Nations.Of(unit.nation)))})" : Lang.Get(unit.name);
    }
}
