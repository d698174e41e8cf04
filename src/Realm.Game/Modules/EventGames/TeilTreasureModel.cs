namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class TeilTreasureModel : BaseMode<TeilTreasureModel>
{
    public void OnVIPLvChanged() { }
    public bool VIPLevelIsEnough() => false;
}
