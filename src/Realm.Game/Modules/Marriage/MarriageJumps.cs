/*
 * Ties function numbers to windows: each method carries the number of its jump and opens one
 * marriage or flower view, the wish being a mode of the proposal window.
 */
namespace Realm.Game.Modules.Marriage;

/// <summary>The ways into marriage and flowers.</summary>
public sealed class MarriageJumps : Jumps
{
    [Jump(Function.MarriageWish)]
    void Wish() => MarryView.Instance.OpenTheView(MarryView.OpenType.wish);

    [Jump(Function.Matchmaker)]
    void Matchmaker() => MarryTalkView.Instance.OpenView();

    [Jump(Function.BookWedding)]
    void BookWedding() => MarryOrderRoomView.Instance.OpenView();

    [Jump(Function.Weddings)]
    void Weddings() => MarryWeddingsView.Instance.OpenView();

    [Jump(Function.FlowerLog)]
    void FlowerLog() => FlowerLogView.Instance.OpenView();
}
