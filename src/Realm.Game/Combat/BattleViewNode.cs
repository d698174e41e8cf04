namespace Realm.Game.Combat;

/// <summary>A part of the battle panel for one kind of map. It says itself whether the map is its own, and then opens itself.</summary>
public interface BattleViewNode
{
    SceneObject? gameObject { get; set; }
    bool TryOpen(BattleView battle);
    void CloseView();
}
