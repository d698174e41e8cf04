namespace Realm.Game.Modules.Roles;

[Unbuilt]
public class HeadSpriteIcon;
