namespace Realm.Journeys.FirstHours;

/// <summary>Escape in the middle of a run asks whether to leave; the heroine stands still until that is answered.</summary>
public sealed class SecondThoughts : Journey
{
    protected override void Play()
    {
        Begin();
        HoldKeys(Key.Right);
        Wait(0.5);
        Press(Key.Escape);
        var question = Asked("leave the game");
        var place = Hero.Position;
        HoldKeys(Key.Right, Key.Space);
        Never(() => Hero.Position != place, seconds: 1);
        Picture("the keys rest behind the question");
        HoldKeys(Key.Right);
        question.Cancel();
        Until(() => Hero.Position.X > place.X + 1, "she runs on");
    }
}
