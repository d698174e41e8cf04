namespace Realm.Game.Modules.Roles;

public class HeadSpriteIcon;
