namespace Foothold.Client;

/// <summary>What things cost, and what there is to pay with. Teal keys cost gems, and nothing else does.</summary>
public static class PriceParts
{
    extension(Thing parent)
    {
        /// <summary>The stock of a resource. All of it is a key if there is something to buy.</summary>
        public Counter Counter(string resource, Action? buy = null)
        {
            var plate = parent.Surface(Recipes.Plate(), resource);
            var bar = plate
                .Put<Bar>(set: bar =>
                {
                    bar.Trough = null;
                    bar.Radius = 4.5f;
                    bar.Colour = Look.Of(resource);
                    bar.StopsTouches = false;
                })
                .AtBottom(9, 9, 54, 12);
            bar.Trough = Recipes.Flat(Look.SlateDeep, 4.5f);
            var amount = plate.Text("", Look.OnDark(Look.Strong, Weight.Heavy), Align.End).Fill(60, 0, buy is null ? 15 : 60, 14);
            plate.Picture(resource, 66).Hang(0, .5f, 66, 66, -18);
            if (buy is not null)
            {
                plate.Object.Add<Button>().Clicked += buy;
                plate.PlusKey(buy).Hang(1, .5f, 45, 48, -6);
            }
            return plate
                .Object.Add<Counter>(counter =>
                {
                    counter.Bar = bar;
                    counter.Amount = amount;
                })
                .Sized(252, 60);
        }

        /// <summary>A card for something to buy or build; it shows an item with Show.</summary>
        public ItemCard ItemCard() => Client.ItemCard.Template.Make<ItemCard>(parent.Holder);

        /// <summary>A price, and what is missing of it.</summary>
        public Cost Cost(string resource, string amount, string missing = "", Action? buy = null)
        {
            var well = parent.Well(name: resource);
            well.Picture(resource).Hang(0, .5f, 48, 48, 12);
            var words = well.Column(-3, along: Align.Center).Fill(69, 0, 12);
            var price = words.Text(amount, Look.OnPaper(Look.Strong, Weight.Heavy));
            var rest = words.Text("", Look.Quiet(Look.Tiny).In(Look.Bad) with { Weight = Weight.Bold });
            var plus = well.PlusKey(buy).Hang(1, .5f, 48, 57, -4.5f);
            var cost = well
                .Object.Add<Cost>(cost =>
                {
                    cost.Amount = price;
                    cost.Missing = rest;
                    cost.Plus = plus;
                    cost.Words = words;
                })
                .Sized(276, 78);
            cost.Show(amount, missing);
            return cost;
        }

        /// <summary>
        /// What it does, and behind a line what it costs, once its Costs know. That is gems unless told otherwise, and then in another
        /// colour.
        /// </summary>
        public Button PriceKey(string words, Action? clicked = null, string currency = "gem", Enamel? enamel = null)
        {
            var colour = enamel ?? Look.Teal;
            var key = parent.BareKey("Key", clicked);
            var face = key.Row(12, new(18, 12), Align.Center, "Face");
            face.Text(words, KeyFace.Letters(colour, Look.Strong), Align.Center, Wrap.Twice);
            face.Tint(colour.Lip.Fade(.5f)).Sized(3, 200);
            face.Picture(currency, 48);
            face.Text("", KeyFace.Letters(colour, Look.Heading)).Named("Price");
            return key.Dressed(colour);
        }

        /// <summary>The same for little room: the price stands below.</summary>
        public Button SmallPriceKey(string words, Action? clicked = null, string currency = "gem", Enamel? enamel = null)
        {
            var colour = enamel ?? Look.Teal;
            var key = parent.BareKey("Key", clicked);
            var face = key.Column(0, new(15, 0), Align.Center, "Face");
            face.Text(words, KeyFace.Letters(colour, Look.Body), Align.Center);
            var row = face.Row(9, along: Align.Center);
            row.Picture(currency, 39);
            row.Text("", KeyFace.Letters(colour, Look.Heading)).Named("Price");
            return key.Dressed(colour);
        }

        /// <summary>Opens the shop for something that is short.</summary>
        public Button PlusKey(Action? clicked = null)
        {
            var key = parent.BareKey("Plus", clicked);
            key.Row(0, along: Align.Center, name: "Face").Picture("more", 27);
            return key.Dressed(Look.Teal, radius: 9, lip: 6).Sized(48, 57);
        }
    }

    extension(Button key)
    {
        /// <summary>What it costs, on a key with a price.</summary>
        public string Price
        {
            get => key.Costs.Text;
            set => key.Costs.Text = value;
        }

        /// <summary>The price itself, for whoever colours it.</summary>
        public Label Costs => key.Object.GetInChildren<Label>(alsoInactive: true).First(label => label.Object.Name == "Price");
    }
}
