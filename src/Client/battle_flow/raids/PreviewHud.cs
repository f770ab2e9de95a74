namespace Foothold.Client;

/// <summary>
/// The interface over a base while the player may look at it before a raid: what there is to win, the time left, and the attack
/// button.
/// </summary>
static class PreviewHud
{
    const float Edge = 24;

    /// <param name="fight">The part of the interface that only appears in the battle itself.</param>
    public static void Put(Box battle, SceneObject fight)
    {
        var all = battle.Group("Preview");
        battle.Object.Add<qz_pvpbattle>(raid =>
        {
            raid.battleInfo = all.Object;
            raid.fightInfo = fight;
            PutPrize(all.Plate("Prize", 18).At(Edge, 120, 480, 264), raid);
            PutClock(all.Plate("Clock", 18).AnchorAt(.5f, 1, 0, 96, 0, -Edge), raid);
            all.IconButton("home", Lang.Get("ui_btn_home"), Theme.Steel, () => UI_VillageMenu.instance!.ExitBattle())
                .AnchorAt(0, 0, 132, 132, Edge, Edge);
            PutButtons(all.Row(18, name: "Buttons").AnchorAt(1, 0, 0, 132, -Edge, Edge), raid);
        });
        all.Object.Active = false;
    }

    static void PutPrize(Surface plate, qz_pvpbattle raid)
    {
        plate.Text(Lang.Get("ui_battle_prize"), Theme.OnDark(Theme.Small).In(Theme.Brass)).AtTop(9, 33, 21, 21);
        raid.prizes = new Label[Res.Icons.Length];
        for (var type = 0; type < raid.prizes.Length; type++)
        {
            var row = plate.Row(12, name: Res.Icons[type]).At(21 + type % 2 * 222, 45 + type / 2 * 63, 216, 57);
            row.Picture(Res.Icons[type], 54);
            raid.prizes[type] = row.Text("0", Theme.OnDark(Theme.Strong, Weight.Heavy));
        }
        plate.Tint(Theme.SlateDeep, 1.5f).AtBottom(84, 3, 18, 18);
        raid.medals = qz_medalinfo.Put(plate).AtBottom(12, 63, 21, 21);
    }

    static void PutClock(Surface plate, qz_pvpbattle raid)
    {
        plate.AsRow(15, new(24, 0, 30, 0));
        plate.Picture("clock", 60);
        plate.Text(Lang.Get("ui_battle_starts"), Theme.OnDark(Theme.Strong));
        raid.battleStartTimerText = plate.Text("", Theme.OnField(Theme.Display));
    }

    static void PutButtons(Row buttons, qz_pvpbattle raid)
    {
        var next = buttons.SmallPriceButton(Lang.Get("ui_battle_next_base"), raid.FindOther, "gold", Theme.Steel).Sized(300, 132);
        raid.pvpCost = next.PriceLabel;
        var attack = buttons.Button(Lang.Get("ui_battle_attack"), Theme.Red, raid.StartFoundPVPBattle, "battle", Theme.Title);
        attack.Sized(420, 132);
        // Somebody who keeps clicking during the search mustn't pay for the next one, or attack a base that they have only just seen
        next.NeedsAim = attack.NeedsAim = true;
        raid.findButton = next;
        raid.battleButton = attack;
    }
}
