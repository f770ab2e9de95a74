using Foothold.Client;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>How the client merges answers that overtake each other.</summary>
public sealed class AnswerOrderTests : IDisposable
{
    readonly TestClient client = new();

    public AnswerOrderTests() => client.Login();

    public void Dispose() => client.Dispose();

    [Fact]
    public void Two_answers_leave_the_same_data_in_either_order()
    {
        (string What, string Older, string Newer)[] cases =
        [
            ("gold", """{ "user": { "nick": "A", "res_0": 900 } }""", """{ "user": { "nick": "A", "res_0": 100 } }"""),
            ("parts", """{ "parts": [{ "parts_id": 1, "cnt": 5 }] }""", """{ "parts": [{ "parts_id": 1, "cnt": 65 }] }"""),
            ("a building", """{ "building": [{ "bd_idx": 1, "lv": 4 }] }""", """{ "building": [{ "bd_idx": 1, "lv": 5 }] }"""),
            (
                "a unit's level and equipment",
                """{ "upd_tech_unit": { "spec_unit_id": 1, "tech_lv": 4, "equip_idx0": 12 } }""",
                """{ "upd_tech_unit": { "spec_unit_id": 1, "tech_lv": 5 } }"""
            ),
            ("an item that was sold", """{ "upd_user_equip_parts": [{ "equip_parts_idx": 7 }] }""", """{ "del_user_equip_parts": [7] }"""),
            (
                "supplies from a sale",
                """{ "user_upgrade_parts": { "id1": 10 } }""",
                """{ "sellResult": { "equipUpgradeMaterial": [{ "id": 1, "cnt": 1 }] } }"""
            ),
            (
                "supplies after a sale",
                """{ "sellResult": { "equipUpgradeMaterial": [{ "id": 1, "cnt": 1 }] } }""",
                """{ "user_upgrade_parts": { "id1": 11 } }"""
            ),
            ("a friend who left", """{ "added_friend": { "account_idx": 5 } }""", """{ "friends": { "friend_list": [] } }"""),
            ("the shield", """{ "user_shield_time": 9000 }""", """{ "user_shield_time": 1000 }"""),
            ("letters", """{ "gift_count": 3 }""", """{ "gift_count": 2 }"""),
        ];
        var start = client.User.data!.ToString();
        var number = 100;
        foreach (var (what, older, newer) in cases)
        {
            number += 10;
            var inOrder = After((number, older), (number + 1, newer));
            number += 10;
            var reversed = After((number + 1, newer), (number, older));
            Assert.True(inOrder == reversed, $"{what}: {Difference(inOrder, reversed)}");
        }

        string After(params (int Number, string Text)[] answers)
        {
            var user = client.User;
            user.data = Json.Parse(start);
            user.ResponseHandler(Json.Parse("""{ "building": [{ "bd_idx": 1, "spec_bld_id": 16, "lv": 3 }] }"""));
            user.ResponseHandler(Json.Parse("""{ "upd_tech_unit": { "spec_unit_id": 1, "tech_lv": 3, "equip_idx0": 0 } }"""));
            foreach (var (number, text) in answers)
            {
                var answer = Json.Parse(text);
                answer["seq"] = number;
                user.ResponseHandler(answer);
            }
            return $"{user.data} {user.shield_end_time} {user.uncheckedMailCounts}";
        }
    }

    static string Difference(string one, string other)
    {
        var at = one.Zip(other).TakeWhile(pair => pair.First == pair.Second).Count();
        return $"{one[Math.Max(0, at - 40)..].PadRight(90)[..90]} / {other[Math.Max(0, at - 40)..].PadRight(90)[..90]}";
    }

    [Fact]
    public void The_server_numbers_its_answers()
    {
        var numbers = new List<int>();
        for (var i = 0; i < 3; i++)
            WWWHelper.Post2GameServer("/Report/Recent", new() { ["page"] = i }, answer => numbers.Add(AnswerOrder.NumberOf(answer.data)));
        client.Until(() => numbers.Count == 3, "the answers");
        Assert.Equal([numbers.Min(), numbers.Min() + 1, numbers.Min() + 2], numbers.Order());
    }

    [Theory]
    [InlineData(997, 5, 1000)]
    [InlineData(990, 2, 992)]
    [InlineData(1005, 1, 1005)]
    public void A_slow_answer_never_sets_the_clock_back(double told, double waited, double expected)
    {
        UserData.SetServerTime(1000);
        UserData.AdjustServerTime(told, waited);
        Assert.Equal(expected, UserData.ServerTime(), 3);
    }
}
