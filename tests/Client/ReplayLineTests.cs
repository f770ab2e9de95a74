using System.Globalization;
using Foothold.Client;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>The lines of recorded battles, which every player's client must read.</summary>
public sealed class ReplayLineTests : IDisposable
{
    readonly CultureInfo usual = CultureInfo.CurrentCulture;

    /// <summary>Uses the settings of a machine that writes 1.5 as "1,5".</summary>
    public ReplayLineTests() => CultureInfo.CurrentCulture = new("de-DE");

    public void Dispose() => CultureInfo.CurrentCulture = usual;

    [Theory]
    [InlineData(RecordType.EFFECT, "0$Tank$1.5$0.25$-2$61.02")]
    [InlineData(RecordType.GEN_BUILDING, "1$7$Tank$1.5$-2$1.5|7|3|2|X|0.5$61.02")]
    [InlineData(RecordType.GEN_UNIT, "2$7$Tank$1.5$-2$1.5|7|3|2|X|0.5$61.02")]
    [InlineData(RecordType.ACT_UNIT, "3$7$5$1.5$-2$12345.68$1E-06$0.3333333$1.5|7|3|2|X|0.5$61.02")]
    [InlineData(RecordType.ACT_BUILDING, "4$7$12345.68$1E-06$15$61.02")]
    [InlineData(RecordType.HP_UNIT, "5$7$0.3333333$61.02")]
    [InlineData(RecordType.HP_BUILDING, "6$7$0.3333333$61.02$10|20|0|0")]
    [InlineData(RecordType.DESTROY_BUILDING, "7$7$0.3333333$1.5|7|3|2|X|0.5$61.02")]
    [InlineData(RecordType.SKILL, "8$7$Tank$1.5$0.25$-2$12345.68$4$1E-06$1.5|7|3|2|X|0.5$61.02")]
    [InlineData(RecordType.RECORD_END, "9$61.02")]
    [InlineData(RecordType.GEN_SHIP, "10$7$Tank$1.5$-2$61.02")]
    [InlineData(RecordType.ACT_SHIP, "11$7$1.5|7|3|2|X|0.5$61.02")]
    [InlineData(RecordType.BANISH_UNIT, "12$7$61.02")]
    [InlineData(RecordType.RES_BOX, "13$7$1.5$-2$1.5|7|3|2|X|0.5$61.02")]
    [InlineData(RecordType.RES_BOX_DEAD, "14$7$1.5|7|3|2|X|0.5$61.02")]
    [InlineData(RecordType.SUB_HEAD_MOVE, "15$7$2$15$61.02")]
    [InlineData(RecordType.SUB_HEAD_ATTACK, "16$7$2$15$12345.68$1E-06$61.02")]
    [InlineData(RecordType.MINE_BOOM, "17$7$5$2.5$1E+07$61.02")]
    [InlineData(RecordType.MOVE_BUILDING_HEAD, "18$7$15$61.02")]
    [InlineData(RecordType.UNIT_ROTATE, "19$7$5$15$61.02")]
    [InlineData(RecordType.REPAIR_BUILDING, "20$7$0.3333333$5$61.02")]
    public void Every_kind_of_line_is_the_same_on_all_machines_and_can_be_read_back(RecordType type, string line)
    {
        var record = new DemoRecord
        {
            recordType = type,
            prefabId = "Tank",
            recordId = 7,
            recordTime = 61.02f,
            objectPosition = new(1.5f, 0.25f, -2),
            targetPosition = new(12345.678f, 4, 0.000001f),
            state = 5,
            health = 1 / 3f,
            extraData = "1.5|7|3|2|X|0.5",
            resData = "10|20|0|0",
            subDir = 15,
            subIdx = 2,
            timer = 2.5f,
            range = 10_000_000,
        };
        Assert.Equal(line, qz_demomanager.RecordToStringPacket(record));
        Assert.Equal(line, qz_demomanager.RecordToStringPacket(qz_demomanager.StringPacketToRecord(line)));
    }

    [Fact]
    public void Lines_of_machines_with_another_decimal_sign_are_read()
    {
        var record = qz_demomanager.StringPacketToRecord("4$7$-1,5$1,2E+01$3$0,25");
        Assert.Equal((-1.5f, 12f, 0.25f), (record.targetPosition.X, record.targetPosition.Z, record.recordTime));
    }

    [Fact]
    public void A_record_can_also_be_read_from_json()
    {
        var tree = Json.Parse(
            """{"recordType":3,"recordId":7,"recordTime":1.5,"objectPosition":{"x":1,"y":9,"z":2},"state":5,"targetPosition":{"x":3,"z":4},"health":0.5,"extraData":"a"}"""
        );
        Assert.Equal("3$7$5$1$2$3$4$0.5$a$1.5", qz_demomanager.RecordToStringPacket(qz_demomanager.JsonToRecord(tree)));
    }

    [Fact]
    public void A_units_action_can_be_read_with_up_to_four_damaged_numbers()
    {
        var record = qz_demomanager.StringPacketToRecord("3$7$1$?$$4$5$NaN$$");
        Assert.Equal(
            (7, 1, 4f, 5f, 0f, 0f),
            (record.recordId, record.state, record.targetPosition.X, record.targetPosition.Z, record.health, record.recordTime)
        );
    }

    [Fact]
    public void Only_the_kind_of_a_line_is_read_if_it_is_unknown() =>
        Assert.Equal(new DemoRecord { recordType = (RecordType)99 }, qz_demomanager.StringPacketToRecord("99$1$2"));

    [Theory]
    [InlineData("")]
    [InlineData("x$1")]
    [InlineData("5$7$0.5")]
    [InlineData("5$7$half$2")]
    [InlineData("5$7$Infinity$2")]
    [InlineData("3$7$1$0$0$x$0$1$$2")]
    public void A_damaged_line_is_refused(string line) =>
        Assert.Throws<InvalidDataException>(() => qz_demomanager.StringPacketToRecord(line));
}
