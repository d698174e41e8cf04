namespace Realm.Journeys;

/// <summary>
/// A journey of two players on one world, each with a program and a window of its own; <c>Play</c> is the first one's part. Most steps wait for
/// what the other does, and where nothing would tell, both call <c>Meet</c>. An order means only whoever gives it.
/// </summary>
public interface IForTwo
{
    void PlaySecond();
}
