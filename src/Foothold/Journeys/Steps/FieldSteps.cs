using System.Numerics;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Steps and conditions on a field, and steps from one field to another.</summary>
static class FieldSteps
{
    const double LongPress = 0.7;
    internal const double LoadingTime = 30;

    public static void Add(Vocabulary words)
    {
        // Picks something up with a long press
        words.Steps["carry"] = line =>
        {
            var from = words.ReadTarget(line);
            line.Need("to");
            var to = words.ReadTarget(line);
            return play => play.Drag(from, to, LongPress);
        };
        words.Steps["field home"] = _ => play => Load(play, "home", ready => UI_VillageMenu.instance!.DoExitBattle(ready));
        words.Steps["field visit"] = _ =>
            play => Load(play, "visit", ready => Neighbour(found => UICommon.VisitUser(found.User.Account, -1, -1, ready, null)));
        words.Steps["field opponent"] = _ => Raid;
        words.Steps["field stage"] = line =>
        {
            var story = (int)line.Number("The story");
            var stage = (int)line.Number("The stage");
            return play => Load(play, "battle", ready => StageBattle.Enter($"{story}", $"{stage}", ready));
        };
        words.Conditions["field"] = line => Stands(line.Text("Home, visit, preview or battle"));
        words.Conditions["tree"] = line =>
        {
            var place = TreePlace.Read(line);
            var wanted = Comparison.Read(line);
            return new(
                _ => UserData.instance.OrNull()?.data is { } tree && wanted.Holds(place.Find(tree).Text),
                _ => UserData.instance.OrNull()?.data is { } tree ? $"It is \"{place.Find(tree).Text}\"." : "Nobody has logged in."
            );
        };
        // The value of a field in a building's record
        words.Conditions["building"] = line =>
        {
            var name = line.Text("The building");
            var field = line.Text("Its property");
            var wanted = Comparison.Read(line);
            return new(
                play => FieldThings.Record(play, name) is { } record && wanted.Holds(record[field].Text),
                play => FieldThings.Record(play, name) is { } record ? $"It is \"{record[field].Text}\"." : "There is no such building."
            );
        };
        // Whether a building is on this cell of the field, whatever its record says
        words.Conditions["stands"] = line =>
        {
            var name = line.Text("The building");
            var x = (int)line.Number("The cell's x");
            var z = (int)line.Number("The cell's z");
            return new(
                play =>
                    FieldThings.Find(play, name)?.Object.Position is { } at && (int)MathF.Round(at.X) == x && (int)MathF.Round(at.Z) == z,
                play => $"It stands at {FieldThings.Find(play, name)?.Object.Position}."
            );
        };
        // Whether a cell is visible on the screen
        words.Conditions["sees"] = line =>
        {
            var position = new Vector3((float)line.Number("The cell's x"), 0, (float)line.Number("The cell's z"));
            return new(
                play => ToScreen(position) is { } at && at == Vector2.Clamp(at, Vector2.Zero, play.World.ScreenSize),
                _ => $"It is at {ToScreen(position)}."
            );
        };
        words.Targets["building"] = line => FieldThings.Of(line.Text("The building's name or number"));
        words.Targets["cell"] = line =>
        {
            var position = new Vector3((float)line.Number("The cell's x"), 0, (float)line.Number("The cell's z"));
            return new(
                $"cell {position.X} {position.Z}",
                _ => ToScreen(position) is { } at ? new(at) : null,
                play => FieldThings.Show(play, position)
            );
        };
    }

    /// <summary>Attacks the first opponent that the search finds, once their base can be seen.</summary>
    static void Raid(Play play)
    {
        var raid = qz_pvpbattle.s_instance!;
        raid.EnterFoundPVPBattle(0, 1);
        play.Until(Stands("preview"), LoadingTime);
        raid.StartFoundPVPBattle();
        play.Until(new(_ => BattleState.Now.isCurrentBattleStarted && IsReady, _ => "The battle hasn't begun."), LoadingTime);
    }

    static Vector2? ToScreen(Vector3 position) => VillageCamera.instance.OrNull()?.villViewCamera.ToScreen(position);

    static Condition Stands(string name) =>
        new(_ => Field() == name && IsReady, _ => $"The field is {Field()}, and {(IsReady ? "ready" : "not ready yet")}.");

    static bool IsReady =>
        VillageMain.instance is { IsLoadingField: false }
        && !VillageMain.nowLoading
        && VillageCamera.instance is { controllable: true, animateTimeStack: <= 0 };

    static string Field() =>
        TFGrid.instance.OrNull() is not { } field ? "none"
        : field.isVisit ? "visit"
        : TFGrid.gridMyVill ? "home"
        : qz_pvpbattle.IsPreview && !BattleState.Now.isShowPopUp ? "preview"
        : "battle";

    /// <param name="begin">
    /// Starts the loading, and is given a callback for when the new field is complete: the old field may be of the same kind.
    /// </param>
    public static void Load(Play play, string name, Action<Action> begin)
    {
        var isThere = false;
        var stands = Stands(name);
        begin(() => isThere = true);
        play.Until(new(play => isThere && stands.Holds(play), stands.Instead), LoadingTime);
    }

    /// <summary>Starts a battle that counts for this stage.</summary>
    public static void Enter(string scene, int story, int stage, Action ready)
    {
        var book = qz_battleresource.currentStageResource = new() { storyIndex = $"{story}", stageIndex = $"{stage}" };
        if (qz_pvedata.GetStageSpec($"{story * 1000 + stage}") is { } row)
            book.Init(
                UserData.instance!.data!.Campaign.FirstOrDefault(done => done["story"].Int == story && done["stage"].Int == stage),
                row
            );
        qz_battleresource.instance.OrNull()?.InitMissionItems();
        LoadBattle(scene, ready);
    }

    public static void LoadBattle(string scene, Action ready)
    {
        var main = VillageMain.instance!;
        main.LevelChangePrepare();
        main.LoadVillage(
            scene,
            false,
            () =>
            {
                main.ReadyToStartGame();
                ready();
            },
            false,
            false
        );
    }

    /// <summary>Finds a neighbour of the player's own strength.</summary>
    static void Neighbour(Action<Json> found) =>
        WWWHelper.Post2GameServer(
            "/Pvp/FindOpposite",
            new()
            {
                CentreLevel = 1,
                PaymentType = 0,
                ["is_again"] = 1,
            },
            answer => found(answer.data.Opponent)
        );
}
