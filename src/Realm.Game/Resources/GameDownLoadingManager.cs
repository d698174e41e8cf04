namespace Realm.Game.Resources;

public class GameDownLoadingManager : Singleton<GameDownLoadingManager>;
