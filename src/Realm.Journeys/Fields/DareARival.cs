using Realm.Game.Combat;

namespace Realm.Journeys.Fields;

/// <summary>The hero lets players be its foes in Emberwood: somebody takes it up, falls, returns, and goes when the hero has had enough.</summary>
public sealed class DareARival : Journey
{
    const string Mode = "skillbtns/container/jineng/btn_change", Auto = "btn_daguai";

    static RoleDisplay? Rival => AppMap.Instance.playerList.Find(player =>
        player.HasObject && !player.IsDie && SkillMode.Instance.CheckEmenyByFightMode(Me, player.PlayerVo));

    protected override void Play()
    {
        Begin(level: 30, map: Maps.Emberwood);
        Require(Rival == null);
        Screen.Tap(Mode);
        Until(() => Rival != null, "somebody takes it up");
        string name = Rival!.PlayerVo!.Name!;
        // Out of the safe ground.
        WalkTo(10, 1.8f);
        Until(() => Hero.AttackMeRole != null, "the rival strikes");
        Picture("a rival");
        Screen.Named(Auto).Tap();
        Until(() =>
        {
            // Whoever wins: the journey shall see it fall.
            if (Me.CurHp < Me.Hp / 2) Order("hp 99999");
            return KillOtherView.Instance.IsOpened;
        }, "the rival falls", 90);
        See(name, Opened<KillOtherView>());
        Picture("the rival has fallen");
        Screen.Named(Auto).Tap();
        Until(() => Rival != null, "it is back", 40);
        Screen.Tap(Mode);
        Until(() => Rival == null, "there is no rival any more");
    }
}
