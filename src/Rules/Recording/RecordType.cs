namespace Foothold.Rules;

/// <summary>The type of a line in a recorded battle. The numbers are stored in the files.</summary>
public enum RecordType
{
    EFFECT,
    GEN_BUILDING,
    GEN_UNIT,
    ACT_UNIT,
    ACT_BUILDING,
    HP_UNIT,
    HP_BUILDING,
    DESTROY_BUILDING,
    SKILL,
    RECORD_END,
    GEN_SHIP,
    ACT_SHIP,
    BANISH_UNIT,
    RES_BOX,
    RES_BOX_DEAD,
    SUB_HEAD_MOVE,
    SUB_HEAD_ATTACK,
    MINE_BOOM,
    MOVE_BUILDING_HEAD,
    UNIT_ROTATE,
    REPAIR_BUILDING,
}
