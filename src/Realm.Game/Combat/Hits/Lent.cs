namespace Realm.Game.Combat.Hits;

/// <summary>Records that are lent for as long as a check of hits runs, and then used again. A crowd fight needs thousands a second.</summary>
sealed class Lent<T>(Action<T> clean) where T : class, new()
{
    readonly List<T> records = [];
    int used;

    public T Take()
    {
        if (used == records.Count) records.Add(new T());
        var record = records[used++];
        clean(record);
        return record;
    }

    public void TakeBack() => used = 0;
}
