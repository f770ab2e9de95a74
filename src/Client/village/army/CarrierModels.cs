namespace Foothold.Client;

/// <summary>The boats and planes that bring the attacker's troops, in their nation's colours.</summary>
static class CarrierModels
{
    const int TowardsBeach = 2;

    public static void BuildBoat(SceneObject root)
    {
        var steps = Dress(root, "landing-craft", TowardsBeach);
        var wake = AddWake(root);
        root.Add<UnitCreate>(carrier =>
        {
            carrier.dropType = UnitCreate.DropType.rand;
            carrier.ramp = steps;
            carrier.ptc = [wake];
            carrier.move = root.World.Sounds.Find("move.craft");
            carrier.open = root.World.Sounds.Find("open.craft");
        });
    }

    public static void BuildParachute(SceneObject root, string art)
    {
        var steps = Dress(root, art, UnitModels.TowardsVillage);
        root.Add<UnitCreate>(carrier =>
        {
            carrier.dropType = UnitCreate.DropType.air;
            carrier.ramp = steps;
            carrier.open = root.World.Sounds.Find("open.parachute");
        });
    }

    /// <summary>Adds the carrier's body. Returns its pictures, from closed to open.</summary>
    static SpriteSet[] Dress(SceneObject root, string art, int heading)
    {
        SpriteSet[] steps = [.. root.World.Sprites.Steps($"{FieldScene.Attackers.ToLowerInvariant()}-{art}", BattleRules.RampSteps).Frames];
        root.Add<SpriteView>(view =>
        {
            view.Picture = steps[0];
            view.Heading = heading;
        });
        return steps;
    }

    /// <summary>Adds the churned water that stays behind a boat.</summary>
    static SceneObject AddWake(SceneObject boat)
    {
        var wake = new SceneObject("Wake", boat);
        wake.Add<Particles>(foam =>
        {
            foam.Clip = boat.World.Sprites.Clip("foam");
            foam.RatePerUnit = 1.6f;
            foam.Life = new(1, 1.8f);
            foam.Size = new(0.8f, 1.3f);
            foam.Radius = 0.4f;
            foam.Loops = true;
            foam.Varies = true;
            foam.Tier = Tier.Ground;
        });
        return wake;
    }
}
