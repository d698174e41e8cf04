namespace Realm.Game.Scene.Control;

public class BaseAIController : BaseControler;
