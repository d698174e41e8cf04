namespace Realm.Game.Modules.Dungeons;

/// <summary>The tower of mysterious places.</summary>
public class MysteriousPlacesMode : BaseMode<MysteriousPlacesMode>
{
    /// <summary>The player has left the tower: shows how far it went, or what would help to get further.</summary>
    public void OnLeave() { }
}
