namespace Realm.Game.Modules.Bosses.Fights;

/// <summary>The colours of a life bar, by how somebody at a boss stands to the player.</summary>
static class FighterBar
{
    public static readonly Color32 Hostile = new(234, 75, 49, 153), Calm = new(112, 199, 112, 153), Owner = new(214, 150, 48, 200);
}
