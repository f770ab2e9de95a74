namespace Foothold.Journeys;

/// <summary>
/// Orders of every kind, as steps that begin and end in the village. None of them gets in the way of another: each has buildings,
/// soldiers or goods of its own.
/// </summary>
static class HastyOrders
{
    /// <param name="Path">The request that carries out the order, and can be refused.</param>
    public sealed record Order(string Path, string Steps);

    /// <summary>What the village needs for all these orders.</summary>
    public const string Village = """
        player U 6
        server set building[spec_bld_id=1].lv 9
        server set user.hq_lv 9
        server set user.res_0 60000
        server set user.res_1 40000
        server set user.res_2 30000
        server set user.res_3 20000
        server set user.cash_free 3000
        server set engineer.open_cnt 4
        server set unit_deck.id1 0
        server set unit_deck.n1 2
        server set unit_deck.id5 -1
        server set unit_deck.n5 0
        server set parts.p0 90
        server set parts.p1 90
        server set parts.p2 90
        server set parts.p3 90
        server set parts.p17 90
        server set parts.p18 90
        server set material.m0 90
        server set material.m1 90
        server set material.m2 90
        server set material.m3 90
        server set building[spec_bld_id=9].lv 4
        server set building[bd_idx=1030].holding_units 1
        server set achieve_rwd.r10101 0
        server set achieve_his.a10101 40
        server add ship_v2 spec_ship_id 1 lv 3 slot_1 SMB slot_2 IPG
        server set ship_arrange.slot1 -1
        server give EQ08 1
        server give UP00 60
        server mail PS05 3
        """;

    public static readonly Order[] All =
    [
        new(
            "UnitDeck/RestoreUnits",
            """
            press "Army"
            press "Refill"
            press "Call up"
            """
        ),
        new(
            "UnitDeck/SetUnit_v2",
            """
            press "Army"
            press "Grenadier"
            """
        ),
        new(
            "UnitDeck/UpgradeCapacity",
            """
            press "Army"
            press "More room"
            """
        ),
        new(
            "Tech/Research",
            """
            press "Army"
            press "More" beside "Rifleman"
            press "Upgrade"
            """
        ),
        new(
            "ShipV2/SetArrangeV2",
            """
            press "Army"
            press "Ships"
            press "Minelayer"
            """
        ),
        new(
            "ShipV2/UpgradeV2",
            """
            press "Army"
            press "Ships"
            press "More" beside "Gunboat"
            press "Upgrade"
            """
        ),
        new(
            "Ship/Make_v1",
            """
            press "Army"
            press "Ships"
            press "Shipyard"
            press "Hospital ship"
            press "Build"
            press "OK"
            """
        ),
        new(
            "Parts/EquipParts",
            """
            press "Army"
            press "More" beside "Rifleman"
            press "Place1"
            press "Sharp rounds"
            press "Equip"
            press "OK"
            """
        ),
        new(
            "Building/Harvest_v1",
            """
            tap "Bubble"
            wait 0.2
            tap "Bubble"
            wait 0.2
            tap "Bubble"
            """
        ),
        new(
            "Building/Upgrade",
            """
            insist on visible "Gold vault" by building goldstore
            press "Upgrade"
            press "Upgrade*" beside "At once"
            """
        ),
        new(
            "Building/Construct",
            """
            press "Build"
            press "Defence"
            press "Rifle trench"
            press "check"
            """
        ),
        new(
            "Building/Move",
            """
            insist on visible "Iron yard" by building 1022
            wait 0.4
            uncover building 1022
            drag building 1022 to cell 33 38
            """
        ),
        new(
            "VillObj/Collect",
            """
            insist on visible "Fir" by building obstacle64
            press "Clear"
            press "OK"
            """
        ),
        new(
            "Building/GarrisonSupply",
            """
            press "guards"
            press "Call up"
            """
        ),
        new(
            "Unit/Train",
            """
            insist on visible "Guard post" by building 1031
            press "Soldiers"
            press "Grenadier"
            press "Train"
            press "OK"
            """
        ),
        new(
            "Parts/Make",
            """
            insist on visible "Parts factory" by building partsfactory
            press "Parts"
            press "Make"
            """
        ),
        new(
            "Explore/Start",
            """
            insist on visible "Transport dock" by building transportdock
            press "Voyage"
            press "Set sail"
            """
        ),
        new(
            "Spy/Espionage",
            """
            insist on visible "Intelligence office" by building spycenter
            press "Soldiers"
            press "Grenadier"
            press "Send" beside "Owl"
            """
        ),
        new(
            "Shop/BuyShopItem_v2",
            """
            press "Shop"
            press "Shields"
            press "Button" beside "Shield for 8 hours"
            press "Buy"
            """
        ),
        new(
            "Gift/GiftAction",
            """
            press "mail"
            press "Collect"
            """
        ),
        new(
            "Achieve/Reward",
            """
            press "quests"
            press "Collect"
            """
        ),
    ];
}
