using System.Globalization;
using System.IO.Compression;
using System.Text;
using Foothold.Workshop.Making;

namespace Foothold.Workshop.Tables;

/// <summary>
/// The tables as the game and its server read them: encrypted, one file each, "SpecUnit_v12". They are also packed into
/// tables.zip, which a new installation unpacks.
/// </summary>
public sealed class TableMaker(TableCalculator calculator) : IMaker, IReferring, IChecked
{
    public const string Archive = "tables.zip";

    /// <summary>The list of the rows' icons and their pictures.</summary>
    const string Icons = "icons.tsv";

    public string Folder => "tables";

    public IEnumerable<Job> Jobs() => [new("tables", calculator.Key, Make)];

    Product Make()
    {
        var book = calculator.BookWithoutFaults();
        var versions = new Versions(Path.Combine(calculator.Tables, "versions.tsv"));
        var passphrase = calculator.Link.DataPassphrase;
        var product = new Product();
        using var archive = new MemoryStream();
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, tree) in book.Finished.OrderBy(table => table.Key, StringComparer.Ordinal))
            {
                var reader = name == Workbook.Language ? Reader.Game : book.Table(name).ReadBy;
                if (reader == Reader.BuiltIn)
                    continue;
                var text = tree.ToString();
                var file = $"{name}_v{versions.Of(name, text).ToString(CultureInfo.InvariantCulture)}";
                var bytes = Encoding.UTF8.GetBytes(Cipher.Encrypt(text, passphrase));
                product.Files.Add((file, bytes));
                if (reader == Reader.Server)
                    continue;
                var entry = zip.CreateEntry(file);
                // Identical tables must give an identical archive
                entry.LastWriteTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var output = entry.Open();
                output.Write(bytes);
            }
        versions.Save();
        product.Files.Add((Archive, archive.ToArray()));
        var icons =
            from art in Arts()
            let column = art.Table.Column("Icon") ?? art.Table.Column("icon_name")
            where column is not null
            select (Name: Value.Text(art.Row.Get(column.Name)), art.Pictures);
        foreach (var icon in icons.DistinctBy(icon => icon.Name))
            product.Add(Icons, [icon.Name, .. icon.Pictures]);
        return product;
    }

    public IEnumerable<string> Faults() => Law.Check(calculator.Book);

    public IEnumerable<string> Reminders() => Law.Reminders(calculator.Book);

    /// <summary>Tables that can't be read refer to nothing; their faults are reported anyway.</summary>
    public IEnumerable<Reference> References() =>
        calculator.Book.Faults.Count > 0
            ? []
            : [.. Pictures(), .. Guns(), .. Sounds(), .. ShopIcons(), .. CampaignPictures(), .. StagePlaces()];

    IEnumerable<Reference> Pictures() =>
        from art in Arts()
        from picture in art.Pictures.Distinct()
        select ReferenceOf(art.Row, "icons|sprites", picture, "see src/Workshop/Art/Models for what can be drawn");

    IEnumerable<Reference> Guns() =>
        from art in Arts()
        where art.Table.Name == "SpecBuilding" && HasGun(art.Row)
        from picture in art.Pictures.Distinct()
        select ReferenceOf(
            art.Row,
            "sprites",
            $"{picture}-head-0",
            "a building that shoots needs a gun, a line in the list of heads in src/Workshop/Art/Models/Buildings/Village.cs"
        );

    static bool HasGun(Row building) => building.Get("attackable") is true && building.Text("ex_type") != "MIN";

    IEnumerable<Reference> Sounds() =>
        from sound in calculator
            .Book.Table("SpecSkill")
            .Rows.Where(skill => skill.Get("showList") is not false)
            .Select(skill => (Row: skill, Name: $"skill.{skill.Text("id")}"))
            .Concat(
                calculator
                    .Book.Table("SpecUnit")
                    .Rows.Concat(calculator.Book.Table("SpecBuilding").Rows.Where(HasGun))
                    .Select(shooter => (Row: shooter, Name: $"attack.{shooter.Text("ammoId")}"))
            )
        select ReferenceOf(sound.Row, "sounds/names.tsv", sound.Name, "content/sounds/names.txt says what is heard");

    /// <summary>Names with "_" are icons of other rows, such as "Icon_PS03"; the code draws the rest.</summary>
    IEnumerable<Reference> ShopIcons() =>
        from item in calculator.Book.Table("SpecStoreItems").Rows
        let icon = item.Text("icon")
        select icon.Contains('_', StringComparison.Ordinal)
            ? ReferenceOf(item, $"{Folder}/{Icons}", icon, "no row of another table has this icon")
            : ReferenceOf(item, Reference.Code, icon, "see src/Client/look/icons for what can be drawn");

    /// <summary>The card and the map of each campaign, for both nations.</summary>
    IEnumerable<Reference> CampaignPictures() =>
        from campaign in calculator.Book.Table("SpecStory").Rows
        where campaign.Has("title_image")
        from version in (string[])["", "-g"]
        from picture in ((string Name, string Hint)[])
            [
                (campaign.Text("title_image"), "the campaigns' cards are in src/Workshop/Art/Campaigns/Cards.cs"),
                ($"map_{campaign.Text("id")}", $"its map is drawn in content/maps/{campaign.Text("id")}.txt"),
            ]
        select ReferenceOf(campaign, "campaigns", picture.Name + version, picture.Hint);

    /// <summary>The place of each battle on its campaign's map.</summary>
    IEnumerable<Reference> StagePlaces() =>
        from stage in calculator.Book.Table("SpecPve").Rows
        select ReferenceOf(
            stage,
            "campaigns/stages.tsv",
            stage.Text("id"),
            $"the way \"stages\" in content/maps/{stage.Text("campaign")}.txt leads from battle to battle"
        );

    static Reference ReferenceOf(Row row, string folder, string name, string hint) => new(row.Path, row.Line, folder, name, hint);

    /// <summary>The pictures of the rows, for the first and for the second nation.</summary>
    IEnumerable<(Table Table, Row Row, string[] Pictures)> Arts() =>
        from table in calculator.Book.Tables
        where table.Column("art")?.Kind == "icon"
        from row in table.Rows
        let art = Value.Text(row.Get("art"))
        where art.Length > 0
        let nation = table.Column("nation") is null ? "" : Value.Text(row.Get("nation"))
        select (table, row, (string[])[art.Replace("*", nation == "G" ? "g" : "u"), art.Replace("*", nation == "U" ? "u" : "g")]);
}
