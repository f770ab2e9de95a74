using Foothold.Stage;

namespace Foothold.Sheets;

/// <summary>Screens to look at, and to begin new ones from.</summary>
static class Sample
{
    public static readonly Template[] All =
    [
        LeaveClan.Template,
        UpgradeWindow.Template,
        ConstructionMenu.Template,
        BattleResult.Template,
        VillageHud.Template,
        AllParts.Template,
    ];

    /// <summary>The words of a sample stand in it, once for each language that is worth a look.</summary>
    public static string Say(string english, string german, string arabic) =>
        World.Current.Language.Name switch
        {
            "de" => german,
            "ar" => arabic,
            _ => english,
        };

    public static string Number(long value) => World.Current.Language.Number(value);
}
