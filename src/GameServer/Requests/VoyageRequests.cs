using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The transport dock's freighter: what it will bring, and when it will be back.</summary>
public sealed class VoyageRequests(Game game) : IRequests
{
    // The state of the cargo: offered, on its way, ready to unload
    const string Offered = "I";
    const string Away = "E";
    const string Back = "C";

    public void AddTo(RequestBook book)
    {
        Add("/Explore/Refresh", Refresh);
        Add("/Explore/Start", Start);
        Add("/Explore/Complete", Complete);
        Add("/Explore/ObtainReward", Unload);

        void Add(string path, BuildingHandler handler) =>
            book.Add(path, (player, dock, fields) => IsReady(player, dock) ? handler(player, dock, fields) : ResultCode.ERR_EX_TYPE);
    }

    static bool IsReady(Player player, Json dock) => player.Row(dock).ex_type == exType.TRD && dock.Level > 0;

    static Json Cargo(Player player) => player.Tree.Cargo;

    static Answer AddCargo(Player player, Answer answer) => answer.With(player, "user_reward_transport");

    Answer Refresh(Player player, Json dock, Fields fields)
    {
        if (Cargo(player)["state"].Text != Offered)
            return ResultCode.ERR_ACT_STATE;
        if (player.PayGold(game.Tables.OfferPrice(dock.Level), fields.Payment).Refuses(out var refusal))
            return refusal;
        player.OfferVoyage();
        return AddCargo(player, player.Done());
    }

    static Answer Start(Player player, Json dock, Fields fields)
    {
        if (Cargo(player)["state"].Text != Offered || dock.ActionState != ActState.Idle)
            return ResultCode.ERR_ACT_STATE;
        player.BeginAction(dock, ActState.Voyage, 0, 0, 0, player.Row(dock).unitCapacity!.At(dock.Level - 1));
        Cargo(player)["state"] = Away;
        return AddCargo(player, player.Done(dock));
    }

    /// <summary>Completes a voyage. If asked again after the ship has returned, it gives the same answer.</summary>
    static Answer Complete(Player player, Json dock, Fields fields)
    {
        if (dock.ActionState == ActState.Voyage)
        {
            if (dock.ActionEnd > player.Deadline)
                return ResultCode.ERR_NOT_ACT_END;
            Player.EndAction(dock);
            Cargo(player)["state"] = Back;
        }
        return AddCargo(player, player.Done(dock));
    }

    Answer Unload(Player player, Json dock, Fields fields)
    {
        if (Cargo(player)["state"].Text != Back)
            return ResultCode.ERR_ACT_STATE;
        var answer = player.Done();
        var cargo = Cargo(player);
        for (var slot = 0; slot < 3; slot++)
            game.Rewards.Give(player, Goods.Read(cargo[$"id_{slot}"].Text, cargo[$"cnt_{slot}"].Int), answer);
        player.OfferVoyage();
        return AddCargo(player, answer);
    }
}
