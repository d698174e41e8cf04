namespace Realm.Game.Modules.Settings;

/// <summary>How much is left out of the picture: from each level on, the effects of that kind are hidden.</summary>
public enum Quality
{
    none = 0,
    skill = 1,
    guarder = 2,
    wing = 3,
    weapon = 4,
    mount = 5,
    sprite = 6,
    pet = 7,
    other = 8,
    all = 9,
}
