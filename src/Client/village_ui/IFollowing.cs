namespace Foothold.Client;

/// <summary>A window that may be open while work ends or something is bought.</summary>
public interface IFollowing
{
    /// <summary>Tells what is true now.</summary>
    void ShowAgain();
}
