namespace Realm.Game.Modules.EventGames;

public class TeilTreasureModel : BaseMode<TeilTreasureModel>
{
    public void OnVIPLvChanged() { }
    public bool VIPLevelIsEnough() => false;
}
