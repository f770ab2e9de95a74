namespace Foothold.Client;

/// <summary>Creates the templates of soldiers and vehicles from their rows: body, guns, and the space they take up.</summary>
static class UnitModels
{
    /// <summary>The heading of units on parade: towards the village.</summary>
    public const int TowardsVillage = 10;

    public static void Build(SceneObject root, SpecUnit.Info row)
    {
        root.Tag = "Unit";
        root.Layer = Layers.Unit;
        var templates = root.World.Templates;
        var look = UnitLook.Of(root.World, row);
        var body = root.Add<SpriteView>(view =>
        {
            view.Picture = look.Frames[0];
            view.Shadow = look.Shadow;
            view.Heading = TowardsVillage;
        });
        var head = look.Weapon.Length > 0 ? AddTurret(root, body, look.Weapon[0]) : null;
        if (look.SmallTurrets.Length > 0)
            AddSmallGuns(root, body, look.SmallTurrets);
        root.Add<SoundObject>().FindSounds(row);
        AddColliders(root, look);
        root.Add<Weapon>(weapon => weapon.projPrefab = templates.Find(WeaponModels.Of(row.ammoId)));
        root.Add<Health>(health => health.hpBarType = row.attribute == "Man" ? Health.HpBarType.A : Health.HpBarType.B);
        root.Add<UnitBattle>(unit =>
        {
            unit.specId = row.id;
            unit.villageRadius = look.Radius;
            unit.yardOffsetX = look.Radius / 2;
            unit.bodySprite = body;
            unit.headSprite = head;
            unit.headSteps = look.Weapon;
            unit.unitSprites = look.Frames;
            unit.idleFrameIndices = look.Rest;
            unit.moveFrameIndices = look.Walk;
            unit.attackFrameIndices = look.Attack;
            unit.frameAttackMoment = [look.ShotFrame];
            unit.boomPrefabs = look.Fallen;
            unit.muzzlePrefab = templates.Find(WeaponModels.MuzzleOf(row.ammoId));
        });
        root.Add<AddFoot>(print =>
        {
            print.footParticle = look.Print;
            print.stride = look.Stride;
        });
        if (row.findsMines)
            root.Add<MineFinder>();
    }

    static SpriteView AddTurret(SceneObject root, SpriteView body, SpriteSet picture)
    {
        var weapon = new SceneObject("Weapon", root);
        var head = weapon.Add<SpriteView>(view =>
        {
            view.Picture = picture;
            view.Heading = TowardsVillage;
            view.Order = 5;
        });
        weapon.Add<SocketAttachment>(attachment =>
        {
            attachment.To = body;
            attachment.Socket = "turret";
        });
        return head;
    }

    /// <summary>Adds what shots hit and what other units walk around. Neither is needed at home.</summary>
    static void AddColliders(SceneObject root, UnitLook look)
    {
        root.Add<SphereCollider>(ball =>
        {
            ball.Radius = look.Radius;
            ball.Enabled = false;
        });
        root.Add<Walker>(walker =>
        {
            walker.Radius = look.Spacing;
            walker.Enabled = false;
        });
        root.Add<Obstacle>(stand =>
        {
            stand.IsSoft = true;
            stand.Size = new(2 * look.Spacing);
            stand.Enabled = false;
        });
    }

    /// <summary>Adds the two small guns of a tank, which turn and fire independently.</summary>
    static void AddSmallGuns(SceneObject root, SpriteView body, SpriteSet[] steps) =>
        root.Add<pell.SubHead>(heads =>
        {
            heads.subHeads.Add(AddSmallGun(root, body, steps, "turret-1"));
            heads.subHeads.Add(AddSmallGun(root, body, steps, "turret-2"));
        });

    static pell.SubHead.Head AddSmallGun(SceneObject root, SpriteView body, SpriteSet[] steps, string socket)
    {
        var gun = new SceneObject("Small gun", root);
        var view = gun.Add<SpriteView>(view =>
        {
            view.Picture = steps[0];
            view.Heading = TowardsVillage;
            view.Order = 4;
        });
        gun.Add<SocketAttachment>(attachment =>
        {
            attachment.To = body;
            attachment.Socket = socket;
        });
        return new()
        {
            head = view,
            steps = steps,
            weaponPrefab = root.World.Templates.Find(WeaponModels.Of("machinegun")),
            muzzlePrefab = root.World.Templates.Find(WeaponModels.MuzzleOf("machinegun")),
            attackSound = root.World.Sounds.Find("attack.side-turret"),
        };
    }
}
