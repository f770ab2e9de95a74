namespace Foothold.Stage;

/// <summary>
/// Puts a new part in its place and gives it back: <c>page.Text("Hit points", style).At(24, 24, 300, 30)</c>. What lies in a
/// row, a column or a grid needs no place, but may wish for a size. A width or a height of 0 is as much as the part shows.
/// </summary>
public static class Placing
{
    extension<T>(T part)
        where T : Component
    {
        Box Box => part.Object.GetOrAdd<Box>();

        /// <summary>At a distance from the parent's upper start corner; down is more.</summary>
        public T At(float left, float top, float width, float height) => part.With(part.Box.At(left, top, width, height));

        /// <summary>Covers the parent, but for a margin.</summary>
        public T Fill(float left = 0, float top = 0, float right = 0, float bottom = 0) =>
            part.With(part.Box.Fill(left, top, right, bottom));

        /// <summary>A strip along the parent's upper edge.</summary>
        public T AtTop(float top, float height, float left = 0, float right = 0) => part.With(part.Box.AtTop(top, height, left, right));

        /// <summary>A strip along the parent's lower edge.</summary>
        public T AtBottom(float bottom, float height, float left = 0, float right = 0) =>
            part.With(part.Box.AtBottom(bottom, height, left, right));

        /// <summary>A strip along the parent's side where lines of text end.</summary>
        public T AtEnd(float end, float width, float top = 0, float bottom = 0) => part.With(part.Box.AtEnd(end, width, top, bottom));

        /// <summary>Hangs on one point of the parent, (0, 0) lower start to (1, 1) upper end, by the same point of its own.</summary>
        public T Hang(float across, float up, float width, float height, float x = 0, float y = 0) =>
            part.With(part.Box.Hang(across, up, width, height, x, y));

        /// <summary>The size that it wishes for in a layout.</summary>
        public T Sized(float width, float height)
        {
            part.Box.Size = new(width, height);
            part.Box.FitsWidth = width == 0;
            part.Box.FitsHeight = height == 0;
            return part;
        }

        public T Wide(float width)
        {
            part.Box.Size = part.Box.Size with { X = width };
            part.Box.FitsWidth = false;
            return part;
        }

        public T High(float height)
        {
            part.Box.Size = part.Box.Size with { Y = height };
            part.Box.FitsHeight = false;
            return part;
        }

        /// <summary>Takes its share of the room that the others leave in a row or a column.</summary>
        public T Growing(float share = 1)
        {
            part.Box.Grow = share;
            return part;
        }

        /// <summary>As large as what it shows.</summary>
        public T Fitting()
        {
            part.Box.FitsWidth = part.Box.FitsHeight = true;
            return part;
        }

        /// <summary>Stands where it was put, whatever layout the parent has.</summary>
        public T Free()
        {
            part.Box.IsFree = true;
            return part;
        }

        public T Named(string name)
        {
            part.Object.Name = name;
            return part;
        }

        /// <summary>The box has been placed on the way here.</summary>
        T With(Box _) => part;
    }
}
