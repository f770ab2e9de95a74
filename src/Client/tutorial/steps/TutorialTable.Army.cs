using static Foothold.Client.TutorialType;

namespace Foothold.Client;

/// <summary>
/// The steps at home before the first campaign battle: the first squads, the first ship, and the upgrades for better units.
/// </summary>
sealed partial class TutorialTable
{
    void AddArmy()
    {
        Checkpoint("1");
        Add("1", DIALOGUE_ONLY, "NPCA_dlog_sc2_01", look: new(0, 0, 0)).SetNoSkip();
        Add("1_1", DIALOGUE_ONLY, "NPCA_dlog_sc2_02", look: new(0, 0, 0));
        Add("1_2", DIALOGUE_ONLY, "NPCA_dlog_sc2_03", look: new(0, 0, 0));
        Add("2", DIALOGUE_CAMERA_MOVE, "NPCA_dlog_sc2_04", look: new(61, 0, 48)).SetZoomRatio(-73);
        Add("3", ARROW_ONLY, "nolog", tap: "NEW_ARMY_PRODUCE");
        Add("4", DIALOGUE_ONLY, "NPCA_dlog_sc2_05", look: new(5.5f, 0, 28));
        Add("5", DIALOGUE_ONLY, "--effect--").SetFocusFrame("tutorialObjects/UnitProduceFocus1").SetSubType("focus");
        Add("6", DIALOGUE_ONLY, "NPCA_dlog_sc2_06").SetFocusFrame("flush");
        Add("7", DIALOGUE_ONLY, "--effect--").SetFocusFrame("tutorialObjects/UnitProduceFocus2").SetSubType("focus");
        Add("8", DIALOGUE_ONLY, "NPCA_dlog_sc2_07");

        Checkpoint("9");
        Add("9", DIALOGUE_ONLY, "NPCA_dlog_sc2_08").SetFocusFrame("flush").SetPopupDepth1("UnitTotal_UNIT");
        Add("11", ARROW_ONLY, "TUT_20", tap: "UNIT_SLOT_1");
        Add("12", ARROW_ONLY, "TUT_20", tap: "SOLDIER_PRODUCT", wait: "WAIT_FOR_1SEC");

        Checkpoint("14");
        Add("13", DIALOGUE_ONLY, "NPCA_dlog_sc2_09").SetSubject("SOLDIER_PRODUCT");
        Add("14", DIALOGUE_ONLY, "NPCA_dlog_sc3_01").SetPopupDepth1("UnitTotal_UNIT");
        Add("15", ARROW_ONLY, "TUT_20", tap: "UNIT_SLOT_2");
        Add("16", ARROW_ONLY, "TUT_20", tap: "GRANADER_PRODUCT", wait: "WAIT_FOR_1SEC");

        Checkpoint("18");
        Add("17", DIALOGUE_ONLY, "NPCA_dlog_sc3_02");
        Add("18", DIALOGUE_ONLY, "NPCA_dlog_sc4_01").SetPopupDepth1("UnitTotal_UNIT");
        Add("19", DIALOGUE_ONLY, "NPCA_dlog_sc4_02");
        Add("20", ARROW_ONLY, "TUT_20", tap: "PRODUCE_SHIP");
        Add("21", ARROW_ONLY, "TUT_20", tap: "MENU_SHIP_PRODUCT");
        Add("22", DIALOGUE_ONLY, "--effect--").SetFocusFrame("tutorialObjects/UnitProduceFocus3").SetSubType("focus");
        Add("23", DIALOGUE_ONLY, "NPCA_dlog_sc4_03").SetFocusFrame("flush");
        Add("24", DIALOGUE_ONLY, "NPCA_dlog_sc4_04");
        Add("25", DIALOGUE_ONLY, "NPCA_dlog_sc4_05");
        Add("26", ARROW_ONLY, "TUT_20", tap: "UPGRADE_SHIP_NEW");

        Checkpoint("29");
        Add("27", DIALOGUE_ONLY, "--effect--").SetFocusFrame("tutorialObjects/UnitProduceFocus4").SetSubType("focus");
        Add("28", ARROW_ONLY, "TUT_20", tap: "UPGRADE_SHIP_CLOSE").SetFocusFrame("flush");
        Add("29", DIALOGUE_ONLY, "NPCA_dlog_sc4_06").SetPopupDepth1("UnitTotal_SHIP");
        Add("30", ARROW_ONLY, "TUT_20", tap: "SHIP_SLOT_1");
        Add("31", ARROW_ONLY, "TUT_20", tap: "MENU_SHIP_SLOT", wait: "WAIT_FOR_1SEC");

        Checkpoint("33");
        Add("32", DIALOGUE_ONLY, "NPCA_dlog_sc4_07");
        Add("33", DIALOGUE_ONLY, "NPCA_dlog_sc5_01").SetPopupDepth1("UnitTotal_SHIP");
        Add("34", ARROW_ONLY, "TUT_20", tap: "PRODUCE_UNIT");
        Add("35", DIALOGUE_ONLY, "NPCA_dlog_sc5_02");
        Add("36", DIALOGUE_ONLY, "NPCA_dlog_sc5_03").SetFocusFrame("tutorialObjects/UnitProduceFocus14_HINT");
        Add("37", DIALOGUE_ONLY, "NPCA_dlog_sc5_04").SetFocusFrame("flush");
        Add("38", DIALOGUE_ONLY, "NPCA_dlog_sc5_05");
        Add("39", DIALOGUE_ONLY, "NPCA_dlog_sc5_06");

        Checkpoint("43");
        Add("42", ARROW_ONLY, "TUT_20", tap: "CLOSE_TOTALMENU");
        Add("43", DIALOGUE_TARGET_MOVE, "NPCA_dlog_sc5_07", thing: "COMMAND_CENTER", look: new(12, 0, 25)).SetZoomRatio(-48);
        Add("44", ARROW_ONLY, "--popup--", tap: "UPGRADE", thing: "COMMAND_CENTER").SetZoomRatio(-48);

        Checkpoint("47");
        Add("45", ARROW_ONLY, "--popup--", tap: "POPUP_UPGRADE", thing: "COMMAND_CENTER", wait: "WAIT_FOR_TRIGGER");
        Add("46", DIALOGUE_ONLY, "NPCA_dlog_sc5_08");
        Add("46_2", DIALOGUE_ONLY, "NPCA_dlog_sc5_09");
        Add("46_3", DIALOGUE_ONLY, "NPCA_dlog_sc6_01");
        Add("47", DIALOGUE_TARGET_MOVE, "NPCA_dlog_sc6_02", thing: "ACADEMY", look: new(12, 0, 25)).SetZoomRatio(-48);
        Add("48", ARROW_ONLY, "--popup--", tap: "UPGRADE", thing: "ACADEMY").SetZoomRatio(-48);

        Checkpoint("51");
        Add("50", ARROW_ONLY, "--popup--", tap: "POPUP_UPGRADE", thing: "ACADEMY", wait: "WAIT_FOR_TRIGGER");
        Add("51", DIALOGUE_ONLY, "NPCA_dlog_sc7_01");
        Add("52", ARROW_ONLY, "--popup--", tap: "NEW_ARMY_PRODUCE");
        Add("53", DIALOGUE_ONLY, "--effect--").SetFocusFrame("tutorialObjects/UnitProduceFocus13").SetSubType("focus");
        Add("54", DIALOGUE_ONLY, "NPCA_dlog_sc7_02").SetFocusFrame("flush").SetSubject("AIRDROP_PRODUCT");
        Add("55", DIALOGUE_ONLY, "NPCA_dlog_sc7_03").SetSubject("AIRDROP_PRODUCT");
        Add("56", ARROW_ONLY, "NPCA_dlog_sc7_09", tap: "AIRDROP_UPGRADE");
        Add("57", DIALOGUE_ONLY, "--effect--").SetFocusFrame("tutorialObjects/UnitProduceFocus5").SetSubType("focus");
        Add("58", DIALOGUE_ONLY, "NPCA_dlog_sc7_04").SetFocusFrame("flush").SetSubject("UNIT_VALUES");
        Add("59", DIALOGUE_ONLY, "NPCA_dlog_sc7_05").SetSubject("UNIT_NEEDS");

        Checkpoint("63");
        Add("60", ARROW_ONLY, "NPCA_dlog_sc2_16", tap: "UPGRADE_UNIT_NEW");
        Add("61", DIALOGUE_ONLY, "NPCA_dlog_sc2_17").SetFocusFrame("tutorialObjects/UnitProduceFocus6").SetSubType("focus");
        Add("62", ARROW_ONLY, "NPCA_dlog_sc2_18", tap: "UPGRADE_UNIT_CLOSE").SetFocusFrame("flush");
        Add("63", DIALOGUE_ONLY, "NPCA_dlog_sc7_06").SetPopupDepth1("UnitTotal_UNIT");
        Add("64", ARROW_ONLY, "NPCA_dlog_sc2_18", tap: "UNIT_SLOT_3");

        Checkpoint("67");
        Add("65", ARROW_ONLY, "NPCA_dlog_sc2_18", tap: "AIRDROP_PRODUCT", wait: "WAIT_FOR_1SEC");
        Add("66", DIALOGUE_ONLY, "NPCA_dlog_sc7_07");
        Add("67", DIALOGUE_ONLY, "NPCA_dlog_sc8_01").SetPopupDepth1("UnitTotal_UNIT");
        Add("68", DIALOGUE_ONLY, "--effect--").SetFocusFrame("tutorialObjects/UnitProduceFocus7").SetSubType("focus");
        Add("69", DIALOGUE_ONLY, "NPCA_dlog_sc8_02").SetFocusFrame("flush").SetSubject("INCREASE_UNIT_CAPA");

        Checkpoint("73");
        Add("70", ARROW_ONLY, "NPCA_dlog_sc2_18", tap: "INCREASE_UNIT_CAPA");
        Add("71", DIALOGUE_ONLY, "--effect--").SetFocusFrame("tutorialObjects/UnitProduceFocus8").SetSubType("focus");
        Add("72", DIALOGUE_ONLY, "NPCA_dlog_sc8_03").SetFocusFrame("flush");
        Add("73", DIALOGUE_ONLY, "NPCA_dlog_sc9_01").SetPopupDepth1("UnitTotal_UNIT");
        Add("74", ARROW_ONLY, "NPCA_dlog_sc2_20", tap: "PRODUCE_TANK");
        Add("75", ARROW_ONLY, "NPCA_dlog_sc2_18", tap: "UNIT_SLOT_4");

        Checkpoint("t53");
        Add("76", ARROW_ONLY, "NPCA_dlog_sc2_18", tap: "TANK_UNIT_PRODUCT", wait: "WAIT_FOR_1SEC");
        Add("77", DIALOGUE_ONLY, "NPCA_dlog_sc9_02").SetSubject("TANK_UNIT_PRODUCT");
        Add("78", ARROW_ONLY, "TUT_20", tap: "CLOSE_TOTALMENU", wait: "WAIT_FOR_1SEC");
    }
}
