namespace Realm.Journeys.Dungeons;

public abstract class DungeonJourney : Journey
{
    protected const uint Paddock = 26999, OatField = 26101, Recruits = 32202, Oats = 100403, SparringPass = 100068;

    protected UIHand OpenPastures() => OpenFromHub<MaterialCopyView>(Function.MaterialDungeon);
    protected UIHand OpenTraining() => OpenFromHub<ExpCopyView>(Function.ExpDungeon);

    UIHand OpenFromHub<T>(int activity) where T : BaseView<T>, new()
    {
        var hub = Open<ExperienceView>("btn_lilian");
        string entry = $"activitys/list/right/Grid/{activity}";
        Until(() => hub.Shows(entry), $"the hub lists activity {activity}");
        // The list is filled over a few frames, and may change its order meanwhile.
        Wait(0.3);
        hub[entry].Tap("btn");
        return Opened<T>();
    }

    protected void EnterTraining()
    {
        OpenTraining()["btns/enter_btn"].Tap();
        PassGate(Recruits);
    }

    /// <summary>The map loads behind its banner.</summary>
    protected void PassGate(uint map)
    {
        // It stands for two seconds only.
        Until(() => CopyEnterView.Instance is { IsStanding: true, gameObject: { } gate } && new UIHand(gate).Says(MapParser.Instance.GetMapName(map)),
            "the gate names the dungeon");
        Wait(0.5);
        Picture("the gate of the dungeon");
        Closed<CopyEnterView>();
        Arrive(map);
    }
}
