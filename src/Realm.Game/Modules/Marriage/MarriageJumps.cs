namespace Realm.Game.Modules.Marriage;

/// <summary>The ways into marriage and flowers.</summary>
public sealed class MarriageJumps : Jumps
{
    [Jump(Function.MarriageWish), Unbuilt]
    void Wish() => NotYet();

    [Jump(Function.Matchmaker), Unbuilt]
    void Matchmaker() => NotYet();

    [Jump(Function.BookWedding), Unbuilt]
    void BookWedding() => NotYet();

    [Jump(Function.Weddings), Unbuilt]
    void Weddings() => NotYet();

    [Jump(Function.FlowerLog)]
    void FlowerLog() => FlowerLogView.Instance.OpenView();
}
