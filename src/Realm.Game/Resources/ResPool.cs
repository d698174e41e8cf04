namespace Realm.Game.Resources;

public class ResPool;
