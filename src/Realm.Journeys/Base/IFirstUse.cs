namespace Realm.Journeys;

/// <summary>
/// What a newcomer does with a function as soon as it opens, with nothing but what playing has earned. It is no journey of its own:
/// <see cref="FirstHours.FirstEvening"/> finds it by itself and plays it on its way.
/// </summary>
public interface IFirstUse
{
    /// <summary>The function, by its row in SysGuideLimitVo.</summary>
    int Opens { get; }

    /// <summary>Playing has earned what it costs. If not, a few more fights will.</summary>
    bool IsPaid => true;
}
