using System.Collections.Frozen;
using static Foothold.Rules.SkillTable;

namespace Foothold.Client;

/// <summary>
/// How ships' skills look, one line each. What they do and cost is in the table SpecSkill; what they sound like is in
/// names.txt of the sounds, as "skill." and their number.
/// </summary>
static class FleetSkills
{
    sealed class GameState
    {
        public readonly HashSet<int> reported = [];
    }

    const string Folder = "Weapon Prefabs/Skill/";
    const string Gun = Folder + "weapon_skill_00";

    // The marks on the ground, by what is coming: an explosion, a harmless shell (flare, smoke, stun), help, or a strafing plane
    const string Hit = Folder + "fx_skillmark_00";
    const string Warning = Folder + "fx_skillmark_01";
    const string Help = Folder + "fx_skillmark_02";
    const string Strafe = Folder + "fx_skillmark_05";

    /// <param name="Shot">The template of the shell or plane.</param>
    /// <param name="Clip">The picture of a shell that has none of its own, with its size and that of its blast.</param>
    /// <param name="Taught">The name of the skill's button in the tutorial.</param>
    public sealed record SkillLook(string Shot, string Mark, string Clip = "", float Size = 1, float Blast = 1, string Taught = "")
    {
        /// <summary>The template of its shell, if only this skill uses it.</summary>
        public Template? OwnShot { get; init; }
    }

    static readonly FrozenDictionary<SkillType, SkillLook> looks = new Dictionary<SkillType, SkillLook>
    {
        // Barrages use the same shells as the naval gun. To tell them apart, each has its own picture and size, and its own blast
        [SkillType.GFS] = new(Gun, Hit, "shell", 2.2f, 1.3f, "FLEET_ATTACK_BUTTON"),
        [SkillType.MGF] = new(Gun, Hit, "shell", 1.5f, 1),
        [SkillType.DTF] = new(Gun, Hit, "missile", 1.3f, 1.1f, "FLEET_BOMBING_BUTTON"),
        [SkillType.RAZE] = new(Gun, Hit, "missile", 1, 0.9f),
        [SkillType.IBF] = new(Gun, Hit, "shell", 3.4f, 1.7f),
        [SkillType.APF] = new(Gun, Hit, "shell", 2.9f, 2),
        [SkillType.SFOD] = new(Gun, Hit, "flare", 0.45f, 1.2f),

        [SkillType.O2U] = new("Unit/O2U", Strafe),
        [SkillType.AR196] = new("Unit/AR196", Hit),
        [SkillType.F4U] = new("Unit/F4U", Strafe, Taught: "FLEET_AIRSTRIKE_BUTTON"),
        [SkillType.BF109] = new("Unit/BF109", Strafe, Taught: "FLEET_AIRSTRIKE_BUTTON"),
        [SkillType.SBD] = new("Unit/SBD", Hit),
        [SkillType.JU87] = new("Unit/JU87", Hit),
        [SkillType.B25] = new("Unit/B25", Hit),
        [SkillType.V1ROC] = new("Unit/V1ROC", Hit),

        [SkillType.DISTURB] = Shell(11, Help, "shell", "FX/Weapon_Hitting/fx_TurncoatToUnit_01", Missile.FinishType.Disturb) with
        {
            Taught = "FLEET_DISTURB_BUTTON",
        },
        [SkillType.FLR] = Shell(13, Warning, "flare", "FX/Flare", Missile.FinishType.Flare, 12, 0.4f) with
        {
            Taught = "FLEET_DETECTION_BUTTON",
        },
        [SkillType.IPG] = Shell(14, Warning, "shell", "FX/Weapon_Hitting/fx_ShockToUnit_01", Missile.FinishType.Stun) with
        {
            Taught = "FLEET_DISTURB_BUTTON",
        },
        [SkillType.HEAL] = Shell(15, Help, "shell", Heal.Path, Missile.FinishType.Heal) with { Taught = "FLEET_HEAL_BUTTON" },
        [SkillType.SMB] = Shell(16, Warning, "shell", "Weapon Prefabs/smoke", Missile.FinishType.Smoke),
        [SkillType.STEAMUP] = Shell(17, Help, "shell", "FX/Weapon_Hitting/fx_SteamToUnit_01", Missile.FinishType.Sti),
    }.ToFrozenDictionary();

    /// <param name="number">Replays refer to it by this number.</param>
    static SkillLook Shell(
        int number,
        string mark,
        string clip,
        string blast,
        Missile.FinishType finish,
        float height = 9,
        float speed = 0.5f
    )
    {
        var path = $"{Folder}weapon_skill_{number:D2}";
        return new(path, mark) { OwnShot = WeaponModels.Missile(path, clip, height, speed, blast, finish) };
    }

    public static IEnumerable<Template> Templates =>
        [
            WeaponModels.Missile(
                Gun,
                "shell",
                7,
                BattleRules.ShellSpeed / Missile.StartSpeed,
                "FX/Weapon_Hitting/fx_ShellToUnit_01",
                trail: "trail"
            ),
            .. looks.Values.Select(look => look.OwnShot).OfType<Template>(),
            Mark(Hit, "target-red"),
            Mark(Warning, "target-yellow"),
            Mark(Help, "target-green"),
            Mark(Strafe, "strafe"),
        ];

    static Template Mark(string path, string clip) => WeaponModels.Once(path, clip, Tier.Top);

    public static SkillLook Of(SkillRow skill) =>
        Enum.TryParse<SkillType>(skill.uniqueId, out var type) && looks.TryGetValue(type, out var look) ? look : DefaultLook(skill);

    /// <summary>Stands in for a skill without a look: a battle with the wrong shell is better than none.</summary>
    static SkillLook DefaultLook(SkillRow skill)
    {
        if (World.Current.Of<GameState>().reported.Add(skill.id))
            Log.Error($"Skill {skill.uniqueId} has no look. Add a line for it in {nameof(FleetSkills)}.");
        return looks[SkillType.GFS] with { Taught = "" };
    }

    /// <summary>Makes a ship's shot look like the skill it is fired for.</summary>
    public static void ApplyLook(Missile shot, int skill)
    {
        if (shot.img is null || Of(SpecSkill.GetSpecWithId(skill)) is not { Clip.Length: > 0 } look)
            return;
        shot.img.LocalScale = new(look.Size);
        shot.blastSize = look.Blast;
        shot.img.Require<ClipPlayer>().Play(shot.World.Sprites.Clip(look.Clip));
    }
}
