namespace Realm.Journeys.Quests;

/// <summary>Somebody in town asks for a favour.</summary>
public sealed class TryErrands : Newcomer, IFirstUse
{
    public int Opens => 10000 + (int)TaskType.ZhiXian1;

    protected override void Play() => Follow(TaskType.ZhiXian1);
}
