namespace Realm.Game.Modules.Guild.Campfire;

// What the fire does to the place around it: it crackles, people sit down by it, and rockets go up for the best of the dice.
public sealed partial class CampfireBattleView
{
    const string Crackle = "4101", Sitting = ActionState.NAME_REST1;
    const float Warmth = 8, BetweenRockets = 0.9f, UntilLoaded = 3;
    static readonly string[] rockets = ["20076", "20077", "20078"];

    void BeginEvening() => SoundMgr.Instance.PlaySkillAudio(Crackle, volumnRadio: 0.5f, loop: true);

    void EndEvening()
    {
        SoundMgr.Instance.Stop(Crackle, true);
        // It may still be on its way.
        Main.Session.After(UntilLoaded, StopCrackle);
        foreach (var player in AppMap.Instance.playerList)
            if (IsIdle(player) && player.animation?.Current?.Name == Sitting) player.actionEvent!.Pose(ActionState.NAME_IDLE);
    }

    [OutlivesWindow]
    static void StopCrackle()
    {
        if (!Instance.IsOpened) SoundMgr.Instance.Stop(Crackle, true);
    }

    /// <summary>Whoever stands still near the flames makes themselves comfortable.</summary>
    void SitDown()
    {
        if (exitTime <= 0) return;
        foreach (var player in AppMap.Instance.playerList)
        {
            if (!IsIdle(player) || Math.Abs(player.Position.X - MainView.Campfire.X) > Warmth || player.animation?.Current?.Name == Sitting) continue;
            player.LookAt(MainView.Campfire);
            player.actionEvent!.Pose(Sitting);
        }
    }

    static bool IsIdle(RoleDisplay player) => player is { ActState: ActionState.IDLE or ActionState.IDLECITY, IsHook: false, MountVisible: false };

    void Celebrate()
    {
        for (int i = 0; i < rockets.Length; i++)
        {
            var place = MainView.Campfire + new Vector3(2.4f * (i - 1), 0, 0);
            string rocket = rockets[i];
            Opening.After(i * BetweenRockets, () => EffectMgr.Instance.CreateMainEffect(rocket, place));
        }
    }
}
