using Realm.Journeys.Daily;

namespace Realm.Journeys.Wars;

/// <summary>Steps that the journeys into large battles share.</summary>
public abstract class BattleJourney : HubJourney
{
    /// <summary>Through the list of timed activities.</summary>
    protected UIHand OpenEntry<T>(uint activity) where T : BaseView<T>, new()
    {
        Entry(OpenTimedPage(), activity).Tap("btn");
        return Opened<T>();
    }

    /// <summary>Before the end, alive or not.</summary>
    protected void Leave(uint map)
    {
        Wait(1);
        Screen.Named("btn_exit").Tap();
        Wait(0.5);
        if (ConfirmMgr.Instance.CurrentConfirmView is { visible: true }) Asked("").Ok();
        Until(() => Me.mapId != map && Stands(), "the way leads home", 60);
        Wait(1);
    }

    /// <summary>Runs after the nearest opponent and strikes, until something holds.</summary>
    protected void Duel(Func<bool> holds, string what)
    {
        int turn = 0;
        Until(() =>
        {
            if (holds()) return true;
            var foe = AppMap.Instance.ObjectList.OfType<RoleDisplay>()
                .Where(one => one is not MeDisplay && one is { HasObject: true, IsDie: false, PlayerVo: { } vo } && SkillMode.Instance.CheckEmenyByFightMode(Me, vo))
                .MinBy(one => Vector3.Distance(one.Position, Hero.Position));
            if (foe == null || Hero.IsDie || !Stands()) HoldKeys();
            else Strike(foe.Position, ref turn);
            return false;
        }, what, seconds: 200);
        HoldKeys();
    }
}
