namespace Realm.Game.App;

/// <summary>What logout and a change of character clear.</summary>
public interface IClear
{
    void Clear();
}
