namespace Realm.Game.Modules.Guild;

/// <summary>A cell of the guild's storage.</summary>
[Unbuilt]
public class GuildStorageItem
{
    public ItemContainer m_itemContainer = null!;
    public bool IsSelect { get; set; }
}
