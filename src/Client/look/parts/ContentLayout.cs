namespace Foothold.Client;

/// <summary>Lets a part arrange its own content, such as the icon and the words on a tag.</summary>
static class ContentLayout
{
    extension(Thing part)
    {
        /// <summary>Arranges the part's content side by side. A part with a width of 0 becomes as wide as its content.</summary>
        public Row AsRow(float spacing = 0, Edges padding = default, Align along = Align.Start) =>
            part.Arranged<Row>(spacing, padding, along);

        /// <summary>Arranges the part's content one below the other.</summary>
        public Column AsColumn(float spacing = 0, Edges padding = default, Align along = Align.Start) =>
            part.Arranged<Column>(spacing, padding, along);

        T Arranged<T>(float spacing, Edges padding, Align along)
            where T : LinearLayout, new() =>
            part.Holder.Add<T>(layout =>
            {
                layout.Spacing = spacing;
                layout.Padding = padding;
                layout.Along = along;
            });
    }
}
