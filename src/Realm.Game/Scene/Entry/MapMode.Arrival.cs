namespace Realm.Game.Scene.Entry;

// What follows once the player has arrived on a map.
public partial class MapMode
{
    public void OnChangeMapOver() { } // TODO
    public void ShowActivitView() { } // TODO
    public void CreateMonument() { } // TODO
    public void AutoOpenAiByMapType() { } // TODO
    public List<PKeyValue>? GetCopyReward() => null; // TODO
}
