using static Foothold.Client.TutorialType;

namespace Foothold.Client;

/// <summary>
/// The steps at home after the first campaign battle: refilling the army, agents, defences, and upgrades with the loot.
/// </summary>
sealed partial class TutorialTable
{
    void AddVillage()
    {
        Checkpoint("r1");
        Add("r1_1", DIALOGUE_ONLY, "NPCA_dlog_sc19_03").SetNext("r2");
        Add("r1", DIALOGUE_ONLY, "NPCA_dlog_sc19_01");
        Add("r2", DIALOGUE_ONLY, "NPCA_dlog_sc19_02");
        Add("r3", ARROW_ONLY, "NPCA_dlog_sc2_14", tap: "RESTORE_ARMY");
        Add("r4", ARROW_ONLY, "NPCA_dlog_sc2_14", tap: "CONFIRM_BATCH");
        Add("r5", DIALOGUE_ONLY, "--effect--").SetFocusFrame("tutorialObjects/UnitProduceFocus9").SetSubType("focus");

        Checkpoint("i60");
        Add("i60", DIALOGUE_CAMERA_MOVE, "NPCA_dlog_sc20_11", look: new(19, 0, 19)).SetFocusFrame("flush").SetZoomRatio(-48);
        Add("i62", ARROW_ONLY, "TUT_11", tap: "CONSTRUCT_BUTTON");
        Add("i63", ARROW_ONLY, "TUT_12", tap: "BUILD_INTEL");

        Checkpoint("i65");
        Add("i64", ARROW_ONLY, "TUT_13", tap: "BUILD_LAND_CONFIRM", wait: "WAIT_FOR_TRIGGER");
        Add("i65", DIALOGUE_ONLY, "NPCA_dlog_sc20_01", look: new(9, 0, 21));
        Add("i66", DIALOGUE_ONLY, "NPCA_dlog_sc20_02", look: new(9, 0, 21));
        Add("i67", DIALOGUE_TARGET_MOVE, "NPCA_dlog_sc20_03", thing: "INTEL_CENTER").SetZoomRatio(-48);
        Add("i68", ARROW_ONLY, "TUT_12", tap: "INTEL_UNIT_SEND", thing: "INTEL_CENTER").SetZoomRatio(-48);

        Checkpoint("i76");
        Add("i69", ARROW_ONLY, "TUT_13", tap: "SELECT_INTEL", thing: "INTEL_CENTER").SetZoomRatio(-48);
        Add("i71", DIALOGUE_ONLY, "NPCA_dlog_sc20_04", look: new(9, 0, 21)).SetSubject("AGENTS");
        Add("i72", DIALOGUE_ONLY, "NPCA_dlog_sc20_05").SetSubject("AGENT_1");
        Add("i73", DIALOGUE_ONLY, "NPCA_dlog_sc20_06").SetSubject("AGENT_2");
        Add("i74", DIALOGUE_ONLY, "NPCA_dlog_sc20_07").SetSubject("AGENT_3");
        Add("i75", DIALOGUE_ONLY, "NPCA_dlog_sc20_08", look: new(9, 0, 21)).SetSubject("AGENT_3");
        Add("i70", ARROW_ONLY, "TUT_13", tap: "SEND_SPY", thing: "INTEL_CENTER", wait: "WAIT_FOR_1SEC").SetZoomRatio(-48);
        Add("i76", DIALOGUE_TARGET_MOVE, "NPCA_dlog_sc20_09", thing: "INTEL_CENTER", look: new(9, 0, 21)).SetZoomRatio(-48);
        Add("i77", ARROW_ONLY, "NPCA_dlog_sc2_069", tap: "INTEL_REWARD", thing: "INTEL_CENTER", look: new(9, 0, 21)).SetZoomRatio(-48);

        Checkpoint("d1");
        Add("i78", ARROW_ONLY, "NPCA_dlog_sc2_070", tap: "RECEIVE_INTEL_REWARD", thing: "INTEL_CENTER", look: new(9, 0, 21))
            .SetZoomRatio(-48);
        Add("i79", DIALOGUE_ONLY, "NPCA_dlog_sc21_01");
        Add("d1", DIALOGUE_ONLY, "NPCA_dlog_sc21_02", look: new(9, 0, 21));
        Add("d2", DIALOGUE_CAMERA_MOVE, "NPCA_dlog_sc21_03", look: new(5, 0, 32)).SetZoomRatio(-48);
        Add("d3", ARROW_ONLY, "TUT_11", tap: "CONSTRUCT_BUTTON");
        Add("d4", ARROW_ONLY, "TUT_11", tap: "BUILD_DEFENSE_CAT");
        Add("d5", DIALOGUE_ONLY, "NPCA_dlog_sc21_04");
        Add("d6", ARROW_ONLY, "TUT_12", tap: "BUILD_WATCHTOWER");

        Checkpoint("d11");
        Add("d7", ARROW_ONLY, "TUT_13", tap: "BUILD_LAND_CONFIRM", wait: "WAIT_FOR_TRIGGER");
        Add("d8", DIALOGUE_ONLY, "NPCA_dlog_sc21_05");
        Add("d9", DIALOGUE_ONLY, "NPCA_dlog_sc21_06");
        Add("d10", DIALOGUE_ONLY, "NPCA_dlog_sc21_07");
        Add("d11", DIALOGUE_CAMERA_MOVE, "NPCA_dlog_sc21_08", look: new(4, 0, 25)).SetZoomRatio(-48);
        Add("d12", ARROW_ONLY, "TUT_11", tap: "CONSTRUCT_BUTTON");
        Add("d13", ARROW_ONLY, "TUT_11", tap: "BUILD_DEFENSE_CAT");
        Add("d14", ARROW_ONLY, "TUT_12", tap: "BUILD_GUARDS");

        Checkpoint("d16");
        Add("d15", ARROW_ONLY, "TUT_13", tap: "BUILD_LAND_CONFIRM", wait: "WAIT_FOR_TRIGGER");
        Add("d16", DIALOGUE_ONLY, "NPCA_dlog_sc21_09").SetZoomRatio(-48);
        Add("d17", ARROW_ONLY, "TUT_11", tap: "UNIT_PRODUCT", thing: "DEFENSE_GUARD").SetZoomRatio(-48);
        Add("d18", ARROW_ONLY, "TUT_11", tap: "GUARD_SOLDIER_PRODUCT");
        Add("d19", ARROW_ONLY, "TUT_11", tap: "POPUP_UNIT_CONFIRM");

        Checkpoint("u1");
        Add("d20", DIALOGUE_ONLY, "NPCA_dlog_sc21_10");
        Add("u1", DIALOGUE_ONLY, "NPCA_dlog_sc22_01");
        Add("u2", DIALOGUE_ONLY, "NPCA_dlog_sc22_02");
        Add("u3", DIALOGUE_ONLY, "NPCA_dlog_sc22_03");
        Add("u5", ARROW_ONLY, "TUT_11", tap: "MAINMENU_UNIT_UPGRADE", thing: "ACADEMY").SetZoomRatio(-48);
        Add("u6", DIALOGUE_ONLY, "NPCA_dlog_sc22_04").SetFocusFrame("tutorialObjects/UnitProduceFocus10_HINT");
        Add("u7", DIALOGUE_ONLY, "NPCA_dlog_sc22_05").SetFocusFrame("flush");
        Add("u8", ARROW_ONLY, "TUT_20", tap: "SOLDIER_UPGRADE", wait: "WAIT_FOR_1SEC");
        Add("u9_e", DIALOGUE_ONLY, "--effect--").SetFocusFrame("tutorialObjects/UnitProduceFocus12").SetSubType("focus");
        Add("u9", DIALOGUE_ONLY, "NPCA_dlog_sc22_06").SetFocusFrame("flush").SetSubject("UNIT_NEEDS");
        Add("u10", ARROW_ONLY, "NPCA_dlog_sc21_07", tap: "UPGRADE_UNIT_NEW");

        Checkpoint(Tutorial.Finished);
        Add("u11", DIALOGUE_ONLY, "유닛업글1").SetFocusFrame("tutorialObjects/UnitProduceFocus11").SetSubType("focus");
        Add("u12", DIALOGUE_ONLY, "NPCA_dlog_sc22_07").SetFocusFrame("flush");
        Add("u13", ARROW_ONLY, "NPCA_dlog_sc2_18", tap: "UPGRADE_UNIT_CLOSE_WITH_TOTAL");
        Add("u14", DIALOGUE_ONLY, "NPCA_dlog_sc22_08").SetNext(Tutorial.Finished);
    }
}
