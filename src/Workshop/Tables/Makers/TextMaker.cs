using System.Text;
using Foothold.Workshop.Making;

namespace Foothold.Workshop.Tables;

/// <summary>What the game reads before it has its tables: the first texts, words banned from names, and built-in trees.</summary>
public sealed class TextMaker(TableCalculator calculator) : IMaker
{
    public string Folder => "texts";

    public IEnumerable<Job> Jobs() => [new("texts", calculator.Key, Make)];

    Product Make()
    {
        var book = calculator.BookWithoutFaults();
        var product = new Product { Files = { ("first.tsv", Encoding.UTF8.GetBytes(book.Texts.FirstTable())) } };
        foreach (var table in book.Tables.Where(table => table.ReadBy == Reader.BuiltIn))
            product.Files.Add(($"{table.Name}.json", Encoding.UTF8.GetBytes(book.Finished[table.Name].ToString())));
        return product;
    }
}
