namespace Realm.Game.Modules.Bag.Rows;

/// <summary>One line of a list of attributes, as it is written.</summary>
public sealed class ItemAttribute
{
    public string m_name = "", m_content = "";
}
