namespace Foothold.Stage;

/// <summary>One axis of a vector, or the alpha of a colour, moves alone.</summary>
public static class Lanes
{
    extension(Motion<Vector2> motion)
    {
        public Motion<float> X => motion.Lane(0);
        public Motion<float> Y => motion.Lane(1);
    }

    extension(Motion<Vector3> motion)
    {
        public Motion<float> X => motion.Lane(0);
        public Motion<float> Y => motion.Lane(1);
        public Motion<float> Z => motion.Lane(2);
    }

    extension(Motion<SKColorF> motion)
    {
        public Motion<float> Alpha => motion.Lane(3);
    }
}
