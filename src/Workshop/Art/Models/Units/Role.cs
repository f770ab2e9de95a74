using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>
/// What distinguishes one kind of soldier from another at fifty pixels: the tool, the hat, the load on the back.
/// </summary>
/// <param name="LeftHandDistance">How far along the tool the left hand holds it; 0 if it doesn't.</param>
public sealed record Role(
    string Name,
    Action<Modeler, Nation> Tool,
    Hold Carry,
    Hold Aim,
    float LeftHandDistance,
    Action<Modeler, Nation> Gear,
    Action<Modeler, Nation> Hat
)
{
    /// <summary>The three frames of an attack with a tool that isn't fired.</summary>
    public Hold[]? AttackHolds { get; init; }

    /// <summary>The tool in the left hand.</summary>
    public Action<Modeler, Nation>? LeftHandTool { get; init; }

    static readonly Hold atEase = new(new(0.24f, -0.13f, 0.555f), 28, 18);
    static readonly Hold aiming = new(new(0.2f, -0.17f, 0.74f), 4, 0);
    static readonly Hold atHip = new(new(0.18f, -0.22f, 0.5f), 26, 12);
    static readonly Hold fromHip = new(new(0.22f, -0.2f, 0.56f), 6, 0);
    static readonly Hold onShoulder = new(new(0.2f, -0.24f, 0.72f), 0, 16);

    public static readonly Role Rifleman = new("rifleman", Tools.Rifle, atEase, aiming, 0.26f, Outfits.Pack, Outfits.Helmet);
    public static readonly Role Grenadier = new(
        "grenadier",
        Tools.Grenade,
        new(new(0.2f, -0.28f, 0.5f), 0, 60),
        default,
        0,
        Outfits.GrenadeVest,
        Outfits.Helmet
    )
    {
        AttackHolds =
        [
            new(new(-0.22f, -0.26f, 1.02f), 0, 120),
            new(new(0.42f, -0.16f, 0.98f), 0, 20),
            new(new(0.36f, -0.2f, 0.62f), 0, -30),
        ],
        LeftHandTool = Tools.SpareGrenade,
    };
    public static readonly Role Medic = new(
        "medic",
        Tools.AidChest,
        new(new(0.12f, -0.3f, 0.42f), 0, 0),
        default,
        0,
        Outfits.WhitePack,
        Outfits.WhiteHelmet
    )
    {
        AttackHolds = Swing(new(0.4f, -0.14f, 0.52f), 0, -12, -6),
    };
    public static readonly Role Paratrooper = new("paratrooper", Tools.Carbine, atEase, aiming, 0.2f, Outfits.Harness, Outfits.JumpHelmet);
    public static readonly Role MachineGunner = new(
        "machine-gunner",
        Tools.MachineGun,
        new(new(0.16f, -0.25f, 0.45f), 24, 10),
        new(new(0.2f, -0.22f, 0.56f), 7, 0),
        0.32f,
        Outfits.AmmoBox,
        Outfits.Helmet
    );
    public static readonly Role Sapper = new(
        "sapper",
        Tools.Detector,
        new(new(0.16f, -0.22f, 0.56f), 10, -32),
        default,
        0.22f,
        Outfits.Flags,
        Outfits.Headphones
    )
    {
        AttackHolds =
        [
            new(new(0.18f, -0.2f, 0.56f), -22, -32),
            new(new(0.2f, -0.16f, 0.56f), 4, -32),
            new(new(0.18f, -0.14f, 0.56f), 28, -32),
        ],
    };
    public static readonly Role FlameTrooper = new("flame-trooper", Tools.Lance, atHip, fromHip, 0.28f, Outfits.FuelTanks, Outfits.Hood);
    public static readonly Role MortarTeam = new(
        "mortar-team",
        Tools.MortarTube,
        onShoulder with
        {
            Pitch = 8,
        },
        default,
        0.3f,
        Outfits.Shells,
        Outfits.Helmet
    )
    {
        AttackHolds = [new(new(0.34f, -0.12f, 0.12f), 0, 66), new(new(0.34f, -0.12f, 0.06f), 0, 64), new(new(0.34f, -0.12f, 0.1f), 0, 66)],
    };
    public static readonly Role RocketSoldier = new(
        "rocket-soldier",
        Tools.RocketTube,
        onShoulder,
        new(new(0.22f, -0.23f, 0.76f), 0, 0),
        0.2f,
        Outfits.Rockets,
        Outfits.Helmet
    );
    public static readonly Role Commando = new("commando", Tools.Carbine, atHip, aiming, 0.2f, Outfits.Bedroll, Outfits.Beret);
    public static readonly Role Sharpshooter = new(
        "sharpshooter",
        Tools.LongRifle,
        new(new(0.2f, -0.17f, 0.52f), 34, 30),
        aiming with
        {
            Grip = new(0.2f, -0.17f, 0.75f),
        },
        0.3f,
        Outfits.Cape,
        Outfits.LeafHood
    );

    /// <summary>The engineer, who builds the village and never fights.</summary>
    public static readonly Role Engineer = new(
        "engineer",
        Tools.Wrench,
        new(new(0.2f, -0.3f, 0.46f), 0, 48),
        default,
        0,
        Outfits.Toolbag,
        Outfits.HardHat
    )
    {
        AttackHolds = Swing(new(0.34f, -0.14f, 0.58f), 70, -30, 15),
        LeftHandTool = Tools.Toolbox,
    };

    // csharpier-ignore
    public static readonly Role[] All =
    [
        Rifleman, Grenadier, Medic, Paratrooper, MachineGunner, Sapper, FlameTrooper, MortarTeam, RocketSoldier, Commando,
        Sharpshooter, Engineer,
    ];

    /// <summary>How the tool is held in one frame of an attack; kick is how far a shot throws it back.</summary>
    public Hold Attack(int frame, float kick) => AttackHolds?[frame] ?? Aim.Kicked(kick);

    static Hold[] Swing(Vector3 grip, params float[] pitches) => [.. pitches.Select(pitch => new Hold(grip, 0, pitch))];
}
