/*
 * Shows the village with the interface over it. BuildVillage sets up a camera, the ground and some
 * buildings in the scene, and ties marks to those buildings. The other Build methods place plates
 * and keys at the edges of the screen by fixed numbers, where they do not depend on the camera.
 * Amounts and most words follow the language of the current world.
 */
using Foothold.Stage;
using static Foothold.Sheets.Sample;

namespace Foothold.Sheets;

/// <summary>What lies over the village: status on top, places to go at the edges, and marks that stay over their buildings.</summary>
static class VillageHud
{
    public static readonly Template Template = new(
        "Samples/VillageHud",
        hud =>
        {
            BuildVillage(hud);
            BuildPlayer(hud.Plate("Player", 18).At(24, 24, 426, 120));
            // Starts at 510, which is 60 past the player's plate: 24 + 426 + 60. The menu below
            // the plate likewise starts at 24 + 120 + 30 = 174.
            BuildStock(hud.Row(30, name: "Stock").AtTop(30, 60, 510, 24));
            BuildMenu(hud.Column(12, name: "Menu").At(24, 174, 90, 0));
            BuildCorners(hud);
            BuildActions(hud);
        }
    );

    static void BuildVillage(SceneObject hud)
    {
        var eye = new SceneObject("eye") { LocalAngles = Camera.UsualAngles };
        // Steps back 60 along the camera's own view from the point (20, 0, 20), so that point
        // stays in the middle whatever the angles are. The angles must be set first, as Forward
        // depends on them.
        eye.LocalPosition = new Vector3(20, 0, 20) - eye.Forward * 60;
        eye.Add<Camera>(camera => camera.Size = 15);
        new SceneObject("ground") { LocalPosition = new(20, 0, 20) }.Add<Ground>(ground => ground.Picture = new(Meadow));
        var marks = hud.Group("Marks");
        marks.Object.Add<Layer>(layer => layer.IsUpright = true);
        var sprites = hud.World.Sprites;
        Stand("u-centre-2", 20, 20);
        Over(marks.Bubble("gold"), Stand("gold-mine", 10, 22), 3.5f);
        Over(marks.Bubble("iron", full: true), Stand("iron-works", 25, 12), 4);
        Over(marks.UpgradeSign(), Stand("u-barracks", 28, 26), 3.5f);
        Over(marks.Countdown("1h 24m", .62f), Stand("u-academy", 15, 31), 4.5f);
        Over(marks.Health(.4f, .55f), Stand("u-watchtower", 14, 12), 5.5f);

        // Returns the building, so that Over can tie a mark to it in the same line. The name
        // serves both as the object's name and as the key of its picture.
        SceneObject Stand(string name, float x, float z)
        {
            var one = new SceneObject(name) { LocalPosition = new(x, 0, z) };
            one.Add<SpriteView>(view => view.Picture = sprites[name]);
            return one;
        }

        // The marker gets the building itself and not a place on the screen, so the mark goes with
        // it. The height differs by building, from 3.5 for the mine to 5.5 for the watchtower.
        static void Over(Component mark, SceneObject house, float height) =>
            mark.Object.Add<Marker>(marker =>
            {
                marker.To = house;
                marker.Offset = new(0, height, 0);
            });
    }

    /// <summary>
    /// A single colour is enough for the ground: a small bitmap filled with a mix of the two grass
    /// colours.
    /// </summary>
    static GroundPicture Meadow()
    {
        var grass = new SKBitmap(64, 64);
        grass.Erase(Look.GrassLow.Mix(Look.GrassHigh, .3f));
        return new(grass, 1);
    }

    static void BuildPlayer(Surface plate)
    {
        plate.Face("officer", Look.Brass).At(12, 12, 96, 96);
        plate.Text("Col. Harper", Look.OnDark(Look.Strong, Weight.Heavy)).At(126, 3, 186, 42);
        plate.Stars(3, 3, 30, 0).At(318, 9, 90, 30);
        // The share is written by hand and must agree with the words: 6,420 of 10,000 is about
        // .64.
        plate.Progress(.64f, Look.FillXp, $"{Number(6420)} / {Number(10_000)}", size: Look.Tiny).At(174, 51, 234, 24);
        // Hangs 45 below the top and is 36 high, so its middle is at 63, the same as that of the
        // bar beside it: 51 + 12.
        plate.Badge("27", Look.Level).Object.Need<Box>().Hang(0, 1, 0, 36, 128, -45);
        plate
            .Text(
                Say("Captain of Iron Harbour", "Hauptmann von Iron Harbour", "نقيب في ميناء الحديد"),
                Look.OnDark(Look.Tiny).In(Look.Cream.Fade(.8f))
            )
            .At(126, 84, 282, 27);
    }

    static void BuildStock(Row stock)
    {
        foreach (
            var (name, amount, full) in new[]
            {
                ("gold", 1_284_500, .72f),
                ("iron", 842_300, .48f),
                ("gas", 396_000, 1f),
                ("titanium", 58_240, .23f),
            }
        )
            stock.Counter(name).Growing().Show(Number(amount), full);
        // Gems show no share, unlike the four stocks above, and their counter takes an action,
        // which is empty here.
        stock.Counter("gem", () => { }).Growing().Show(Number(1460));
    }

    static void BuildMenu(Column menu)
    {
        // The counts try out zero, one digit and two digits.
        foreach (var (icon, news) in new[] { ("mail", 3), ("quests", 5), ("target", 1), ("trophy", 0), ("chat", 12) })
            menu.IconKey(icon, "", Look.Steel).High(90).Badge().Count(news);
    }

    /// <summary>
    /// Offsets count from the corner a key hangs in, so those at the far side are negative. The
    /// second key in a corner sits at 24 + 180 + 18 = 222, past the big one, and the gear stands
    /// above its neighbour by the same sum.
    /// </summary>
    static void BuildCorners(SceneObject hud)
    {
        hud.IconKey("battle", Say("Battle", "Angriff", "هجوم"), Look.Red, size: Look.Strong).Hang(0, 0, 180, 180, 24, 24);
        hud.IconKey("helmet", Say("Army", "Armee", "الجيش"), Look.Field).Hang(0, 0, 132, 132, 222, 24).Badge("!");
        hud.IconKey("hammer", Say("Build", "Bauen", "بناء"), Look.Amber, size: Look.Strong).Hang(1, 0, 180, 180, -24, 24).Badge("2");
        hud.IconKey("shop", Say("Shop", "Laden", "المتجر"), Look.Field).Hang(1, 0, 132, 132, -222, 24);
        hud.IconKey("gear", "", Look.Steel).Hang(1, 0, 90, 90, -24, 222);
    }

    static void BuildActions(SceneObject hud)
    {
        // Sits 18 above the row of actions, which begins at 24 and is 132 high: 24 + 132 + 18 =
        // 174.
        hud.NameTag(Say("Headquarters", "Hauptquartier", "المقر الرئيسي"), Say("Level 6", "Stufe 6", "المستوى 6"))
            .Hang(.5f, 0, 0, 48, 0, 174);
        var actions = hud.Row(18, name: "Actions").Hang(.5f, 0, 0, 132, 0, 24);
        foreach (
            var (icon, words, paint) in new[]
            {
                ("info", Say("Info", "Info", "معلومات"), Look.Steel),
                ("up", Say("Upgrade", "Ausbauen", "ترقية"), Look.Amber),
                ("speed", Say("Speed up", "Beschleu\u00ADnigen", "تسريع"), Look.Steel),
                ("helmet", Say("Train", "Ausbilden", "تدريب"), Look.Steel),
            }
        )
            actions.IconKey(icon, words, paint).Sized(132, 132);
    }
}
