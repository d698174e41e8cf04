using Realm.Game.Combat.Result;

namespace Realm.Journeys.Fields;

/// <summary>The small story dungeon: its condition, inspiration, three hazards, a wave, and the victory in the last room.</summary>
public sealed class MillCellar : Journey
{
    const uint Passage = 20030, Granary = 20031, Gold = 900003;
    const string Condition = "BattleView/PassCondition", Inspire = "BattleView/GuWu/btn_guwu";

    protected override void Play()
    {
        Begin(level: 14);
        Give(Gold, 500);
        Order($"go {Maps.Sunmeadow} 44 8");
        Arrive(Maps.Sunmeadow);
        GoTo(Passage);
        See("Pass the traps", Screen[Condition]);
        var gold = Me.gold;
        Screen.Tap(Inspire);
        var offer = Asked("100 gold");
        Picture("the offer of inspiration");
        offer.Ok();
        See("Attack +10%", Screen[Inspire]);
        Require(Me.gold == gold - 100);

        Dodge(6.5f);
        Picture("embers and spikes");
        Suffer(6.5f, "the embers burn");
        Suffer(10.9f, "the spikes strike");
        WalkTo(14.2f, 1.5f);
        Dodge(15.5f);
        Suffer(15.5f, "the spout's fire hits");
        Picture("the fire spout");
        Require(Nearest() == null);

        WalkTo(20.3f, 1.8f);
        Until(() => AppMap.Instance.monsterList.Count == 3, "the wave comes");
        Fight(() => Screen.Shows(Condition + "/Tips"));
        See("(done)", Screen[Condition]);
        Picture("cleared");
        Never(() => Nearest() != null);
        Arrive(Granary);

        Fight(() => SuccessView_general.Instance.IsOpened);
        See("Old Bone Key", Opened<SuccessView_general>());
        Picture("the plain victory");
        Arrive(Maps.Sunmeadow);
    }

    /// <summary>Nothing befalls who keeps to the back of the passage.</summary>
    void Dodge(float x)
    {
        WalkTo(Hero.Position.X, 3.05f);
        ulong before = Me.CurHp;
        HoldKeysUntil(() => Hero.Position.X >= x, "the player passes along the wall", Key.Right);
        Wait(3.5f);
        Require(Me.CurHp >= before);
    }

    void Suffer(float x, string what)
    {
        WalkTo(x, 1.5f);
        ulong before = Me.CurHp;
        Until(() => Me.CurHp < before, what);
    }
}
