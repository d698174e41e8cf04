namespace Realm.Game.Modules.Growth;

/// <summary>An attribute as it is, and as it will be; at the top there is nothing more.</summary>
sealed class GainItem : UIEntry<(int Attribute, long Now, long Then)>
{
    [Child("")] AttributeLine line;

    protected override void Show() => line.Show(data.Attribute, (ulong)data.Now, Math.Max(0, data.Then - data.Now));
}
