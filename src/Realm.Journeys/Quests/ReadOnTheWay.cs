namespace Realm.Journeys.Quests;

/// <summary>
/// Somebody reads in a window among beasts while a hunt comes to its end, and while a quest leads through the wood. The hero is not left to them, and her quest
/// goes on when the window closes.
/// </summary>
public sealed class ReadOnTheWay : QuestJourney
{
    const uint BadDreams = 100119, StrongEnough = 100120;
    const string Bag = "btn_beibao", Garrick = "Woodcutter Garrick";

    protected override void Play()
    {
        BeginAt(BadDreams, level: 15, Maps.Town);
        ClickQuest();
        Until(() => Quests.CurrentMainTaskVo is { Num: > 0 } hunt && hunt.Num == hunt.Sum - 1, "one is missing", LongWay);
        Open<GoodsView>(Bag);
        Until(() => Quests.CurrentMainTaskVo!.CanCommit, "the goal is reached behind the window", LongWay);
        Read();
        Picture("the goal was reached a minute ago");
        CloseBag();
        Talk(Garrick);

        Travel(Maps.Town);
        Order($"quest {StrongEnough}");
        Order($"go {Maps.Emberwood} 170 9");
        Arrive(Maps.Emberwood);
        ClickQuest();
        Open<GoodsView>(Bag);
        Read();
        Picture("on the way through the wood");
        CloseBag();
        Talk(Garrick);
    }

    /// <summary>With whatever has come over it.</summary>
    void CloseBag() => Until(() =>
    {
        if (!GoodsView.Instance.IsOpened) return true;
        Press(Key.Escape);
        Wait(0.5);
        return false;
    }, "the bag is closed");

    void Read() => Never(static () => Me.CurHp < Me.Hp / 4, seconds: 60);
}
