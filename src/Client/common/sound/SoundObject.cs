namespace Foothold.Client;

/// <summary>The sounds of a unit, a ship or a building.</summary>
public sealed class SoundObject : Component
{
    public enum SoundType
    {
        select,
        get,
        attack,
        attackFinish,
        move,
        destroy,
        sailing,
    }

    public Sound? selectSound;
    public Sound? getSound;
    public Sound? attackFinish;
    public Sound? sailingSound;
    public Sound[] attackSounds = [];
    public Sound[] moveSound = [];
    public Sound[] destorySound = [];

    /// <summary>Whether the weapon fires without a pause between its shots.</summary>
    public bool attackSoundLoop;
    public bool isMoving;
    public bool isAttacking;

    /// <summary>Which of several sounds is currently playing.</summary>
    public Sound? randomAcEffect;
    public Sound? randomAcLoopMove;
    public Sound? randomAcLoopAttack;

    public void FindSounds(SpecBuilding.Info row) => FindSounds(row.ammoId, row.resType, row.prefabId, row.ex_type.ToString(), "building");

    public void FindSounds(SpecUnit.Info row) => FindSounds(row.ammoId, -1, row.prefabId, row.attribute);

    public void FindSounds(SpecShip.Info row) => FindSounds(null, -1, "ship");

    /// <summary>
    /// Finds the sounds by their owner's names, the most specific one first: its template, then its kind. Anything that fires
    /// sounds like its ammunition, unless it has a sound of its own.
    /// </summary>
    void FindSounds(string? ammoId, int resType, params string?[] owners)
    {
        selectSound = Of("select");
        getSound = World.Sounds.FindAny($"get.{resType}");
        sailingSound = World.Sounds.FindAny("sailing");
        if (ammoId is not null)
        {
            attackSounds = ListOf(Of("attack", ammoId));
            attackFinish = Of("attackFinish", ammoId);
        }
        attackSoundLoop = attackSounds is [{ Loops: true }];
        moveSound = ListOf(Of("move"));
        destorySound = ListOf(Of("destroy"));

        Sound? Of(string what, string? last = null) => World.Sounds.FindAny([.. owners.Append(last).Select(one => $"{what}.{one}")]);
        static Sound[] ListOf(Sound? sound) => sound is null ? [] : [sound];
    }

    public void PlayEffect(SoundType type)
    {
        switch (type)
        {
            case SoundType.select:
                Effect(selectSound);
                break;
            case SoundType.get:
                Effect(getSound);
                break;
            case SoundType.sailing:
                Effect(sailingSound);
                break;
            case SoundType.attackFinish when attackFinish is not null:
                Effect(attackFinish);
                break;
            case SoundType.attack or SoundType.attackFinish:
                Attack();
                break;
            case SoundType.move when !isMoving && moveSound.Length > 0:
                randomAcLoopMove = Any(moveSound);
                isMoving = Loop(randomAcLoopMove);
                break;
            case SoundType.destroy when destorySound.Length > 0:
                Effect(Any(destorySound), 1);
                break;
        }
    }

    void Attack()
    {
        if (isAttacking || attackSounds.Length == 0)
            return;
        var sound = Any(attackSounds);
        if (attackSoundLoop)
        {
            randomAcLoopAttack = sound;
            isAttacking = Loop(sound);
        }
        else
        {
            randomAcEffect = sound;
            Effect(sound);
        }
    }

    public void StopLoopSound(SoundType type)
    {
        if (type == SoundType.attack && isAttacking)
        {
            End(ref randomAcLoopAttack);
            isAttacking = false;
        }
        else if (type == SoundType.move && isMoving)
        {
            End(ref randomAcLoopMove);
            isMoving = false;
        }
    }

    public void StopAllLoopSound()
    {
        End(ref randomAcLoopAttack);
        End(ref randomAcLoopMove);
    }

    /// <summary>Stops the continuous sounds, because only their owner can do that.</summary>
    protected override void OnDestroyed() => StopAllLoopSound();

    Sound Any(Sound[] sounds) => World.CosmeticDice.Pick(sounds);

    bool Loop(Sound sound) => SoundMng.inst.OrNull()?.LoopSound(sound, Object) == true;

    static void Effect(Sound? sound, int boomType = 0) => SoundMng.inst.OrNull()?.Effect(sound, boomType, 100);

    void End(ref Sound? loop)
    {
        SoundMng.inst.OrNull()?.StopLoopSound(loop, Object);
        loop = null;
    }
}
