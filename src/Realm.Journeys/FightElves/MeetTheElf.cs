namespace Realm.Journeys.FightElves;

/// <summary>A hero reaches the level at which the elf comes, and finds its letter.</summary>
public sealed class MeetTheElf : FightElfJourney
{
    protected override void Play()
    {
        Begin(Job.Knight, level: OpensAt);
        Include(new TryFightElf());
        Expect(() => WornIds, $"{Wand}");
    }
}
