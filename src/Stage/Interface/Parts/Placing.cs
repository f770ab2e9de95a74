namespace Foothold.Stage;

/// <summary>
/// Positions a new part and returns it: <c>page.Text("Hit points", style).At(24, 24, 300, 30)</c>. Parts in a row, a column or
/// a grid need no position, but may have a preferred size. A width or a height of 0 means: as large as the content.
/// </summary>
public static class Placing
{
    extension<T>(T part)
        where T : Component
    {
        Box Box => part.Object.GetOrAdd<Box>();

        /// <summary>Places the part relative to the parent's upper start corner; y points down.</summary>
        public T At(float left, float top, float width, float height) => part.With(part.Box.At(left, top, width, height));

        /// <summary>Covers the parent, except for a margin.</summary>
        public T Fill(float left = 0, float top = 0, float right = 0, float bottom = 0) =>
            part.With(part.Box.Fill(left, top, right, bottom));

        /// <summary>A strip along the parent's upper edge.</summary>
        public T AtTop(float top, float height, float left = 0, float right = 0) => part.With(part.Box.AtTop(top, height, left, right));

        /// <summary>A strip along the parent's lower edge.</summary>
        public T AtBottom(float bottom, float height, float left = 0, float right = 0) =>
            part.With(part.Box.AtBottom(bottom, height, left, right));

        /// <summary>A strip along the side of the parent where lines of text end.</summary>
        public T AtEnd(float end, float width, float top = 0, float bottom = 0) => part.With(part.Box.AtEnd(end, width, top, bottom));

        /// <summary>
        /// Attaches the same point of the part to a point of the parent, from (0, 0) lower start to (1, 1) upper end.
        /// </summary>
        public T AnchorAt(float across, float up, float width, float height, float x = 0, float y = 0) =>
            part.With(part.Box.AnchorAt(across, up, width, height, x, y));

        /// <summary>Sets the preferred size in a layout.</summary>
        public T Sized(float width, float height)
        {
            part.Box.Size = new(width, height);
            part.Box.FitsWidth = width == 0;
            part.Box.FitsHeight = height == 0;
            return part;
        }

        public T Width(float width)
        {
            part.Box.Size = part.Box.Size with { X = width };
            part.Box.FitsWidth = false;
            return part;
        }

        public T Height(float height)
        {
            part.Box.Size = part.Box.Size with { Y = height };
            part.Box.FitsHeight = false;
            return part;
        }

        /// <summary>Takes a share of the remaining space in a row or a column.</summary>
        public T Growing(float share = 1)
        {
            part.Box.Grow = share;
            return part;
        }

        /// <summary>Makes the part as large as its content.</summary>
        public T Fitting()
        {
            part.Box.FitsWidth = part.Box.FitsHeight = true;
            return part;
        }

        /// <summary>Keeps the part where it was put, whatever layout the parent has.</summary>
        public T IgnoreLayout()
        {
            part.Box.IsFree = true;
            return part;
        }

        public T Named(string name)
        {
            part.Object.Name = name;
            return part;
        }

        /// <summary>Does nothing: the box was positioned while evaluating the argument.</summary>
        T With(Box _) => part;
    }
}
