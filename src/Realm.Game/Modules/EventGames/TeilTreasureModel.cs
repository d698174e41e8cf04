namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class TeilTreasureModel : BaseMode<TeilTreasureModel>
{
    public void OnVIPLvChanged() { }
    public bool VIPLevelIsEnough() => false;
    public const int UPDATE_HHHD = 252, UPDATE_INFO = 255;
    public bool IsOpened() => false;
}
