namespace Realm.Game.Scene.Map;

// A blow or a window only holds the player up. The way is over when it has led there, and when the player steers, fights or goes elsewhere.
public sealed partial class AutoRoad
{
    const double AfterBlow = 0.2;

    /// <summary>Sets out anew for where the player is being led.</summary>
    Action? again;
    /// <summary>The map on which the way was last taken up.</summary>
    uint ledOn;
    /// <summary>Real time at which something stopped the player; none while it walks.</summary>
    double? heldSince;

    /// <summary>The player is being led somewhere, and is not there yet.</summary>
    public bool IsLeading => again != null;
    public bool IsHeld => heldSince != null;
    /// <summary>Also between two maps.</summary>
    public bool IsUnderWay => isRoading || IsHeld || rolePaths.Count > 0 || LastTargetPoint != null;

    public void Lead(Action again)
    {
        // Whoever is sent somewhere leaves those who bite.
        AppMap.Instance.me?.StopDefence();
        // The last stroke of a hunt may still be under way.
        bool isBusy = AppMap.Instance.me is { } me && !StandsOrRuns(me);
        (this.again, ledOn, heldSince) = (again, MeVo.instance.mapId, isBusy ? Platform.Clocks.Real : null);
    }

    /// <summary>As <see cref="Lead"/>, for a way that has begun and may be over already.</summary>
    public void LeadOn(Action again)
    {
        if (this.again != null) Lead(again);
    }

    public void StopLeading() => (again, heldSince) = (null, null);

    public void Hold()
    {
        // In a crowd the next blow comes before she could go on after the last.
        if (again != null) heldSince ??= Platform.Clocks.Real;
    }

    /// <summary>Called in each frame in which no window holds the player.</summary>
    public void GoOn(MeDisplay me)
    {
        // Whoever has to leave a dungeon first sets out when that is done.
        if (again is not { } setOut || MapMode.Instance.IsChangingScene || LastTargetPoint != null) return;
        if (me.IsDie || ledOn != MeVo.instance.mapId && rolePaths.Count == 0)
        {
            StopLeading();
            return;
        }
        // Behind a gate the trip itself looks first whether it goes on from here.
        if (ledOn != MeVo.instance.mapId) return;
        // On Auto the hero finds her way by herself, but not to a gate.
        if (me.IsHalfAI && rolePaths.Count == 0) heldSince = null;
        if (Platform.Clocks.Real - heldSince is not >= AfterBlow || !StandsOrRuns(me) || MapMode.InStory || FunOpenMgr.Instance.IsRunning
            || NpcDialogView.Instance.IsOpened) return;
        heldSince = null;
        if (me.ActState != ActionState.RUN) setOut();
    }

    /// <summary>The player has left the dungeon that was in the way.</summary>
    public void GoOnOutside(RunPathVo target)
    {
        LastTargetPoint = null;
        ledOn = MeVo.instance.mapId;
        if (again is { } setOut) setOut();
        else moveTo(GetNewLastPath(target), null, false);
    }

    static bool StandsOrRuns(MeDisplay me) => me.ActState is ActionState.IDLE or ActionState.IDLECITY or ActionState.RUN;
}
