namespace Foothold.Client;

static class TourParts
{
    extension<T>(T key)
        where T : Component
    {
        /// <summary>The tour can point at it.</summary>
        /// <param name="step">What its steps call it.</param>
        public T Taught(string step)
        {
            key.Object.Add<qz_tutorialButtonObject>(tag => tag.tutorialTag = step);
            return key;
        }
    }
}
