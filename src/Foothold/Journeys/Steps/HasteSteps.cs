using System.Globalization;
using Foothold.Client;
using Foothold.Rules;

namespace Foothold.Journeys;

/// <summary>
/// Steps for hasty players, who never wait for an answer, and reports of what they have: these must not depend on the connection.
/// </summary>
static class HasteSteps
{
    /// <summary>Sections and fields that depend on the time, or are new with each login.</summary>
    static readonly HashSet<string> passing =
    [
        "user_shield_time",
        "sess_id",
        "seq",
        "res_upd_time",
        "res_hold",
        "act_start",
        "act_end",
        "spy_s_dt",
        "spy_e_dt",
    ];

    public static void Add(Vocabulary words)
    {
        // Taps something as soon as it can be used, however long that takes
        words.Steps["press"] = line =>
        {
            var target = words.ReadTarget(line);
            return play => play.PressSoon(target);
        };
        // Presses Escape until nothing is in front of something
        words.Steps["uncover"] = line =>
        {
            var target = words.ReadTarget(line);
            return play => play.Uncover(target);
        };
        // Closes the window like a player. "close by" says what they press if the game has a question. The next step finds it restarted
        words.Steps["close"] = _ => play => play.Close();
        words.Steps["close by"] = line =>
        {
            var answer = words.ReadTarget(line);
            return play => play.Close(answer);
        };
        words.Steps["shut down"] = _ => play => play.ShutDown();
        // Closes it a second time if the game is still busy, which must end it at once
        words.Steps["close twice"] = _ => play => play.CloseTwice();
        // From now on, every answer is seconds late; a different seed gives different delays
        words.Steps["server late"] = line =>
        {
            var seed = (int)line.Number("The random seed");
            return play => new SlowConnection(play.Backend.Server.Faults, seed).Begin();
        };
        words.Steps["server prompt"] = _ => play => play.Backend.Server.Faults.AnswerAtOnce();
        words.Steps["server refuse once"] = line =>
        {
            var path = ServerSteps.ReadPath(line);
            var code = (int)line.Number("The result code");
            return play => play.Backend.Server.Faults.Refuse(ServerSteps.Known(play, path), code, times: 1);
        };
        // Taps something until this has happened, and confirms any message that gets in the way. The last of several targets is the
        // one that the others may lead to
        words.Steps["insist on"] = line =>
        {
            var goal = words.ReadCondition(line);
            line.Need("by");
            var targets = new List<Target>();
            do targets.Insert(0, words.ReadTarget(line));
            while (line.Take("or"));
            return play => play.Insist(goal, targets);
        };
        words.Steps["report army"] = _ => ReportArmy;
        words.Steps["report player"] = _ => ReportPlayer;
    }

    /// <summary>Prints the squads and ships' skills that the player leads into this battle.</summary>
    static void ReportArmy(Play play)
    {
        foreach (var squad in DropUnitButton.allUnitList.Select(button => button.holder))
            Report(play, $"squad {squad.uniqueIdBuilding}", $"{squad.count} of {squad.unitSpecId}, level {squad.lv}");
        foreach (
            var skill in UI_MenuSkill
                .instance!.skillGrid.Children.Select(child => child.Get<UI_ButtonUseSkill>())
                .OfType<UI_ButtonUseSkill>()
        )
            Report(play, "skill", $"{skill.skillSpecId}, level {skill.skillLv}");
        Report(play, "energy", $"{(int)ShipBattle.energy}");
    }

    /// <summary>Prints everything that the server has about the player, and their friends and clan.</summary>
    static void ReportPlayer(Play play) =>
        ServerSteps.Change(
            play,
            player =>
            {
                player.Settle();
                Report(play, "player", GameServer.Player.Clean(player.Tree));
                Report(play, "friends", string.Join(' ', player.Friends));
                Report(play, "asked", string.Join(' ', player.Asked.Select(one => one.Account)));
                if (play.Backend.Server.Game.Clans.Of(player) is { } clan)
                    Report(play, "clan", clan.Describe(player));
            }
        );

    static void Report(Play play, string name, Json value)
    {
        if (value.IsObject)
            foreach (var key in value.Keys.Where(key => !passing.Contains(key)))
                Report(play, $"{name}.{key}", value[key]);
        else if (value.IsArray)
            foreach (var (i, one) in value.Index())
                Report(play, string.Create(CultureInfo.InvariantCulture, $"{name}[{i}]"), one);
        else
            Report(play, name, value.Text);
    }

    static void Report(Play play, string name, string value) => play.Output.WriteLine($"report: {name} is {value}");
}
