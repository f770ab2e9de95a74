using System.Globalization;

namespace Foothold.Workshop.Tables;

static class CampaignLaws
{
    const string Mirrored = " mirrored";

    /// <summary>The number of stages that a campaign has room for.</summary>
    const int MaxStages = 15;

    public static readonly Law[] All =
    [
        new(
            "every stage can be reached and won, and pays what is there",
            balance => from stage in balance.Rows("SpecPve") from fault in Faults(balance, stage) select stage.Fault(fault)
        ),
        new(
            "no fleet wins a stage without an army",
            balance =>
                from stage in balance.Rows("SpecPve")
                let exposed = ExposedToShips(balance, stage)
                from column in CampaignRules.MissionFields
                let mission = MissionOf(balance, stage, column)
                where mission.Text("condition") == "DESTROY_BLD" && mission.Text("target") == "ALL"
                where mission.Number("need_val_rate") <= exposed
                select stage.Fault(
                    $"{column} can be won by ships alone: they can destroy {exposed:0%} of the base, which is everything but the buildings that its missions name"
                )
        ),
        new(
            "every campaign has a name and 1 to 15 stages",
            balance =>
                [
                    .. from stage in balance.Rows("SpecPve")
                    where !balance.Book.Table("SpecStory").Has(stage.Text("campaign"))
                    select stage.Fault($"SpecStory has no campaign {stage.Text("campaign")}, so it never appears"),
                    .. from campaign in balance.Rows("SpecPve").GroupBy(stage => stage.Text("campaign"))
                    from stage in campaign.Skip(MaxStages)
                    select stage.Fault($"campaign {campaign.Key} has room for {MaxStages} stages"),
                    .. from campaign in balance.Rows("SpecStory")
                    where
                        campaign.Has("title_image") && !balance.Rows("SpecPve").Any(stage => stage.Text("campaign") == campaign.Text("id"))
                    select campaign.Fault("it has no stage in SpecPve"),
                ]
        ),
        new(
            "whatever a plan draws can be reached",
            balance =>
                from plan in balance.Book.Bases.Values
                from place in plan.OutOfReach(balance)
                select plan.Fault(place, "it can't be reached from the sea")
        ),
        new(
            "neighbours follow plans that exist",
            balance =>
                from neighbour in balance.Rows("Server")
                where neighbour.Place?.Path == "neighbours[]" && !balance.Book.Bases.ContainsKey(neighbour.Text("plan"))
                select neighbour.Fault($"there is no plan called \"{neighbour.Text("plan")}\"")
        ),
        new(
            "neighbours have all of their guards or fewer",
            balance =>
                from neighbour in balance.Rows("Server")
                where neighbour.Place?.Path == "neighbours[]" && neighbour.Number("guarded") is <= 0 or > 1
                select neighbour.Fault("guarded must be more than 0% and at most 100%")
        ),
        new(
            "every plan is used",
            balance =>
                from plan in balance.Book.Bases
                where !IsMirrored(plan.Key)
                where
                    !balance
                        .Book.Finished["Server"]["stages"]
                        .Concat(balance.Book.Finished["Server"]["neighbours"])
                        .Any(one => one["plan"].Text.Replace(Mirrored, "", StringComparison.Ordinal) == plan.Key)
                select plan.Value.Fault("no stage in SpecPve.txt and no neighbour in Server.txt uses this plan")
        ),
        new(
            "every neighbour has room for the buildings that others have",
            balance =>
                from building in OfNeighbours(balance)
                where building.Kind is not ("DFB" or "DUB" or "MIN" or "DFO")
                let plans = PlansOfNeighbours(balance).ToLookup(plan => plan.RoomFor(building).Count() >= building.Allowed[^1])
                where plans[true].Any()
                from plan in plans[false]
                select plan.Fault(
                    $"neighbours own up to {building.Allowed[^1]:0} of \"{building.Row.Text("name")}\", and there is room for {plan.RoomFor(building).Count()}"
                )
        ),
        new(
            "neighbours have room for everything they may own",
            balance =>
                from building in OfNeighbours(balance)
                let small = PlansOfNeighbours(balance).Where(plan => plan.RoomFor(building).Count() < building.Allowed[^1]).ToArray()
                where small.Length > 0
                select building.Row.Fault(
                    $"neighbours own up to {building.Allowed[^1]:0}, and content/tables/bases lacks the room in {string.Join(", ", small.Select(plan => plan.Name))}"
                )
        )
        {
            IsReminder = true,
        },
    ];

    static bool IsMirrored(string plan) => plan.EndsWith(Mirrored, StringComparison.Ordinal);

    static IEnumerable<BasePlan> PlansOfNeighbours(BalanceModel balance) =>
        from neighbour in balance.Book.Finished["Server"]["neighbours"]
        let name = neighbour["plan"].Text
        where !IsMirrored(name) && balance.Book.Bases.ContainsKey(name)
        select balance.Book.Bases[name];

    /// <summary>The buildings that stand on a neighbour's field. Both forms of a tower share their places.</summary>
    static IEnumerable<BuildingKind> OfNeighbours(BalanceModel balance) =>
        from building in balance.Buildings
        where
            building.BelongsTo("U")
            && building.Allowed.Length > 0
            && !building.ConvertsTo.Any(other => other < building.Id)
            && FixedPlaces.Of(Enum.Parse<BuildingTable.exType>(building.Kind)).Length == 0
        select building;

    static Row MissionOf(BalanceModel balance, Row stage, string column) => balance.Row("SpecMission", stage.Text(column));

    /// <summary>The part of a stage's base that ships can destroy if they have all the energy and time in the world.</summary>
    static double ExposedToShips(BalanceModel balance, Row stage)
    {
        var named = CampaignRules
            .MissionFields.Select(column => MissionOf(balance, stage, column))
            .Where(mission => mission.Text("condition") == "DESTROY_BLD")
            .SelectMany(mission => mission.Text("target").Split(','))
            .ToHashSet();
        var counts = balance.Book.Finished["Server"]["stages"][stage.Text("id")]["buildings"];
        double Weight(IEnumerable<string> buildings) =>
            buildings
                .Select(id => (Row: balance.Row("SpecBuilding", id), Count: counts[id].Int))
                .Where(one => one.Row.Whole("atk_bld") == 1)
                .Sum(one => one.Count * one.Row.Number("destroyrate"));
        return 1 - Weight(counts.Keys.Where(named.Contains)) / Weight(counts.Keys);
    }

    static IEnumerable<string> Faults(BalanceModel balance, Row stage)
    {
        var id = stage.Text("id");
        var server = balance.Book.Finished["Server"];
        if (!balance.Book.Bases.TryGetValue(server["stages"][id]["plan"].Text, out var plan))
        {
            yield return $"there is no plan called \"{server["stages"][id]["plan"].Text}\"";
            yield break;
        }
        var counts = plan.Filled(balance, server["stages"][id]["buildings"]).CountBy(place => place.Building).ToDictionary();
        int Count(int building) => counts.GetValueOrDefault(building);
        int CountTargets(string target) => int.TryParse(target, CultureInfo.InvariantCulture, out var building) ? Count(building) : 0;

        if (Count(BuildingId.CommandCentre) == 0)
            yield return "its base has no command centre";
        if (stage.Text("need_clear_stage") is var before && before != "0" && !balance.Book.Table("SpecPve").Has(before))
            yield return $"there is no stage {before} to win first";
        foreach (var good in balance.Of("RES"))
        {
            var holders = balance.Buildings.Where(building => building.Kind is "RES" or "RST" && building.Resource == good.Resource);
            if (stage.Whole($"res_{good.Resource}") > 0 && !holders.Any(building => Count(building.Id) > 0))
                yield return $"res_{good.Resource} has no building to be taken from";
        }
        foreach (var column in CampaignRules.MissionFields)
        {
            var mission = MissionOf(balance, stage, column);
            var targets = mission.Text("target").Split(',');
            if (mission.Text("condition") == "KILL_UNIT" && !(server["stages"][id].Has("guards") && Count(BuildingId.GuardPost) > 0))
                yield return $"{column} wants guards, and there are none";
            if (
                targets is not ["ALL"]
                && (
                    mission.Text("target_op") == "AND"
                        ? targets.Any(target => CountTargets(target) == 0)
                        : targets.Sum(CountTargets) < mission.Whole("need_val")
                )
            )
                yield return $"{column} wants buildings that aren't there: {mission.Text("target")}";
        }
        foreach (var column in (string[])["s1_pts_id", "s2_pts_id", "s3_pts_id"])
            if (
                stage.Text(column) is var code
                && (!ShopLaws.Exists(balance, code) || Goods.Read(code).Kind is not (GoodsKind.Parts or GoodsKind.SkillParts))
            )
                yield return $"{column} must be parts or skill parts that exist";
    }
}
