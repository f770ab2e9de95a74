namespace Foothold.Client;

static class TutorialParts
{
    extension<T>(T button)
        where T : Component
    {
        /// <summary>Lets the tutorial point at this button.</summary>
        /// <param name="step">The name that steps use for the button.</param>
        public T Taught(string step)
        {
            button.Object.Add<qz_tutorialButtonObject>(tag => tag.tutorialTag = step);
            return button;
        }
    }
}
