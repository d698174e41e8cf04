namespace Realm.Journeys.Fields;

/// <summary>A herb, a chest that takes a key, a wisp and gold that flies; what interrupts, and what stays.</summary>
public sealed class GatherInMeadow : Journey
{
    const uint Duskmint = 2111, BoneKey = 2008, Potion = 1002, Courage = 7103;
    const string Gather = "anchor/go_1/btn_collect";

    static bool Gathers => CollectView.Instance.IsShow;

    protected override void Play()
    {
        Begin(level: 8, map: Maps.Sunmeadow);
        WalkTo(5.6f, 2.7f);
        Opened<CollectTrapView>();
        Picture("the prompt beside a herb");
        BeginGathering();
        WalkTo(6.6f, 2.7f);
        Until(() => !Gathers, "a step interrupts");
        // Anew, for by now a slime is on its way, and once more if another was near.
        for (int tries = 0; tries < 4 && !CommonNewItemsAlertView.Instance.IsOpened; tries++)
        {
            Visit(27, 14);
            BeginGathering();
            Wait(1.5f);
            Picture("gathering");
            Until(() => !Gathers, "it ends");
            Wait(1);
        }
        See("Duskmint", Opened<CommonNewItemsAlertView>());
        Close<CommonNewItemsAlertView>();
        Never(() => CollectTrapView.Instance.IsOpened);

        Visit(83, 13);
        // Whoever stands still strikes back. One alone may leave time enough between two bites.
        float at = Hero.Position.X;
        double? bitten = null;
        Until(() =>
        {
            HoldKeys(Hero.Position.X < at ? Key.Right : Key.Left);
            if (Me.CurHp < Me.Hp) bitten ??= Platform.Clocks.Game;
            return Platform.Clocks.Game - bitten > 3;
        }, "some slimes have come");
        HoldKeys();
        BeginGathering();
        Toast("A blow has interrupted you");
        Require(!Gathers);

        Visit(152, 21);
        WalkTo(31.1f, 4.3f);
        Opened<CollectTrapView>().Tap(Gather);
        Asked("Old Bone Key").Ok();
        Toast("You do not have");
        Give(BoneKey);
        Opened<CollectTrapView>().Tap(Gather);
        var question = Asked("in your bag: 1");
        Picture("the chest wants a key");
        question.Ok();
        See("Health Potion", Opened<CommonNewItemsAlertView>());
        Close<CommonNewItemsAlertView>();

        Visit(112, 21);
        Picture("a wisp and gold on the lookout");
        var gold = Me.gold;
        WalkTo(27, 4.3f);
        Until(() => Me.gold == gold + 75, "three coins have flown to the hero");
        Require(Me.FindtBuffAll(buff => buff.id == Courage).Count == 1);

        SignInAnew();
        // Beside her there is gold again, and some may have flown to her.
        Require(Owned(Duskmint) == 2 && Owned(Potion) >= 2 && Owned(BoneKey) == 0 && Me.gold >= gold + 75);
    }

    void BeginGathering()
    {
        Opened<CollectTrapView>().Tap(Gather);
        Until(() => Gathers, "the bar shows");
    }

    void Visit(int column, int row)
    {
        Travel(Maps.Town);
        Order($"go {Maps.Sunmeadow} {column} {row}");
        Arrive(Maps.Sunmeadow);
    }
}
