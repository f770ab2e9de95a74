using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;
using static Foothold.Rules.BuildingId;

namespace Foothold.Tests;

/// <summary>Buildings of another base under fire.</summary>
public sealed class SiegeTests : IDisposable
{
    readonly TestClient client = new();

    public SiegeTests()
    {
        client.EnterVillage();
        client.User.pvpData = client.User.data!.Copy();
        var stage = qz_battleresource.currentStageResource = new() { isPVP = true };
        stage.InitPVP(client.User.pvpData);
        var loaded = false;
        VillageMain.instance!.LoadVillage("MyVillage", false, () => loaded = true, true, false);
        client.Until(() => loaded, "the other base");
        client.Play(0.2);
    }

    public void Dispose()
    {
        qz_battleresource.currentStageResource = null;
        client.Dispose();
    }

    static Building Mine => Building.bldList.First(building => building.specId == GoldMine);

    static float Hit(Building building, float part) => building.AddDamage(building.maxHp * part);

    [Fact]
    public void A_building_shows_its_damage_and_is_destroyed_once()
    {
        var mine = Mine;
        var body = mine.buildingSprite!;
        var whole = mine.buildingSprite!.Picture!;
        Assert.Equal(0.5f, Hit(mine, 0.5f), 0.01f);
        Assert.True(mine.ui_hpbar.Exists());
        Assert.Equal($"{whole.Name}-hurt", body.Picture!.Name);
        var smoke = body.Object.Child("smoke-thin");
        Assert.NotNull(smoke);
        mine.Heal(mine.maxHp);
        Assert.False(mine.ui_hpbar.Exists());
        Assert.Same(whole, body.Picture);
        Assert.False(smoke.Exists());
        Hit(mine, 0.8f);
        Assert.NotNull(body.Object.Child("fire"));
        Assert.Equal(0, Hit(mine, 0.3f));
        client.Play(0.5);
        Assert.True(mine.hasDestroyed);
        Assert.DoesNotContain(mine, Building.bldList);
        Assert.Same(mine.debrisSprite, body.Picture);
        Assert.Equal(Tier.Ground, body.Tier);
        Assert.Equal(0, Hit(mine, 1));
        Assert.False(BattleState.Now.battleGameOver);
    }

    [Fact]
    public void The_battle_ends_with_the_last_building_that_counts()
    {
        foreach (var building in Building.bldList.ToArray())
            building.Destroyed(true);
        Assert.Empty(Building.bldList);
        Assert.True(BattleState.Now.battleGameOver);
        client.Play(3);
    }

    [Fact]
    public void Part_of_the_resources_in_a_mine_can_be_stolen()
    {
        var mine = Mine;
        mine.infoJson!.StoredAmount = 100;
        qz_battleresource.currentStageResource!.DevideResources();
        Assert.InRange(mine.Loot.stealableData![0], 1, 100);
        Assert.Contains(mine.Loot.stealableData, qz_battleresource.currentStageResource!.stealables);
        var box = Assert.Single(mine.Loot.resBoxs);
        Hit(mine, 1);
        client.Play(0.5);
        // The mine delays the end until its loot is gone
        Assert.Contains(mine, Building.bldList);
        Assert.Equal(mine.Object.Position, box.Position);
        mine.HealthDestroy(true);
        Assert.DoesNotContain(mine, Building.bldList);
    }
}
