using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

public class TableRowTests
{
    /// <summary>Otherwise one such building would make the whole table unreadable, and nobody could log in.</summary>
    [Theory]
    [InlineData("""{"id":3}""", Armour.Etc)]
    [InlineData("""{"id":3,"attribute":""}""", Armour.Etc)]
    [InlineData("""{"id":3,"attribute":"steel"}""", Armour.steel)]
    public void A_building_may_have_no_armour(string row, Armour armour) => Assert.Equal(armour, new BuildingRow(Json.Parse(row)).armour);
}
