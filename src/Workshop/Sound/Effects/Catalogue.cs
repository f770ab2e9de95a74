using Foothold.Workshop.Sound.Synth;

namespace Foothold.Workshop.Sound.Effects;

/// <summary>What a sound is for decides how loud it is: the loudness of its loudest moment.</summary>
public enum Kind
{
    Background = -34, Loop = -28, Touch = -27, Work = -24, Reward = -21, SmallArms = -20, Signal = -19, Gun = -15, Jingle = -14, Blast = -12,
}

/// <summary>One sound of the game; a sound heard often has several variants, made from different seeds.</summary>
public sealed record Effect(string Name, Kind Kind, int Variants, Func<int, Stereo> Make, bool Loops = false);

public static class Catalogue
{
    public static readonly Effect[] Effects =
    [
        new("tap", Kind.Touch, 3, seed => new Interface(seed).Tap()),
        new("tab", Kind.Touch, 1, seed => new Interface(seed).Tab()),
        new("confirm", Kind.Touch, 1, seed => new Interface(seed).Confirm()),
        new("refuse", Kind.Touch, 1, seed => new Interface(seed).Refuse()),
        new("open", Kind.Touch, 1, seed => new Interface(seed).Open()),
        new("close", Kind.Touch, 1, seed => new Interface(seed).Close()),
        new("drop_air", Kind.Touch, 1, seed => new Interface(seed).DropAir()),
        new("drop_land", Kind.Touch, 1, seed => new Interface(seed).DropLand()),
        new("type_key", Kind.Touch, 4, seed => new Interface(seed).TypeKey()),
        new("type_space", Kind.Touch, 1, seed => new Interface(seed).TypeSpace()),
        new("counter", Kind.Loop, 1, seed => new Interface(seed).Counter(), Loops: true),
        new("countdown", Kind.Touch, 1, seed => new Interface(seed).Countdown()),
        new("countdown_end", Kind.Work, 1, seed => new Interface(seed).CountdownEnd()),
        new("notice", Kind.Work, 1, seed => new Interface(seed).Notice()),
        new("coin", Kind.Work, 4, seed => new Interface(seed).Coin()),
        new("gem", Kind.Reward, 1, seed => new Interface(seed).Gem()),

        new("hammering", Kind.Work, 4, seed => new Village(seed).Hammering()),
        new("sawing", Kind.Work, 3, seed => new Village(seed).Sawing()),
        new("harvest_gold", Kind.Reward, 3, seed => new Village(seed).Gold()),
        new("harvest_iron", Kind.Reward, 3, seed => new Village(seed).Iron()),
        new("harvest_gas", Kind.Reward, 3, seed => new Village(seed).Gas()),
        new("harvest_titanium", Kind.Reward, 3, seed => new Village(seed).Titanium()),
        new("place", Kind.Work, 3, seed => new Village(seed).Place()),
        new("pick_up", Kind.Touch, 1, seed => new Village(seed).PickUp()),
        new("move", Kind.Touch, 3, seed => new Village(seed).Move()),
        new("remove_tree", Kind.Work, 2, seed => new Village(seed).RemoveTree()),
        new("engine_idle", Kind.Loop, 1, seed => new Village(seed).EngineIdle(), Loops: true),
        new("waves", Kind.Background, 1, seed => new Village(seed).Waves(), Loops: true),
        new("wind", Kind.Background, 1, seed => new Village(seed).Wind(), Loops: true),
        new("birds", Kind.Background, 1, seed => new Village(seed).Birds(), Loops: true),
        new("gulls", Kind.Loop, 3, seed => new Village(seed).Gulls()),

        new("rifle", Kind.SmallArms, 5, seed => new Battle(seed).Rifle()),
        new("machine_gun", Kind.SmallArms, 4, seed => new Battle(seed).MachineGun()),
        new("machine_gun_loop", Kind.SmallArms, 1, seed => new Battle(seed).MachineGunLoop(), Loops: true),
        new("cannon_light", Kind.Gun, 4, seed => new Battle(seed).Cannon(0.5)),
        new("cannon_heavy", Kind.Gun, 4, seed => new Battle(seed).Cannon(1.6)),
        new("anti_air", Kind.SmallArms, 3, seed => new Battle(seed).AntiAir()),
        new("mortar_launch", Kind.SmallArms, 3, seed => new Battle(seed).MortarLaunch()),
        new("mortar_fall", Kind.Work, 2, seed => new Battle(seed).MortarFall()),
        new("rocket", Kind.SmallArms, 3, seed => new Battle(seed).Rocket()),
        new("flame_thrower", Kind.Work, 1, seed => new Battle(seed).FlameThrower(), Loops: true),
        new("fly_by", Kind.Work, 3, seed => new Battle(seed).FlyBy()),
        new("explosion_small", Kind.Gun, 4, seed => new Battle(seed).Explosion(0.4)),
        new("explosion_medium", Kind.Gun, 4, seed => new Battle(seed).Explosion(1)),
        new("explosion_large", Kind.Blast, 3, seed => new Battle(seed).Explosion(1.8)),
        new("explosion_huge", Kind.Blast, 2, seed => new Battle(seed).Explosion(3)),
        .. new[] { ("small", 0.4), ("medium", 1), ("large", 1.8), ("huge", 3) }.Select(size =>
            new Effect($"explosion_{size.Item1}_far", Kind.Work, 2, seed => new Battle(seed).Far(new Battle(seed + 50).Explosion(size.Item2)))),
        new("collapse", Kind.Gun, 3, seed => new Battle(seed).Collapse()),
        new("mine", Kind.Gun, 2, seed => new Battle(seed).Mine()),
        new("splash", Kind.SmallArms, 3, seed => new Battle(seed).Splash()),
        new("ship_horn", Kind.Signal, 1, seed => new Battle(seed).ShipHorn()),
        new("ship_bell", Kind.Work, 1, seed => new Battle(seed).ShipBell()),
        new("plane_pass", Kind.SmallArms, 2, seed => new Battle(seed).PlanePass()),
        new("plane", Kind.Loop, 1, seed => new Battle(seed).PlaneLoop(), Loops: true),
        new("tank_engine", Kind.Loop, 1, seed => new Battle(seed).TankEngine(), Loops: true),
        new("tank_tracks", Kind.Loop, 1, seed => new Battle(seed).TankTracks(), Loops: true),
        new("ramp", Kind.SmallArms, 2, seed => new Battle(seed).Ramp()),
        new("parachute", Kind.Work, 2, seed => new Battle(seed).Parachute()),
        new("boots", Kind.Work, 3, seed => new Battle(seed).Boots()),
        new("heal", Kind.Work, 1, seed => new Battle(seed).Heal()),
        new("stun", Kind.SmallArms, 1, seed => new Battle(seed).Stun()),
        new("smoke", Kind.Work, 2, seed => new Battle(seed).Smoke()),
        new("whistle", Kind.Signal, 1, seed => new Battle(seed).Whistle()),
        new("alarm", Kind.Signal, 1, seed => new Battle(seed).Alarm()),
    ];
}
