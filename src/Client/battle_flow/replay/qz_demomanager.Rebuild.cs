namespace Foothold.Client;

/// <summary>Sets up a field as it was before the first shot.</summary>
public sealed partial class qz_demomanager
{
    const int PerFrame = 8;
    const double SettleSeconds = 0.1;

    /// <summary>Everything on the field, by the number that the recording uses for it.</summary>
    public static Dictionary<int, SceneObject> replayObject => Session.Now.Of<SessionState>().replayObject;

    IEnumerator<Wait> Rebuild()
    {
        var field = TFGrid.instance!;
        var main = VillageMain.instance!;
        Building.ResetAllControlState();
        Site.Begin();
        TFGrid.gridMyVill = false;
        field.isVisit = false;
        foreach (var part in IngameUI)
            part.Active = false;
        field.Clear(isMyVill: false);
        Building.SetIsMyBld(false);
        SoundMng.inst.OrNull()?.PlayBgm(SoundMng.BgmType.Battle);
        var skills = new HashSet<string>();
        var made = 0;
        foreach (var birth in recordList)
        {
            if (birth.recordType == RecordType.SKILL)
                skills.Add(birth.prefabId!);
            if (birth.recordType is not (RecordType.GEN_BUILDING or RecordType.GEN_SHIP))
                continue;
            if (!TryPut(birth))
            {
                OutDemo();
                yield break;
            }
            made++;
            if (made % PerFrame == 0)
                yield return Wait.Frame;
        }
        SetSkillPool(skills);
        yield return Wait.Seconds(SettleSeconds);
        field.FindLandingZones();
        DemoUI.Object.Active = true;
        var camera = VillageCamera.instance!;
        camera.controllable = true;
        VillageMain.nowLoading = false;
        camera.InitCameraMovingArea();
        UICommon.HideLoadingBlock(main.SetDefaultFrame, 1);
        camera.CameraActionMove("PVP_FIGHT1", () => camera.CameraActionMove("PVP_FIGHT2", () => isloaded = true));
    }

    /// <summary>
    /// Puts a building or ship on the field. Returns false if that fails: without its whole base, a battle isn't worth
    /// watching.
    /// </summary>
    bool TryPut(in DemoRecord birth)
    {
        try
        {
            if (birth.recordType == RecordType.GEN_BUILDING)
                PutBuilding(birth);
            else
                PutShip(birth);
            return true;
        }
        catch (Exception e)
        {
            Log.Error($"{birth.prefabId} of the replay {lastrecordname} can't be built", e);
            return false;
        }
    }

    static SceneObject Make(string path, SceneObject? parent = null) =>
        (World.Current.Templates.Find(path) ?? throw new InvalidDataException($"There is no template {path}")).Make(parent);

    static void PutBuilding(in DemoRecord birth)
    {
        var building = Make("Building/" + birth.prefabId).Require<Building>();
        replayObject[birth.recordId] = building.Object;
        building.Object.Position = birth.objectPosition;
        building.SetForRecord(RecordLine.ToInt(birth.extraData));
    }

    /// <summary>
    /// Puts a ship on the field, unless there is already one of its kind: the recording treats both as the same.
    /// </summary>
    void PutShip(in DemoRecord birth)
    {
        if (ReplayPictures.ShipOf(birth.prefabId!) is not { } row || ShipBattle.GetShipWithSpecId(row.id) is not null)
            return;
        var ship = Make(birth.prefabId!);
        replayObject[birth.recordId] = ship;
        ship.Position = birth.objectPosition;
        if (World.Find("IS OCEAN") is null)
            ship.Require<ShipBattle>().Hide();
    }
}
