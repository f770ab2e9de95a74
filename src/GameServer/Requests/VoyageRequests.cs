using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The freighter of the transport dock: what it will bring, and when it is back.</summary>
public sealed class VoyageRequests(Game game) : IRequests
{
    /// <summary>The offer waits, the ship is away, the cargo waits.</summary>
    const string Offered = "I";
    const string Away = "E";
    const string Back = "C";

    public void AddTo(RequestBook book)
    {
        Add("/Explore/Refresh", Refresh);
        Add("/Explore/Start", Start);
        Add("/Explore/Complete", Complete);
        Add("/Explore/ObtainReward", Unload);

        void Add(string path, Func<Player, Fields, Json, Json, Answer> handler) =>
            book.Add(
                path,
                (player, fields) =>
                    player.Building(fields.Int("bd_idx")) is not { } dock ? ResultCode.ERR_NOT_FOUND
                    : player.Row(dock).ex_type != exType.TRD || dock["lv"].Int < 1 ? ResultCode.ERR_EX_TYPE
                    : handler(player, fields, dock, player.Tree["user_reward_transport"])
            );
    }

    static Answer Tell(Player player, Answer answer) => answer.With(player, "user_reward_transport");

    Answer Refresh(Player player, Fields fields, Json dock, Json cargo)
    {
        if (cargo["state"].Text != Offered)
            return ResultCode.ERR_ACT_STATE;
        if (player.PayGold(game.Tables.OfferPrice(dock["lv"].Int), fields.Payment).Refuses(out var refusal))
            return refusal;
        player.OfferVoyage();
        return Tell(player, player.Done());
    }

    static Answer Start(Player player, Fields fields, Json dock, Json cargo)
    {
        if (cargo["state"].Text != Offered || dock["act_state"].Int != ActState.Idle)
            return ResultCode.ERR_ACT_STATE;
        player.Begin(dock, ActState.Voyage, 0, 0, 0, player.Row(dock).unitCapacity!.At(dock["lv"].Int - 1));
        cargo["state"] = Away;
        return Tell(player, player.Done(dock));
    }

    /// <summary>Asked again once the ship is back, it says so again.</summary>
    static Answer Complete(Player player, Fields fields, Json dock, Json cargo)
    {
        if (dock["act_state"].Int == ActState.Voyage)
        {
            if (dock["act_end"].Double > player.Deadline)
                return ResultCode.ERR_NOT_ACT_END;
            Player.End(dock);
            cargo["state"] = Back;
        }
        return Tell(player, player.Done(dock));
    }

    Answer Unload(Player player, Fields fields, Json dock, Json cargo)
    {
        if (cargo["state"].Text != Back)
            return ResultCode.ERR_ACT_STATE;
        var answer = player.Done();
        for (var slot = 0; slot < 3; slot++)
            game.Rewards.Give(player, Goods.Read(cargo[$"id_{slot}"].Text, cargo[$"cnt_{slot}"].Int), answer);
        player.OfferVoyage();
        return Tell(player, answer);
    }
}
