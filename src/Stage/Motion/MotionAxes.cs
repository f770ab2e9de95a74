namespace Foothold.Stage;

/// <summary>Animates a single axis of a vector, or the alpha of a colour.</summary>
public static class MotionAxes
{
    extension(Motion<Vector2> motion)
    {
        public Motion<float> X => motion.Axis(0);
        public Motion<float> Y => motion.Axis(1);
    }

    extension(Motion<Vector3> motion)
    {
        public Motion<float> X => motion.Axis(0);
        public Motion<float> Y => motion.Axis(1);
        public Motion<float> Z => motion.Axis(2);
    }

    extension(Motion<SKColorF> motion)
    {
        public Motion<float> Alpha => motion.Axis(3);
    }
}
