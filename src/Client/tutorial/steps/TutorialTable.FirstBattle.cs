using static Foothold.Client.TutorialType;

namespace Foothold.Client;

/// <summary>The steps of the opening battle, which the player can't win.</summary>
sealed partial class TutorialTable
{
    void AddFirstBattle()
    {
        Checkpoint("1");
        Add("INTRO_1", DIALOGUE_ONLY, "NPCA_dlog_sc1_01", look: new(0, 0, 0));
        Add("INTRO_2", DIALOGUE_ONLY, "NPCA_dlog_sc1_02", look: new(0, 0, 0));
        Add("INTRO_3", DIALOGUE_ONLY, "NPCA_dlog_sc1_03", look: new(0, 0, 0));
        Add("INTRO_4", DIALOGUE_CAMERA_MOVE, "NPCA_dlog_sc1_04", look: new(2, 0, 25));
        Add("INTRO_5", ARROW_ONLY, "INT_4", tap: "FLEET_AIRSTRIKE_BUTTON", look: new(2, 20, 25))
            .SetFocusFrame("icon")
            .SetTip("skill", Lang.Get("SPB_dlog_sc1_01"));
        Add("INTRO_6", ARROW_ONLY, "INT_5", tap: "FLEET_AIRSTRIKE_GROUND", wait: "WAIT_FOR_1SEC", look: new(2, 20, 25))
            .SetFocusFrame("ground");
        Add("INTRO_7_a", DIALOGUE_ONLY, "NPCA_dlog_sc1_04_1", look: new(-40, 0, 25));
        Add("INTRO_7", ARROW_ONLY, "INT_6", tap: "FLEET_BOMBING_BUTTON", look: new(2, 20, 25)).SetFocusFrame("icon");
        Add("INTRO_8", ARROW_CAMERA_MOVE, "INT_7", tap: "FLEET_BOMBING_GROUND", wait: "WAIT_FOR_3SEC", look: new(2, 20, 25))
            .SetFocusFrame("ground")
            .SetCameraAltPosition(12, 0, 24);
        Add("INTRO_9", DIALOGUE_CAMERA_MOVE, "NPCA_dlog_sc1_05", look: new(-40, 0, 25));
        Add("INTRO_10", ARROW_CAMERA_MOVE, "INT_9", tap: isUlmira ? "SEND_UNIT_0" : "SEND_UNIT_25", look: new(-8, 0, 25))
            .SetFocusFrame("icon_unit")
            .SetTip("landdrop", Lang.Get("SPB_dlog_sc1_02"))
            .SetCameraAltPosition(isUlmira ? -25 : -8, 0, 25);
        Add("INTRO_11", ARROW_TIME_STOP, "INT_10", tap: "UNIT_GROUND_0_1", look: new(-8, 0, 25)).SetFocusFrame("ground");
        Add("INTRO_12", ARROW_ONLY, "INT_10", tap: "UNIT_GROUND_0_2", look: new(-8, 0, 25)).SetFocusFrame("ground");
        Add("INTRO_13", ARROW_TIME_RESUME, "INT_10", tap: "UNIT_GROUND_0_3", wait: "WAIT_FOR_UNIT_DEAD_20", look: new(-8, 0, 25))
            .SetFocusFrame("ground");
        Add("INTRO_14", DIALOGUE_CAMERA_MOVE, "NPCA_dlog_sc1_06", look: new(25, 0, 25)).SetTimeStop();
        Add("INTRO_15", ARROW_CAMERA_MOVE, "INT_9", tap: isUlmira ? "SEND_UNIT_3" : "SEND_UNIT_28")
            .SetFocusFrame("icon_unit")
            .SetTip("airdrop", Lang.Get("SPB_dlog_sc1_03"))
            .SetCameraAltPosition(20, 0, 26);
        Add("INTRO_16", ARROW_ONLY, "INT_10", tap: "UNIT_GROUND_3_1").SetFocusFrame("ground");
        Add("INTRO_17", ARROW_TIME_RESUME, "INT_10", tap: "UNIT_GROUND_3_2", wait: "WAIT_FOR_TRIGGER")
            .SetFocusFrame("ground")
            .SetCondition(() => BattleState.Now.Story.tfAllDestroyed);
        Add("INTRO_18", DIALOGUE_CAMERA_MOVE, "NPCA_dlog_sc1_07", look: new(22, 0, 25)).SetTimeStop().SetZoomRatio(-75);
        Add("INTRO_19", ARROW_ONLY, "INT_6", tap: "FLEET_HEAL_BUTTON", look: new(25, 20, 25)).SetFocusFrame("icon");
        Add("INTRO_20", ARROW_TIME_RESUME, "INT_10", tap: "FLEET_HEAL_GROUND", wait: "WAIT_FOR_TRIGGER", look: new(25, 0, 25))
            .SetFocusFrame("ground")
            .SetCondition(() => BattleState.Now.Story.wtdestroyed);
        Add("INTRO_21", DIALOGUE_CAMERA_MOVE, "NPCA_dlog_sc1_08", thing: "MAKE_ENEMY_1", look: new(-8, 0, 25))
            .SetZoomRatio(-90)
            .SetFlushUnit();
        Add("INTRO_22", ARROW_TIME_STOP, "INT_9", tap: isUlmira ? "SEND_UNIT_13" : "SEND_UNIT_36", look: new(-8, 0, 25))
            .SetFocusFrame("icon_unit");
        Add("INTRO_23", ARROW_ONLY, "INT_10", tap: "UNIT_GROUND_13", look: new(-8, 0, 25)).SetFocusFrame("ground");
        Add("INTRO_24", ARROW_ONLY, "INT_10", tap: "UNIT_GROUND_16", look: new(-8, 0, 25)).SetFocusFrame("ground");
        Add("INTRO_25", ARROW_TIME_RESUME, "INT_10", tap: "UNIT_GROUND_18", wait: "WAIT_FOR_UNIT_HIT_2", look: new(-8, 0, 25))
            .SetFocusFrame("ground");
        Add("INTRO_26", DIALOGUE_TIME_RESUME, "NPCA_dlog_sc1_09", wait: "PLAY_UNTIL_TRIGGER", look: new(15, 0, 25))
            .SetZoomRatio(-75)
            .SetTimeStop()
            .SetCameraAltPosition(15, 0, 25)
            .SetCondition(() => BattleState.Now.Story.isAirforceAttacked);
        Add("INTRO_27", DIALOGUE_CAMERA_MOVE, "NPCA_dlog_sc1_10", look: new(32, 0, 25)).SetZoomRatio(-75).SetTimeStop();
        Add("INTRO_28", ARROW_ONLY, "INT_6", tap: "FLEET_DISTURB_BUTTON", look: new(32, 0, 25)).SetFocusFrame("icon");
        Add("INTRO_29", ARROW_ONLY, "INT_5", tap: "FLEET_DISTURB_GROUND", look: new(2, 20, 25)).SetFocusFrame("ground");
        Add("INTRO_30", ARROW_TIME_RESUME, "INT_5", tap: "FLEET_DISTURB_GROUND_2", wait: "PLAY_UNTIL_TRIGGER", look: new(2, 20, 25))
            .SetFocusFrame("ground")
            .SetCondition(() => BattleState.Now.Story.isRadarDown);
        Add("INTRO_31", DIALOGUE_CAMERA_MOVE, "NPCA_dlog_sc1_11", thing: "MAKE_ENEMY_2", look: new(32, 0, 25))
            .SetZoomRatio(-100)
            .SetTimeStop();
        Add("INTRO_32", DIALOGUE_ONLY, "NPCA_dlog_sc1_12", look: new(32, 0, 25));
        Add("INTRO_33", DIALOGUE_ONLY, "NPCA_dlog_sc1_13", look: new(32, 0, 25));
        Add("INTRO_34", ARROW_ONLY, "TUT_4", tap: "RETREAT_BUTTON");
        Add("INTRO_35", ARROW_TIME_RESUME, "TUT_4", tap: "CONFIRM_OK");
        Add("INTRO_36", DIALOGUE_ONLY, "NPCA_dlog_sc1_14", look: new(32, 0, 25)).SetTimeStop();
        Add("INTRO_37", DIALOGUE_TIME_RESUME, "NPCA_dlog_sc1_15", wait: "WAIT_FOR_3SEC", look: new(32, 0, 25))
            .SetCameraAltPosition(32, 0, 25)
            .SetNext("END_INTRO")
            .SetNoSkip();
    }
}
