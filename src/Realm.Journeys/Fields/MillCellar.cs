using Realm.Game.Combat.Result;

namespace Realm.Journeys.Fields;

/// <summary>The small story dungeon: its condition, inspiration, three hazards, a wave, and the victory in the last room.</summary>
public sealed class MillCellar : Journey
{
    const uint Passage = 20030, Granary = 20031, Gold = 900003;
    /// <summary>Rows at the back and at the front of the road: the hazards lie on either side by turns.</summary>
    const float Wall = 3.05f, Edge = 0.7f;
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

        Dodge(Wall, 5.8f);
        Picture("embers on both sides");
        Dodge(Edge, 8.2f);
        Suffer(7.1f, 2.9f, "the embers burn");
        Suffer(9.4f, 1.5f, "the spikes strike");
        Dodge(Wall, 10.6f);
        Picture("spikes on both sides");
        Dodge(Edge, 13);
        Dodge(Wall, 16);
        Suffer(16, 1.5f, "the spout's fire hits");
        Picture("the fire spout");
        Require(Nearest() == null);

        WalkTo(22.6f, 1.8f);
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

    /// <summary>Nothing befalls who keeps to the free side.</summary>
    void Dodge(float row, float x)
    {
        WalkTo(Hero.Position.X, row);
        ulong before = Me.CurHp;
        HoldKeysUntil(() => Hero.Position.X >= x, "the player passes along the wall", Key.Right);
        Wait(3.5f);
        Require(Me.CurHp >= before);
    }

    void Suffer(float x, float row, string what)
    {
        WalkTo(x, row);
        ulong before = Me.CurHp;
        Until(() => Me.CurHp < before, what);
    }
}
