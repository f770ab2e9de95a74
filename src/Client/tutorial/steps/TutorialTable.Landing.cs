using static Foothold.Client.TutorialType;

namespace Foothold.Client;

/// <summary>The steps of the first campaign battle, which shows what each squad is for.</summary>
sealed partial class TutorialTable
{
    void AddLanding()
    {
        Checkpoint("t53");
        Add("t53", DIALOGUE_TARGET_MOVE, "NPCA_dlog_sc11_02", thing: "COMMAND_CENTER", look: new(9, 0, 21)).SetZoomRatio(-48);
        Add("t54", ARROW_ONLY, "TUT_29", tap: "PVE_BUTTON");
        Add("t55", ARROW_ONLY, "TUT_29", tap: "PVE_BUTTON2");
        Add("t56", ARROW_ONLY, "TUT_30", tap: "FIRST_CAMPAIGN");
        Add("t57", ARROW_ONLY, "TUT_31", tap: "MISSION_1");
        Add("t58", ARROW_ONLY, "TUT_30", tap: "FIRST_CAMPAIGN_POPUP", wait: "WAIT_FOR_TRIGGER").SetNoSkip();

        Checkpoint("r1_1", canSkip: false);
        Add("b_1", DIALOGUE_ONLY, "NPCA_dlog_sc12_01");
        Add("b_2", ARROW_ONLY, "TUT_34", tap: isUlmira ? "SEND_UNIT_0" : "SEND_UNIT_25").SetFocusFrame("icon_unit");
        Add("b_3", ARROW_ONLY, "TUT_35", tap: "UNIT_GROUND_STAGE_1_0", wait: "PLAY_UNTIL_TRIGGER").SetFocusFrame("ground");
        Add("b_4", DIALOGUE_CAMERA_MOVE, "NPCA_dlog_sc13_01", look: new(12, 0, 25)).SetTimeStop().SetZoomRatio(-75);
        Add("b_5", DIALOGUE_ONLY, "NPCA_dlog_sc13_02");
        Add("b_6", DIALOGUE_ONLY, "NPCA_dlog_sc13_03");
        Add("b_7", ARROW_ONLY, "TUT_34", tap: isUlmira ? "SEND_UNIT_1" : "SEND_UNIT_26").SetFocusFrame("icon_unit");
        Add("b_8", ARROW_TIME_RESUME, "TUT_35", tap: "UNIT_GROUND_STAGE_1_0", wait: "PLAY_UNTIL_TRIGGER").SetFocusFrame("ground");
        Add("b_9", DIALOGUE_CAMERA_MOVE, "NPCA_dlog_sc14_01", look: new(12, 0, 25)).SetTimeStop().SetZoomRatio(-75);
        Add("b_10", DIALOGUE_ONLY, "NPCA_dlog_sc14_02");
        Add("b_11", DIALOGUE_ONLY, "NPCA_dlog_sc14_03");
        Add("b_12", ARROW_ONLY, "TUT_34", tap: isUlmira ? "SEND_UNIT_10" : "SEND_UNIT_36").SetFocusFrame("icon_unit");
        Add("b_13", ARROW_TIME_RESUME, "TUT_35", tap: "UNIT_GROUND_STAGE_1_0", wait: "PLAY_UNTIL_TRIGGER").SetFocusFrame("ground");
        Add("b_14", DIALOGUE_CAMERA_MOVE, "NPCA_dlog_sc15_01", look: new(22, 0, 25)).SetTimeStop().SetZoomRatio(-75);
        Add("b_15", DIALOGUE_ONLY, "NPCA_dlog_sc15_02");
        Add("b_16", DIALOGUE_ONLY, "NPCA_dlog_sc15_03");
        Add("b_17", ARROW_ONLY, "INT_6", tap: "FLEET_DETECTION_BUTTON", look: new(34, 20, 25)).SetFocusFrame("icon");
        Add("b_18", ARROW_TIME_RESUME, "INT_10", tap: "FLEET_DETECTION_GROUND", wait: "WAIT_FOR_3SEC", look: new(34, 0, 25))
            .SetFocusFrame("ground");
        Add("b_19", DIALOGUE_CAMERA_MOVE, "NPCA_dlog_sc16_01", look: new(34, 0, 25)).SetTimeStop().SetZoomRatio(-75);
        Add("b_20", DIALOGUE_ONLY, "NPCA_dlog_sc16_02", look: new(34, 20, 25));
        Add("b_21", ARROW_ONLY, "INT_6", tap: "FLEET_ATTACK_BUTTON", look: new(34, 20, 25)).SetFocusFrame("icon");
        Add("b_22", ARROW_ONLY, "INT_10", tap: "FLEET_ATTACK_GROUND", look: new(34, 0, 25)).SetFocusFrame("ground");
        Add("b_23", ARROW_ONLY, "INT_6", tap: "FLEET_ATTACK_BUTTON", look: new(34, 20, 25)).SetFocusFrame("icon");
        Add("b_24", ARROW_TIME_RESUME, "INT_10", tap: "FLEET_ATTACK_GROUND_2", wait: "WAIT_FOR_3SEC", look: new(34, 0, 25))
            .SetFocusFrame("ground");
        Add("b_25", DIALOGUE_CAMERA_MOVE, "NPCA_dlog_sc17_01", look: new(35, 0, 25)).SetTimeStop().SetZoomRatio(-75);
        Add("b_26", DIALOGUE_ONLY, "NPCA_dlog_sc17_02");
        Add("b_27", ARROW_ONLY, "TUT_34", tap: isUlmira ? "SEND_UNIT_3" : "SEND_UNIT_28").SetFocusFrame("icon_unit");
        Add("b_28", ARROW_TIME_RESUME, "TUT_35", tap: "UNIT_GROUND_STAGE_1_1", wait: "PLAY_UNTIL_TRIGGER").SetFocusFrame("ground");
        Add("b_29", DIALOGUE_CAMERA_MOVE, "NPCA_dlog_sc18_01", look: new(40, 0, 25)).SetTimeStop().SetZoomRatio(-75);
        Add("b_30", DIALOGUE_ONLY, "NPCA_dlog_sc18_02");
        Add("b_31", ARROW_ONLY, "INT_6", tap: isUlmira ? "SEND_UNIT_3" : "SEND_UNIT_28", look: new(25, 20, 25)).SetFocusFrame("icon");

        Checkpoint("r1");
        Add("b_32", ARROW_TIME_RESUME, "INT_10", tap: "ATTACK_POINT_GROUND", wait: "PLAY_UNTIL_TRIGGER", look: new(25, 0, 25))
            .SetFocusFrame("ground")
            .SetNext("r1")
            .SetNoSkip();
    }
}
