using System.Runtime.CompilerServices;

namespace Foothold.Client;

/// <summary>The pictures of one kind of unit, put together once and shared by all of them.</summary>
sealed class UnitLook
{
    /// <summary>The distance from one footprint to the next.</summary>
    const float StepLength = 0.7f;

    /// <summary>
    /// All looks made so far, by their sprite book (which changes with the screen) and the name of the unit's pictures.
    /// </summary>
    static readonly ConditionalWeakTable<SpriteBook, Dictionary<string, UnitLook>> allLooks = [];

    public readonly SpriteSet[] Frames;

    // The frame numbers of each animation
    public readonly int[] Rest;
    public readonly int[] Walk;
    public readonly int[] Attack;

    /// <summary>The turret, at rest and while it recoils.</summary>
    public readonly SpriteSet[] Weapon;

    /// <summary>The small turrets, for tanks that have them.</summary>
    public readonly SpriteSet[] SmallTurrets;

    /// <summary>The frame of the attack at which the shot leaves: people aim first.</summary>
    public readonly int ShotFrame;

    public readonly SpriteSet Shadow;
    public readonly float Radius;

    /// <summary>The distance that others keep from the unit: vehicles are longer than they are wide.</summary>
    public readonly float Spacing;

    public readonly Template Fallen;

    /// <summary>The tracks that the unit leaves on the ground.</summary>
    public readonly SpriteSet Print;

    /// <summary>The distance from one print to the next.</summary>
    public readonly float Stride;

    public static UnitLook Of(World world, SpecUnit.Info row)
    {
        var looks = allLooks.GetOrCreateValue(world.Sprites);
        var name = PictureNames.Of(row.art, row.nation, FieldScene.Side);
        if (!looks.TryGetValue(name, out var look))
        {
            look = new(world.Sprites, name, row.armour);
            looks.Add(name, look);
        }
        return look;
    }

    UnitLook(SpriteBook sprites, string name, Armour armour)
    {
        Shadow = sprites[PictureNames.ShadowOf(name)];
        Radius = BattleRules.RadiusOf(armour);
        SmallTurrets = sprites.Has($"{name}-second-0") ? Steps("second") : [];
        if (sprites.Has($"{name}-idle-0"))
        {
            Print = sprites["footprints"];
            Stride = StepLength;
            Spacing = BattleRules.SpacingOf(armour);
            SpriteSet[] rest = [sprites[$"{name}-idle-0"]];
            SpriteSet[] walk = Steps("walk");
            SpriteSet[] fire = Steps("fire");
            Frames = [.. rest, .. walk, .. fire];
            Rest = [0];
            Walk = Numbers(1, walk.Length);
            Attack = [.. Numbers(1 + walk.Length, fire.Length), 0];
            ShotFrame = Math.Min(1, fire.Length);
            Weapon = [];
            var fall = sprites.Steps($"{name}-fall", 8, loops: false);
            Fallen = new($"Fallen/{name}", root => Lie(root, fall.Frames[0], fall, null));
        }
        else
        {
            Spacing = BattleRules.SpacingOf(armour);
            Print = sprites[armour == Armour.Tank ? "track-marks" : "wheel-marks"];
            Stride = 1;
            SpriteSet[] move = Steps("move");
            var kick = sprites.Has($"{name}-kick") ? sprites[$"{name}-kick"] : move[0];
            Frames = [.. move, kick];
            Rest = [0];
            Walk = Numbers(0, move.Length);
            Attack = [move.Length, 0, 0, 0];
            Weapon = sprites.Has($"{name}-weapon-0") ? Steps("weapon") : [];
            var wreck = sprites[$"{name}-wreck"];
            Fallen = new($"Fallen/{name}", root => Lie(root, wreck, null, "fire"));
        }

        SpriteSet[] Steps(string what) => [.. sprites.Steps($"{name}-{what}", 10).Frames];
        static int[] Numbers(int from, int count) => [.. Enumerable.Range(from, count)];
    }

    static void Lie(SceneObject root, SpriteSet picture, SpriteClip? fall, string? flames)
    {
        root.Add<SpriteView>(view => view.Picture = picture);
        root.Add<ClipPlayer>();
        root.Add<Fallen>(fallen => fallen.fall = fall);
        if (flames is null)
            return;
        var fire = new SceneObject("Fire", root) { LocalPosition = new(0, 0.2f, 0) };
        fire.Add<SpriteView>(view => view.Order = 6);
        fire.Add<ClipPlayer>().Play(root.World.Sprites.Clip(flames));
    }
}
