using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

public class JsonTests
{
    [Theory]
    [InlineData("42", 42, 42, true)]
    [InlineData("-7", -7, -7, true)]
    [InlineData("42.5", 0, 42.5, true)]
    [InlineData("1e3", 0, 1000, true)]
    [InlineData("4 000", 0, 0, true)]
    [InlineData("99999999999", 0, 99999999999, true)]
    [InlineData("0", 0, 0, true)]
    [InlineData("FALSE", 0, 0, false)]
    [InlineData("", 0, 0, false)]
    public void A_text_can_be_read_as_a_number_or_a_flag(string text, int whole, double number, bool flag)
    {
        Json node = text;
        Assert.Equal((whole, number, flag), (node.Int, node.Double, node.Bool));
    }

    [Fact]
    public void Missing_values_read_as_empty_and_are_created_when_written_to()
    {
        var tree = Json.NewObject();
        var user = tree.User;
        Assert.False(user.Exists);
        Assert.Equal((0, "", 0), (user.Gold, user.Text, tree.Count));
        user.Gold = 5;
        tree["list"].Add("a");
        tree["a"]["b"]["c"] = true;
        Assert.Equal("""{"user":{"res_0":"5"}, "list":["a"], "a":{"b":{"c":"true"}}}""", tree.ToString());
        Assert.Empty(tree["ship"].AsArray()!);
        Assert.True(tree.Has("ship"));
        Assert.Null(tree.User.AsArray());
    }

    [Fact]
    public void Records_are_shared_and_removed_by_identity()
    {
        var tree = Json.Parse("""{"building":[{"bd_idx":1},{"bd_idx":1}]}""");
        var first = tree.Buildings[0];
        var second = tree.Buildings[1];
        second.Level = 3;
        tree.Buildings.Remove(second);
        Assert.Same(first, Assert.Single(tree.Buildings));
        Assert.Equal(3, second.Level);
    }

    [Theory]
    [InlineData(
        """{"a":1.50,"b":[true,null,"x"],"a2":"\"\\\n\u0001é😀"}""",
        """{"a":"1.50", "b":["true","null","x"], "a2":"\"\\\n\u0001é😀"}"""
    )]
    [InlineData("""{"a":1,"a":2}""", """{"a":"2"}""")]
    [InlineData(
        """[{"a":1,"b":[2]},{"b":"x","a":1},{"a":1,"a":3},{"a":{},"b":[2,"3"],"c":4}]""",
        """[{"a":"1", "b":["2"]},{"b":"x", "a":"1"},{"a":"3"},{"a":{}, "b":["2","3"], "c":"4"}]"""
    )]
    [InlineData(" 5 ", "\"5\"")]
    public void Json_is_written_in_the_form_that_client_and_server_send(string text, string expected)
    {
        Assert.Equal(expected, Json.Parse(text).ToString());
        Assert.Equal(expected, Json.Parse(expected).ToString());
    }

    [Fact]
    public void Large_objects_keep_their_keys_apart_and_in_order()
    {
        const int Many = 200_000;
        var tree = Json.Parse($"{{{string.Join(',', Enumerable.Range(0, Many).Select(i => $"\"k{i}\":{i}"))}}}");
        tree.Remove("k5");
        tree["k5"] = "last";
        tree["k7"] = "seven";
        Assert.Equal(("last", "seven", 6, Many), (tree[Many - 1].Text, tree[6].Text, tree["k6"].Int, tree.Count));
        Assert.False(tree.Has("k-1"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("{} x")]
    [InlineData("<html>")]
    [InlineData("""{"a":"\ud800"}""")]
    [InlineData("""{"\udc00":1}""")]
    public void Invalid_json_is_refused(string text) => Assert.Null(Json.TryParse(text));

    [Fact]
    public void Writing_twice_to_a_missing_object_keeps_both_values()
    {
        var tree = Json.NewObject();
        tree["shield"]["begin"] = 1;
        tree["shield"]["end"] = 2;
        Assert.Equal("""{"begin":"1", "end":"2"}""", tree["shield"].ToString());
    }
}
