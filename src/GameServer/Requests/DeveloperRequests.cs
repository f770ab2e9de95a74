using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Gifts and tools for developers. They are refused unless the server's own settings say "developer".</summary>
public sealed class DeveloperRequests(Game game) : IRequests
{
    const int MaxAmount = 10_000_000;
    const int AllGoods = 0;
    const int OnlyParts = 1;
    const int OnlySkills = 2;

    public void AddTo(RequestBook book)
    {
        Add("/Cheatos/Parts", GiveParts);
        Add("/Cheatos/Res", GiveResources);
        Add("/Cheatos/PVEOpen", OpenStages);
        Add("/DevPveEditor/AddVillObj", Plant);
        Add("/DevPveEditor/VillObjMove", Move);
        Add("/DevPveEditor/VillObjDelete", (player, fields) => Remove(player, "user_vill_obj", fields));
        Add("/DevPveEditor/BuildingDelete", (player, fields) => Remove(player, "building", fields));

        void Add(string path, Handler handler) =>
            book.Add(path, (player, fields) => game.Link.IsForDevelopers ? handler(player, fields) : ResultCode.ERR_UNLOCK);
    }

    static int Amount(Fields fields, string name) => Math.Clamp(fields.Int(name, 0), 0, MaxAmount);

    Answer GiveParts(Player player, Fields fields)
    {
        var type = fields.Int("type");
        var id = fields.Int("id");
        if (type is not (AllGoods or OnlyParts or OnlySkills))
            return ResultCode.ERR_PARAMS;
        var goods = new List<Goods>();
        if (type != OnlySkills)
            goods.AddRange(game.Tables.Parts.Select(part => new Goods(GoodsKind.Parts, part.id)));
        if (type != OnlyParts)
            goods.AddRange(game.Tables.Skills.Select(skill => new Goods(GoodsKind.SkillParts, skill.id)));
        if (type != AllGoods)
            goods.RemoveAll(one => one.Number != id);
        if (goods.Count == 0)
            return ResultCode.ERR_SPEC_ID;
        var answer = player.Done();
        foreach (var one in goods)
            game.Rewards.Give(player, one with { Count = Amount(fields, "amount") }, answer);
        return answer;
    }

    static Answer GiveResources(Player player, Fields fields)
    {
        // No limit on the stores here: the prices of the highest levels have to be payable
        for (var i = 0; i < 4; i++)
            player.User[$"res_{i}"] = Math.Min(MaxAmount, player.User[$"res_{i}"].Int + Amount(fields, $"gain_res_{i}"));
        player.EarnGems(Amount(fields, "gain_cash"));
        player.GainExperience(Amount(fields, "exp"));
        return player.Done();
    }

    /// <summary>Unlocks every stage. The stars still have to be won.</summary>
    Answer OpenStages(Player player, Fields fields)
    {
        foreach (var stage in game.Tables.Stages)
            player.EnterStage(stage["id"].Int)["clear_yn"] = "Y";
        return player.Done().With(player, "user_pve_progress");
    }

    Answer Plant(Player player, Fields fields)
    {
        if (game.Tables.Building(fields.ObstacleType) is not { } row)
            return ResultCode.ERR_SPEC_ID;
        var x = fields.CellX;
        var z = fields.CellZ;
        var thing = Json.NewObject();
        if (!player.IsFree(row.id, x, z))
            return ResultCode.ERR_PARAMS;
        thing.UniqueId = player.NewIndex();
        thing["id"] = row.id;
        thing.Level = Math.Max(1, fields.Int("obj_lv"));
        thing["x"] = x;
        thing["z"] = z;
        player.Tree.Obstacles.Add(thing);
        return player.Done().With("user_vill_obj", Json.NewArray([thing.Copy()]));
    }

    static Answer Move(Player player, Fields fields)
    {
        if (Find(player, "user_vill_obj", fields) is not { } thing)
            return ResultCode.ERR_NOT_FOUND;
        (thing["x"], thing["z"]) = (fields.CellX, fields.CellZ);
        return player.Done().With("user_vill_obj", Json.NewArray([thing.Copy()]));
    }

    static Answer Remove(Player player, string section, Fields fields)
    {
        if (Find(player, section, fields) is not { } thing)
            return ResultCode.ERR_NOT_FOUND;
        player.Tree[section].Remove(thing);
        return player.Done();
    }

    static Json? Find(Player player, string section, Fields fields) =>
        player.Tree[section].FirstOrDefault(thing => thing.UniqueId == fields.UniqueId);
}
