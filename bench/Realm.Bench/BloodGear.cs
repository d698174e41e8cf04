/*
 * Puts the blood gear page on the stage, then tells BloodMode 100 times within one frame that the
 * goods have changed, and times this together with the frame that follows. The median of frames
 * without any change is only printed, for comparison; the loaded one is returned and held against
 * the budget.
 */
using Realm.Cases;
using Realm.Engine;

namespace Realm.Bench;

/// <summary>A page that many messages of one frame want to draw anew.</summary>
public static class BloodGear
{
    const int Rounds = 21, Messages = 100;
    const uint Stone = 100615;

    [Bench("bloodgear", "blood gear and its open page hear of 100 changes of the bag in one frame, which is drawn once", Milliseconds = 3)]
    public static (double Milliseconds, long Bytes) Measure()
    {
        Windows.Stage().Show(CaseFile.Of("BloodEquipView"));
        for (int frame = 0; frame < 60; frame++) Platform.Frame();
        var rest = Median.Of(Rounds, static () => Platform.Frame());
        ushort count = 0;
        var full = Median.Of(Rounds, () =>
        {
            // The stone gets another count in each round, so the page has something new to show.
            // The case must hold this stone, or there is no record to change.
            GoodsMode.Instance.GetPGoodsByGoodsId(Stone)!.count = ++count;
            for (int i = 0; i < Messages; i++) BloodMode.Instance.UpdateGoodsChanged();
            Platform.Frame();
        });
        Console.WriteLine($"a still frame with the page open: {rest.Milliseconds:0.00} ms");
        return full;
    }
}
