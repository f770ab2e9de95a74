using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

public class NicknameTests
{
    [Theory]
    [InlineData("Harper", null)]
    [InlineData("Max Power 7", null)]
    [InlineData("대장군", null)]
    [InlineData("می\u200Cروم", null)]
    [InlineData("Ace🚀", null)]
    [InlineData("Ace⚔\uFE0F", null)]
    [InlineData("🛡\uFE0F Wall", null)]
    [InlineData("Константиновна", null)]
    [InlineData("ประเสริฐศักดิ์", null)]
    [InlineData("대장군대장군대장", null)]
    [InlineData("대장군대장군대장군", "ui_nick_input_error_long")]
    [InlineData(
        "a\u0316\u0316\u0316\u0316\u0316\u0316\u0316\u0316\u0316\u0316\u0316\u0316\u0316\u0316\u0316\u0316\u0316\u0316",
        "ui_nick_input_error_long"
    )]
    [InlineData("", "ui_nick_input_error_blank")]
    [InlineData("ab", "ui_nick_input_error_short")]
    [InlineData("abcdefghijklmnopq", "ui_nick_input_error_long")]
    [InlineData("a#b", "ui_nick_input_error_text")]
    [InlineData("क्\u200Dषमा", null)]
    [InlineData("Har\u200Bper", "ui_nick_input_error_text")]
    [InlineData("Har\u200Cper", "ui_nick_input_error_text")]
    [InlineData("김\u200D대장", "ui_nick_input_error_text")]
    [InlineData("کار\u200Cدان", "ui_nick_input_error_text")]
    [InlineData("Harper\u200C", "ui_nick_input_error_text")]
    [InlineData("\u3164\u3164", "ui_nick_input_error_text")]
    [InlineData("\u202Erepra", "ui_nick_input_error_text")]
    [InlineData("Har\u00A0per", "ui_nick_input_error_text")]
    [InlineData("\uE000abc", "ui_nick_input_error_text")]
    [InlineData("Harper\uFE0F", "ui_nick_input_error_text")]
    [InlineData("Har\u180Bper", "ui_nick_input_error_text")]
    [InlineData("Harper\U000E0100", "ui_nick_input_error_text")]
    [InlineData("ꓢYSTEM", "ui_nick_input_error_mixed")]
    [InlineData("Ꭺnna", "ui_nick_input_error_mixed")]
    [InlineData("Hопper", "ui_nick_input_error_mixed")]
    [InlineData("DJ Вася 7", null)]
    [InlineData("たろうタロ太X", null)]
    [InlineData("김Max", null)]
    [InlineData("ᏣᎳᎩ", null)]
    [InlineData("ሰላም", null)]
    [InlineData("Nguyễn Văn", null)]
    public void Names_must_be_visible_of_the_right_length_and_in_one_alphabet(string name, string? fault) =>
        Assert.Equal(fault, Nickname.Fault(name));

    [Fact]
    public void An_incomplete_character_is_refused() => Assert.NotNull(Nickname.Fault("abc\uD83D"));

    /// <summary>The second name of each pair may contain look-alikes from other alphabets.</summary>
    [Theory]
    [InlineData("Annas", "Аnnаs", true)]
    [InlineData("Annas", "ANNAS", true)]
    [InlineData("Hopper", "Ηορреr", true)]
    [InlineData("Sea Wolves", "Sea  Ｗolves", true)]
    [InlineData("Вася", "вася", true)]
    [InlineData("Oliver", "0Iiver", true)]
    [InlineData("Ian", "lan", true)]
    [InlineData("SYSTEM", "ꓢꓬꓢꓔꓰꓟ", true)]
    [InlineData("Anna", "ᴀɴɴᴀ", true)]
    [InlineData("Ella", "Eㅣㅣa", true)]
    [InlineData("SYSTEM", "ЅҮЅТЕМ", true)]
    [InlineData("SYSTEM", "ՏᎩՏᎢᎬᎷ", true)]
    [InlineData("Ella", "E│ǀa", true)]
    [InlineData("Sea-Wolf", "Sea\u2010Wolf", true)]
    [InlineData("Sea-Wolf", "Sea\u2212Wolf", true)]
    [InlineData("O\u2019Neil", "O\u02BCNeil", true)]
    [InlineData("A\u00B7B", "A\u2022B", true)]
    [InlineData("Dr. Li", "Dr\u2024 Li", true)]
    [InlineData("Mia", "Mi\u0307a", true)]
    [InlineData("Ace⚔", "Ace⚔\uFE0F", true)]
    [InlineData("Sea-Wolf", "Sea Wolf", false)]
    [InlineData("Ella", "Elia", false)]
    [InlineData("Annas", "Annes", false)]
    [InlineData("Boris", "Борис", false)]
    [InlineData("Νίκη", "Niki", false)]
    public void Names_that_look_alike_count_as_the_same(string name, string other, bool areAlike) =>
        Assert.Equal(areAlike, Lookalike.AreAlike(name, other));
}
