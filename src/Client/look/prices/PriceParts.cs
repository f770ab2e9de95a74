namespace Foothold.Client;

/// <summary>Parts that show prices and resources. Teal buttons cost gems, and nothing else does.</summary>
public static class PriceParts
{
    extension(Thing parent)
    {
        /// <summary>Adds the player's amount of a resource. If more can be bought, the whole of it is a button.</summary>
        public Counter Counter(string resource, Action? buy = null)
        {
            var plate = parent.Surface(Recipes.Plate(), resource);
            var bar = plate
                .Put<Bar>(set: bar =>
                {
                    bar.Trough = null;
                    bar.Radius = 4.5f;
                    bar.Colour = Theme.Of(resource);
                    bar.StopsTouches = false;
                })
                .AtBottom(9, 9, 54, 12);
            bar.Trough = Recipes.Flat(Theme.SlateDeep, 4.5f);
            var amount = plate.Text("", Theme.OnDark(Theme.Strong, Weight.Heavy), Align.End).Fill(60, 0, buy is null ? 15 : 60, 14);
            plate.Picture(resource, 66).AnchorAt(0, .5f, 66, 66, -18);
            if (buy is not null)
            {
                plate.Object.Add<Button>().Clicked += buy;
                plate.PlusButton(buy).AnchorAt(1, .5f, 45, 48, -6);
            }
            return plate
                .Object.Add<Counter>(counter =>
                {
                    counter.Bar = bar;
                    counter.Amount = amount;
                })
                .Sized(252, 60);
        }

        /// <summary>Adds a card for something to buy or build; it shows an item with Show.</summary>
        public ItemCard ItemCard() => Client.ItemCard.Template.Make<ItemCard>(parent.Holder);

        /// <summary>Adds a price, and what is missing of it.</summary>
        public Cost Cost(string resource, string amount, string missing = "", Action? buy = null)
        {
            var well = parent.Well(name: resource);
            well.Picture(resource).AnchorAt(0, .5f, 42, 42, 6);
            var words = well.Column(-3, along: Align.Center).Fill(54, 0, 12);
            var price = words.Text(amount, Theme.OnPaper(Theme.Strong, Weight.Heavy));
            var rest = words.Text("", Theme.Quiet(Theme.Tiny).In(Theme.Bad) with { Weight = Weight.Bold });
            var plus = well.PlusButton(buy).AnchorAt(1, .5f, 48, 57, -4.5f);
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
        /// Adds a button with its action and, separated by a line, its price, once PriceLabel is filled in. The price is in gems
        /// unless the caller says otherwise, and then the button has a different colour.
        /// </summary>
        public Button PriceButton(string words, Action? clicked = null, string currency = "gem", ButtonColours? colours = null)
        {
            var colour = colours ?? Theme.Teal;
            var button = parent.BareButton("Button", clicked);
            var face = button.Row(12, new(18, 12), Align.Center, "Face");
            face.Text(words, ButtonFace.Letters(colour, Theme.Strong), Align.Center, Wrap.Twice);
            face.Tint(colour.Lip.Fade(.5f)).Sized(3, 200);
            face.Picture(currency, 48);
            face.Text("", ButtonFace.Letters(colour, Theme.Heading)).Named("Price");
            return button.Dressed(colour);
        }

        /// <summary>Adds a button with its price underneath, for tight spaces.</summary>
        public Button SmallPriceButton(string words, Action? clicked = null, string currency = "gem", ButtonColours? colours = null)
        {
            var colour = colours ?? Theme.Teal;
            var button = parent.BareButton("Button", clicked);
            var face = button.Column(0, new(15, 0), Align.Center, "Face");
            face.Text(words, ButtonFace.Letters(colour, Theme.Body), Align.Center);
            var row = face.Row(9, along: Align.Center);
            row.Picture(currency, 39);
            row.Text("", ButtonFace.Letters(colour, Theme.Heading)).Named("Price");
            return button.Dressed(colour);
        }

        /// <summary>Adds a button that opens the shop for a resource that is running short.</summary>
        public Button PlusButton(Action? clicked = null)
        {
            var button = parent.BareButton("Plus", clicked);
            button.Row(0, along: Align.Center, name: "Face").Picture("more", 27);
            return button.Dressed(Theme.Teal, radius: 9, lip: 6).Sized(48, 57);
        }
    }

    extension(Button button)
    {
        /// <summary>The price on a button that has one.</summary>
        public string Price
        {
            get => button.PriceLabel.Text;
            set => button.PriceLabel.Text = value;
        }

        /// <summary>The label of the price, for changing its colour.</summary>
        public Label PriceLabel => button.Object.GetInChildren<Label>(alsoInactive: true).First(label => label.Object.Name == "Price");
    }
}
