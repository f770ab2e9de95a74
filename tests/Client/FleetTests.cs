using Foothold.Client;
using Xunit;

namespace Foothold.Tests;

/// <summary>What the ships in the harbour can do together.</summary>
[Collection("client")]
public sealed class FleetTests
{
    [Fact]
    public void The_best_ship_for_a_skill_counts_and_of_two_alike_the_first()
    {
        using var range = new Range();
        var fleet = VillageUnitStats.instance!;
        fleet.Init();
        Moor(0, 2, (SpecSkill.SkillType.GFS, 2), (SpecSkill.SkillType.HEAL, 1));
        Moor(1, 3, (SpecSkill.SkillType.GFS, 3), (SpecSkill.SkillType.HEAL, 1), (SpecSkill.SkillType.NONE, 5));
        fleet.CalculateFinalSkills();
        Assert.Equal(5, fleet.finalEnergy);
        Assert.Equal((3, 1), Best(SpecSkill.SkillType.GFS));
        Assert.Equal((1, 0), Best(SpecSkill.SkillType.HEAL));

        void Moor(int ship, int energy, params (SpecSkill.SkillType Type, int Level)[] skills)
        {
            fleet.shipPlaceIndex[ship] = ship;
            fleet.myShips[ship].shipLevel = 1;
            fleet.myShips[ship].energy = energy;
            fleet.myShips[ship].skillTypes = [.. skills.Select(skill => skill.Type)];
            fleet.myShips[ship].skillLevels = [.. skills.Select(skill => skill.Level)];
        }

        (int Level, int Ship) Best(SpecSkill.SkillType type) =>
            (fleet.finalSkillLevels[(int)type - 1], fleet.finalShipLink[(int)type - 1]!.shipSpecId);
    }
}
