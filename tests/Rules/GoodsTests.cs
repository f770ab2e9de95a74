using System.Globalization;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

public class GoodsTests
{
    [Theory]
    [InlineData("BSGD", GoodsKind.Resource, 0)]
    [InlineData("BSTM", GoodsKind.Resource, 3)]
    [InlineData("BSCH", GoodsKind.Resource, Goods.Gems)]
    [InlineData("BSXP", GoodsKind.Experience, 0)]
    [InlineData("PS05", GoodsKind.Parts, 5)]
    [InlineData("PS05_big", GoodsKind.Parts, 5)]
    [InlineData("SK13", GoodsKind.SkillParts, 13)]
    [InlineData("SP20", GoodsKind.SpyPoints, 0)]
    [InlineData("EQ1024", GoodsKind.Equipment, 1024)]
    [InlineData("UP07", GoodsKind.UpgradeParts, 7)]
    [InlineData("SHIELD", GoodsKind.Shield, 0)]
    // Invalid codes must not be read as gold, or as the first part in its table
    [InlineData("BSQQ", GoodsKind.Unknown, 0)]
    [InlineData("bsgd", GoodsKind.Unknown, 0)]
    [InlineData("PS-1", GoodsKind.Unknown, 0)]
    [InlineData("PS", GoodsKind.Unknown, 0)]
    [InlineData("", GoodsKind.Unknown, 0)]
    public void A_code_stands_for_a_kind_of_goods_and_a_number(string code, GoodsKind kind, int number) =>
        Assert.Equal(new(kind, number, 3), Goods.Read(code, 3));

    [Theory]
    [InlineData("3:0:500", "BSTM", 500)]
    [InlineData("4:0:20", "BSCH", 20)]
    [InlineData("8:7:30", "PS07", 30)]
    [InlineData("9:13:4", "SK13", 4)]
    [InlineData("10:44:1", "EQ44", 1)]
    [InlineData("11:2:15", "UP02", 15)]
    public void Gifts_and_codes_describe_the_same_goods(string gift, string code, int count)
    {
        var goods = Goods.Gift(gift);
        Assert.Equal(Goods.Read(code, count), goods);
        Assert.Equal((code, int.Parse(gift.Split(':')[0], CultureInfo.InvariantCulture)), (goods.Code, goods.Type));
    }

    [Theory]
    [InlineData("6:0:5")]
    [InlineData("-1:0:5")]
    [InlineData("8:7")]
    public void An_invalid_gift_is_of_unknown_kind(string gift) => Assert.Equal(GoodsKind.Unknown, Goods.Gift(gift).Kind);
}
