namespace Realm.Journeys.FirstHours;

/// <summary>In a field of her own, where no move is passed on to others, the heroine wakes where she stopped, without a kill.</summary>
public sealed class RestInTheMeadow : Journey
{
    protected override void Play()
    {
        Begin(level: 36, map: Maps.Sunmeadow);
        float start = Hero.Position.X;
        WalkTo(start + 3, Hero.Position.Y);
        Wait(3);
        float stop = Hero.Position.X;
        Require(stop > start + 2);

        SignInAnew();
        Require(MathF.Abs(Hero.Position.X - stop) < 1, "she stands where she stopped");
        Picture("back in the same place");
    }
}
