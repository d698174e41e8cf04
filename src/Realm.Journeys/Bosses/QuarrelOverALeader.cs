using Realm.Game.Combat.Result;

namespace Realm.Journeys.Bosses;

/// <summary>
/// Two players want the same leader of the world. They strike each other down; the loser is led to town and keeps the attempt. Then they go together,
/// and both take the hoard.
/// </summary>
public sealed class QuarrelOverALeader : BossJourney
{
    /// <summary>Only the owner's side gets some.</summary>
    const uint OwnersMetal = 110001;

    static ulong Owner => WorldLeaderMode.Instance.ownerInfo?.roleId ?? 0;

    protected override void Play()
    {
        Begin(level: 36);
        var bert = Join("Bert");
        Level(36);
        Order("veteran");
        bert.Travel(Bay);
        SetOut(Bay, attempts: "3/3");
        var boss = Nearest() ?? throw new JourneyException("nobody lives in the bay");
        Until(() =>
        {
            bert.Strike(boss.ID);
            return Owner == bert.Id;
        }, "Bert owns the boss", seconds: 60);
        See("Bert", Panel["left/go_damage"]);

        TurnAgainst("Bert");
        Picture("the hero turns against Bert");
        for (int turn = 0; IsUp(); turn++)
        {
            Require(turn < 60, "Bert never falls");
            // This is about the boss, not about luck in a duel.
            Order("hp 6000");
            bert.Order("hp 300");
            if (IsUp() && Hero is { IsDie: false, AttackRoleDis: not RoleDisplay }) TurnAgainst("Bert");
            Wait(1);
        }
        Until(() => Owner != bert.Id, "the boss is his no more");

        bert.Send(Module_3.write_3_20(4));
        bert.Send(Module_3.write_3_53((byte)FightMode.PVP));
        Until(() =>
        {
            bert.Strike(Me.Id, isPlayer: true);
            return Hero.IsDie;
        }, "Bert takes his revenge", seconds: 60);
        Wait(1);
        Picture("struck down by Bert");
        Until(() => !Hero.IsDie, "the hero rises", seconds: 60);
        bert.Order("boss fall");
        See("Bert", Opened<BossFailView>());
        Picture("the hoard is Bert's");
        Arrive(Maps.Town);

        bert.Send(Module_50.write_50_1(0));
        bert.Send(Module_50.write_50_4(4, Me.Id));
        var invitation = Screen["DM/TeamBeInviteShortCutMenuView"];
        See("Bert", invitation);
        invitation.Button("Accept").Tap();
        Until(() => TeamMode.Instance.Members.Count() == 2, "both are a team");
        Order($"boss wake {Bay}");
        Wait(2);
        SetOut(Bay, attempts: "3/3");
        Fight(() => WorldLeaderMode.Instance.battleInfo.myDamage > 0);
        // The rivals may have struck him down meanwhile: the dead own nothing.
        bert.Send(Module_3.write_3_20(4));
        bert.Order("boss fall");
        FightOn(() => SuccessView.Instance.IsOpened);
        See("Bert", Opened<SuccessView>());
        Picture("the hoard of both");
        Require(Owned(OwnersMetal) > 0, "the hoard is hers, too");

        bool IsUp() => PlayerMgr.instance.getPlayer(bert.Id) is not { CurHp: 0 };
    }

    void TurnAgainst(string name)
    {
        Panel["fight/btn_fight"].Tap();
        Panel["fight/fightTips"].Row(name).Tap();
        Press(Key.Escape);
    }
}
