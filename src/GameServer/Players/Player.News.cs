using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Changes that no request asked for. The next answer tells the game, whatever it is about.</summary>
public sealed partial class Player
{
    /// <summary>Registers a change that no request asked for: the next suitable answer reports it.</summary>
    public void AddNews(string section, int id)
    {
        if (!tree.UnreportedChanges[section].Any(known => known.Int == id))
            tree.UnreportedChanges[section].Add(id);
    }

    /// <summary>Adds what has ended in the player's absence to a login's answer. It is announced once.</summary>
    public void Announce(Answer answer)
    {
        if (tree.UnreportedChanges["built"].Count > 0)
            answer.With("toast", EndedWork());
        if (HasAgentBack())
            answer.Data["toast"]["Toast_SpyReturn"] = true;
        tree.UnreportedChanges = null;
    }

    /// <summary>Construction work that ended in the player's absence, in the format used by the village's announcements.</summary>
    Json EndedWork()
    {
        var toast = Json.NewObject();
        var ready = Json.NewArray();
        var higher = Json.NewArray();
        var news = tree.UnreportedChanges["built"].Select(id => id.Int).ToHashSet();
        foreach (var building in Buildings.Where(building => news.Contains(building.UniqueId)))
        {
            var ended = Json.NewObject();
            ended["target_id"] = building.UniqueId;
            if (building.Level < 2)
            {
                ready.Add(ended);
                continue;
            }
            ended.Level = building.Level;
            ended["type"] = "B";
            higher.Add(ended);
        }
        toast["Toast_BldComplete"] = ready;
        toast["Toast_Upgrade"] = higher;
        return toast;
    }

    /// <summary>Adds everything that has changed since the last answer to this one.</summary>
    public void AddNews(Answer answer)
    {
        var news = tree.UnreportedChanges;
        if (news.Count == 0)
            return;
        Add("building", "bd_idx", Buildings);
        Add("tech_unit", "spec_unit_id", tree.Units);
        Add("ship_v2", "spec_ship_id", tree.Ships);
        foreach (var section in (string[])["user_reward_transport", "achieve_his", "friends", "gift_count"])
            if (news.Has(section))
                answer.With(section, Section(section));
        // Finished buildings bring experience, and the command centre its level
        if (news.Has("building"))
            answer.With(this, "user");
        if (news.Has("clan") && game.Clans.Of(this) is { } clan)
            answer.With("clan", clan.Describe(this)).With("user", Section("user"));
        tree.UnreportedChanges = null;

        void Add(string section, string key, Json from)
        {
            foreach (var id in news[section])
            {
                var isTold = answer.Data[section].Any(told => told[key].Int == id.Int);
                if (!isTold && from.FirstOrDefault(one => one[key].Int == id.Int) is { } one)
                    answer.Data[section].Add(Clean(one));
            }
        }
    }
}
