using System.Numerics;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The battle as a replay, in the format that the game writes itself.</summary>
sealed partial class Fight
{
    /// <summary>The smallest change in health that is recorded, as a fraction of the whole.</summary>
    const float MinHealthChange = 0.02f;
    const string Field = "MyVillage";

    readonly RecordTape tape = new();

    /// <summary>The number for the next object that lines refer to.</summary>
    int number;

    void Write(in DemoRecord record) => tape.Add(record, (float)clock);

    void Write(Fighter fighter, UnitDeed deed, Vector3 target) =>
        Write(
            new()
            {
                recordType = RecordType.ACT_UNIT,
                recordId = fighter.Number,
                state = (int)deed,
                objectPosition = fighter.Position,
                targetPosition = target,
                health = Math.Max(0, fighter.Health / fighter.MaxHealth),
            }
        );

    void WriteBirth(BuildingRow row, int level, Vector3 position, int number) =>
        Write(
            new()
            {
                recordType = RecordType.GEN_BUILDING,
                recordId = number,
                prefabId = row.prefabId,
                objectPosition = position,
                extraData = Text(level),
            }
        );

    void WriteBirth(Fighter fighter)
    {
        fighter.Number = number++;
        Write(
            new()
            {
                recordType = RecordType.GEN_UNIT,
                recordId = fighter.Number,
                prefabId = fighter.Row.prefabId,
                objectPosition = fighter.Position,
                extraData = new UnitBirth(
                    fighter.Row.atkSpeed,
                    fighter.Row.id,
                    fighter.Row.shootNum,
                    fighter.Row.atkDelay,
                    fighter.IsGuard,
                    fighter.Stats.Speed
                ).ToString(),
            }
        );
    }

    void WriteShip(ShipRow row, Vector3 position) =>
        Write(
            new()
            {
                recordType = RecordType.GEN_SHIP,
                recordId = number++,
                prefabId = $"Ship/Ship{row.id:D2}_Battle",
                objectPosition = position,
            }
        );

    void WriteShell(int ship, Vector3 from, Vector3 goal)
    {
        Write(
            new()
            {
                recordType = RecordType.ACT_SHIP,
                recordId = ship,
                extraData = "0",
            }
        );
        Write(
            new()
            {
                recordType = RecordType.SKILL,
                recordId = number++,
                prefabId = "weapon_skill_00",
                objectPosition = from,
                targetPosition = goal,
                extraData = new SkillCast(SkillCast.By.Gun, SkillId.NavalGun, shellLevel).ToString(),
            }
        );
    }

    void WriteBoat(Vector3 goal) =>
        Write(
            new()
            {
                recordType = RecordType.EFFECT,
                prefabId = "LandingCraft",
                objectPosition = goal with { X = goal.X - BattleRules.BoatDistance },
            }
        );

    void WriteMine(TargetBuilding mine) =>
        Write(
            new()
            {
                recordType = RecordType.MINE_BOOM,
                recordId = mine.Number,
                state = (int)mine.Row.mineKind,
                timer = mine.Weapon.Seconds,
                range = mine.Weapon.Blast,
            }
        );

    static bool IsWorthReporting(float health, ref float told)
    {
        if (MathF.Abs(health - told) < MinHealthChange)
            return false;
        told = health;
        return true;
    }

    /// <summary>Compresses the replay. Its header repeats the report.</summary>
    public byte[] Pack(Json report, int win, int lose)
    {
        var summary = new BattleSummary
        {
            Available = Stock,
            Taken = [.. Enumerable.Range(0, 4).Select(i => report[$"stolen_res_{i}"].Int)],
            Destroyed = report.DestroyedPercent,
            TotalWeight = all,
            Attacker = report.AttackerNick,
            AttackerLevel = report["atk_lv"].Int,
            AttackerLeague = league,
            DefenderMedals = medals,
            Defender = report.DefenderNick,
            DefenderLevel = report["def_lv"].Int,
            AttackerNation = nations.Attacker,
            DefenderNation = nations.Defender,
            Missions = [.. BattleClaim.Met(tables, fallen, all == 0 ? 0 : (float)weight / all).Select(isMet => isMet ? "Y" : "N")],
            Losses = report.AttackerLosses,
            MedalsToWin = win,
            MedalsToLose = lose,
            Time = report["reg_date"].Double,
        };
        var head = new DemoBaseData
        {
            recordFileName = $"ATK_{report["reg_date"].Text}",
            demoSceneName = Field,
            recordEndTime = (float)clock,
            battleData = summary.ToJson().ToString(),
        };
        return ReplayFile.Pack(tape, head.ToJsonFormat());
    }
}
