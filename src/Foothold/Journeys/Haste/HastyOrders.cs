namespace Foothold.Journeys;

/// <summary>
/// Orders of every kind, as steps that begin and end in the village. None of them gets in the way of another: each has buildings,
/// soldiers or goods of its own.
/// </summary>
static class HastyOrders
{
    /// <param name="Path">The request that carries out the order, and can be refused.</param>
    /// <param name="Before">What has to happen in the village before the order can be given.</param>
    /// <param name="Rivals">
    /// The name of a group of orders of which each player only gives one: a ship can't sail twice, and a guard post trains one squad at
    /// a time.
    /// </param>
    public sealed record Order(string Path, string Steps, string Before = "", string? Rivals = null);

    /// <summary>What the village needs for all these orders.</summary>
    public const string Village = """
        player U 6
        server set building[spec_bld_id=1].lv 9
        server set user.hq_lv 9
        server set user.res_0 60000
        server set user.res_1 40000
        server set user.res_2 9000
        server set user.res_3 2000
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
        server set material.m1 90
        server set material.m8 90
        server set material.m9 90
        server set building[spec_bld_id=9].lv 4
        # So many guards are trained for minutes, and finishing that costs the same all the time
        server set building[bd_idx=1030].lv 15
        server set building[bd_idx=1031].lv 15
        server set building[bd_idx=1030].holding_units 1
        server set achieve_rwd.r10101 0
        server set achieve_his.a10101 40
        server add ship_v2 spec_ship_id 1 lv 3 slot_1 SMB slot_2 IPG
        server set ship_arrange.slot1 -1
        server add ship_v2 spec_ship_id 5 lv 6 slot_1 RAZE slot_2 -1 slot_3 -1 slot_4 -1 base_open_slot 1 add_open_slot 3
        server set ship_v2_skill.s1 1
        server set ship_v2_skill_parts.sp21 5
        server give EQ08 1
        server give UP00 60
        server add user_equip_parts equip_parts_idx 9001 spec_id 16 lv 5 grade 1 bind_unit_id -1
        server add user_equip_parts equip_parts_idx 9002 spec_id 16 lv 5 grade 1 bind_unit_id -1
        server add user_equip_parts equip_parts_idx 9003 spec_id 16 lv 5 grade 1 bind_unit_id -1
        server add user_equip_parts equip_parts_idx 9004 spec_id 0 lv 1 grade 1 bind_unit_id 0
        server set tech_unit[spec_unit_id=0].equip_idx1 9004
        server add user_equip_parts equip_parts_idx 9005 spec_id 4 lv 1 grade 1 bind_unit_id -1
        server add user_equip_parts equip_parts_idx 9006 spec_id 12 lv 1 grade 1 bind_unit_id -1
        server add user_equip_parts equip_parts_idx 9007 spec_id 56 lv 1 grade 1 bind_unit_id -1
        server add user_equip_parts equip_parts_idx 9008 spec_id 60 lv 1 grade 1 bind_unit_id 1041
        server set building[bd_idx=1041].eq0 9008
        server mail PS05 3
        """;

    // Orders that others begin with
    const string ShipOrder = """
        press "Army"
        press "Ships"
        press "Shipyard"
        press "Hospital ship"
        press "Build"
        press "OK"
        """;

    const string GuardOrder = """
        uncover "guards"
        press "guards"
        press "Call up"
        """;

    const string Voyage = """
        insist on visible "Transport dock" by building transportdock
        press "Voyage"
        press "Set sail"
        """;

    const string Mission = """
        insist on visible "Intelligence office" by building spycenter
        press "Soldiers"
        press "Grenadier"
        press "Send" beside "Owl"
        """;

    const string FriendRequest = """
        press "Player"
        press "Friends"
        press "Find"
        press "Player name"
        type "Viktor Vale"
        key Enter
        press "Add friend"
        press "OK"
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
        new("Ship/Make_v1", ShipOrder, Rivals: "shipyard"),
        new(
            "Ship/ActionCancel",
            $"""
            {ShipOrder}
            uncover "Battle"
            insist on visible "Stop" beside "Shipyard" by building shipyard
            press "Stop"
            """,
            Rivals: "shipyard"
        ),
        new(
            "Ship/Complete_v1",
            $"""
            {ShipOrder}
            uncover "Battle"
            insist on visible "Finish now" beside "Shipyard" by building shipyard
            press "Finish now"
            press "OK"
            """,
            Rivals: "shipyard"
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
            press building goldmine
            press building ironmine
            press building gasmine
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
        new("Building/GarrisonSupply", GuardOrder, Rivals: "guards"),
        new(
            "Unit/Train",
            """
            insist on visible "Guard post" by building 1031
            press "Soldiers"
            press "Grenadier"
            press "Train"
            press "OK"
            """,
            Rivals: "guards"
        ),
        new(
            "Parts/Make",
            """
            insist on visible "Parts factory" by building partsfactory
            press "Parts"
            press "Make"
            """
        ),
        new("Explore/Start", Voyage, Rivals: "voyages"),
        new("Spy/Espionage", Mission, Rivals: "agents"),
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
        new(
            "Building/ActionCancel",
            """
            insist on visible "Gas store" by building 1025
            press "Upgrade"
            press "Upgrade*" beside "At once"
            insist on visible "Stop" beside "Gas store" by building 1025
            press "Stop"
            """
        ),
        new(
            "Building/Complete",
            """
            insist on visible "Watchtower" by building 1027
            press "Upgrade"
            press "Upgrade*" beside "At once"
            insist on visible "Finish now" beside "Watchtower" by building 1027
            press "Finish now"
            press "OK"
            """
        ),
        new(
            "Building/Modify",
            """
            insist on visible "Barbed wire" by building 1054
            press "Rotate"
            wait 0.4
            uncover building 1054
            drag building 1054 to cell 35 47
            """
        ),
        new(
            "Building/Upgrade",
            """
            insist on visible "Rifle trench" by building 1032
            press "Change"
            press "Change" beside "Grenade trench"
            """
        ),
        new(
            "Building/SlotEquip",
            """
            insist on visible "Mortar pit" by building 1035
            press "Info"
            press "Place1"
            press "Fresh shells"
            press "Equip"
            press "OK"
            """
        ),
        new(
            "Building/SlotUnequip",
            """
            insist on visible "Machine-gun nest" by building 1041
            press "Info"
            press "Place1"
            press "Take off"
            press "OK"
            """
        ),
        new(
            "ShipV2/SetSkill",
            """
            press "Army"
            press "Ships"
            press "More" beside "Cruiser"
            press "Skill3"
            press "Choose" beside "Scatter barrage"
            """
        ),
        new(
            "ShipV2/SkillUpgrade",
            """
            press "Army"
            press "Ships"
            press "More" beside "Cruiser"
            press "Skill2"
            press "Unlock" beside "Piercing shell"
            """
        ),
        new(
            "ShipV2/SkillSlotOpen",
            """
            press "Army"
            press "Ships"
            press "More" beside "Cruiser"
            press "Skill4"
            press "OK"
            """
        ),
        new(
            "Parts/UnequipParts",
            """
            press "Army"
            press "More" beside "Rifleman"
            press "Place2"
            press "Take off"
            press "OK"
            """
        ),
        new(
            "Parts/EquipUpgrade",
            """
            press "Army"
            press "More" beside "Rifleman"
            press "Place3"
            press "Padded vest"
            press "Improve"
            press "BtnImprove"
            """
        ),
        new(
            "Parts/EquipSynth",
            """
            press "Army"
            press "More" beside "Rifleman"
            press "Place3"
            press "First-aid kit"
            press "Merge"
            press "BtnMerge"
            """
        ),
        new(
            "Parts/EquipSell",
            """
            press "crate"
            press "Sell"
            press "OK"
            press "Extra bunks"
            press "BtnSell"
            press "OK"
            """
        ),
        new(
            "Explore/Refresh",
            """
            insist on visible "Transport dock" by building transportdock
            press "Voyage"
            press "Another route*"
            """,
            Rivals: "voyages"
        ),
        new(
            "Explore/ObtainReward",
            """
            insist on visible "Transport dock" by building transportdock
            press "Voyage"
            press "Collect"
            """,
            Before: Voyage,
            Rivals: "voyages"
        ),
        new(
            "Spy/Reward",
            """
            insist on visible "Intelligence office" by building spycenter
            press "Mission"
            press "Collect"
            """,
            Before: Mission,
            Rivals: "agents"
        ),
        new("Friend/Invite_v1", FriendRequest, Rivals: "friends"),
        new(
            "Friend/CancelInvitation",
            """
            press "Player"
            press "Friends"
            press "Requests"
            press "Take back"
            press "Confirm"
            """,
            Before: FriendRequest,
            Rivals: "friends"
        ),
        new(
            "Friend/DeleteFriend",
            """
            press "Player"
            press "Friends"
            insist on visible "Delete" by screen 1762 354
            press "Delete"
            press "OK"
            """,
            Before: "neighbour befriends"
        ),
        new(
            "Gift/GiftAction",
            """
            press "mail"
            press "Accept"
            """,
            Before: "neighbour asks"
        ),
        JoinClan("Clan/Join", "Tin Pot Navy"),
        new(
            "Clan/Join",
            """
            press "Player"
            press "Clan"
            press "Requests"
            press "Accept"
            press "OK"
            """,
            Before: """
            server clan "Sea Wolves"
            neighbour comes
            """,
            Rivals: "clans"
        ),
        new(
            "Clan/Secession",
            """
            press "Player"
            press "Clan"
            press "Leave"
            press "OK"
            """,
            Before: "server clan \"Sea Wolves\"",
            Rivals: "clans"
        ),
        new(
            "Clan/Modify",
            """
            press "Player"
            press "Clan"
            press "Change"
            press "Closed"
            press "Save"
            press "OK"
            """,
            Before: "server clan \"Sea Wolves\"",
            Rivals: "clans"
        ),
        new(
            "Clan/Create",
            """
            press "Player"
            press "Start a clan"
            wait 0.5
            tap screen 1400 285
            type "Night Fishers"
            tap screen 1400 432
            type "We bring sandwiches."
            press "10,000"
            """,
            Rivals: "clans"
        ),
        JoinClan("Clan/Application", "Sea Wolves"),
        new(
            "Clan/Invite",
            """
            press "Player"
            press "Friends"
            insist on visible "Delete" by screen 1762 354
            press "Profile" beside "Delete"
            press "Invite to your clan"
            """,
            Before: "server clan \"Sea Wolves\"",
            Rivals: "clans"
        ),
        new(
            "User/ChangePushAlarmState",
            """
            press screen 1850 745
            press "system off"
            """
        ),
        new(
            "User/ChangeNick",
            """
            press screen 1850 745
            press "Account"
            press "Change"
            wait 0.5
            type "Marlowe"
            press "OK"
            press "Confirm"
            """
        ),
        new(
            "Ads/Reward",
            """
            press "gift"
            press "Call the truck" beside "Gem crate"
            until visible "OK" within 30
            """
        ),
        new(
            "Unit/SpeedUp_v1",
            $"""
            {GuardOrder}
            uncover "Battle"
            insist on visible "Finish training" by "guards"
            press "Finish now" beside "Finish training"
            """,
            Rivals: "guards"
        ),
    ];

    /// <summary>Joins a clan that is open to everybody, or applies to one that isn't.</summary>
    static Order JoinClan(string path, string clan) =>
        new(
            path,
            $"""
            press "Player"
            press "Join a clan"
            press "{clan}"
            press "Join"
            press "OK"
            """,
            Before: """
            neighbours live 30
            neighbours rest
            """,
            Rivals: "clans"
        );
}
